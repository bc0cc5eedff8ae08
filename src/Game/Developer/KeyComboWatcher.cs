namespace LiveOps;

/// <summary>Waits for keys that are typed one after the other, none later than the given seconds after the last.</summary>
public sealed class KeyComboWatcher(IReadOnlyList<Key> sequenceToWatch, float comboTimeout, Action onSuccessCallback)
{
    private readonly IReadOnlyList<Key> m_sequence = sequenceToWatch is { Count: > 0 }
        ? sequenceToWatch
        : throw new ArgumentException("Key sequence cannot be null or empty.", nameof(sequenceToWatch));
    private readonly Action m_onSuccess =
        onSuccessCallback ?? throw new ArgumentNullException(nameof(onSuccessCallback), "A callback action for success must be provided.");
    private int m_currentSequenceIndex;
    private double m_lastKeyPressTime;

    /// <summary>Call it in every frame. It counts seconds of game time.</summary>
    public void Update()
    {
        if (Time.Now - m_lastKeyPressTime > comboTimeout) Reset();
        if (!Input.AnyKeyWentDown) return;
        m_lastKeyPressTime = Time.Now;
        if (!Input.WentDown(m_sequence[m_currentSequenceIndex])) Reset();
        else if (++m_currentSequenceIndex == m_sequence.Count)
        {
            Reset();
            m_onSuccess();
        }
    }

    public void Reset() => m_currentSequenceIndex = 0;
}
