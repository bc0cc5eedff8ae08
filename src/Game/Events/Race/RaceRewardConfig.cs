namespace LiveOps.Config;

/// <summary>A prize in one round of the race.</summary>
public sealed class RaceRewardConfig : CompetitiveRewardConfig
{
    public int round;
    /// <summary>Won levels that finish the round.</summary>
    public int goal;
}
