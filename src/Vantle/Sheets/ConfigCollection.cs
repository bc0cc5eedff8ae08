namespace Vantle.Data;

/// <summary>A settings object whose tables are sheets among the assets: JSON arrays with an object for each row.</summary>
/// <param name="folder">Where the sheets are, below the assets folder.</param>
/// <param name="loadFromResources">False reads nothing: every sheet counts as missing.</param>
public abstract class ConfigCollection(string folder = "sheets", bool loadFromResources = true)
{
    private readonly bool m_loadFromResources = loadFromResources;
    private readonly string m_loadFromFolder = folder;

    /// <summary>Fills the tables, with one call of a loader for each sheet. A later call reads them again.</summary>
    public abstract void LoadData();

    /// <summary>A sheet's text; null when there is no such sheet.</summary>
    protected string? LoadConfig(string name) => m_loadFromResources ? Assets.LoadText($"{m_loadFromFolder}/{name}") : null;

    /// <summary>
    /// The rows in their order; members that a row leaves out keep the row type's first values. Null, with an error in the log, for a
    /// sheet that is missing or unreadable.
    /// </summary>
    protected List<T>? LoadToList<T>(string name)
    {
        try
        {
            var text = LoadConfig(name) ?? throw new FormatException("The file is missing");
            return FieldJson.Read<Sheet<T>>($$"""{"rows":{{text}}}""").rows;
        }
        catch (FormatException error)
        {
            Log.Error($"There is no readable sheet {name} with rows of {typeof(T).Name}: {error.Message}");
            return null;
        }
    }

    /// <inheritdoc cref="LoadToList"/>
    protected T[]? LoadToArray<T>(string name) => LoadToList<T>(name)?.ToArray();

    /// <summary>
    /// Reads a sheet that holds one object into this collection's own fields. A missing one changes nothing; an unreadable one also
    /// logs an error.
    /// </summary>
    protected void LoadFields(string name)
    {
        try { FieldJson.ReadInto(LoadConfig(name) ?? "{}", this); }
        catch (FormatException error) { Log.Error($"There is no readable sheet {name}: {error.Message}"); }
    }

    private sealed class Sheet<T>
    {
        public List<T> rows = [];
    }
}
