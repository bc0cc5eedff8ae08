using System.Diagnostics;
using static SDL.SDL3;

namespace Engine;

/// <summary>Measures frames, and holds them to 60 a second on faster screens.</summary>
internal sealed class FramePace
{
    private static readonly long s_frame = Stopwatch.Frequency / 60;
    private long _last = Stopwatch.GetTimestamp(), _due = Stopwatch.GetTimestamp();

    public float SinceLastFrame()
    {
        var now = Stopwatch.GetTimestamp();
        var seconds = Stopwatch.GetElapsedTime(_last, now).TotalSeconds;
        _last = now;
        return (float)seconds;
    }

    /// <summary>Leaves out the time since the last frame.</summary>
    public void Skip() => _last = Stopwatch.GetTimestamp();

    /// <summary>Waits for the next frame's turn. A little early is fine: the screen's own rhythm is smoother than ours.</summary>
    public void Wait()
    {
        var now = Stopwatch.GetTimestamp();
        _due = Math.Max(_due + s_frame, now - s_frame);
        var early = Stopwatch.GetElapsedTime(now, _due);
        if (early.TotalMilliseconds > 2) SDL_DelayPrecise((ulong)early.TotalNanoseconds);
    }
}
