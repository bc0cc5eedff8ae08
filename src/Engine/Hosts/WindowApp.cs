using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The game in a window of its own, at the pace of the screen, until the player closes it.</summary>
public sealed unsafe partial class WindowApp : IHost
{
    private const int MostLosses = 5;
    private static readonly Vector2 s_smallest = new(270, 480);
    private static Action? s_next;
    private readonly SDL_Window* _window;
    private readonly FramePace _pace = new();
    private Display _display;
    private int _losses;
    private SdlAudio? _sound;

    internal static event Action? FirstPictureShown;

    /// <summary>
    /// Opens the window, calls <paramref name="start"/> once and runs frames until the last save is done. False, with a logged line,
    /// when no window can be opened or the game cannot go on.
    /// </summary>
    public static bool Run(Action start)
    {
        NativeHeap.KeepSmall();
        WarmUp.Start();
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            Log.Error("There is no display to open a window on: " + SDL_GetError());
            return false;
        }
        try { return new WindowApp().Play(start); }
        finally { SDL_Quit(); }
    }

    private WindowApp()
    {
        var (width, height) = FittingSize();
        _display = Display.Open(Application.ProductName, width, height, out _window);
        SDL_SetWindowMinimumSize(_window, (int)s_smallest.X, (int)s_smallest.Y);
        SeeSize();
        SeeScreen();
    }

    /// <summary>Restarts the app in the same window after this frame. Developers go from stage to stage this way.</summary>
    public static void Restart(Action start) => s_next = start;

    private bool Play(Action start)
    {
        using var sound = _sound = new SdlAudio();
        using var lastSave = new LastSave();
        try
        {
            Begin(start);
            WatchResizing();
            ShowFrame();
            FirstPictureShown?.Invoke();
            PrepareForPlay();
            Guard.Run(ShowIcon, "The window's icon");
            while (ReadEvents())
            {
                Rest();
                if (!Application.IsPaused) ShowFrame();
                if (s_next is { } next) Begin(next);
            }
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error, "The game cannot go on");
            return false;
        }
        finally
        {
            lastSave.Make();
            App.Stop();
            _display.Dispose();
            SDL_DestroyWindow(_window);
        }
    }

    /// <summary>The first picture waits for all that it shows. From then on, slow work is done on other threads.</summary>
    internal static void PrepareForPlay()
    {
        Rasters.MakesInBackground = true;
        ComputedSheet.Prepare();
        Fonts.PrepareCommonLetters();
        EarlyCompiler.Start();
    }

    private void Begin(Action start)
    {
        s_next = null;
        App.Start(this, Environment.TickCount, manualClock: null);
        Guard.Run(start, "Start");
    }

    private void ShowFrame()
    {
        App.Frame(_pace.SinceLastFrame());
        if (IsCovered) return;
        try { FollowTextField(); }
        catch (Exception error) { Log.Exception(error, "Text input"); }
        if (!_display.Show(_pace)) _display = _display.Reopen(_window, mayUseCard: ++_losses < MostLosses);
        _pace.WaitAfterShowing();
    }

    /// <summary>Most of the screen's height, in the shape of a phone.</summary>
    private static (int Width, int Height) FittingSize()
    {
        SDL_Rect usable;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &usable)) return (540, 960);
        var height = Math.Max(s_smallest.Y, usable.h * .9f);
        return ((int)Math.Min(height * 9 / 16, usable.w), (int)height);
    }

    /// <summary>Reads the rhythm of the screen that the window is on.</summary>
    private void SeeScreen()
    {
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(_window));
        _pace.Follow(mode == null ? 0 : mode->refresh_rate);
    }

    /// <summary>Reads the window's current size in pixels.</summary>
    private void SeeSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        if (width <= 0 || height <= 0) return; // minimised
        Screen.DotsPerInch = 96 * SDL_GetWindowDisplayScale(_window);
        Screen.Resize(width, height);
    }

    void IHost.OpenUrl(string address) => SDL_OpenURL(address);
    void IHost.SetClipboard(string text) => SDL_SetClipboardText(text);
}
