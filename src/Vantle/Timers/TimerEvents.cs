namespace Vantle;

/// <summary>
/// Calls back after a time or once a condition holds, late in each frame. It also hosts routines that must outlive the
/// object that started them. While nothing waits it is switched off.
/// </summary>
public abstract class TimerEvents : Component
{
    private readonly CountdownEventsGroup m_countdownEventsGroup = new();
    private readonly ConditionEventsGroup m_conditionEventsGroup = new();
    private readonly DelayableEventsGroup m_delayableEvents = new();

    public CountdownEvent WaitForSeconds(CountdownEvent pEvent) => Register(m_countdownEventsGroup, pEvent);
    public CountdownEvent WaitForSeconds(float pTime, Action onTimeOut) => WaitForSeconds(pTime, false, _ => onTimeOut());
    public CountdownEvent WaitForSeconds(float pTime, Action<float> pDoSomething) => WaitForSeconds(pTime, false, pDoSomething);
    public CountdownEvent WaitForSeconds(float pTime, bool pUnscaledTime, Action<float> pDoSomething) =>
        WaitForSeconds(new CountdownEvent { waitTime = pTime, unscaledTime = pUnscaledTime, onTimeOut = pDoSomething });

    public ConditionEvent WaitForCondition(ConditionEvent pEvent) => Register(m_conditionEventsGroup, pEvent);
    public ConditionEvent WaitForCondition(ConditionalDelegate pTriggerCondition, Action onTrigger) =>
        WaitForCondition(new ConditionEvent { triggerCondition = pTriggerCondition, onTrigger = onTrigger });

    /// <summary>Calls back when the task has ended, also by failure or cancellation.</summary>
    public Task WaitTask(Task pTask, Action onTrigger)
    {
        WaitForCondition(() => pTask.IsCompleted, onTrigger);
        return pTask;
    }

    public AssetLoad<T> WaitTask<T>(AssetLoad<T> pTask, Action onTrigger) where T : class
    {
        WaitForCondition(() => pTask.IsDone, onTrigger);
        return pTask;
    }

    public void AddDelayableEvent(DelayableEvent e) => Register(m_delayableEvents, e);

    public void RemoveCountdownEvent(int id) => m_countdownEventsGroup.UnRegister(id);
    public void RemoveCountdownEvent(CountdownEvent pCounter) => m_countdownEventsGroup.UnRegister(pCounter);
    public void RemoveConditionEvent(int id) => m_conditionEventsGroup.UnRegister(id);
    public void RemoveConditionEvent(ConditionEvent pCounter) => m_conditionEventsGroup.UnRegister(pCounter);

    /// <summary>Drops everything that waits, without callbacks.</summary>
    public void Clear()
    {
        m_countdownEventsGroup.Clear();
        m_conditionEventsGroup.Clear();
        m_delayableEvents.Clear();
    }

    protected override void OnLateFrame()
    {
        m_countdownEventsGroup.Pass(this);
        m_conditionEventsGroup.Pass(this);
        m_delayableEvents.Pass(this);
        Enabled = CheckEnabled();
    }

    protected virtual bool CheckEnabled() =>
        !(m_countdownEventsGroup.IsEmpty && m_conditionEventsGroup.IsEmpty && m_delayableEvents.IsEmpty);

    protected override void OnPause(bool paused) => m_countdownEventsGroup.OnPause(paused);

    private T Register<T>(TimedEventsGroup<T> group, T newcomer) where T : class, ITimedEvent
    {
        group.Register(newcomer);
        Enabled = true;
        return newcomer;
    }
}

/// <summary>The condition events of one runner.</summary>
public sealed class ConditionEventsGroup : TimedEventsGroup<ConditionEvent>
{
    protected override void Advance(ConditionEvent condition)
    {
        if (!Holds(condition.triggerCondition, condition))
        {
            condition.onUpdate?.Invoke();
            return;
        }
        UnRegister(condition);
        condition.onTrigger?.Invoke();
    }
}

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

/// <summary>The delayed dispatcher events of one runner.</summary>
internal sealed class DelayableEventsGroup : TimedEventsGroup<DelayableEvent>
{
    protected override void Advance(DelayableEvent waiting)
    {
        waiting.delay -= Time.Delta;
        if (waiting.delay > 0) return;
        UnRegister(waiting);
        EventDispatcher.Raise(waiting.@event);
    }
}
