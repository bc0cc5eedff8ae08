namespace Vantle.Data.KeyValue;

/// <summary>A countdown that goes on while the game is closed, by the server's time or else the machine's uptime.</summary>
public sealed class TimedTaskData : DataGroup
{
    private readonly LongData m_secondSinceBoot;
    private readonly DateTimeData m_dateTime;
    private readonly FloatData m_duration;
    private RealCountdown? m_countdownEvent;
    private Action<float>? m_onFinished;

    public TimedTaskData(int pId) : base(pId)
    {
        m_secondSinceBoot = AddData(new LongData(0));
        m_dateTime = AddData(new DateTimeData(1));
        m_duration = AddData(new FloatData(2));
    }

    public bool IsRunning => m_duration.Value > 0;
    private static int Now => (TimeHelper.GetServerTimeUtc() ?? Time.UtcNow).ToUnixTimestampInt();

    public float RemainSeconds
    {
        get
        {
            m_countdownEvent?.CatchUp();
            return m_countdownEvent?.RemainSeconds() ?? 0;
        }
    }

    public void SetOnFinished(Action<float>? pAction) => m_onFinished = pAction;

    /// <summary>Takes the place of a countdown that is running.</summary>
    public void Start(float duration)
    {
        if (!(duration > 0)) return; // also for "not a number"
        if (m_countdownEvent != null) TimerEventsGlobal.Instance.RemoveCountdownEvent(m_countdownEvent);
        m_countdownEvent = new() { waitTime = duration, unscaledTime = true, onTimeOut = Finish };
        TimerEventsGlobal.Instance.WaitForSeconds(m_countdownEvent);
        Checkpoint();
    }

    public void Finish(float passSeconds)
    {
        if (m_countdownEvent != null) TimerEventsGlobal.Instance.RemoveCountdownEvent(m_countdownEvent);
        Stop();
        m_onFinished?.Invoke(passSeconds); // last, so that it can start the task again
    }

    /// <summary>A running task reports its end in the next frame.</summary>
    public void Stop()
    {
        Reset();
        m_countdownEvent?.Stop();
    }

    public void AddSeconds(float pValue)
    {
        if (!IsRunning || m_countdownEvent == null || float.IsNaN(pValue)) return;
        m_countdownEvent.waitTime += pValue;
        Checkpoint();
    }

    public override bool Stage()
    {
        // A task that is over and has not reported it yet keeps its last checkpoint: if the game is closed now, the next start reports it.
        if (IsRunning && RemainSeconds > 0) Checkpoint();
        return base.Stage();
    }

    public override void PostLoad()
    {
        if (!IsRunning) return;
        var elapsed = RNative.getSecondsSinceBoot() - m_secondSinceBoot.Value;
        if (elapsed <= 0 || TimeHelper.GetServerTimeUtc() != null) elapsed = Now - m_dateTime.Value;
        var remaining = m_duration.Value - elapsed;
        if (remaining > 0) Start(remaining);
        else Finish(remaining);
    }

    private void Checkpoint()
    {
        m_secondSinceBoot.Value = RNative.getSecondsSinceBoot();
        m_dateTime.Set(Now);
        m_duration.Value = RemainSeconds;
    }

    /// <summary>Goes by the clock that runs on while the game is paused and the machine sleeps, however few frames there are.</summary>
    private sealed class RealCountdown : CountdownEvent
    {
        private readonly double _start = Time.RealNow;

        public override void AddElapsedTime(float seconds) => CatchUp();
        public void CatchUp() => base.AddElapsedTime((float)(Time.RealNow - _start) - Elapsed);
    }
}
