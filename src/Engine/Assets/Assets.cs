using System.Text;

namespace Engine;

/// <summary>
/// What ships with the game, by path below <c>assets/</c> without extension: texts and registered objects. A missing
/// asset is none, without an error, and stays cheap to ask for.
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

    /// <summary>Makes an object known by name: a template, a settings object. It is made once, on first need.</summary>
    public static void Register(string name, Func<object> make)
    {
        s_makers[name] = make;
        s_known.Remove(name);
    }

    /// <summary>A registered object of this type, or none. A template gives its component of the asked type.</summary>
    public static T? Load<T>(string name) where T : class
    {
        if (!s_known.TryGetValue(name, out var found))
            s_known[name] = found = s_makers.TryGetValue(name, out var make) ? make() : null;
        return found as T ?? (found as SceneObject)?.Get<T>();
    }

    public static bool Has(string name) => s_makers.ContainsKey(name) || s_known.GetValueOrDefault(name) != null;

    /// <summary>Like <see cref="Load{T}"/>, answering in a later frame; a missing one is none.</summary>
    public static async Task<T?> LoadAsync<T>(string name, CancellationToken token = default) where T : class
    {
        await Frames.Next(token);
        return Load<T>(name);
    }

    /// <summary>Begins a load to keep, ask and release.</summary>
    public static AssetLoad<T> Begin<T>(string name) where T : class => new(name);

    /// <summary>A shipped text file of any of our text kinds, or none.</summary>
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
