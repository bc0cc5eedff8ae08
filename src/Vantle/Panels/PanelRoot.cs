namespace Vantle.UI;

/// <summary>
/// The root of a scene's panels. It darkens what lies behind the top panel, shows queued panels one after another, and closes the top
/// one at Escape. Any code can open a panel through the static methods, by the root's type.
/// </summary>
public abstract partial class PanelRoot : PanelStack
{
    /// <summary>Called each time a panel anywhere under this root begins to show.</summary>
    public Action<PanelController>? onAnyPanelShow { get; set; }
    /// <summary>Called each time a panel anywhere under this root has been hidden.</summary>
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
        if (!answersBackKey || !Input.WentDown(Key.Escape)) return;
        if (GetHighestPanel() is PanelController panel) panel.OnBackKey();
        else OnBackKey();
    }

    /// <summary>The Escape key, while no panel is open.</summary>
    protected virtual void OnBackKey() { }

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
