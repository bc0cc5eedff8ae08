/*
 * Checks the art folder, then fontconfig on Linux, then really loads each native library, and
 * stops at the first failure with advice on it. Null means that all of them were found.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What the game cannot start without.</summary>
internal static class StartNeeds
{
    private static readonly string[] s_libraries = ["SDL3", "libSkiaSharp", "libHarfBuzzSharp", "e_sqlite3"];

    /// <summary>Null, or a sentence for the player.</summary>
    public static string? FindMissing()
    {
        if (!Directory.Exists(Path.Combine(Assets.Folder, "art")))
            return $"The folder {Assets.Folder} is missing. The game needs its whole folder, not only the program.";
        if (OperatingSystem.IsLinux() && !NativeLibrary.TryLoad("libfontconfig.so.1", out _))
            return "The game needs the library fontconfig. Please install it.";
        foreach (var library in s_libraries)
        {
            // Throws where TryLoad would only say false: the loader's own text is needed for the
            // log and for the check below. Other kinds of exception pass through to the caller.
            try { NativeLibrary.Load(library, typeof(StartNeeds).Assembly, null); }
            catch (Exception error) when (error is DllNotFoundException or BadImageFormatException)
            {
                Log.Error(error.Message);
                // The loader names the symbol version it lacks, such as GLIBC_2.34, so a file that
                // is present but too new gets different advice.
                if (error.Message.Contains("GLIBC_"))
                    return "This system is too old for the game. It needs glibc 2.34, as in Debian 12 or Ubuntu 22.04.";
                return $"The game's file {library} is missing or damaged. Has a virus scanner removed it? Please download the game again.";
            }
        }
        return null;
    }
}
