using Runtime.Extensions;


/// <summary>
/// Knows the picture of each colour id. A launch keeps the set of items it began with; special levels draw from a set of
/// one colour family instead.
/// </summary>
public static class ItemSpriteManager
{
    private const string ITEMS_ADDRESSABLE_KEY = "Gameplay/ItemCollections/ItemsCollection.asset";
    private const string EVENT_ITEMS_ADDRESSABLE_KEY = "Gameplay/ItemCollections/ItemsCollection_Xmas.asset";
    private const string NEW_ITEMS_ORDER_ADDRESSABLE_KEY = "Gameplay/ItemCollections/ItemsCollection_New.asset";
    private const string KOREA_ITEM_COLLECTION_ADDRESSABLE_KEY = "Gameplay/ItemCollections/ItemCollectionKorea.asset";

    private static readonly PerRun<OrderedDictionary<int, Sprite>> m_SpritePool = new(() => []);
    private static readonly PerRun<ItemsCollection?> mainItemCollection = new();
    private static readonly PerRun<ItemsCollection?> coloredCollection = new();
    private static readonly PerRun<Dictionary<string, Sprite>> m_CustomSpritePool = new(() => []);

    private static LiveOps.Config.RemoteConfigCollection Remote => DataManager.Instance.RemoteConfig;

    /// <summary>The set that the remote switches ask for now.</summary>
    public static string AddressableKey =>
        Remote.enable_noel_items.value ? EVENT_ITEMS_ADDRESSABLE_KEY
        : Remote.enable_new_items_order.value ? NEW_ITEMS_ORDER_ADDRESSABLE_KEY
        : Runtime.KoreaThemeConfig.ItemEnabled ? KOREA_ITEM_COLLECTION_ADDRESSABLE_KEY
        : ITEMS_ADDRESSABLE_KEY;

    /// <summary>The set of the running special level: each takes the next family.</summary>
    public static string ColorCollectionAddressableKey =>
        "ColoredItemCollections/"
            + (eColorSpriteType)(Remote.special_level_config.value.levels!.IndexOf(DataManager.Instance.DataCurrentLevel) % 8);

    /// <summary>False until the catalogue is loaded. No id has a sprite before that.</summary>
    public static bool IsInitialized() => mainItemCollection.Value != null;

    /// <summary>Loads the catalogue; called at the start of every level. A set that could not be read is tried again at the next.</summary>
    /// <param name="isEventItem">It is only logged.</param>
    public static void Initialize(bool isEventItem)
    {
        if (Remote.IsSpecialLevel) coloredCollection.Value = Load(ColorCollectionAddressableKey);
        if (!IsInitialized()) LoadAndBuildPools(isEventItem);
    }

    private static void LoadAndBuildPools(bool isEventItem)
    {
        Log.Info($"Init Items {isEventItem} (whether they are an event's)");
        if (Load(AddressableKey) is not { } set) return;
        mainItemCollection.Value = set;
        // Pictures from the mods folder may be there already, and stay.
        foreach (var row in set.Rows) m_SpritePool.Value.TryAdd(row.id, set.GetSprite(row.id)!);
        Log.Info("ItemSpriteManager: Async initialization complete. "
            + $"{m_SpritePool.Value.Count} items, {m_CustomSpritePool.Value.Count} custom items.");
    }

    private static ItemsCollection? Load(string key)
    {
        var set = ItemsCollection.Load(key);
        if (set == null) Log.Error($"ItemSpriteManager: Failed to load Addressable asset with key: '{key}'.");
        return set;
    }

    public static Sprite? GetSprite(int id) => IsInitialized() ? m_SpritePool.Value.GetValueOrDefault(id) : null;
    public static int GetId(Sprite? sprite) => mainItemCollection.Value?.GetId(sprite) ?? -1;

    /// <summary>The id's picture, or a random one when it has none or the level already shows it.</summary>
    public static Sprite? GetSpriteWithID(int id, ICollection<Sprite>? excludedSprites = null)
    {
        if (!IsInitialized()) return null;
        if (Remote.IsSpecialLevel) return GetRandomColorSprite(excludedSprites);
        return GetSprite(id) is { } sprite && excludedSprites?.Contains(sprite) != true ? sprite : GetRandomSprite(excludedSprites);
    }

    /// <summary>Any picture of the launch's set; null before that is loaded.</summary>
    public static Sprite? GetRandomSprite(ICollection<Sprite>? excludedSprites) =>
        IsInitialized() ? Draw([.. m_SpritePool.Value.Values], excludedSprites) : null;

    /// <summary>Any picture of the special level's colour family.</summary>
    public static Sprite? GetRandomColorSprite(ICollection<Sprite>? excludedSprites)
    {
        if (coloredCollection.Value?.Rows is { Count: > 0 } rows)
            return Draw(rows.ConvertAll(static row => Art.Get(row.sprite)), excludedSprites);
        Log.Warning("ItemSpriteManager: coloredCollection is not loaded.");
        return GetRandomSprite(excludedSprites); // food in its own colours is better than none
    }

    /// <summary>Repeats a picture only when all are taken.</summary>
    private static Sprite? Draw(List<Sprite> all, ICollection<Sprite>? excludedSprites)
    {
        var fresh = all.FindAll(sprite => excludedSprites?.Contains(sprite) != true);
        return (fresh.Count > 0 ? fresh : all).GetRandomFromList();
    }

    // Loading of pictures from a "Mods" folder beside the game's assets.

    /// <summary>A picture of "Mods/Custom" by its file's name, in capitals or not.</summary>
    public static Sprite? GetCustomSprite(string name) =>
        IsInitialized() ? m_CustomSpritePool.Value.GetValueOrDefault(name.ToLowerInvariant()) : null;

    /// <summary>"Items/apple_12.png" takes the place of picture 12 from the next level on; "Custom" holds pictures by name.</summary>
    public static async Task ScanAndLoadModdedFilesAsync(string? modsFolder = null)
    {
        modsFolder ??= Path.GetFullPath(Path.Combine(Assets.Folder, "..", "Mods"));
        foreach (var file in PicturesIn(Path.Combine(modsFolder, "Items")))
        {
            if (Path.GetFileNameWithoutExtension(file).Split('_') is not [_, .., var last] || !int.TryParse(last, out var id)) continue;
            if (await LoadSpriteFromFileAsync(file) is { } sprite) m_SpritePool.Value[id] = sprite;
        }
        foreach (var file in PicturesIn(Path.Combine(modsFolder, "Custom")))
            if (await LoadSpriteFromFileAsync(file) is { Name.Length: > 0 } sprite)
                m_CustomSpritePool.Value[sprite.Name.ToLowerInvariant()] = sprite;
    }

    private static string[] PicturesIn(string folder) =>
        Directory.Exists(folder) ? [.. Directory.GetFiles(folder, "*.png").Order(), .. Directory.GetFiles(folder, "*.jpg").Order()] : [];

    /// <summary>Null, after a line in the log, for a file that cannot be read or is no picture.</summary>
    public static Sprite? LoadSpriteFromFile(string filePath)
    {
        try { return Decode(filePath, File.ReadAllBytes(filePath)); }
        catch (Exception error) when (IsUnreadable(error)) { return Decode(filePath, null); }
    }

    /// <summary>The same; the game goes on while the file is read.</summary>
    public static async Task<Sprite?> LoadSpriteFromFileAsync(string filePath)
    {
        try { return Decode(filePath, await File.ReadAllBytesAsync(filePath)); }
        catch (Exception error) when (IsUnreadable(error)) { return Decode(filePath, null); }
    }

    /// <summary>The file cannot be read, or its path is none.</summary>
    private static bool IsUnreadable(Exception error) => error is IOException or UnauthorizedAccessException or ArgumentException;

    private static Sprite? Decode(string filePath, byte[]? bytes)
    {
        var sprite = bytes == null ? null : Art.Decode(Path.GetFileNameWithoutExtension(filePath), bytes);
        if (sprite == null) Log.Error("ItemSpriteManager: Failed to load image data from path: " + filePath);
        return sprite;
    }
}

/// <summary>Colour families that special levels are painted in.</summary>
public enum eColorSpriteType { Brown, Green, Orange, Pink, PurpleBlue, Red, White, Yellow }
