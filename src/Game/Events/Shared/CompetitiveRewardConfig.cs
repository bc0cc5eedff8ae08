namespace LiveOps.Config;

/// <summary>The prize for a place in a competition.</summary>
public abstract class CompetitiveRewardConfig : RewardsConfig
{
    /// <summary>The winner has 1.</summary>
    public int rank;

    /// <summary>What the place gives this player, who wins an avatar frame only once.</summary>
    public RewardConfig[] GetPrize() => GetRewards().WithoutOwnedFrames();
}
