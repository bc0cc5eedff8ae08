/*
 * Holds the rows of the event sheets in memory and answers lookups on them. LoadEventSheets fills
 * the lists; before it runs they are empty, so a lookup then finds no row instead of failing. The
 * battle pass levels take another path: they come from the remote config at each read.
 */
namespace LiveOps.Config;

// Prizes and opponents of the timed events.
public sealed partial class DataConfigCollection
{
    /// <summary>
    /// A rank should have one row: GetLeaderboardReward takes the first match, so a second row for
    /// rank 3 would be ignored.
    /// </summary>
    public List<LeaderboardRewardConfig> leaderboardRws { get; private set; } = [];
    public List<BlitzPoolConfig> blitzBotPools { get; private set; } = [];
    public List<BlitzBotConfig> blitzBotConfigs { get; private set; } = [];
    public List<BlitzRewardConfig> blitzRws { get; private set; } = [];
    public List<BlitzMilestoneConfig> blitzMilestones { get; private set; } = [];
    public List<EndlessSaleConfig> endlessSales { get; private set; } = [];
    public List<DeliveryChampBotConfig> deliveryChampBotConfigs { get; private set; } = [];
    public List<DeliveryChampRewardConfig> deliveryChampRws { get; private set; } = [];

    /// <summary>
    /// Not kept here, so a changed config shows at the next read. IsBattlePassExclusive answers
    /// false when this is null or empty.
    /// </summary>
    public BattlePassLevelConfig[] BattlePassLevels => remote.battle_pass.value.levels;

    /// <summary>True for what the first paid rung gives: an avatar or a frame of these is had in no other way.</summary>
    public bool IsBattlePassExclusive(IDs.RwType type, int id) =>
        BattlePassLevels is [var first, ..] && first.GetPremiumRewards().Any(reward => reward.type == type && reward.id == id);

    /// <summary>Null for a place without a prize.</summary>
    public LeaderboardRewardConfig? GetLeaderboardReward(int rank) => leaderboardRws.Find(r => r.rank == rank);

    /// <summary>
    /// Hands out the list itself, not a copy. A caller that keeps it across a load still holds the
    /// old rows, because loading puts a new list in the property.
    /// </summary>
    public IReadOnlyList<LeaderboardRewardConfig> GetWeeklyContestRewards() => leaderboardRws;
    public IReadOnlyList<BlitzPoolConfig> GetBotPools() => blitzBotPools;
    public IReadOnlyList<BlitzBotConfig> GetBotConfigs() => blitzBotConfigs;
    public IReadOnlyList<BlitzRewardConfig> GetBlitzRewards() => blitzRws;
    public IReadOnlyList<BlitzMilestoneConfig> GetBlitzMilestones() => blitzMilestones;
    public IReadOnlyList<EndlessSaleConfig> GetEndlessSales() => endlessSales;
    public IReadOnlyList<DeliveryChampBotConfig> GetDeliveryChampBotConfigs() => deliveryChampBotConfigs;
    public IReadOnlyList<DeliveryChampRewardConfig> GetDeliveryChampRewards() => deliveryChampRws;

    /// <summary>
    /// Each assignment stands alone: an exception midway leaves the later lists as they were.
    /// </summary>
    private void LoadEventSheets()
    {
        // A null result becomes an empty list, which also drops rows from an earlier load.
        leaderboardRws = LoadToList<LeaderboardRewardConfig>("LeaderboardReward") ?? [];
        blitzBotPools = LoadToList<BlitzPoolConfig>("BlitzBotPools") ?? [];
        blitzBotConfigs = LoadToList<BlitzBotConfig>("BlitzBotConfigs") ?? [];
        blitzRws = LoadToList<BlitzRewardConfig>("BlitzRewards") ?? [];
        blitzMilestones = LoadToList<BlitzMilestoneConfig>("BlitzMilestones") ?? [];
        endlessSales = LoadToList<EndlessSaleConfig>("EndlessSale") ?? [];
        deliveryChampBotConfigs = LoadToList<DeliveryChampBotConfig>("DeliveryChampBotConfigs") ?? [];
        // The sheet name lacks the "Champ" of the property and of the bots' sheet.
        deliveryChampRws = LoadToList<DeliveryChampRewardConfig>("DeliveryRewards") ?? [];
    }
}
