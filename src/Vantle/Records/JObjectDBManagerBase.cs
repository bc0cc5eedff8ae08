namespace Vantle.Data.JObject;

/// <summary>The switches and the timing of saves, common to the managers of records.</summary>
public abstract class JObjectDBManagerBase : Component
{
    private const float ShortestGap = .2f;

    /// <summary>False writes nothing at pause and quit, for example while the profile is being deleted.</summary>
    public bool m_enableAutoSave = true;
    /// <summary>Seconds from a change to its save, so that several changes become one.</summary>
    protected float m_saveDelay = 3;
    /// <summary>Also decides about the save at focus loss.</summary>
    protected bool m_saveOnPause = true;
    protected bool m_saveOnQuit = true;
    protected bool m_initialized;

    private float m_saveCountdown, m_saveDelayCustom;
    private double m_lastSave = double.MinValue;

    public bool Initialzied => m_initialized;
    /// <summary>Called once, when all records are ready.</summary>
    public Action? onInitialized { get; set; }

    public void EnableAutoSave(bool pValue) => m_enableAutoSave = pValue;

    /// <summary>The type of this full name in any loaded assembly; null if there is none.</summary>
    public static Type? FindTypeInAssemblies(string typeName) => Type.GetType(typeName)
        ?? AppDomain.CurrentDomain.GetAssemblies().Select(assembly => assembly.GetType(typeName)).OfType<Type>().FirstOrDefault();

    /// <summary>True if the caller is to write at once. Otherwise the countdown to the save starts again.</summary>
    protected bool RequestSave(bool now, float saveDelayCustom)
    {
        if (now && Time.UnscaledNow - m_lastSave >= ShortestGap) return true;
        if (now) saveDelayCustom = ShortestGap;
        m_saveCountdown = m_saveDelay;
        if (saveDelayCustom <= 0) return false;
        m_saveDelayCustom = m_saveDelayCustom > 0 ? MathF.Min(m_saveDelayCustom, saveDelayCustom) : saveDelayCustom;
        m_saveCountdown = MathF.Min(m_saveDelay, m_saveDelayCustom);
        return false;
    }

    /// <summary>Lets the next immediate save through, however recent the last one was.</summary>
    protected void LiftThrottle() => m_lastSave = double.MinValue;

    /// <summary>Advances the countdown by a frame; true when it runs out. It counts real time: a paused game can be closed too.</summary>
    protected bool StepSaveCountdown()
    {
        if (m_saveCountdown <= 0) return false;
        m_saveCountdown -= Time.UnscaledDelta;
        return m_saveCountdown <= 0;
    }

    /// <summary>Ends the countdown, or starts it again if the save did not reach the disk.</summary>
    protected void FinishSave(bool written)
    {
        m_saveCountdown = written ? 0 : m_saveDelay;
        m_saveDelayCustom = 0;
        m_lastSave = Time.UnscaledNow;
    }
}
