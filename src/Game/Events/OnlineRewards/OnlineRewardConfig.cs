namespace LiveOps.Config;

/// <summary>A reward of the online calendar; the groups take turns from day to day.</summary>
public sealed class OnlineRewardConfig : RewardConfig
{
    public int group;
}
