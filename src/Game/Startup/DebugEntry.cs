namespace LiveOps.UI;

/// <summary>
/// A secret tap sequence that opens the developers' tools: three taps in the upper left corner, one right, two left, four right.
/// </summary>
internal sealed class DebugEntry : Component
{
    /// <summary>Small enough to stay clear of the buttons near the corners.</summary>
    private const float Side = 24;
    private static readonly int[] m_tapSequence = [3, 1, 2, 4];

    private readonly Button m_btnTriggerLeft = new(), m_btnTriggerRight = new();
    private int m_triggerIndex, m_taps;

    public static DebugEntry Build()
    {
        var entry = new DebugEntry();
        Ui.Box("DebugEntry")
            .With(entry, Corner("TriggerLeft", entry.m_btnTriggerLeft).Left(), Corner("TriggerRight", entry.m_btnTriggerRight).Right());
        return entry;

        static SceneObject Corner(string name, Button button) => Ui.Box(name, Side, Side).Top().With(new Image { Visible = false }, button);
    }

    protected override void OnCreated()
    {
        m_btnTriggerLeft.Clicked += () => OnTap(isLeft: true);
        m_btnTriggerRight.Clicked += () => OnTap(isLeft: false);
    }

    protected override void OnStart() => Owner.SetActive(!DeveloperTools.IsOpen);

    private void OnTap(bool isLeft)
    {
        if (isLeft != int.IsEvenInteger(m_triggerIndex))
        {
            m_triggerIndex = 0;
            m_taps = 0;
        }
        else if (++m_taps == m_tapSequence[m_triggerIndex])
        {
            m_triggerIndex++;
            m_taps = 0;
        }
        if (m_triggerIndex < m_tapSequence.Length) return;
        DeveloperTools.Open();
        Owner.SetActive(false);
    }
}
