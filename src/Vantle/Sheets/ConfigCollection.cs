namespace Vantle.Data;

/// <summary>A settings object whose tables are sheets in <c>assets/sheets</c>: JSON arrays with an object for each row.</summary>
public abstract class ConfigCollection
{
    /// <summary>The rows in their order; members that a row leaves out keep the row type's first values.</summary>
    protected static List<T> LoadToList<T>(string name)
    {
        var sheet = new Sheet<T>();
        if (LoadConfig(name) is { } text) ReadInto(name, $$"""{"rows":{{text}}}""", sheet);
        else Log.Error($"There is no readable sheet {name}");
        return sheet.rows;
    }

    /// <summary>Reads a sheet that holds one object. A missing one changes nothing; an unreadable one also logs an error.</summary>
    public static void LoadInto(string name, object target) => ReadInto(name, LoadConfig(name) ?? "{}", target);

    private static void ReadInto(string name, string json, object target)
    {
        try { FieldJson.ReadInto(json, target); }
        catch (FormatException error) { Log.Error($"There is no readable sheet {name}: {error.Message}"); }
    }

    private sealed class Sheet<T>
    {
        public List<T> rows = [];
    }

    /// <inheritdoc cref="LoadToList"/>
    protected static T[] LoadToArray<T>(string name) => [.. LoadToList<T>(name)];

    /// <summary>A sheet's text; null when there is no such sheet.</summary>
    protected static string? LoadConfig(string name) => Assets.LoadText("sheets/" + name);
}
