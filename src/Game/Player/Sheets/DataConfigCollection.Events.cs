using LiveOps.Data;

namespace LiveOps.Config;

// Prizes and opponents of the timed events.
public sealed partial class DataConfigCollection
{
    public readonly List<LeaderboardRewardConfig> leaderboardRws = LoadToList<LeaderboardRewardConfig>("LeaderboardReward");
    public readonly List<BlitzPoolConfig> blitzBotPools = LoadToList<BlitzPoolConfig>("BlitzBotPools");
    public readonly List<BlitzBotConfig> blitzBotConfigs = LoadToList<BlitzBotConfig>("BlitzBotConfigs");
    public readonly List<BlitzRewardConfig> blitzRws = LoadToList<BlitzRewardConfig>("BlitzRewards");
    public readonly List<BlitzMilestoneConfig> blitzMilestones = LoadToList<BlitzMilestoneConfig>("BlitzMilestones");
    public readonly List<EndlessSaleConfig> endlessSales = LoadToList<EndlessSaleConfig>("EndlessSale");
    public readonly List<DeliveryChampBotConfig> deliveryChampBotConfigs = LoadToList<DeliveryChampBotConfig>("DeliveryChampBotConfigs");
    public readonly List<DeliveryChampRewardConfig> deliveryChampRws = LoadToList<DeliveryChampRewardConfig>("DeliveryRewards");

    public BattlePassLevelConfig[] BattlePassLevels => remote.battle_pass.value.levels;

    /// <summary>Null for a place without a prize.</summary>
    public LeaderboardRewardConfig? GetLeaderboardReward(int rank) => leaderboardRws.Find(r => r.rank == rank);

    public IReadOnlyList<LeaderboardRewardConfig> GetWeeklyContestRewards() => leaderboardRws;
    public IReadOnlyList<BlitzPoolConfig> GetBotPools() => blitzBotPools;
    public IReadOnlyList<BlitzBotConfig> GetBotConfigs() => blitzBotConfigs;
    public IReadOnlyList<BlitzRewardConfig> GetBlitzRewards() => blitzRws;
    public IReadOnlyList<BlitzMilestoneConfig> GetBlitzMilestones() => blitzMilestones;
    public IReadOnlyList<EndlessSaleConfig> GetEndlessSales() => endlessSales;
    public IReadOnlyList<DeliveryChampBotConfig> GetDeliveryChampBotConfigs() => deliveryChampBotConfigs;
    public IReadOnlyList<DeliveryChampRewardConfig> GetDeliveryChampRewards() => deliveryChampRws;
}
