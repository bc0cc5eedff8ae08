namespace Vantle.Data.JObject;

/// <summary>How models and handlers raise their events.</summary>
public static class RecordEvents
{
    /// <summary>Raises an event at once, or only the last of a burst, so many real seconds after it.</summary>
    public static void Dispatch<TEvent>(TEvent e, float pDeBounce) where TEvent : BaseEvent
    {
        if (pDeBounce <= 0) EventDispatcher.Raise(e);
        else
            TimerEventsGlobal.Instance.WaitForSeconds(new CountdownEvent(RUtil.GetStableHashCode(typeof(TEvent).Name))
            {
                waitTime = pDeBounce,
                unscaledTime = true,
                onTimeOut = _ => EventDispatcher.Raise(e),
            });
    }
}

/// <summary>
/// The models have missed so many seconds without a pause event: the machine slept, or the game stood still behind another window.
/// </summary>
public sealed record AbsenceEvent(int Seconds) : BaseEvent;

/// <summary>The clock was set while the game runs, and all models have followed it.</summary>
public sealed class ClockSetEvent : BaseEvent;

/// <summary>Raised when the date has changed while the game was running or paused, also when a clock goes back over midnight.</summary>
public sealed class NewDayStartedEvent : BaseEvent;
