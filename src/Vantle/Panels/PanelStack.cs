using System.Runtime.CompilerServices;

namespace Vantle.UI;

/// <summary>
/// A stack of panels. Every panel is a stack too, so a popup can open popups of its own; the whole tree hangs from a
/// <see cref="PanelRoot"/>.
/// </summary>
public abstract partial class PanelStack : Component, INeedsRect
{
    /// <summary>How a panel takes its place on a root.</summary>
    public enum PushMode
    {
        /// <summary>Above what is there.</summary>
        OnTop,
        Replacement,
        /// <summary>When nothing else is open.</summary>
        Queued,
    }

    [NotCopied] private readonly List<PanelController> panelStack = [];

    /// <summary>The stack that this panel was pushed onto; null for a root.</summary>
    [field: NotCopied] public PanelStack? ParentPanel { get; private set; }
    /// <summary>The panels of this stack, the lowest first.</summary>
    public IReadOnlyList<PanelController> Panels => panelStack;
    public virtual PanelController? TopPanel => panelStack.Count > 0 ? panelStack[^1] : null;
    public int StackCount => panelStack.Count;
    /// <summary>The place in the parent's stack, from 0 at the top. It is the parent's count for a panel that has left it.</summary>
    public int Index => ParentPanel == null ? 0 : ParentPanel.StackCount - DisplayOrder;
    /// <summary>The place in the parent's stack, from 1 at the bottom. It is 0 for a panel that has left it.</summary>
    public int DisplayOrder => ParentPanel == null ? 1 : ParentPanel.panelStack.FindIndex(panel => panel == this) + 1;
    public PanelStack GetRootPanel() => ParentPanel?.GetRootPanel() ?? this;
    public PanelStack GetHighestPanel() => TopPanel?.GetHighestPanel() ?? this;

    /// <summary>Shows a panel above the present one, or in its place with <paramref name="hidePusher"/>.</summary>
    /// <param name="pPanel">A panel of the scene, or a template: its copy is made here and used again.</param>
    /// <returns>The panel that is shown, ready to be filled; null when it was refused.</returns>
    [OverloadResolutionPriority(1)]
    public virtual T? PushPanelToTop<T>(T? pPanel, bool hidePusher = false) where T : PanelController
    {
        if (hidePusher && ParentPanel != null) return ParentPanel.PushPanel(pPanel, keepCurrentInStack: true);
        var instance = CreatePanel(pPanel);
        if (instance != null) PushPanelToTop(panel: instance);
        return instance;
    }

    /// <summary>Puts an instance above the present one. Only a call that names the argument gets this overload.</summary>
    protected virtual void PushPanelToTop(PanelController panel)
    {
        if (panel != TopPanel || !panel.Displayed) PutOnTop(panel);
    }

    /// <summary>Shows a panel in place of the current one. A current one that cannot close now stays visible below.</summary>
    /// <param name="pPanel">A panel of the scene, or a template.</param>
    /// <param name="keepCurrentInStack">The current panel comes back when the new one closes.</param>
    /// <param name="onlyInactivePanel">A panel that is already shown further down in this stack stays where it is.</param>
    /// <param name="instantPopAndPush">False waits until the current panel is gone from the screen.</param>
    [return: NotNullIfNotNull(nameof(pPanel))]
    public virtual T? PushPanel<T>(T? pPanel, bool keepCurrentInStack = false, bool onlyInactivePanel = true, bool instantPopAndPush = true)
        where T : PanelController
    {
        if (pPanel == null) return null;
        var panel = CreatePanel(pPanel);
        var isOpenHere = panel.Displayed && panelStack.Contains(panel);
        if (panel == TopPanel || (isOpenHere && (onlyInactivePanel || panel.Transiting))) return panel;

        if (TopPanel is not { } old) PutOnTop(panel);
        else if (!old.CanPop(out _)) PushPanelToTop(panel: panel);
        else if (instantPopAndPush || !old.Displayed) Replace(old, panel, keepCurrentInStack);
        else old.HideForStack(() => Replace(old, panel, keepCurrentInStack));
        return panel;
    }

    private void Replace(PanelController old, PanelController panel, bool keepOld)
    {
        if (!keepOld) panelStack.Remove(old);
        if (!panel.IsAlive()) // destroyed while it waited for the old one
        {
            ShowTop(reshow: true);
            return;
        }
        old.HideForStack();
        foreach (var other in panelStack.ToArray())
            if (other != panel) other.HideForStack();
        PutOnTop(panel);
    }

    private void PutOnTop(PanelController panel)
    {
        panelStack.Remove(panel); // it may lie further down
        panelStack.Add(panel);
        panel.ParentPanel = this;
        panel.ShowForStack();
        OnStackChanged();
        OnAnyChildShow(panel);
    }

    // These three calls are passed up to the root.
    private protected virtual void OnStackChanged() => ParentPanel?.OnStackChanged();
    /// <summary>A panel somewhere above begins to show.</summary>
    protected internal virtual void OnAnyChildShow(PanelController pPanel) => ParentPanel?.OnAnyChildShow(pPanel);
    /// <summary>A panel that a stack somewhere above has closed or replaced is gone from the screen.</summary>
    protected internal virtual void OnAnyChildHide(PanelController pPanel) => ParentPanel?.OnAnyChildHide(pPanel);
}
