namespace Runtime;

/// <summary>A reward table that remote values may replace as a whole.</summary>
public abstract class RewardRemoteConfig<T>(T[]? configs)
{
    public T[] configs = configs ?? [];
}

/// <summary>What a chest may hold.</summary>
public sealed class RandomRewardRemoteConfig(RandomRewardConfig[] configs) : RewardRemoteConfig<RandomRewardConfig>(configs)
{
    public RandomRewardConfig GetRandomReward() => configs.GetRandomReward();
}
