using LiveOps.Config;
using Runtime.Definition;

namespace LiveOps.Data;

// Claiming rungs and the bank. The reward and the note that it was claimed reach the disk in one write.
public sealed partial class BattlePassModel
{
    public bool CanClaimFree(int level) => IsReached(level) && !data.claimedFreeLevels.Contains(level);
    public bool CanClaimPremium(int level) => data.premiumUnlocked && IsReached(level) && !data.claimedPremiumLevels.Contains(level);
    public bool IsBonusBankFull() => data.bonusBankValue >= BankCapacity;
    public bool CanClaimBonusBank() => data.premiumUnlocked && IsBonusBankFull() && !data.bonusClaimed;

    /// <summary>Null when the ladder has no such level.</summary>
    public RewardConfig[]? GetRewardsForLevel(int level, bool premium) =>
        premium ? GetLevelConfig(level)?.GetPremiumRewards() : GetLevelConfig(level)?.GetFreeRewards();

    /// <summary>The cells of both tracks that wait, and the bank.</summary>
    public int GetClaimableRewardCount()
    {
        if (!IsUnlocked) return 0;
        var levels = Enumerable.Range(1, Math.Max(0, data.currentLevel)).ToArray();
        return levels.Count(CanClaimFree) + levels.Count(CanClaimPremium) + (CanClaimBonusBank() ? 1 : 0);
    }

    /// <summary>Returns what was granted; null when the cell cannot be claimed. A cell without rewards stays unclaimed.</summary>
    public RewardConfig[]? ClaimLevel(int level, bool premium)
    {
        if (!(premium ? CanClaimPremium(level) : CanClaimFree(level))) return null;
        if (GetRewardsForLevel(level, premium) is not { Length: > 0 } rows) return [];
        return DataManager.Instance.Transact(() =>
        {
            (premium ? data.claimedPremiumLevels : data.claimedFreeLevels).Add(level);
            return m_rewardModel.ClaimRewards(premium ? "battle_pass_premium" : "battle_pass_free", Constant.PLACEMENT_GROUP_EVENT, rows);
        });
    }

    /// <summary>Returns the coins granted; 0 when the bank cannot be claimed.</summary>
    public int ClaimBonusBank()
    {
        if (!CanClaimBonusBank()) return 0;
        return DataManager.Instance.Transact(() =>
        {
            data.bonusClaimed = true;
            m_rewardModel.ClaimRewards("battle_pass_bonus_bank", Constant.PLACEMENT_GROUP_EVENT, RewardConfig.Coins(data.bonusBankValue));
            return data.bonusBankValue;
        });
    }

    /// <summary>Claims everything that waits. Rewards of one kind become one row, in the order of their first appearance.</summary>
    public List<RewardConfig> ClaimAllAvailableRewards() => DataManager.Instance.Transact(() =>
    {
        var granted = new List<RewardConfig>();
        for (var level = 1; level <= data.currentLevel; level++)
        {
            granted.AddRange(ClaimLevel(level, premium: false) ?? []);
            granted.AddRange(ClaimLevel(level, premium: true) ?? []);
        }
        if (ClaimBonusBank() is > 0 and var coins) granted.Add(RewardConfig.Coins(coins));
        return granted.GroupBy(static row => (row.type, row.id))
            .Select(static kind => new RewardConfig(kind.Key.type, kind.Key.id, (int)MathF.Round(kind.Sum(static row => row.value))))
            .ToList();
    });

    private bool IsReached(int level) => level > 0 && data.currentLevel >= level;
}
