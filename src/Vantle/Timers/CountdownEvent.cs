namespace Vantle;

/// <summary>A call that waits for its time on a <see cref="TimerEvents"/> runner. A new one with the same id takes its place.</summary>
public class CountdownEvent(int pid = 0) : ITimedEvent
{
    /// <summary>The id; 0 means that the event has none and replaces no other.</summary>
    public int id { get; private set; } = pid;
    /// <summary>Called at the end, with the seconds by which the time was overrun.</summary>
    public Action<float>? onTimeOut;
    /// <summary>When true, the countdown ends without its callback.</summary>
    public ConditionalDelegate? breakCondition;
    public float waitTime;
    /// <summary>Starts again from zero after a time-out or a break.</summary>
    public bool autoRestart;
    /// <summary>Runs on at time scale 0, and counts the time that the application was paused.</summary>
    public bool unscaledTime;

    public float Elapsed { get; private set; }
    public bool IsTimeOut => Elapsed >= waitTime;
    public float RemainSeconds() => MathF.Max(waitTime - Elapsed, 0);

    /// <summary>
    /// Ends the wait: the call follows in the runner's next pass. A repeating countdown then rests, and makes no further call when it
    /// is stopped from its own.
    /// </summary>
    public void Stop()
    {
        waitTime = Elapsed;
        IsStopped = true;
    }

    internal bool IsStopped { get; set; }
    public void Restart() => Elapsed = 0;
    public void SetId(int pId) => id = pId;
    public virtual void AddElapsedTime(float seconds) => Elapsed += seconds;

    /// <summary>Copies everything but <see cref="autoRestart"/>.</summary>
    public void Set(CountdownEvent other)
    {
        id = other.id;
        onTimeOut = other.onTimeOut;
        breakCondition = other.breakCondition;
        waitTime = other.waitTime;
        unscaledTime = other.unscaledTime;
        Elapsed = other.Elapsed;
    }
}
