/// <summary>The pictures of one set of items, by colour id.</summary>
public sealed class ItemsCollection
{
    public List<ItemSprite>? items = [];

    private readonly Dictionary<int, Sprite> m_spritesById = [];
    private readonly Dictionary<Sprite, int> m_idsBySprite = [];
    private bool m_isCacheBuilt;

    /// <summary>The rows that name a picture, in their order.</summary>
    [Newtonsoft.Json.JsonIgnore]
    public List<ItemSprite> Rows => items?.FindAll(static row => row is { sprite.Length: > 0 }) ?? [];

    /// <summary>
    /// The set of a key, from the file in <c>assets/items</c> that its last word names; null when that is missing or unreadable.
    /// </summary>
    public static ItemsCollection? Load(string key)
    {
        if (Assets.LoadText("items/" + Path.GetFileNameWithoutExtension(key)) is not { } json) return null;
        try { return FieldJson.Read<ItemsCollection>(json); }
        catch (FormatException error)
        {
            Log.Exception(error, key);
            return null;
        }
    }

    /// <summary>Reads the pictures and builds both look-ups. The first look-up does so itself; call it after changing the rows.</summary>
    public void BuildCache()
    {
        m_spritesById.Clear();
        m_idsBySprite.Clear();
        foreach (var row in Rows)
        {
            var sprite = Art.Get(row.sprite);
            m_spritesById[row.id] = sprite;
            m_idsBySprite.TryAdd(sprite, row.id);
        }
        m_isCacheBuilt = true;
    }

    /// <summary>Null for an id without a picture. Of several rows with one id the last counts.</summary>
    public Sprite? GetSprite(int id)
    {
        if (!m_isCacheBuilt) BuildCache();
        return m_spritesById.GetValueOrDefault(id);
    }

    /// <summary>The first id that has this picture, or −1.</summary>
    public int GetId(Sprite? sprite)
    {
        if (!m_isCacheBuilt) BuildCache();
        return sprite == null ? -1 : m_idsBySprite.GetValueOrDefault(sprite, -1);
    }
}

/// <summary>The picture of one colour id.</summary>
public sealed class ItemSprite
{
    public int id;
    /// <summary>Its name in <c>assets/art</c>.</summary>
    public string sprite = "";
}
