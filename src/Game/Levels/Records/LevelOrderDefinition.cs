namespace Runtime.Config;

/// <summary>An order of levels that designers keep under a name, in <c>assets/levels/orders</c>.</summary>
public sealed class LevelOrderDefinition
{
    /// <summary>Names in the level database.</summary>
    [FormerName("items")] public string[] itemsB = [];

    public List<SOLevel?> Levels => LevelDatabase.Instance.GetLevelList(itemsB);

    /// <summary>Null, with a logged error, when there is no readable order of this name.</summary>
    public static LevelOrderDefinition? Load(string key)
    {
        try { return FieldJson.Read<LevelOrderDefinition>(LevelFile.Read("levels/orders", key) ?? ""); }
        catch (FormatException)
        {
            Log.Error("There is no readable level order called " + key);
            return null;
        }
    }
}
