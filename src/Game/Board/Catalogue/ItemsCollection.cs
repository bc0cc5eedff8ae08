/// <summary>The pictures of one set of items, by colour id.</summary>
public sealed class ItemsCollection
{
    public List<ItemSprite> items = [];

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

    /// <summary>Of several rows with one id the last counts.</summary>
    public Sprite? GetSprite(int id) => items.FindLast(row => row.id == id) is { } found ? Art.Get(found.sprite) : null;

    /// <summary>The first id that has this picture, or −1.</summary>
    public int GetId(Sprite? sprite) => items.Find(row => Art.Get(row.sprite) == sprite)?.id ?? -1;
}
