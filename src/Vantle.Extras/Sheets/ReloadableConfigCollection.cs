namespace Vantle.Data;

/// <summary>A <see cref="ConfigCollection"/> that reads its sheets on demand, from a folder of its own choice.</summary>
public abstract class ReloadableConfigCollection(string folder = "sheets", bool loadFromResources = true) : ConfigCollection
{
    private readonly bool m_loadFromResources = loadFromResources;
    private readonly string m_loadFromFolder = folder;

    /// <summary>Fills the tables, with one call of a loader for each sheet.</summary>
    public abstract void LoadData();

    /// <summary>A sheet's text; null when there is no such sheet or loading is switched off.</summary>
    protected new string? LoadConfig(string name) => m_loadFromResources ? Assets.LoadText($"{m_loadFromFolder}/{name}") : null;

    /// <summary>The rows in their order. Null, with an error in the log, for a sheet that is missing or unreadable.</summary>
    protected new List<T>? LoadToList<T>(string name)
    {
        if (LoadConfig(name) is { } text) return JsonHelper.ToList<T>(text);
        Log.Error($"There is no sheet {name} with rows of {typeof(T).Name}");
        return null;
    }

    /// <inheritdoc cref="LoadToList"/>
    protected new T[]? LoadToArray<T>(string name) => LoadToList<T>(name)?.ToArray();
}
