namespace Vantle;

/// <summary>The countdowns of one runner.</summary>
public sealed class CountdownEventsGroup : TimedEventsGroup<CountdownEvent>
{
    private double m_timeBeforePause = -1;

    public override void Register(CountdownEvent pEvent)
    {
        pEvent.IsStopped = false;
        if (!Waiting.Contains(pEvent)) base.Register(pEvent);
    }

    /// <summary>Adds the length of a pause to the unscaled countdowns that wait when it ends.</summary>
    public void OnPause(bool paused)
    {
        if (!paused && m_timeBeforePause >= 0)
            foreach (var countdown in Waiting)
                if (countdown.unscaledTime) countdown.AddElapsedTime((float)(Time.RealNow - m_timeBeforePause));
        if (!paused) m_timeBeforePause = -1;
        else if (m_timeBeforePause < 0) m_timeBeforePause = Time.RealNow; // the notice may come twice
    }

    protected override void Advance(CountdownEvent countdown)
    {
        countdown.AddElapsedTime(countdown.unscaledTime ? Time.UnscaledDelta : Time.Delta);
        var broken = countdown.breakCondition != null && Holds(countdown.breakCondition, countdown);
        if (!broken && !countdown.IsTimeOut) return;

        // The countdown ends before its callback, which may throw or register the same id again.
        var overshoot = countdown.Elapsed - countdown.waitTime;
        var repeats = countdown.autoRestart && !countdown.IsStopped;
        if (repeats) countdown.Restart();
        else UnRegister(countdown);
        try
        {
            if (!broken) countdown.onTimeOut?.Invoke(overshoot);
        }
        finally
        {
            if (repeats && countdown.IsStopped) UnRegister(countdown);
        }
    }
}
