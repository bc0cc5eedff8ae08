namespace Runtime.Config;

/// <summary>Files of levels and their orders. Remote values name them, so a name never leads out of its folder.</summary>
internal static class LevelFile
{
    /// <summary>The text of a shipped file, or null.</summary>
    public static string? Read(string folder, string name) => IsPlain(name) ? Assets.LoadText($"{folder}/{name}") : null;

    /// <summary>Writes a record to a path below the data folder, into which its name is put.</summary>
    public static void Export(string pathFormat, string name, object record)
    {
        if (!IsPlain(name)) throw new ArgumentException("No name for a file: " + name, nameof(name));
        Files.Replace(Files.DataFolder + string.Format(pathFormat, name), FieldJson.Write(record));
    }

    private static bool IsPlain(string name) => name.Length > 0 && name.IndexOfAny(['/', '\\', ':']) < 0;
}
