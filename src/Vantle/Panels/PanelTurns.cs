namespace Vantle.UI;

/// <summary>
/// The panels that wait on a root, and when they open: one after another, as soon as nothing else is open. A scene in which more than
/// panels takes turns derives its own rule.
/// </summary>
public class PanelTurns(PanelRoot root)
{
    /// <summary>The first is next.</summary>
    private readonly List<PanelController> m_panelsInQueue = [];

    /// <summary>True while a panel waits, whether or not it may open.</summary>
    public bool IsAnyWaiting => m_panelsInQueue.Count > 0;

    /// <summary>True while a panel waits that may open when its turn comes.</summary>
    public bool HasNext => IsAnyWaiting && m_panelsInQueue.Exists(root.LetsOpen); // a delegate in each frame would be garbage

    /// <summary>True while a panel is open, or waits if the queue counts.</summary>
    public virtual bool IsBusy(bool queueInvolved) => root.TopPanel != null || (queueInvolved && IsAnyWaiting);

    /// <summary>True while the next panel opens as soon as the last one is gone. The screen stays dark between the two.</summary>
    public virtual bool IsNextAtHand => HasNext && !IsBusy(queueInvolved: false);

    /// <summary>Does nothing for a panel that waits already.</summary>
    public void Add(PanelController panel)
    {
        if (!m_panelsInQueue.Contains(panel)) m_panelsInQueue.Add(panel);
    }

    /// <summary>False when the panel did not wait.</summary>
    public bool Remove(PanelController panel) => m_panelsInQueue.Remove(panel);

    /// <summary>Called when a panel of the root has closed.</summary>
    public virtual void GoOn()
    {
        if (IsAnyWaiting) ShowNextSoon().Forget(root.ToString());

        async Task ShowNextSoon()
        {
            await Frames.Next(); // whoever closed the last panel may open another one first
            if (root.IsAlive()) ShowNext();
        }
    }

    /// <summary>Shows the next panel now, if nothing is in its way.</summary>
    protected void ShowNext()
    {
        m_panelsInQueue.RemoveAll(static panel => !panel.IsAlive());
        if (!IsNextAtHand) return;
        var next = m_panelsInQueue.Find(root.LetsOpen)!;
        m_panelsInQueue.Remove(next);
        root.PushPanelToTop(next);
    }
}
