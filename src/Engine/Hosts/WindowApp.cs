using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The game in a window of its own, at the pace of the screen, until the player closes it.</summary>
public sealed unsafe partial class WindowApp : IHost
{
    private const int MostLosses = 5;
    private const int RestMilliseconds = 100;
    private static readonly TimeSpan s_longestIdleness = TimeSpan.FromMinutes(5);

    private static Action? s_next;
    private static WindowApp? s_watching;

    private readonly LastSave _lastSave;
    private readonly SDL_Window* _window;
    private readonly TextInput _textInput;
    /// <summary>Null where the system tells that the window is minimised.</summary>
    private readonly WaylandSight? _sight;
    private readonly WindowPlace _place = new();
    private readonly FramePace _pace = new();
    private Display _display;
    private int _losses;
    private SdlAudio? _sound;

    /// <summary>When the player last touched mouse, keys or screen.</summary>
    private long _touchedAt = Stopwatch.GetTimestamp();

    internal static event Action? FirstPictureShown;

    /// <summary>
    /// Opens the window, calls <paramref name="start"/> once and runs frames until the last save is done. False, with a logged line,
    /// when no window can be opened or the game cannot go on.
    /// </summary>
    /// <param name="start">Opens the first scene.</param>
    /// <param name="tellFault">
    /// Gets a sentence for the player when the answer is false. By then the game has been saved, and its window is gone.
    /// </param>
    /// <param name="tellOpen">
    /// Called in place of the game when another copy of it has the data folder. Without this, the second copy plays and saves nothing.
    /// </param>
    public static bool Run(Action start, Action<string>? tellFault = null, Action? tellOpen = null)
    {
        var fault = StartNeeds.FindMissing();
        if (fault == null && tellOpen != null && !FolderLock.TakeAhead(Files.DataFolder))
        {
            Log.Warning("The game is already open, and this copy of it ends");
            tellOpen();
            return true;
        }
        fault ??= OpenAndPlay(start);
        if (fault == null) return true;
        FolderLock.GiveBack(); // while the player reads about the fault, the game may be started again
        Log.Error(fault);
        tellFault?.Invoke(fault);
        return false;
    }

    /// <summary>Returns after the last save: null, or a sentence for the player about the fault that has ended the game.</summary>
    private static string? OpenAndPlay(Action start)
    {
        NativeHeap.KeepSmall();
        TextInput.AskForCompositions();
        WarmUp.Start();
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"); // else the click that brings the window to the front would do nothing
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0"); // else window managers that pass clicks on let quick ones count twice
        SDL_SetHint("SDL_MAC_USE_GCMOUSE", "0"); // else clicks of remote control are lost. Only later versions of SDL know it.
        if (!InputMethod.StartVideo()) return "There is no display to open a window on: " + SDL_GetError();
        LastSave.FollowDisplay();
        using var lastSave = new LastSave(); // whoever ends the game while the window opens is not taken for a driver that crashes
        try { return new WindowApp(lastSave).Play(start) ? null : "Something went wrong, and the game had to close."; }
        catch (Exception error)
        {
            Log.Exception(error, "The window");
            return "The game cannot open its window.";
        }
        finally
        {
            if (SdlAudio.Hangs) SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
            else SDL_Quit();
        }
    }

    private WindowApp(LastSave lastSave)
    {
        _lastSave = lastSave;
        _display = Display.Open(Application.ProductName, _place, out _window);
        LetterCode.WriteTitle(_window, Application.ProductName);
        _textInput = new(_window);
        if (Wayland.IsUsed) _sight = new(_window);
        SeeSize();
        SeeScreen();
        lastSave.SavePlace = SavePlace;
    }

    /// <summary>Restarts the app in the same window after this frame. Developers go from stage to stage this way.</summary>
    public static void Restart(Action start) => s_next = start;

    private bool Play(Action start)
    {
        _sound = new();
        try
        {
            Begin(start);
            _lastSave.FollowFailures();
            WatchResizing();
            ShowFrame();
            FirstPictureShown?.Invoke();
            PrepareForPlay();
            Guard.Run(() => WindowIcon.Show(_window), "The window's icon");
            while (ReadEvents())
            {
                FollowSight();
                Rest();
                _place.Follow(_window);
                if (MayShow) ShowFrame();
                if (s_next is { } next) Begin(next);
            }
            return !_lastSave.FollowsFailure;
        }
        catch (Exception error)
        {
            Log.Exception(error, "The game cannot go on");
            return false;
        }
        finally
        {
            // Slow disks take seconds for the last save. Nobody should see or hear the game meanwhile, and one that is started then should
            // open in the same place.
            SavePlace();
            SDL_HideWindow(_window);
            if (Wayland.IsUsed) SDL_PumpEvents(); // else the window hears of it after the save
            Mixer.FadeOut();
            _lastSave.Make();
            _sound.Dispose();
            App.Stop();
            _sight?.Forget();
            _display.Dispose();
            SDL_DestroyWindow(_window);
        }
    }

    private void SavePlace() => Guard.Run(() => _place.Save(_window), "The window's place");

    /// <summary>False after the last save too, which Windows can have made while the window waits for events or is being resized.</summary>
    private static bool MayShow => App.IsRunning && !Application.IsPaused && !Application.QuitAsked;

    /// <summary>The first picture waits for all that it shows. From then on, slow work is done on other threads.</summary>
    internal static void PrepareForPlay()
    {
        Rasters.MakesInBackground = true;
        ComputedSheet.Prepare();
        Fonts.PrepareCommonLetters();
    }

    private void Begin(Action start)
    {
        s_next = null;
        lock (_lastSave.GameRuns)
        {
            App.Start(this, Environment.TickCount, manualClock: null);
            Guard.Run(start, "Start");
        }
    }

    private void ShowFrame()
    {
        _sound?.Follow();
        lock (_lastSave.GameRuns) App.Frame(_pace.SinceLastFrame());
        if (IsCovered) return;
        try { _textInput.FollowField(); }
        catch (Exception error) { Log.Exception(error, "Text input"); }
        ShowPicture();
        _pace.WaitAfterShowing();
    }

    private void ShowPicture()
    {
        _sight?.Ask();
        if (_display.Show(_pace)) return;
        _display = _display.Reopen(_window, mayUseCard: ++_losses < MostLosses);
        _sight?.Forget();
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

    Task<bool> IHost.OpenUrl(string address) => OtherPrograms.Open(address);
    void IHost.SetClipboard(string text) => SDL_SetClipboardText(text);
    void IHost.EndComposing() => _textInput.EndComposing();

    // The window's events: pointer and keys go to Input, the rest to Application.

    /// <summary>Handles all pending events. False when the program must end.</summary>
    private bool ReadEvents()
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            try
            {
                lock (_lastSave.GameRuns) Take(in e);
            }
            catch (Exception error) { Log.Exception(error, e.Type.ToString()); }
        }
        return !Application.QuitAsked;
    }

    private void Take(in SDL_Event e)
    {
        if (e.Type is >= SDL_EventType.SDL_EVENT_KEY_DOWN and <= SDL_EventType.SDL_EVENT_FINGER_CANCELED)
            _touchedAt = Stopwatch.GetTimestamp();
        _textInput.Take(in e);
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Input.FeedPointerMoved(Pixel(e.motion.x, e.motion.y));
                break;
            // On a Mac, SDL also tells of presses on the title bar and elsewhere, at the place where the pointer has left the window.
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN
                when e.button.Button == SDLButton.SDL_BUTTON_LEFT && e.button.windowID == SDL_GetWindowID(_window):
                Input.FeedPointerDown(Pixel(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Input.FeedPointerUp(Pixel(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.FeedWheel(e.wheel.y);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when Keys.Of(e.key.key) is var key and not Key.None && !_textInput.Uses(key):
                Input.FeedKeyDown(key);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP when Keys.Of(e.key.key) is var key and not Key.None:
                Input.FeedKeyUp(key);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_SCALE_CHANGED:
                SeeSize();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED:
            case SDL_EventType.SDL_EVENT_DISPLAY_CURRENT_MODE_CHANGED:
                SeeScreen();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                Application.NoticePause(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED when Application.IsPaused:
                _pace.Skip();
                Application.NoticePause(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                Application.NoticeFocus(true);
                _sound?.Restart();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                Application.NoticeFocus(false);
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED:
                _sound?.Connect();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
            case SDL_EventType.SDL_EVENT_QUIT:
                Application.Quit();
                break;
        }
    }

    /// <summary>From the window's points, counted from the top, to pixels from the bottom.</summary>
    private Vector2 Pixel(float x, float y)
    {
        var density = SDL_GetWindowPixelDensity(_window);
        return new(x * density, Screen.Height - y * density);
    }

    /// <summary>Windows and macOS block the event loop while the window is being resized, so frames are run from their callback.</summary>
    private void WatchResizing()
    {
        if (!OperatingSystem.IsWindows() && !OperatingSystem.IsMacOS()) return;
        s_watching = this;
        SDL_AddEventWatch(&Watch, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Watch(nint data, SDL_Event* e)
    {
        if (e->Type != SDL_EventType.SDL_EVENT_WINDOW_EXPOSED || s_watching is not { } app || !MainThread.IsCurrent) return true;
        if (!MayShow) return true;
        Guard.Run(() =>
        {
            app.SeeSize();
            app.ShowFrame();
        }, "Resizing");
        return true;
    }

    // The game rests while nobody looks at it: it draws rarely, and the screen saver may come.

    private bool IsCovered => SDL_GetWindowFlags(_window).HasFlag(SDL_WindowFlags.SDL_WINDOW_OCCLUDED);

    /// <summary>Pauses the game while nobody sees the window, where the system does not say that it is minimised.</summary>
    private void FollowSight()
    {
        if (_sight == null) return;
        var isLost = _sight.IsLost();
        if (isLost != Application.IsPaused)
        {
            _pace.Skip();
            lock (_lastSave.GameRuns) Application.NoticePause(isLost);
        }
        else if (isLost && !_sight.IsAsking) ShowPicture();
    }

    private bool IsResting =>
        Application.IsPaused || !Application.IsFocused || IsCovered || Stopwatch.GetElapsedTime(_touchedAt) > s_longestIdleness;

    /// <summary>Waits before the next frame of a resting game, until something happens in the window at the latest.</summary>
    private void Rest()
    {
        var isResting = IsResting;
        if (isResting != SDL_ScreenSaverEnabled())
        {
            if (isResting) SDL_EnableScreenSaver();
            else SDL_DisableScreenSaver();
        }
        if (isResting) SDL_WaitEventTimeout(null, RestMilliseconds);
    }
}
