using Runtime.Config;

/// <summary>A level under its name in the level database, with what the designers' tools note about it.</summary>
public class SOLevel(string name, LevelInfo level)
{
    [Saved, FormerName("level")] private LevelInfo m_level = level;
    /// <summary>The level is to be made with about <see cref="customTotalItem"/> items, three at least.</summary>
    public bool useTotalItemCount;
    public int customTotalItem = 30;

    [field: NotSaved] public string Name { get; } = name;
    public LevelInfo level { get => m_level; set => m_level = value; }

    /// <summary>Reads a file that holds the record alone, or the record among its notes.</summary>
    public static SOLevel FromJson(string name, string json)
    {
        var asset = new SOLevel(name, FieldJson.Read<LevelInfo>(json));
        FieldJson.ReadInto(json, asset);
        return asset;
    }

    /// <summary>Items to sort, golden ones not counted.</summary>
    public int GetTotalItemCount() => m_level?.cells?.Sum(static cell => cell.Spots.Count(static id => id > 0)) ?? 0;

    /// <summary>Writes the record alone into the data folder.</summary>
    public void ExportToJson() => LevelFile.Export(Constant.DATA_LEVEL_PATH_FORMAT, Name, level);
}
