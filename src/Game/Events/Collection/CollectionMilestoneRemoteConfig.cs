namespace Runtime;

/// <summary>The steps of the weekly collection.</summary>
public sealed class CollectionMilestoneRemoteConfig(CollectionMilestoneConfig[] configs)
    : RewardRemoteConfig<CollectionMilestoneConfig>(configs);
