using Vantle.Service;

namespace Vantle.Data.JObject;

/// <summary>
/// Loads a game's saved models and decides when they are written: a few seconds after a change, and at pause, focus loss and quit.
/// </summary>
public abstract class JObjectDBManagerV2<T> : JObjectDBManagerBase where T : JObjectModelCollection, new()
{
    private const float ShortestAbsence = 5;
    /// <summary>A clock that jumps by fewer seconds has not been wrong.</summary>
    private const int SmallestCorrection = 60;

    protected readonly T m_dataCollection = new();

    private bool? m_paused;
    private double m_lastSeen;
    /// <summary>The time of day at which <see cref="Time.RealNow"/> was 0. It jumps when the clock is set.</summary>
    private double m_dayOfRealZero;
    private bool m_lacksFocus;
    /// <summary>Seconds at time scale 0 behind another window, of which the models have not been told yet.</summary>
    private double m_stillSeconds;

    private bool m_inTransaction;

    public T DataCollection => m_dataCollection;

    public int GetOfflineSeconds() => m_dataCollection.session.GetOfflineSeconds();

    /// <summary>Tells all models of new remote values; nothing before <see cref="Init"/>.</summary>
    public void OnRemoteConfigFetched()
    {
        if (m_initialized) m_dataCollection.OnRemoteConfigFetched();
    }

    public virtual void Init()
    {
        if (m_initialized) return;
        TimeHelper.ResetCache();
        m_dayOfRealZero = DayOfRealZero;
        m_dataCollection.Load();
        m_dataCollection.InjectDependencies();
        m_dataCollection.PostLoad();
        m_initialized = true;
        m_lastSeen = Time.RealNow;
        onInitialized?.Invoke();
        RFirebaseRemote.OnFetched += OnRemoteConfigFetched;
        // Readers of logs know the line like this, although the subscription is a plain one.
        Debug.Log($"[{GetType().Name}] Successfully subscribed to RFirebaseRemote.OnFetched event via reflection.");
    }

    protected override void OnDestroyed() => RFirebaseRemote.OnFetched -= OnRemoteConfigFetched;

    /// <summary>Requests a save: at once, or some seconds after the last request. A custom delay can only shorten the wait.</summary>
    /// <returns>Whether everything was handed to the saving thread. When the last save was only a moment ago, it follows soon.</returns>
    public virtual bool Save(bool now, float saveDelayCustom = 0) =>
        m_initialized && RequestSave(now, saveDelayCustom) && Write(BeginSave);

    /// <summary>
    /// Saves everything, however recent the last save was, so that killing the game cannot undo what the player is about to see: for
    /// whatever was won, claimed or spent.
    /// </summary>
    /// <returns>False if the save takes long or fails. The changes stay in memory, and it is repeated.</returns>
    public bool SaveNow() => Write(m_dataCollection.Save);

    /// <summary>Saves everything and waits for the disk itself: for payments.</summary>
    /// <returns>Whether all of it got there.</returns>
    public bool Flush() => Write(() => m_dataCollection.Store() & Preferences.Flush());

    private bool BeginSave()
    {
        var complete = m_dataCollection.Store();
        Preferences.BeginSave();
        return complete && !Preferences.IsFailing;
    }

    private bool Write(Func<bool> save)
    {
        if (!m_initialized || m_inTransaction) return false;
        HandOverStillSeconds();
        var written = save();
        FinishSave(written);
        if (written) OnSaved();
        return written;
    }

    /// <summary>Called after every save that has not failed.</summary>
    protected virtual void OnSaved() { }

    protected override void OnFrame()
    {
        if (!m_initialized) return;
        CatchUp();
        m_dataCollection.OnUpdate(Time.Delta);
        if (StepSaveCountdown()) Save(now: true);
    }

    protected override void OnPause(bool pause)
    {
        if (!m_initialized || m_paused == pause) return;
        CatchUp();
        HandOverStillSeconds();
        m_paused = pause;
        TimeHelper.ResetCache();
        m_dataCollection.OnPause(pause);
        if (pause && m_saveOnPause) SaveBeforeLeaving();
    }

    // Saves at focus loss, for the player may not come back. The models miss that time only if the game is paused meanwhile.
    protected override void OnFocus(bool hasFocus)
    {
        m_lacksFocus = !hasFocus;
        if (hasFocus) HandOverStillSeconds();
        else if (m_saveOnPause) SaveBeforeLeaving();
    }

    protected override void OnQuit()
    {
        if (m_saveOnQuit) SaveBeforeLeaving();
    }

    /// <summary>Detects that the machine slept with the window open. There is no event for that, only a gap since the last frame.</summary>
    private void CatchUp()
    {
        var gap = Time.RealNow - m_lastSeen;
        m_lastSeen = Time.RealNow;
        if (FollowClock((int)gap) || m_paused == true) return;
        if (gap >= ShortestAbsence) ReportAbsence((int)gap);
        else if (m_lacksFocus && Time.Scale == 0) m_stillSeconds += gap;
    }

    private void HandOverStillSeconds()
    {
        var seconds = (int)m_stillSeconds;
        m_stillSeconds -= seconds;
        if (seconds > 0) ReportAbsence(seconds);
    }

    private void ReportAbsence(int seconds)
    {
        TimeHelper.ResetCache();
        m_dataCollection.OnAbsence(seconds);
        EventDispatcher.Raise(new AbsenceEvent(seconds));
    }

    // Without the developers' offset: who moves that wants to see time pass.
    private static double DayOfRealZero =>
        ((TimeHelper.GetServerTimeUtc() ?? Time.UtcNow) - TimeHelper.Epoch).TotalSeconds - Time.RealNow;

    /// <summary>
    /// Notices that the time server, the system or the player has put the clock right, maybe while the game was away. A machine that slept,
    /// summer time and a clock that runs a little too fast change nothing here.
    /// </summary>
    private bool FollowClock(int absence)
    {
        var correction = DayOfRealZero - m_dayOfRealZero;
        m_dayOfRealZero += correction;
        if (Math.Abs(correction) < SmallestCorrection) return false;
        TimeHelper.ResetCache();
        m_dataCollection.OnClockSet(absence);
        EventDispatcher.Raise(new ClockSetEvent());
        return true;
    }

    private void SaveBeforeLeaving()
    {
        if (!m_initialized || !m_enableAutoSave) return;
        CatchUp();
        LiftThrottle();
        Save(now: true);
    }

    /// <summary>
    /// Changes the records as a whole or not at all, and writes them in one save. The events that the change raises reach their
    /// listeners after that save and before this returns. When the change throws, all records are put back, its events are dropped
    /// and the exception goes on to the caller.
    /// </summary>
    public TResult Transact<TResult>(Func<TResult> change)
    {
        if (m_inTransaction) return change();

        var records = m_dataCollection.GetData().Values.Cast<JObjectData>();
        var before = records.Select(static record => (Record: record, Json: record.ToJson())).ToArray();
        TResult result = default!;
        List<BaseEvent> events;
        m_inTransaction = true;
        try
        {
            events = EventDispatcher.Hold(() => result = change());
        }
        catch
        {
            foreach (var (record, json) in before)
                if (record.ToJson() != json) record.Load(json);
            throw;
        }
        finally
        {
            m_inTransaction = false;
        }

        SaveNow();
        foreach (var e in events) EventDispatcher.Raise(e);
        return result;
    }
}
