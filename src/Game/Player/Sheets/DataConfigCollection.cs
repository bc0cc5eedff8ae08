using Vantle.Data;

namespace LiveOps.Config;

/// <summary>The game's static tables, and the values that can be tuned from outside.</summary>
public sealed partial class DataConfigCollection : ConfigCollection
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
}
