using System.Text;

namespace Engine;

/// <summary>The folders that the game may write to.</summary>
public static class Files
{
    /// <summary>Saved data of this player. Set before the start, or the system's usual place.</summary>
    public static string DataFolder { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "GrillMarket");

    public static string InData(string name) => Path.Combine(DataFolder, name);

    /// <summary>Writes a whole file so that a crash leaves the old or the new one; missing folders are made.</summary>
    public static void Replace(string path, string text) => Replace(path, Encoding.UTF8.GetBytes(text));

    public static void Replace(string path, ReadOnlySpan<byte> content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using (var file = File.Create(path + ".new"))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        File.Move(path + ".new", path, overwrite: true);
    }

    /// <summary>The path itself if it is free, else "name(1).ext" and so on.</summary>
    public static string FreeName(string path)
    {
        if (!File.Exists(path)) return path;
        var stem = Path.Combine(Path.GetDirectoryName(path) ?? "", Path.GetFileNameWithoutExtension(path));
        for (var i = 1; ; i++)
            if ($"{stem}({i}){Path.GetExtension(path)}" is var free && !File.Exists(free)) return free;
    }
}
