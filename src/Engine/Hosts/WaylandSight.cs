using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// Tells whether anybody can see a window on Wayland. Nobody says there that one is minimised, but its pictures are not asked for.
/// </summary>
internal sealed unsafe partial class WaylandSight(SDL_Window* window)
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
    private static void TakeAnswer(nint data, nint question, uint time) => EndQuestion();

    /// <summary>Call it when the window closes, or may have got another surface: nobody answers what was asked about the old one.</summary>
    public void Forget() => EndQuestion();

    private static void EndQuestion()
    {
        if (s_question != 0) Destroy(s_question);
        s_question = 0;
    }

    [LibraryImport(Wayland.Library, EntryPoint = "wl_proxy_marshal_array_constructor")]
    private static partial nint Request(nint receiver, uint request, nint* arguments, nint answerKind);

    [LibraryImport(Wayland.Library, EntryPoint = "wl_proxy_add_listener")]
    private static partial int AddListener(nint question, nint* listener, nint data);

    [LibraryImport(Wayland.Library, EntryPoint = "wl_proxy_destroy")]
    private static partial void Destroy(nint question);
}
