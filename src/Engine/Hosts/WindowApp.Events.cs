using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

// What the window tells: hands and keys go to the input room, the rest to the application.
public sealed unsafe partial class WindowApp
{
    private static WindowApp? s_watching;

    /// <summary>False when the program shall end.</summary>
    private bool ReadEvents()
    {
        SDL_Event e;
        while (SDL_PollEvent(&e)) Take(in e);
        return !Application.QuitAsked;
    }

    private void Take(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Input.FeedPointerMoved(Pixel(e.motion.x, e.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Input.FeedPointerDown(Pixel(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Input.FeedPointerUp(Pixel(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.FeedWheel(e.wheel.y);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when Keys.Of(e.key.key) is var key and not Key.None:
                Input.FeedKeyDown(key);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP when Keys.Of(e.key.key) is var key and not Key.None:
                Input.FeedKeyUp(key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT when e.text.GetText() is { Length: > 0 } text:
                Input.FeedText(text);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_SCALE_CHANGED:
                SeeSize();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                Application.NoticePause(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED when Application.IsPaused:
                _pace.Skip();
                Application.NoticePause(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                Application.NoticeFocus(e.Type == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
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

    /// <summary>
    /// Windows and macOS hold the program while the player pulls at the window's edge, and only call back: frames go on
    /// from there.
    /// </summary>
    private void WatchResizing()
    {
        if (!OperatingSystem.IsWindows() && !OperatingSystem.IsMacOS()) return;
        s_watching = this;
        SDL_AddEventWatch(&Watch, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Watch(nint data, SDL_Event* e)
    {
        if (e->Type != SDL_EventType.SDL_EVENT_WINDOW_EXPOSED || s_watching is not { } app || !MainThread.IsCurrent || !App.IsRunning) return true;
        Guard.Run(() =>
        {
            app.SeeSize();
            app.ShowFrame();
        }, "Resizing");
        return true;
    }
}

/// <summary>The game's names of the keys.</summary>
internal static class Keys
{
    private static readonly Dictionary<SDL_Keycode, Key> s_keys = new()
    {
        [SDL_Keycode.SDLK_ESCAPE] = Key.Escape, [SDL_Keycode.SDLK_SPACE] = Key.Space, [SDL_Keycode.SDLK_RETURN] = Key.Enter,
        [SDL_Keycode.SDLK_KP_ENTER] = Key.Enter, [SDL_Keycode.SDLK_BACKSPACE] = Key.Backspace, [SDL_Keycode.SDLK_DELETE] = Key.Delete,
        [SDL_Keycode.SDLK_TAB] = Key.Tab, [SDL_Keycode.SDLK_LEFT] = Key.Left, [SDL_Keycode.SDLK_RIGHT] = Key.Right,
        [SDL_Keycode.SDLK_UP] = Key.Up, [SDL_Keycode.SDLK_DOWN] = Key.Down, [SDL_Keycode.SDLK_HOME] = Key.Home, [SDL_Keycode.SDLK_END] = Key.End,
        [SDL_Keycode.SDLK_LSHIFT] = Key.LeftShift, [SDL_Keycode.SDLK_RSHIFT] = Key.RightShift, [SDL_Keycode.SDLK_LCTRL] = Key.LeftControl,
        [SDL_Keycode.SDLK_F1] = Key.F1, [SDL_Keycode.SDLK_F2] = Key.F2, [SDL_Keycode.SDLK_F3] = Key.F3, [SDL_Keycode.SDLK_F4] = Key.F4,
        [SDL_Keycode.SDLK_F5] = Key.F5, [SDL_Keycode.SDLK_F11] = Key.F11, [SDL_Keycode.SDLK_F12] = Key.F12,
    };

    public static Key Of(SDL_Keycode code) => code switch
    {
        >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z => Key.A + (int)(code - SDL_Keycode.SDLK_A),
        >= SDL_Keycode.SDLK_0 and <= SDL_Keycode.SDLK_9 => Key.Digit0 + (int)(code - SDL_Keycode.SDLK_0),
        _ => s_keys.GetValueOrDefault(code),
    };
}
