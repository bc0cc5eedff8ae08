namespace Runtime;

/// <summary>What a chest may hold.</summary>
public sealed class RandomRewardRemoteConfig(RandomRewardConfig[] configs) : RewardRemoteConfig<RandomRewardConfig>(configs)
{
    public RandomRewardConfig GetRandomReward() => configs.GetRandomReward();
}
