/*
 * Holds the daily reward rows and picks out one group's.
 */
namespace Runtime;

/// <summary>The calendar of daily rewards.</summary>
public sealed class DailyRewardRemoteConfig(DailyRewardConfig[] configs) : RewardRemoteConfig<DailyRewardConfig>(configs)
{
    /// <summary>
    /// A new list in configured order, empty when no row has the group.
    /// </summary>
    public List<DailyRewardConfig> GetDailyRewards(int group) => [.. configs.Where(r => r.group == group)];
}
