using System.Text;

namespace Engine;

/// <summary>
/// Shipped text files, by their path below <c>assets/</c> without extension, and registered objects. A missing asset is null and logs
/// nothing.
/// </summary>
public static class Assets
{
    private static readonly Dictionary<string, object?> s_known = [];
    private static readonly Dictionary<string, Func<object>> s_makers = [];

    /// <summary>The folder of the shipped files; looked for beside the program, then above it.</summary>
    public static string Folder { get; set; } = FindFolder();

    private static string FindFolder()
    {
        for (var at = AppContext.BaseDirectory; at != null; at = Path.GetDirectoryName(at))
            if (Directory.Exists(Path.Combine(at, "assets", "art"))) return Path.Combine(at, "assets");
        return Path.Combine(AppContext.BaseDirectory, "assets");
    }

    /// <summary>Registers a factory for a template or a settings object. It runs once, at the first load.</summary>
    public static void Register(string name, Func<object> make)
    {
        s_makers[name] = make;
        s_known.Remove(name);
    }

    /// <summary>The registered object of this name, or null. For a template, its component of the asked type.</summary>
    public static T? Load<T>(string name) where T : class
    {
        if (!s_known.TryGetValue(name, out var found))
            s_known[name] = found = s_makers.TryGetValue(name, out var make) ? make() : null;
        return found as T ?? (found as SceneObject)?.Get<T>();
    }

    public static bool Has(string name) => s_makers.ContainsKey(name) || s_known.GetValueOrDefault(name) != null;

    /// <summary>Like <see cref="Load{T}"/>, but completes in a later frame.</summary>
    public static async Task<T?> LoadAsync<T>(string name, CancellationToken token = default) where T : class
    {
        await Frames.Next(token);
        return Load<T>(name);
    }

    /// <summary>Starts a load and returns a handle on it.</summary>
    public static AssetLoad<T> Begin<T>(string name) where T : class => new(name);

    /// <summary>The content of a shipped text file, whose .json or .txt may be left out; null when there is none.</summary>
    public static string? LoadText(string path)
    {
        foreach (var ending in (ReadOnlySpan<string>)["", ".json", ".txt"])
            if (Path.Combine(Folder, path + ending) is var file && File.Exists(file)) return File.ReadAllText(file, Encoding.UTF8);
        return null;
    }

    internal static void Clear()
    {
        s_known.Clear();
        s_makers.Clear();
    }
}
