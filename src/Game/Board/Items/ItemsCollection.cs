/// <summary>The pictures of one set of items, by colour id.</summary>
public sealed class ItemsCollection
{
    public List<ItemSprite> items = [];

    /// <summary>The set of this name in <c>assets/items</c>; none when it is missing or unreadable.</summary>
    public static ItemsCollection? Load(string name)
    {
        if (Assets.LoadText("items/" + name) is not { } json) return null;
        try { return FieldJson.Read<ItemsCollection>(json); }
        catch (FormatException error)
        {
            Log.Exception(error, name);
            return null;
        }
    }
}

/// <summary>The picture of one colour id.</summary>
public sealed class ItemSprite
{
    public int id;
    public string sprite = "";
}
