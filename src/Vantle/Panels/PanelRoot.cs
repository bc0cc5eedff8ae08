namespace Vantle.UI;

/// <summary>
/// The ground that panels stand on. It darkens what lies behind the highest one, shows queued panels one after another, and
/// closes the highest one at the back key. Any code can open a panel through the static operations, by the root's type.
/// </summary>
public abstract partial class PanelRoot : PanelStack
{
    /// <summary>Called each time a panel somewhere on this root begins to show.</summary>
    public Action<PanelController>? onAnyPanelShow { get; set; }
    /// <summary>Called each time a panel somewhere on this root is gone from the screen.</summary>
    public Action<PanelController>? onAnyPanelHide { get; set; }
    /// <summary>Whether the Escape key closes panels here.</summary>
    public bool answersBackKey { get; set; } = true;

    protected override void OnEnabled()
    {
        EventDispatcher.AddListener<PushPanelEvent>(OnPushPanel);
        EventDispatcher.AddListener<RequestPanelEvent>(OnRequestPanel);
    }

    protected override void OnDisabled()
    {
        EventDispatcher.RemoveListener<PushPanelEvent>(OnPushPanel);
        EventDispatcher.RemoveListener<RequestPanelEvent>(OnRequestPanel);
    }

    protected override void OnFrame()
    {
        if (answersBackKey && Input.WentDown(Key.Escape)) (GetHighestPanel() as PanelController)?.OnBackKey();
    }

    protected internal override void OnAnyChildShow(PanelController pPanel)
    {
        base.OnAnyChildShow(pPanel);
        onAnyPanelShow?.Invoke(pPanel);
    }

    protected internal override void OnAnyChildHide(PanelController pPanel)
    {
        base.OnAnyChildHide(pPanel);
        if (pPanel.ParentPanel == this) PushPanelInQueue();
        onAnyPanelHide?.Invoke(pPanel);
    }
}
