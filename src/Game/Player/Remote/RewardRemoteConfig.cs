using LiveOps.Config;

namespace Runtime;

/// <summary>A reward table that remote values may replace as a whole.</summary>
public abstract class RewardRemoteConfig<T>(T[] configs)
{
    public T[] configs = configs;
}

public sealed class DailyRewardRemoteConfig(DailyRewardConfig[] configs) : RewardRemoteConfig<DailyRewardConfig>(configs)
{
    public List<DailyRewardConfig> GetDailyRewards(int group) => [.. configs.Where(r => r.group == group)];
}

public sealed class OnlineRewardRemoteConfig(OnlineRewardConfig[] configs) : RewardRemoteConfig<OnlineRewardConfig>(configs);

public sealed class CollectionMilestoneRemoteConfig(CollectionMilestoneConfig[] configs) : RewardRemoteConfig<CollectionMilestoneConfig>(configs);

/// <summary>What a chest may hold.</summary>
public sealed class RandomRewardRemoteConfig(RandomRewardConfig[] configs) : RewardRemoteConfig<RandomRewardConfig>(configs)
{
    public RandomRewardConfig GetRandomReward() => configs.GetRandomReward();
}
