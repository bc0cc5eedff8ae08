namespace Runtime.Config;

/// <summary>An order of levels that designers keep under a name, in <c>assets/levels/orders</c>.</summary>
public sealed class LevelOrderDefinition
{
    /// <summary>Names in the level database.</summary>
    [FormerName("items")] public string[] itemsB = [];

    public List<SOLevel?> Levels => LevelDatabase.Instance.GetLevelList(itemsB);

    public static LevelOrderDefinition Load(string key) =>
        FieldJson.Read<LevelOrderDefinition>(LevelFile.Read("levels/orders", key)
            ?? throw new FileNotFoundException("There is no level order called " + key));
}
