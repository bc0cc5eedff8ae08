namespace LiveOps.Config;

/// <summary>A step of the weekly collection, which is its own reward.</summary>
public sealed class CollectionMilestoneConfig : RewardConfig
{
    public int milestone;
    /// <summary>Items that lead from the step before to this one.</summary>
    public int requiredNumber;
}
