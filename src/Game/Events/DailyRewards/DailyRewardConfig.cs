namespace LiveOps.Config;

/// <summary>A day of the daily rewards: seven make a group, and three groups take turns.</summary>
public sealed class DailyRewardConfig : RewardsConfig
{
    public int id, day, group;
}
