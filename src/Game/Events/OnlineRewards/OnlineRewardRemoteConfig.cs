namespace Runtime;

/// <summary>The gifts for time spent and videos watched.</summary>
public sealed class OnlineRewardRemoteConfig(OnlineRewardConfig[] configs) : RewardRemoteConfig<OnlineRewardConfig>(configs)
{
    public OnlineRewardConfig[] GetOnlineRewards(int group) => [.. configs.Where(r => r.group == group)];
}
