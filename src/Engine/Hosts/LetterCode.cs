using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// How the C library reads letters on Linux. .NET leaves it at plain ASCII. The X server's library then miscounts what input methods
/// compose, and can wait for ever.
/// </summary>
internal static unsafe partial class LetterCode
{
    private const string Neutral = "C.UTF-8";
    private const int Letters = 0, NameOfCode = 14; // LC_CTYPE and CODESET, the same in all C libraries for Linux

    private struct TextProperty
    {
        public void* Bytes;
        public nuint Kind;
        public int BitsPerItem;
        public nuint Length;
    }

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
            if (IsUnicode && IsUnicodeOnX) return true;
            if (SetLocale(Letters, Neutral) == 0) return IsUnicode;
            if (isInstalled) ChangeSettings();
            return true;
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { return false; }
    }

    private static bool IsUnicode => Marshal.PtrToStringUTF8(Describe(NameOfCode)) == "UTF-8";

    /// <summary>
    /// False where the X server's library does not know the player's locale, such as "fil_PH", or reads it in an old code, such as "hi_IN".
    /// It then loses letters.
    /// </summary>
    private static bool IsUnicodeOnX
    {
        get
        {
            const int OneBytePerLetter = 0; // XStringStyle, for which it needs no display
            fixed (byte* text = "é"u8)
            {
                TextProperty converted = default;
                try { return ConvertTexts(0, &text, 1, OneBytePerLetter, &converted) == 0 && converted.Length == 1; }
                catch (DllNotFoundException) { return true; }
                finally { NativeMemory.Free(converted.Bytes); }
            }
        }
    }

    /// <summary>SDL follows the player's settings again while it looks for the input method.</summary>
    private static void ChangeSettings()
    {
        _ = Culture.Display; // comes from them too
        // Browsers and file dialogs that the game opens get these settings, and should keep the player's language.
        if (Environment.GetEnvironmentVariable("LC_ALL") is { Length: > 0 } all) SDL_setenv_unsafe("LANG", all, overwrite: 1);
        SDL_unsetenv_unsafe("LC_ALL"); // an empty one would take the accent keys away on Wayland
        SDL_setenv_unsafe("LC_CTYPE", Neutral, overwrite: 1);
    }

    /// <summary>
    /// Writes a window's title as plain text. On X11, SDL writes it in the chosen code, and tools that look for a window by its name then
    /// do not find it.
    /// </summary>
    public static void WriteTitle(SDL_Window* window, string title)
    {
        var properties = SDL_GetWindowProperties(window);
        var display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        if (display != 0) StoreName(display, (nint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0), title);
    }

    [LibraryImport("libc", EntryPoint = "setlocale", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint SetLocale(int category, string locale);

    [LibraryImport("libc", EntryPoint = "nl_langinfo")]
    private static partial nint Describe(int item);

    [LibraryImport("libX11.so.6", EntryPoint = "XmbTextListToTextProperty")]
    private static partial int ConvertTexts(nint display, byte** texts, int count, int style, TextProperty* converted);

    [LibraryImport("libX11.so.6", EntryPoint = "XStoreName", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int StoreName(nint display, nint window, string name);
}
