namespace LiveOps;

/// <summary>Waits for keys that are typed one after the other, none later than the given seconds after the last.</summary>
public sealed class KeyComboWatcher(IReadOnlyList<Key> sequenceToWatch, float comboTimeout, Action onSuccessCallback)
{
    private int m_currentSequenceIndex;
    private float m_lastKeyPressTime;

    /// <summary>Call it in every frame.</summary>
    public void Update()
    {
        if (Time.UnscaledNow - m_lastKeyPressTime > comboTimeout) m_currentSequenceIndex = 0;
        if (!Input.AnyKeyWentDown) return;
        m_lastKeyPressTime = Time.UnscaledNow;
        m_currentSequenceIndex = Input.WentDown(sequenceToWatch[m_currentSequenceIndex]) ? m_currentSequenceIndex + 1 : 0;
        if (m_currentSequenceIndex < sequenceToWatch.Count) return;
        m_currentSequenceIndex = 0;
        onSuccessCallback();
    }
}
