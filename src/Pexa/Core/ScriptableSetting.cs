namespace Pexa;

/// <summary>
/// The settings of one of the SDK's modules: the file in <c>assets/settings</c> that is named like the class, unless an
/// object was registered as an asset of that name.
/// </summary>
public abstract class ScriptableSetting<T> where T : ScriptableSetting<T>, new()
{
    /// <summary>Always the same object; null, with a line in the log, when there is no such file.</summary>
    public static T? Instance
    {
        get
        {
            var setting = Find();
            if (setting == null) Log.Info("Failed to get instance of " + typeof(T).Name);
            return setting;
        }
    }

    public static bool IsExist() => Find() != null;

    private static T? Find()
    {
        var name = typeof(T).Name;
        if (!Assets.Has(name) && Assets.LoadText("settings/" + name) is { } json) Assets.Register(name, () => Read(json));
        return Assets.Load<T>(name);
    }

    // The log asks for its settings at every line: a damaged file must not fail each of them.
    private static T Read(string json)
    {
        try { return FieldJson.Read<T>(json); }
        catch (FormatException error)
        {
            Log.Error(error.Message);
            return new();
        }
    }
}
