namespace LiveOps.Config;

/// <summary>The prize for a place in a competition.</summary>
public abstract class CompetitiveRewardConfig : RewardsConfig
{
    /// <summary>The winner has 1.</summary>
    public int rank;
}
