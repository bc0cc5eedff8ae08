using Vantle.Data;

namespace LiveOps.Config;

/// <summary>The game's static tables, and the values that can be tuned from outside.</summary>
public sealed class DataConfigCollection : ConfigCollection
{
    private static readonly PerRun<DataConfigCollection?> s_instance = new();
    private readonly RPlayerPrefList<int> m_usedNotifications = new("UsedNotifications");

    private DataConfigCollection() => LoadData();

    /// <summary>Read from the sheets when first asked for.</summary>
    public static DataConfigCollection Instance => s_instance.Value ??= new();

    public readonly RemoteConfigCollection remote = new();
    public List<NotificationConfig> notifications { get; private set; } = [];
    public List<ShopItemConfig> shopItems { get; private set; } = [];

    /// <summary>An unreadable sheet gives an empty table, so that the game still starts.</summary>
    public override void LoadData()
    {
        remote.LoadData();
        notifications = LoadToList<NotificationConfig>("Notifications") ?? [];
        shopItems = LoadToList<ShopItemConfig>("ShopItems") ?? [];
        LoadRewardSheets();
        LoadEventSheets();
    }

    /// <summary>By the product's whole name, or the end of it: the store puts the game's name before it.</summary>
    public ShopItemConfig? GetShopItem(string packId) =>
        packId.Length == 0 ? null : shopItems.Find(i => i.PackId.EndsWith(packId, StringComparison.Ordinal));

    public ShopItemConfig? GetShopItem(int id) => shopItems.Find(i => i.id == id);

    /// <summary>Each comes once before any comes again, also over several launches. Null when the sheet has none.</summary>
    public NotificationConfig? GetRandomDailyNotification()
    {
        var daily = notifications.FindAll(static n => n.type == NotificationConfig.Daily);
        if (daily.Count == 0) return null;
        if (daily.TrueForAll(n => m_usedNotifications.Contain(n.id))) m_usedNotifications.Clear();
        daily.RemoveAll(n => m_usedNotifications.Contain(n.id));
        var picked = daily[new RandomSource(Dice.NewSeed()).Range(0, daily.Count)];
        m_usedNotifications.Add(picked.id);
        return picked;
    }

    // Prizes and opponents of the timed events.

    public List<LeaderboardRewardConfig> leaderboardRws { get; private set; } = [];
    public List<BlitzPoolConfig> blitzBotPools { get; private set; } = [];
    public List<BlitzBotConfig> blitzBotConfigs { get; private set; } = [];
    public List<BlitzRewardConfig> blitzRws { get; private set; } = [];
    public List<BlitzMilestoneConfig> blitzMilestones { get; private set; } = [];
    public List<EndlessSaleConfig> endlessSales { get; private set; } = [];
    public List<DeliveryChampBotConfig> deliveryChampBotConfigs { get; private set; } = [];
    public List<DeliveryChampRewardConfig> deliveryChampRws { get; private set; } = [];

    public BattlePassLevelConfig[] BattlePassLevels => remote.battle_pass.value.levels;

    /// <summary>True for what the first paid rung gives: an avatar or a frame of these is had in no other way.</summary>
    public bool IsBattlePassExclusive(IDs.RwType type, int id) =>
        BattlePassLevels is [var first, ..] && first.GetPremiumRewards().Any(reward => reward.type == type && reward.id == id);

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

    private void LoadEventSheets()
    {
        leaderboardRws = LoadToList<LeaderboardRewardConfig>("LeaderboardReward") ?? [];
        blitzBotPools = LoadToList<BlitzPoolConfig>("BlitzBotPools") ?? [];
        blitzBotConfigs = LoadToList<BlitzBotConfig>("BlitzBotConfigs") ?? [];
        blitzRws = LoadToList<BlitzRewardConfig>("BlitzRewards") ?? [];
        blitzMilestones = LoadToList<BlitzMilestoneConfig>("BlitzMilestones") ?? [];
        endlessSales = LoadToList<EndlessSaleConfig>("EndlessSale") ?? [];
        deliveryChampBotConfigs = LoadToList<DeliveryChampBotConfig>("DeliveryChampBotConfigs") ?? [];
        deliveryChampRws = LoadToList<DeliveryChampRewardConfig>("DeliveryRewards") ?? [];
    }

    // The reward tables as they are shipped. The game itself reads their twins among the remote values.

    public List<DailyRewardConfig> dailyRewards { get; private set; } = [];
    public List<RandomRewardConfig> levelChests { get; private set; } = [];
    public List<RandomRewardConfig> starChests { get; private set; } = [];
    public List<OnlineRewardConfig> onlineRewards { get; private set; } = [];
    public List<RandomRewardConfig> freeRewards { get; private set; } = [];
    public List<CollectionMilestoneConfig> collectionMilestones { get; private set; } = [];
    public List<RaceRewardConfig> raceRws { get; private set; } = [];

    // These three read a row's weight as a threshold.
    public RandomRewardConfig? GetLevelChest(int chestLevel) => levelChests.Find(row => row.weight == chestLevel);
    public (RandomRewardConfig? Last, RandomRewardConfig? Next) GetNextLevelChest(int level) => Around(levelChests, level);
    public (RandomRewardConfig? Last, RandomRewardConfig? Next) GetNextStarChest(int stars) => Around(starChests, stars);

    private static (RandomRewardConfig? Last, RandomRewardConfig? Next) Around(List<RandomRewardConfig> rows, int value) =>
        (rows.FindLast(row => row.weight <= value), rows.Find(row => row.weight > value));

    private void LoadRewardSheets()
    {
        dailyRewards = LoadToList<DailyRewardConfig>("DailyRewards") ?? [];
        levelChests = LoadToList<RandomRewardConfig>("LevelChests") ?? [];
        starChests = LoadToList<RandomRewardConfig>("StarChests") ?? [];
        onlineRewards = LoadToList<OnlineRewardConfig>("OnlineRewards") ?? [];
        freeRewards = LoadToList<RandomRewardConfig>("FreeRewards") ?? [];
        collectionMilestones = LoadToList<CollectionMilestoneConfig>("CollectionMilestones") ?? [];
        raceRws = LoadToList<RaceRewardConfig>("RaceRewards") ?? [];
    }
}
