using System.ComponentModel;
using System.Diagnostics;
using static SDL.SDL3;

namespace Engine;

/// <summary>Programs of the player's system that the game starts.</summary>
internal static class OtherPrograms
{
    /// <summary>A shell's answer when there is no such program.</summary>
    public const int NotFound = 127;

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
        // On Wayland, a browser that is open already comes to the front only for the desktop's portal.
        if (Wayland.IsUsed && await OpenByPortal(address)) return true;
        var answer = await Run("setsid", "xdg-open", address); // else a browser would end with the terminal that the game runs in
        return answer == NotFound ? await OpenByPortal(address) : answer == 0;
    }

    /// <summary>
    /// SDL asks the portal, which tells the player itself what it cannot open. But SDL would stop the game for one that does not answer, and
    /// without one it would start xdg-open and not say whether that works. So it must be there, unless nothing can tell.
    /// </summary>
    private static async Task<bool> OpenByPortal(string address)
    {
        var answer = await Run("dbus-send", "--session", "--print-reply", "--reply-timeout=2000", "--dest=org.freedesktop.portal.Desktop",
            "/org/freedesktop/portal/desktop", "org.freedesktop.DBus.Properties.Get",
            "string:org.freedesktop.portal.OpenURI", "string:version");
        return answer is 0 or NotFound && SDL_OpenURL(address);
    }

    /// <summary>The program's exit code, or 0 while it still runs. Starting one takes several frames, so another thread does that.</summary>
    private static Task<int> Run(string program, params string[] words) => Task.Run(async () =>
    {
        var start = Describe(program, words);
        start.Environment.Remove("LD_PRELOAD"); // browsers do not bear the overlays that game launchers load
        try
        {
            using var running = Process.Start(start)!;
            await running.WaitForExitAsync().WaitAsync(s_longestFailure);
            return running.ExitCode;
        }
        catch (TimeoutException) { return 0; }
        catch (Win32Exception) { return NotFound; } // a sandbox may lack even the shell
    });
}
