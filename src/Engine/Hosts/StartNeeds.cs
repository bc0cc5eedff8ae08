using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What the game cannot start without.</summary>
internal static class StartNeeds
{
    public const string WindowLibrary = "SDL3";
    private static readonly string s_suspicion = OperatingSystem.IsWindows() ? "A virus scanner may have removed it. " : "";
    private static readonly string[] s_libraries = [WindowLibrary, "libSkiaSharp", "libHarfBuzzSharp", "e_sqlite3"];

    /// <summary>Null, or a logged sentence for the player.</summary>
    public static string? FindMissing()
    {
        if (!Directory.Exists(Path.Combine(Assets.Folder, "art")))
            return Tell($"The folder {Assets.Folder} is missing. The game needs its whole folder, not only the program.");
        if (OperatingSystem.IsLinux() && !NativeLibrary.TryLoad("libfontconfig.so.1", out _))
            return Tell("The game needs the library fontconfig. Please install it.");
        foreach (var library in s_libraries)
        {
            if (TryLoad(library, out var refusal)) continue;
            return refusal.Contains("GLIBC_")
                ? Tell("This system is too old for the game. It needs glibc 2.34, as in Debian 12 or Ubuntu 22.04.", refusal)
                : Tell($"The game's file {FileOf(library)} is missing or damaged. {s_suspicion}Please download the game again.", refusal);
        }
        return null;

        static string Tell(string missing, string cause = "")
        {
            Log.Error(cause.Length == 0 ? missing : $"{missing} ({cause})");
            return missing;
        }
    }

    /// <summary>False, with the system's words, for a library that it does not load.</summary>
    public static bool TryLoad(string library, out string refusal)
    {
        refusal = "its end is missing";
        try
        {
            if (OperatingSystem.IsLinux() && LacksEnd(Path.Combine(AppContext.BaseDirectory, FileOf(library)))) return false;
            NativeLibrary.Load(library, typeof(StartNeeds).Assembly, null);
            return true;
        }
        catch (Exception error)
            when (error is DllNotFoundException or BadImageFormatException or IOException or UnauthorizedAccessException)
        {
            refusal = error.Message;
            return false;
        }
    }

    private static string FileOf(string library) =>
        OperatingSystem.IsWindows() ? library + ".dll"
        : (library.StartsWith("lib") ? library : "lib" + library) + (OperatingSystem.IsMacOS() ? ".dylib" : ".so");

    /// <summary>True for a library that a full disk has cut. Linux ends every program that loads one.</summary>
    private static bool LacksEnd(string path)
    {
        const int HeaderSize = 64, KindOffset = 4, TableOffset = 40, EntrySizeOffset = 58, EntryCountOffset = 60;
        const byte Kind64 = 2;
        if (!File.Exists(path)) return false;
        using var file = File.OpenRead(path);
        Span<byte> header = stackalloc byte[HeaderSize];
        if (file.ReadAtLeast(header, HeaderSize, throwOnEndOfStream: false) < HeaderSize) return true;
        if (header[KindOffset] != Kind64) return false;
        // The table of its sections is the last thing in it.
        var tableSize = BinaryPrimitives.ReadUInt16LittleEndian(header[EntrySizeOffset..])
            * BinaryPrimitives.ReadUInt16LittleEndian(header[EntryCountOffset..]);
        return file.Length < BinaryPrimitives.ReadInt64LittleEndian(header[TableOffset..]) + tableSize;
    }
}
