namespace LiveOps.Data;

/// <summary>The saved time window of a timed event. Both ends are local timestamps; the end is exclusive.</summary>
public class EventClockData
{
    public int startAt;
    public int endAt;

    /// <summary>
    /// Whether the window was open at the last update. It is not saved, so an open window is reported again after a load.
    /// </summary>
    private bool m_valid;

    /// <summary>When the window opened; null if there was none. For a clock that has lost its date, 0 is a time like any other.</summary>
    public int? OpenedAt => (startAt, endAt) == (0, 0) ? null : startAt;

    protected static int Now => TimeHelper.GetNowTimestamp(utcTime: false);

    /// <summary>True when the window has opened or closed since the last call. The owning model calls it periodically.</summary>
    public virtual bool UpdateTime(float elapsedSeconds)
    {
        var isOpen = GetEndCountdown() > 0;
        var changed = isOpen != m_valid;
        m_valid = isOpen;
        return changed;
    }

    /// <summary>Seconds until the window opens; 0 once it has.</summary>
    public float GetStartCountdown() => Math.Max(0, startAt - Now);

    /// <summary>Seconds until the window closes; 0 before it opens and after it has closed.</summary>
    public float GetEndCountdown()
    {
        var now = Now;
        return startAt <= now && now < endAt ? endAt - now : 0;
    }

    /// <summary>For countdowns on screen: the seconds that really pass until the end, also across a change of summer time.</summary>
    public float GetSecondsLeft() => Math.Max(0, TimeHelper.GetSecondsTillLocal(endAt));
}
