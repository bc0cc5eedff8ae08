using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Engine;

/// <summary>The desktop's server on most new Linux systems. It leaves more to its programs than others do.</summary>
internal static unsafe partial class Wayland
{
    public const string Library = "libwayland-client.so.0";
    private static int s_connection = -1;

    private struct Watched
    {
        public int Connection;
        public short Wanted, Happened;
    }

    public static bool IsUsed => SDL_GetCurrentVideoDriver() == "wayland";

    public static bool IsGone => WaitForEnd(0) > 0;

    /// <summary>Calls <paramref name="action"/> on a thread of its own when the server has gone away.</summary>
    public static void WhenGone(Action action)
    {
        var server = SDL_GetPointerProperty(SDL_GetGlobalProperties(), SDL_PROP_GLOBAL_VIDEO_WAYLAND_WL_DISPLAY_POINTER, 0);
        s_connection = Duplicate(GetConnection(server)); // the number of SDL's own may mean another file once it is closed
        new Thread(Watch) { IsBackground = true, Name = "Display server" }.Start();

        void Watch()
        {
            while (WaitForEnd(Timeout.Infinite) < 0) { } // a signal came
            action();
        }
    }

    private static int WaitForEnd(int milliseconds)
    {
        var watched = new Watched { Connection = s_connection }; // its end is told unasked
        return Poll(&watched, 1, milliseconds);
    }

    [LibraryImport(Library, EntryPoint = "wl_display_get_fd")]
    private static partial int GetConnection(nint server);

    [LibraryImport("libc", EntryPoint = "dup")]
    private static partial int Duplicate(int file);

    [LibraryImport("libc", EntryPoint = "poll")]
    private static partial int Poll(Watched* files, nuint count, int milliseconds);
}
