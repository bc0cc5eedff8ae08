namespace LiveOps.UI;

// A closing panel leaves the stack at once, but the one that follows it opens only when it has faded, and its rewards have landed.
public sealed partial class PanelHome
{
    private const int FramesToLoadNextPanel = 4;

    private readonly SceneObject m_tapCatcher = Ui.Box("Between panels").With([new Image { Visible = false }]).Off();
    private int m_leadingPanels;

    private static bool IsDoublingPopupOpen => TweenFXManager.Instance is { m_popupTweenReward.Owner.ActiveSelf: true };

    /// <summary>
    /// Also true under the doubling popup, which is no panel but lies above them all. With <paramref name="queueInvolved"/>, also true
    /// in the gap after a panel that <see cref="ILeadsOn"/> marks.
    /// </summary>
    public override bool IsBusy(bool queueInvolved = false) =>
        base.IsBusy(queueInvolved) || IsDoublingPopupOpen || (queueInvolved && m_leadingPanels > 0);

    private static bool IsAnythingFlying => TweenFXManager.Instance is { Processing: true };

    protected override bool IsQueueDue => base.IsQueueDue && !IsAnythingFlying;

    /// <summary>Also waits for the flights, so that no reward crosses the panel that comes next.</summary>
    public override void PushPanelInQueue()
    {
        if (IsAnythingFlying) PushWhenLanded().Forget(ToString());
        else base.PushPanelInQueue();

        async Task PushWhenLanded()
        {
            await Frames.Until(static () => !IsAnythingFlying, Owner.DestroyToken);
            base.PushPanelInQueue();
        }
    }

    /// <summary>Queues a panel that nobody has asked for, and that therefore waits for the flights too.</summary>
    private void QueueUnasked(PanelController panel)
    {
        if (!IsAnythingFlying)
        {
            AddPanelToQueue(panel);
            return;
        }
        m_panelsInQueue.Add(panel);
        PushPanelInQueue();
    }

    protected override void OnAnyChildShow(PanelController pPanel)
    {
        base.OnAnyChildShow(pPanel);
        if (pPanel is ILeadsOn) HoldHomeUntilAfter(pPanel).Forget(ToString());
    }

    private async Task HoldHomeUntilAfter(PanelController panel)
    {
        m_leadingPanels++;
        await Frames.Until(() => !panel.IsAlive() || !panel.Displayed, Owner.DestroyToken);
        m_tapCatcher.SetAsLastSibling();
        m_tapCatcher.SetActive(true);
        await Frames.Until(() => !panel.IsAlive() || !panel.Transiting, Owner.DestroyToken);
        await Frames.Count(FramesToLoadNextPanel, Owner.DestroyToken);
        m_leadingPanels--;
        m_tapCatcher.SetActive(false);
    }
}
