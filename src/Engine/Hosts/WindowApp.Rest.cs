using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Engine;

// The game rests while nobody looks at it: it draws rarely, and the screen saver may come.
public sealed unsafe partial class WindowApp
{
    private const int RestMilliseconds = 100;
    private static readonly TimeSpan s_longestIdleness = TimeSpan.FromMinutes(5);
    /// <summary>When the player last touched mouse, keys or screen.</summary>
    private long _touchedAt = Stopwatch.GetTimestamp();

    private bool IsCovered => SDL_GetWindowFlags(_window).HasFlag(SDL_WindowFlags.SDL_WINDOW_OCCLUDED);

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
