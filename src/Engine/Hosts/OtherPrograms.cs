using System.ComponentModel;
using System.Diagnostics;
using static SDL.SDL3;

namespace Engine;

/// <summary>Programs of the player's system that the game starts.</summary>
internal static class OtherPrograms
{
    private const string SearchPath = "PATH";

    /// <summary>One that still runs after this time has not failed: it may be the browser itself.</summary>
    private static readonly TimeSpan s_longestFailure = TimeSpan.FromSeconds(3);

    /// <summary>
    /// A program whose warnings for developers stay out of the player's terminal. In a pipe that nobody reads, too many of them would stop
    /// it.
    /// </summary>
    public static ProcessStartInfo Describe(string program, params string[] words) =>
        new("/bin/sh", ["-c", "exec \"$0\" \"$@\" </dev/null >/dev/null 2>&1", program, .. words]);

    /// <summary>Opens an address in the browser or the mail program. False when there is none, or it fails.</summary>
    public static async Task<bool> Open(string address)
    {
        if (!OperatingSystem.IsLinux()) return SDL_OpenURL(address);
        return (Wayland.IsUsed && AskDesktop(address)) || await Task.Run(() => OpenAndWatch(address)); // starting it takes several frames
    }

    /// <summary>
    /// On Wayland, a browser that is open already comes to the front only for the desktop's portal, which SDL asks. What that cannot open,
    /// it tells the player itself. Where there is none, SDL would start xdg-open and not wait for its answer, so it must not find that.
    /// </summary>
    private static bool AskDesktop(string address)
    {
        var path = SDL_getenv_unsafe(SearchPath);
        SDL_setenv_unsafe(SearchPath, "/dev/null", overwrite: 1);
        var isTaken = SDL_OpenURL(address);
        if (path == null) SDL_unsetenv_unsafe(SearchPath);
        else SDL_setenv_unsafe(SearchPath, path, overwrite: 1);
        return isTaken;
    }

    private static async Task<bool> OpenAndWatch(string address)
    {
        var start = Describe("setsid", "xdg-open", address); // else a browser would end with the terminal that the game runs in
        start.Environment.Remove("LD_PRELOAD"); // browsers do not bear the overlays that game launchers load
        try
        {
            using var opener = Process.Start(start)!;
            await opener.WaitForExitAsync().WaitAsync(s_longestFailure);
            return opener.ExitCode == 0;
        }
        catch (TimeoutException) { return true; }
        catch (Win32Exception) { return false; }
    }
}
