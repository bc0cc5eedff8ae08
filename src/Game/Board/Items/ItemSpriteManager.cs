using LiveOps.Data;
using Runtime.Extensions;

/// <summary>Colour families that special levels are painted in.</summary>
public enum eColorSpriteType { Brown, Green, Orange, Pink, PurpleBlue, Red, White, Yellow }

/// <summary>
/// Knows the picture of each colour id. A launch keeps the set of items it began with; special levels draw from a set of
/// one colour family instead.
/// </summary>
public static class ItemSpriteManager
{
    private static ItemsCollection? s_main, s_coloured;

    static ItemSpriteManager() => App.Stopped += static () => (s_main, s_coloured) = (null, null);

    private static LiveOps.Config.RemoteConfigCollection Remote => DataManager.Instance.RemoteConfig;

    private static string MainKey =>
        Remote.enable_noel_items.value ? "ItemsCollection_Xmas"
        : Remote.enable_new_items_order.value ? "ItemsCollection_New"
        : Runtime.KoreaThemeConfig.ItemEnabled ? "ItemCollectionKorea"
        : "ItemsCollection";

    /// <summary>Each special level takes the next family.</summary>
    private static string ColouredKey =>
        ((eColorSpriteType)(Remote.special_level_config.value.levels!.IndexOf(DataManager.Instance.DataCurrentLevel) % 8)).ToString();

    /// <summary>At the start of every level. A set that could not be read is tried again at the next one.</summary>
    public static void Initialize()
    {
        if (Remote.IsSpecialLevel) s_coloured = Load(ColouredKey);
        s_main ??= Load(MainKey);
    }

    private static ItemsCollection? Load(string key)
    {
        var set = ItemsCollection.Load(key);
        if (set == null) Log.Error($"ItemSpriteManager: Failed to load Addressable asset with key: '{key}'.");
        return set;
    }

    public static Sprite? GetSprite(int id) => s_main?.items.FindLast(i => i.id == id) is { } item ? Art.Get(item.sprite) : null;

    /// <summary>The id's picture, or a random one when it has none or the level already shows it.</summary>
    public static Sprite? GetSpriteWithID(int id, ICollection<Sprite>? excludedSprites = null)
    {
        if (Remote.IsSpecialLevel) return GetRandomSprite(s_coloured, excludedSprites);
        return GetSprite(id) is { } sprite && excludedSprites?.Contains(sprite) != true ? sprite : GetRandomSprite(s_main, excludedSprites);
    }

    /// <summary>Repeats a picture only when all are taken.</summary>
    private static Sprite? GetRandomSprite(ItemsCollection? set, ICollection<Sprite>? excludedSprites)
    {
        var all = set?.items.ConvertAll(static i => Art.Get(i.sprite)) ?? [];
        var fresh = all.FindAll(s => excludedSprites?.Contains(s) != true);
        return (fresh.Count > 0 ? fresh : all).GetRandomFromList();
    }
}
