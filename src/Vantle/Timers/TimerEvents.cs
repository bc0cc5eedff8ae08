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
