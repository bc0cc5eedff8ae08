namespace LiveOps.Config;

/// <summary>A step of the one-day league, which is its own reward.</summary>
public sealed class BlitzMilestoneConfig : RewardConfig
{
    public int step;
    /// <summary>Points that lead from the step before to this one.</summary>
    public int pointRequired;
}
