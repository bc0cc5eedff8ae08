/*
 * Empties SDL's event queue and passes each event on to input, sound, pausing or the window's
 * size. ReadEvents polls and Take sorts; positions go through Pixel first. Where the system blocks
 * that loop during resizing, Watch is called by SDL itself and draws the frames instead, reaching
 * the window through the static s_watching.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

// The window's events: pointer and keys go to <see cref="Input"/>, the rest to <see cref="Application"/>.
public sealed unsafe partial class WindowApp
{
    /// <summary>
    /// Static, because the native callback has no instance and is registered with zero as its data.
    /// </summary>
    private static WindowApp? s_watching;

    /// <summary>Handles all pending events. False when the program must end.</summary>
    private bool ReadEvents()
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            // An exception costs only its own event: it is logged under the event's type, and the
            // rest of the queue is still read.
            try { Take(in e); }
            catch (Exception error) { Log.Exception(error, e.Type.ToString()); }
        }
        return !Application.QuitAsked;
    }

    private void Take(in SDL_Event e)
    {
        // Relies on the order of SDL's event numbers: keys, text, mouse, controllers and touch lie
        // in this range, while window and audio events lie outside and do not count.
        if (e.Type is >= SDL_EventType.SDL_EVENT_KEY_DOWN and <= SDL_EventType.SDL_EVENT_FINGER_CANCELED)
            _touchedAt = Stopwatch.GetTimestamp();
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Input.FeedPointerMoved(Pixel(e.motion.x, e.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Input.FeedPointerDown(Pixel(e.button.x, e.button.y));
                _typingAt = null; // a tap on the field brings back a keyboard that the player has closed
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Input.FeedPointerUp(Pixel(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.FeedWheel(e.wheel.y);
                break;
            // Keys without a counterpart in Key give None and are passed over, here and on
            // release.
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
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED:
            case SDL_EventType.SDL_EVENT_DISPLAY_CURRENT_MODE_CHANGED:
                SeeScreen();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                Application.NoticePause(true);
                break;
            // SDL also reports these when a visible window changes its size, so they count only as
            // the end of a pause.
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED when Application.IsPaused:
                _pace.Skip();
                Application.NoticePause(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                Application.NoticeFocus(true);
                // Leaves a stream alone while a playback device is listed, but marks it, so that
                // Follow opens it anew if it asks for no samples.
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
                // Only asks for the end: the remaining events are still handled before ReadEvents
                // returns false.
                Application.Quit();
                break;
        }
    }

    /// <summary>From the window's points, counted from the top, to pixels from the bottom.</summary>
    private Vector2 Pixel(float x, float y)
    {
        var density = SDL_GetWindowPixelDensity(_window);
        // With a density of 2 and a screen 1200 pixels high, the point (100, 50) becomes (200,
        // 1100).
        return new(x * density, Screen.Height - y * density);
    }

    /// <summary>Windows and macOS block the event loop while the window is being resized, so frames are run from their callback.</summary>
    private void WatchResizing()
    {
        if (!OperatingSystem.IsWindows() && !OperatingSystem.IsMacOS()) return;
        // Set before the watch is added, since Watch does nothing while this is null.
        s_watching = this;
        SDL_AddEventWatch(&Watch, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Watch(nint data, SDL_Event* e)
    {
        // SDL calls a watch on whichever thread adds the event, and frames may run only on the
        // main one. The result is true on each path, as nothing is to be filtered.
        if (e->Type != SDL_EventType.SDL_EVENT_WINDOW_EXPOSED || s_watching is not { } app || !MainThread.IsCurrent) return true;
        if (!App.IsRunning || Application.IsPaused) return true;
        Guard.Run(() =>
        {
            // The size is looked at first, because the event that tells of it may still wait in
            // the blocked queue.
            app.SeeSize();
            app.ShowFrame();
        }, "Resizing");
        return true;
    }
}
