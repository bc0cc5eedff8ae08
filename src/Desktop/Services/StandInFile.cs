using Engine;

namespace Desktop.Services;

/// <summary>The values of a stand-in: a shipped JSON file, unless the data folder has a file of the same name.</summary>
internal static class StandInFile
{
    /// <summary>A file that cannot be read is logged and skipped; without any, the type's defaults hold.</summary>
    public static T Read<T>(string name) where T : class, new() =>
        ReadOwn<T>(name) ?? (GeneralJson.TryRead<T>(Assets.LoadText("settings/" + name), out var shipped) ? shipped : new());

    /// <summary>The tester's file in the data folder; null when there is none or it cannot be read.</summary>
    public static T? ReadOwn<T>(string name) where T : class
    {
        var path = Files.InData(name + ".json");
        try
        {
            if (!File.Exists(path)) return null;
            if (GeneralJson.TryRead<T>(File.ReadAllText(path), out var own)) return own;
            Log.Error(path + " is damaged and was skipped");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} cannot be read: {error.Message}");
        }
        return null;
    }
}
