namespace Vantle.Data.JObject;

/// <summary>Loads a collection with handlers, and writes it: some seconds after a change, at pause, focus loss and quit.</summary>
public class JObjectDBManager<T> : JObjectDBManagerBase where T : JObjectDataCollection, new()
{
    protected readonly T m_dataCollection = new();
    /// <summary>False forbids all saves and imports.</summary>
    protected bool m_enabledSave = true;
    /// <summary>0 is paused, 1 is running, and -1 is before the first notice.</summary>
    protected int m_pauseState = -1;

    public T DataCollection => m_dataCollection;

    public virtual void Init()
    {
        if (m_initialized) return;
        m_dataCollection.Load();
        PostLoad();
        m_initialized = true;
        onInitialized?.Invoke();
    }

    /// <summary>Requests a save: at once, or some seconds after the last request. A custom delay can only shorten the wait.</summary>
    public virtual void Save(bool now = false, float saveDelayCustom = 0)
    {
        if (!m_initialized || !m_enabledSave || !RequestSave(now, saveDelayCustom)) return;
        m_dataCollection.Save();
        FinishSave(Preferences.Save());
    }

    /// <summary>Takes over the records of an export text, and starts a new session with them.</summary>
    public virtual void Import(string data)
    {
        if (!m_enabledSave) return;
        m_dataCollection.Import(data);
        if (m_initialized) PostLoad();
    }

    public virtual void EnableSave(bool value) => m_enabledSave = value;
    public virtual int GetOfflineSeconds() => m_dataCollection.sessionData?.GetOfflineSeconds() ?? 0;

    protected virtual void PostLoad()
    {
        var offlineSeconds = GetOfflineSeconds();
        m_dataCollection.OnPostLoad(TimeHelper.GetNowTimestamp(true), offlineSeconds);
    }

    protected override void OnFrame()
    {
        if (!m_initialized) return;
        m_dataCollection.OnUpdate(Time.Delta);
        if (StepSaveCountdown()) Save(now: true);
    }

    protected override void OnPause(bool pause)
    {
        var state = pause ? 0 : 1;
        if (!m_initialized || m_pauseState == state) return;
        m_pauseState = state;
        TimeHelper.ResetCache();
        m_dataCollection.OnPause(pause, TimeHelper.GetNowTimestamp(true), pause ? 0 : GetOfflineSeconds());
        if (pause && m_saveOnPause) SaveBeforeLeaving();
    }

    protected override void OnFocus(bool hasFocus) => OnPause(!hasFocus);

    protected override void OnQuit()
    {
        if (m_saveOnQuit) SaveBeforeLeaving();
    }

    private void SaveBeforeLeaving()
    {
        if (!m_initialized || !m_enableAutoSave) return;
        LiftThrottle();
        Save(now: true);
    }
}
