using System.Runtime.InteropServices;
using System.Text;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>The folders that the game may write to.</summary>
public static class Files
{
    /// <summary>The system's errors: the device failed or is full; a network folder has used up its quota or lost the file.</summary>
    private static readonly int[] s_refusals = OperatingSystem.IsMacOS() ? [5, 28, 69, 70] : [5, 28, 122, 116];

    /// <summary>Lets a test behave like a computer with a slow disk: each flush takes so much longer.</summary>
    internal static readonly PerRun<TimeSpan> FlushDelay = new();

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
            file.Flush();
            FlushToDisk(file.SafeFileHandle);
        }
        File.Move(path + ".new", path, overwrite: true);
    }

    /// <summary>Waits until the disk has all that was written to a file. Throws if it refuses.</summary>
    internal static void FlushToDisk(SafeFileHandle file)
    {
        if (FlushDelay.Value > TimeSpan.Zero) Thread.Sleep(FlushDelay.Value);
        RandomAccess.FlushToDisk(file);
        // On Linux and macOS .NET takes a refusal for a success, and leaves only the system's error behind, until the next call.
        var error = Marshal.GetLastPInvokeError();
        if (!OperatingSystem.IsWindows() && s_refusals.Contains(error)) throw new IOException(Marshal.GetPInvokeErrorMessage(error));
    }

    /// <summary>
    /// The address of a file, for a browser or the database. <see cref="Uri"/> makes a wrong one for a folder such as "Übung%201".
    /// </summary>
    public static string AddressOf(string path)
    {
        var names = Path.GetFullPath(path).Split(Path.DirectorySeparatorChar).Select(Uri.EscapeDataString);
        var address = string.Join('/', names).Replace("%3A", ":"); // a drive's colon stays
        return (address.StartsWith('/') ? "file://" : "file:///") + address;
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
