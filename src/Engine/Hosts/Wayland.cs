using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The desktop's server on most new Linux systems. It leaves more to its programs than others do.</summary>
internal static unsafe partial class Wayland
{
    public const string Library = "libwayland-client.so.0";

    private struct Watched
    {
        public int Connection;
        public short Wanted, Happened;
    }

    public static bool IsUsed => SDL_GetCurrentVideoDriver() == "wayland";

    /// <summary>Calls <paramref name="action"/> on a thread of its own when the server has gone away.</summary>
    public static void WhenGone(Action action)
    {
        var server = SDL_GetPointerProperty(SDL_GetGlobalProperties(), SDL_PROP_GLOBAL_VIDEO_WAYLAND_WL_DISPLAY_POINTER, 0);
        var connection = Duplicate(GetConnection(server)); // the number of SDL's own may mean another file once it is closed
        new Thread(Watch) { IsBackground = true, Name = "Display server" }.Start();

        void Watch()
        {
            var watched = new Watched { Connection = connection }; // its end is told unasked
            while (Poll(&watched, 1, Timeout.Infinite) < 0) { } // a signal came
            action();
        }
    }

    [LibraryImport(Library, EntryPoint = "wl_display_get_fd")]
    private static partial int GetConnection(nint server);

    [LibraryImport("libc", EntryPoint = "dup")]
    private static partial int Duplicate(int file);

    [LibraryImport("libc", EntryPoint = "poll")]
    private static partial int Poll(Watched* files, nuint count, int milliseconds);
}

/// <summary>
/// Tells whether anybody can see a window on Wayland. Nobody says there that one is minimised, but its pictures are not asked for.
/// </summary>
internal sealed unsafe partial class WaylandSight(SDL_Window* window) : IDisposable
{
    private const uint AskForFrame = 3;
    private static readonly TimeSpan s_longestWait = TimeSpan.FromSeconds(2);
    private static readonly nint s_answerKind = NativeLibrary.GetExport(NativeLibrary.Load(Wayland.Library), "wl_callback_interface");
    private static readonly nint* s_listener = Listen();

    /// <summary>The open question whether a picture has been drawn on the screen; zero when the answer has come.</summary>
    private static nint s_question;
    private long? _askedAt;
    private bool _isLost;

    private static nint* Listen()
    {
        var listener = (nint*)NativeMemory.Alloc((nuint)sizeof(nint));
        *listener = (nint)(delegate* unmanaged[Cdecl]<nint, nint, uint, void>)&TakeAnswer;
        return listener;
    }

    /// <summary>Call it before a picture is shown. The answer comes with the window's events.</summary>
    public void Ask()
    {
        if (s_question != 0 || Application.IsFocused) return;
        var surface = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WAYLAND_SURFACE_POINTER, 0);
        nint answer = 0;
        s_question = Request(surface, AskForFrame, &answer, s_answerKind);
        if (s_question != 0) AddListener(s_question, s_listener, 0);
        _askedAt = null;
    }

    /// <summary>False when only a further picture can tell whether the window is seen again.</summary>
    public bool IsAsking => s_question != 0 || IsCovered;

    /// <summary>Some desktops do say that a window is covered.</summary>
    private bool IsCovered => SDL_GetWindowFlags(window).HasFlag(SDL_WindowFlags.SDL_WINDOW_OCCLUDED);

    /// <summary>
    /// True when the window lacks the focus and nobody sees it. Call it whenever the events have been read. A minimised window gets an
    /// answer now and then too, so only a quick one counts.
    /// </summary>
    public bool IsLost()
    {
        if (Application.IsFocused)
        {
            _askedAt = null;
            return _isLost = false;
        }
        _askedAt ??= Stopwatch.GetTimestamp(); // by now the picture has been shown, however long it took to draw
        var isLate = Stopwatch.GetElapsedTime(_askedAt.Value) > s_longestWait;
        _isLost = s_question != 0 ? _isLost || isLate : _isLost && isLate;
        return _isLost || IsCovered;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void TakeAnswer(nint data, nint question, uint time) => Forget();

    private static void Forget()
    {
        if (s_question != 0) Destroy(s_question);
        s_question = 0;
    }

    public void Dispose() => Forget();

    [LibraryImport(Wayland.Library, EntryPoint = "wl_proxy_marshal_array_constructor")]
    private static partial nint Request(nint receiver, uint request, nint* arguments, nint answerKind);

    [LibraryImport(Wayland.Library, EntryPoint = "wl_proxy_add_listener")]
    private static partial int AddListener(nint question, nint* listener, nint data);

    [LibraryImport(Wayland.Library, EntryPoint = "wl_proxy_destroy")]
    private static partial void Destroy(nint question);
}
