namespace Vantle.Data;

/// <summary>A settings object whose tables are sheets in <c>assets/sheets</c>: JSON arrays with an object for each row.</summary>
public abstract class ConfigCollection
{
    /// <summary>The rows in their order; members that a row leaves out keep the row type's first values.</summary>
    protected static List<T> LoadToList<T>(string name)
    {
        if (JsonHelper.ToList<T>(Assets.LoadText("sheets/" + name)) is { } rows) return rows;
        Log.Error($"There is no readable sheet {name}");
        return [];
    }
}
