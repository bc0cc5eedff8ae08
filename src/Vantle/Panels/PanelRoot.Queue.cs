namespace Vantle.UI;

public partial class PanelRoot
{
    /// <summary>The panels that wait; the first is next.</summary>
    [NotCopied] protected readonly List<PanelController> m_panelsInQueue = [];
    /// <summary>Holds queued panels back. Once it is false again, they go on when the next panel has closed.</summary>
    protected bool m_blockQueue;

    /// <summary>True while a panel is open, or waits if the queue counts.</summary>
    public virtual bool IsBusy(bool queueInvolved = false) => TopPanel != null || (queueInvolved && m_panelsInQueue.Count > 0);

    /// <summary>Shows a panel now when nothing is open, otherwise when its turn comes.</summary>
    public virtual T? AddPanelToQueue<T>(T? pPanel) where T : PanelController
    {
        if (pPanel == null) return null;
        if (!IsBusy()) return PushPanelToTop(pPanel);
        var panel = CreatePanel(pPanel);
        if (panel != TopPanel && !m_panelsInQueue.Contains(panel)) m_panelsInQueue.Add(panel);
        return panel;
    }

    /// <summary>Takes a waiting instance out of the queue.</summary>
    public void RemovePanelInQueue(PanelController? pPanel)
    {
        if (pPanel != null && m_panelsInQueue.Remove(pPanel)) OnStackChanged(); // the dimmer may have stayed for it
    }

    /// <summary>True while a waiting panel is about to show.</summary>
    protected virtual bool IsQueueDue => !IsBusy() && !m_blockQueue && m_panelsInQueue.Exists(static p => p.IsAlive());

    /// <summary>Shows the next waiting panel in the next frame, if nothing is open then.</summary>
    public virtual void PushPanelInQueue()
    {
        if (m_panelsInQueue.Count > 0) PushNext().Forget(ToString());

        async Task PushNext()
        {
            await Frames.Next(); // whoever closed the last panel may open another one first
            if (!this.IsAlive()) return;
            m_panelsInQueue.RemoveAll(static p => !p.IsAlive());
            if (IsQueueDue)
            {
                var next = m_panelsInQueue[0];
                m_panelsInQueue.RemoveAt(0);
                if (PushPanelToTop(next) == null) m_panelsInQueue.Insert(0, next); // a refused panel keeps its turn
            }
            ToggleDimmerOverlay();
        }
    }
}
