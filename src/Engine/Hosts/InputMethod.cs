using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The input method that the player's settings name for X11.</summary>
internal static partial class InputMethod
{
    private const string Setting = "XMODIFIERS";

    /// <summary>
    /// Starts SDL's video, on X11 without an input method where the named one does not run: SDL would know no accent keys then, and write
    /// "Ã©" for "é". False where there is no display.
    /// </summary>
    public static bool StartVideo()
    {
        const SDL_InitFlags Video = SDL_InitFlags.SDL_INIT_VIDEO;
        if (!SDL_Init(Video)) return false;
        if (Environment.GetEnvironmentVariable(Setting) is not { Length: > 0 } named) return true;
        if (SDL_GetCurrentVideoDriver() != "x11" || IsRunning()) return true; // on Wayland, asking would start an X server
        SDL_QuitSubSystem(Video);
        SDL_setenv_unsafe(Setting, "@im=none", overwrite: 1);
        var isStarted = SDL_Init(Video);
        SDL_setenv_unsafe(Setting, named, overwrite: 1); // programs that the game opens may find it running
        return isStarted;
    }

    private static bool IsRunning()
    {
        var display = OpenDisplay(0);
        if (display == 0) return true;
        SetModifiers("");
        var method = Open(display, 0, 0, 0);
        if (method != 0) Close(method);
        CloseDisplay(display);
        return method != 0;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XOpenDisplay")]
    private static partial nint OpenDisplay(nint name);

    [LibraryImport("libX11.so.6", EntryPoint = "XCloseDisplay")]
    private static partial int CloseDisplay(nint display);

    [LibraryImport("libX11.so.6", EntryPoint = "XSetLocaleModifiers", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint SetModifiers(string modifiers);

    [LibraryImport("libX11.so.6", EntryPoint = "XOpenIM")]
    private static partial nint Open(nint display, nint settings, nint name, nint kind);

    [LibraryImport("libX11.so.6", EntryPoint = "XCloseIM")]
    private static partial int Close(nint method);
}
