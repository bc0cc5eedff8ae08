namespace Vantle;

/// <summary>A call that waits for its time on a <see cref="TimerEvents"/> runner. A new one with the same id takes its place.</summary>
public sealed class CountdownEvent(int pid = 0) : ITimedEvent
{
    /// <summary>The id; 0 means that the event has none and replaces no other.</summary>
    public int id { get; } = pid;
    /// <summary>Called at the end, with the seconds by which the time was overrun.</summary>
    public Action<float>? onTimeOut;
    public float waitTime;
    /// <summary>Runs on at time scale 0, and counts the time that the application was paused.</summary>
    public bool unscaledTime;

    public float Elapsed { get; private set; }
    public bool IsTimeOut => Elapsed >= waitTime;
    public float RemainSeconds() => MathF.Max(waitTime - Elapsed, 0);

    /// <summary>Ends the wait: the call follows in the runner's next pass.</summary>
    public void Stop() => waitTime = Elapsed;
    internal void AddElapsedTime(float seconds) => Elapsed += seconds;
}
