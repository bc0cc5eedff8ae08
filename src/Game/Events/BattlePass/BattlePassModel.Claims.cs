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
    public RewardConfig[]? ClaimLevel(int level, bool premium) =>
        CanClaim(level, premium) ? DataManager.Instance.Transact(() => Grant(TakeLevel(level, premium))) : null;

    /// <summary>Returns the coins granted; 0 when the bank cannot be claimed.</summary>
    public int ClaimBonusBank() =>
        CanClaimBonusBank() ? (int)DataManager.Instance.Transact(() => Grant(TakeBank())).Sum(static row => row.value) : 0;

    /// <summary>Claims everything that waits, in an ended season and from earlier ones. Rewards of one kind become one row.</summary>
    public RewardConfig[] ClaimLeftovers() => DataManager.Instance.Transact(() => RewardConfig.Sum(
        [.. IsEventEnded ? ClaimAllAvailableRewards() : [], .. m_pastRounds.Pay(static feature => feature == LiveOpsFeature.BattlePass)]));

    /// <summary>Claims everything that waits in this season. Rewards of one kind become one row.</summary>
    public RewardConfig[] ClaimAllAvailableRewards() =>
        DataManager.Instance.Transact(() => RewardConfig.Sum([.. TakeAll().SelectMany(Grant)]));

    /// <summary>Marks everything that waits as claimed, and tells what it is.</summary>
    private List<(string Placement, RewardConfig[] Rows)> TakeAll()
    {
        var taken = new List<(string, RewardConfig[])>();
        for (var level = 1; level <= data.currentLevel; level++)
        {
            taken.Add(TakeLevel(level, premium: false));
            taken.Add(TakeLevel(level, premium: true));
        }
        taken.Add(TakeBank());
        return taken;
    }

    private (string Placement, RewardConfig[] Rows) TakeLevel(int level, bool premium)
    {
        var rows = (CanClaim(level, premium) ? GetRewardsForLevel(level, premium) : null) ?? [];
        if (rows.Length > 0) (premium ? data.claimedPremiumLevels : data.claimedFreeLevels).Add(level);
        return (premium ? "battle_pass_premium" : "battle_pass_free", rows);
    }

    private (string Placement, RewardConfig[] Rows) TakeBank()
    {
        var isReady = CanClaimBonusBank();
        data.bonusClaimed |= isReady;
        return ("battle_pass_bonus_bank", isReady ? [RewardConfig.Coins(data.bonusBankValue)] : []);
    }

    private RewardConfig[] Grant((string Placement, RewardConfig[] Rows) taken) =>
        taken.Rows.Length == 0 ? [] : m_rewardModel.ClaimRewards(taken.Placement, Constant.PLACEMENT_GROUP_EVENT, taken.Rows);

    private bool CanClaim(int level, bool premium) => premium ? CanClaimPremium(level) : CanClaimFree(level);

    private bool IsReached(int level) => level > 0 && data.currentLevel >= level;
}
