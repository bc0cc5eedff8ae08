namespace Vantle;

/// <summary>
/// Calls back after a time or once a condition holds, late in each frame. It also hosts routines that must outlive the
/// object that started them. While nothing waits it is switched off.
/// </summary>
public abstract class TimerEvents : Component
{
    private readonly List<CountdownEvent> m_countdownEvents = [];
    private readonly List<ConditionEvent> m_conditionEvents = [];
    private double m_timeBeforePause = -1;

    public CountdownEvent WaitForSeconds(CountdownEvent pEvent) => Register(m_countdownEvents, pEvent);
    public CountdownEvent WaitForSeconds(float pTime, Action onTimeOut) =>
        WaitForSeconds(new CountdownEvent { waitTime = pTime, onTimeOut = _ => onTimeOut() });

    public ConditionEvent WaitForCondition(ConditionEvent pEvent) => Register(m_conditionEvents, pEvent);
    public ConditionEvent WaitForCondition(ConditionalDelegate pTriggerCondition, Action onTrigger) =>
        WaitForCondition(new ConditionEvent { triggerCondition = pTriggerCondition, onTrigger = onTrigger });

    private T Register<T>(List<T> waiting, T newcomer) where T : ITimedEvent
    {
        var place = waiting.FindIndex(e => newcomer.id != 0 ? e.id == newcomer.id : ReferenceEquals(e, newcomer));
        if (place >= 0) waiting[place] = newcomer;
        else waiting.Add(newcomer);
        Enabled = true;
        return newcomer;
    }

    protected override void OnLateFrame()
    {
        // An entry is removed before its callback, which may throw or register the same id again. New entries wait for the next pass.
        for (var i = m_countdownEvents.Count - 1; i >= 0; i--)
        {
            var countdown = m_countdownEvents[i];
            countdown.AddElapsedTime(countdown.unscaledTime ? Time.UnscaledDelta : Time.Delta);
            if (!countdown.IsTimeOut) continue;
            m_countdownEvents.RemoveAt(i);
            try { countdown.onTimeOut?.Invoke(countdown.Elapsed - countdown.waitTime); }
            catch (Exception error) { Log.Exception(error, ToString()); }
        }
        for (var i = m_conditionEvents.Count - 1; i >= 0; i--) Check(m_conditionEvents[i]);
        Enabled = m_countdownEvents.Count > 0 || m_conditionEvents.Count > 0;
    }

    private void Check(ConditionEvent condition)
    {
        try
        {
            if (!condition.triggerCondition()) condition.onUpdate?.Invoke();
            else if (m_conditionEvents.Remove(condition)) condition.onTrigger?.Invoke();
        }
        catch (Exception error)
        {
            m_conditionEvents.Remove(condition); // it would fail again in every frame
            Log.Exception(error, ToString());
        }
    }

    protected override void OnPause(bool paused)
    {
        if (!paused && m_timeBeforePause >= 0)
            foreach (var countdown in m_countdownEvents)
                if (countdown.unscaledTime) countdown.AddElapsedTime((float)(Time.RealNow - m_timeBeforePause));
        if (!paused) m_timeBeforePause = -1;
        else if (m_timeBeforePause < 0) m_timeBeforePause = Time.RealNow; // the notice may come twice
    }
}
