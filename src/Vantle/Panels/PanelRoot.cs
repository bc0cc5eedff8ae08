namespace Vantle.UI;

/// <summary>How a panel takes its place on a root.</summary>
public enum PushMode
{
    /// <summary>Above what is there.</summary>
    OnTop,
    Replacement,
    /// <summary>When nothing else is open.</summary>
    Queued,
}

/// <summary>
/// The ground that panels stand on. It darkens what lies behind the highest one, shows queued panels one after another, and
/// closes the highest one at the back key. Any code can open a panel through the static operations, by the root's type.
/// </summary>
public partial class PanelRoot : PanelStack
{
    private static readonly List<PanelRoot> s_enabled = [];

    /// <summary>Called each time a panel somewhere on this root is gone from the screen.</summary>
    public Action<PanelController>? onAnyPanelHide { get; set; }
    /// <summary>Whether the Escape key closes panels here.</summary>
    public bool answersBackKey { get; set; } = true;

    protected override void OnEnabled() => s_enabled.Add(this);
    protected override void OnDisabled() => s_enabled.Remove(this);

    /// <summary>Opens the panel that is registered among the assets under its type's name.</summary>
    public static T? PushInternalPanel<T>(Type root, PushMode pPushMode = PushMode.OnTop, bool pKeepCurrentAndReplace = false) where T : PanelController
    {
        if (Assets.Load<T>(typeof(T).Name) is { } panel) return PushOuterPanel(root, panel, pPushMode, pKeepCurrentAndReplace);
        Log.Error($"No panel is registered as {typeof(T).Name}");
        return null;
    }

    /// <summary>Opens a panel of the scene, or the copy of a template.</summary>
    /// <param name="root">Exactly the type of the root, which must be switched on; otherwise nothing happens.</param>
    /// <param name="pPanel">The panel or its template.</param>
    /// <param name="pPushMode">Where it goes.</param>
    /// <param name="pKeepCurrentAndReplace">A replaced panel comes back when this one closes.</param>
    /// <returns>The panel that shows or waits, ready to be filled.</returns>
    public static T? PushOuterPanel<T>(Type root, T pPanel, PushMode pPushMode = PushMode.OnTop, bool pKeepCurrentAndReplace = false) where T : PanelController
    {
        if (s_enabled.Find(r => r.GetType() == root) is not { } ground) return null;
        return pPushMode switch
        {
            PushMode.Replacement => ground.PushPanel(pPanel, pKeepCurrentAndReplace),
            PushMode.Queued => ground.AddPanelToQueue(pPanel),
            _ => ground.PushPanelToTop(pPanel),
        };
    }

    protected override void OnFrame()
    {
        if (answersBackKey && Input.WentDown(Key.Escape)) TopPanel?.Back();
    }

    protected internal override void OnAnyChildHide(PanelController pPanel)
    {
        base.OnAnyChildHide(pPanel);
        if (pPanel.ParentPanel == this) PushPanelInQueue();
        onAnyPanelHide?.Invoke(pPanel);
    }
}
