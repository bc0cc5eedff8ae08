namespace Vantle.Data;

/// <summary>A settings object whose tables are sheets in <c>assets/sheets</c>: JSON arrays with an object for each row.</summary>
public abstract class ConfigCollection
{
    /// <summary>The rows in their order; members that a row leaves out keep the row type's first values.</summary>
    protected static List<T> LoadToList<T>(string name)
    {
        if (JsonHelper.ToList<T>(LoadConfig(name)) is { } rows) return rows;
        Log.Error($"There is no readable sheet {name}");
        return [];
    }

    /// <inheritdoc cref="LoadToList"/>
    protected static T[] LoadToArray<T>(string name) => [.. LoadToList<T>(name)];

    /// <summary>A sheet's text; none when there is no such sheet.</summary>
    protected static string? LoadConfig(string name) => Assets.LoadText("sheets/" + name);
}
