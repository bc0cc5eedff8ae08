namespace Vantle.Data.JObject;

/// <summary>Loads a <see cref="JObjectDataCollection"/>, and saves it a few seconds after a change, at pause and at quit.</summary>
public class JObjectDBManager<T> : Component where T : JObjectDataCollection, new()
{
    private const float ShortestGap = .2f;

    public Action? onInitialized;

    protected readonly T m_dataCollection = new();
    protected int m_saveDelay = 3;
    protected bool m_saveOnPause = true;
    protected bool m_saveOnQuit = true;

    private bool m_enabledSave = true;
    private bool m_enableAutoSave = true;
    private bool? m_paused;
    private float m_saveCountdown, m_saveDelayCustom;
    private float m_lastSave = float.MinValue;

    public bool Initialzied { get; private set; }
    public T DataCollection => m_dataCollection;

    public virtual void Init()
    {
        if (Initialzied) return;
        m_dataCollection.Load();
        PostLoad();
        Initialzied = true;
        onInitialized?.Invoke();
    }

    /// <summary>Saves at once, or some seconds after the last request. A save that comes too soon after another follows shortly.</summary>
    public virtual void Save(bool now, float saveDelayCustom = 0)
    {
        if (!Initialzied || !m_enabledSave) return;
        if (now && Time.UnscaledNow - m_lastSave >= ShortestGap) Write();
        else Postpone(now ? ShortestGap : saveDelayCustom);
    }

    /// <summary>Does nothing while saving is switched off.</summary>
    public virtual void Import(string data)
    {
        if (!m_enabledSave) return;
        m_dataCollection.Import(data);
        if (Initialzied) PostLoad();
    }

    /// <summary>Switches all saving on or off.</summary>
    public virtual void EnableSave(bool value) => m_enabledSave = value;

    /// <summary>Switches only the saves at pause and quit.</summary>
    public void EnableAutoSave(bool pValue) => m_enableAutoSave = pValue;

    public virtual int GetOfflineSeconds() =>
        m_dataCollection.sessionData is { lastActive: > 0 and var last } ? Math.Max(0, TimeHelper.GetNowTimestamp(true) - last) : 0;

    protected virtual void PostLoad() => m_dataCollection.OnPostLoad(TimeHelper.GetNowTimestamp(true), GetOfflineSeconds());

    protected override void OnFrame()
    {
        if (!Initialzied) return;
        m_dataCollection.OnUpdate(Time.Delta);
        if (m_saveCountdown > 0 && (m_saveCountdown -= Time.Delta) <= 0) Save(now: true);
    }

    protected override void OnPause(bool paused)
    {
        if (!Initialzied || m_paused == paused) return;
        m_paused = paused;
        TimeHelper.ResetCache();
        m_dataCollection.OnPause(paused, TimeHelper.GetNowTimestamp(true), paused ? 0 : GetOfflineSeconds());
        if (paused && m_saveOnPause) SaveBeforeLeaving();
    }

    protected override void OnFocus(bool focused) => OnPause(!focused);

    protected override void OnQuit()
    {
        if (m_saveOnQuit) SaveBeforeLeaving();
    }

    private void SaveBeforeLeaving()
    {
        if (!m_enableAutoSave) return;
        m_lastSave = float.MinValue; // no later frame may come
        Save(now: true);
    }

    private void Postpone(float customDelay)
    {
        m_saveCountdown = m_saveDelay;
        if (customDelay <= 0) return;
        m_saveDelayCustom = m_saveDelayCustom > 0 ? MathF.Min(m_saveDelayCustom, customDelay) : customDelay;
        m_saveCountdown = MathF.Min(m_saveDelay, m_saveDelayCustom);
    }

    private void Write()
    {
        m_dataCollection.Save();
        m_saveCountdown = 0;
        m_saveDelayCustom = 0;
        m_lastSave = Time.UnscaledNow;
    }
}
