using LiveOps.UI;

namespace LiveOps;

/// <summary>An invisible button. Tapping it often enough opens the developers' tools.</summary>
public sealed class TesterDoor : JustButton
{
    private const int Taps = 10;
    private int m_cheatActiveCounter;

    public TesterDoor() => clickSfx = "";

    protected override void OnCreated()
    {
        base.OnCreated();
        Clicked += () =>
        {
            if (++m_cheatActiveCounter < Taps) return;
            DeveloperTools.Open();
            MessagesManager.Instance.ShowToast("F1, F2");
        };
    }
}
