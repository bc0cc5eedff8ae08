using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// How the C library reads letters on Linux. .NET leaves it at plain ASCII. The X server's library then miscounts what input methods
/// compose, and can wait for ever.
/// </summary>
internal static partial class LetterCode
{
    private const string Neutral = "C.UTF-8";
    private const int Letters = 0, NameOfCode = 14; // LC_CTYPE and CODESET, the same in all C libraries for Linux

    /// <summary>
    /// Chooses UTF-8, by the player's own settings where they say so. False where the system has none. Call it before SDL and other
    /// threads start.
    /// </summary>
    public static bool ChooseUnicode()
    {
        if (!OperatingSystem.IsLinux()) return true;
        try
        {
            var isInstalled = SetLocale(Letters, "") != 0;
            if (IsUnicode) return true;
            SetLocale(Letters, Neutral);
            if (isInstalled) ChangeSettings();
            return IsUnicode;
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { return false; }
    }

    private static bool IsUnicode => Marshal.PtrToStringUTF8(Describe(NameOfCode)) == "UTF-8";

    /// <summary>SDL follows the player's settings again while it looks for the input method.</summary>
    private static void ChangeSettings()
    {
        _ = Culture.Display; // comes from them too
        SetVariable("LC_ALL", "", replace: 1);
        SetVariable("LC_CTYPE", Neutral, replace: 1);
    }

    [LibraryImport("libc", EntryPoint = "setlocale", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint SetLocale(int category, string locale);

    [LibraryImport("libc", EntryPoint = "nl_langinfo")]
    private static partial nint Describe(int item);

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int replace);
}
