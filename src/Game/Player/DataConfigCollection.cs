using Vantle.Data;

namespace LiveOps.Config;

/// <summary>The game's static tables, and the values that can be tuned from outside.</summary>
public sealed class DataConfigCollection : ConfigCollection
{
    private static DataConfigCollection? s_instance;

    static DataConfigCollection() => App.Stopped += static () => s_instance = null;

    private DataConfigCollection() { }

    /// <summary>Read from the sheets when first asked for.</summary>
    public static DataConfigCollection Instance => s_instance ??= new();

    public readonly RemoteConfigCollection remote = new();
    public readonly List<ShopItemConfig> shopItems = LoadToList<ShopItemConfig>("ShopItems");

    /// <summary>By the product's whole name, or the end of it: the store puts the game's name before it.</summary>
    public ShopItemConfig? GetShopItem(string packId) =>
        packId.Length == 0 ? null : shopItems.Find(i => i.PackId.EndsWith(packId, StringComparison.Ordinal));

    public ShopItemConfig? GetShopItem(int id) => shopItems.Find(i => i.id == id);
}
