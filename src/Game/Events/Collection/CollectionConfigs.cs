namespace Runtime;

/// <summary>The weekly collection, whose golden items lie among the others.</summary>
public sealed class CollectionOperationConfig : LiveOpsOperationConfig
{
    private const int UsualAmount = 3;

    /// <summary>Golden items of a level; the levels take turns.</summary>
    public int[] spawnAmountIntervals = [];

    public int GetSpawnAmount(int currentLevel) =>
        spawnAmountIntervals.Length == 0 ? UsualAmount : spawnAmountIntervals[currentLevel % spawnAmountIntervals.Length];
}

/// <summary>The steps of the weekly collection.</summary>
public sealed class CollectionMilestoneRemoteConfig(CollectionMilestoneConfig[] configs)
    : RewardRemoteConfig<CollectionMilestoneConfig>(configs);
