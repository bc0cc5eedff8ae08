namespace Vantle.UI;

/// <summary>
/// A stack of panels. Every panel is a stack too, so a popup can open popups of its own; the whole tree hangs from a
/// <see cref="PanelRoot"/>.
/// </summary>
public abstract class PanelStack : Component, INeedsRect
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
    [NotCopied] private readonly Dictionary<PanelController, PanelController> m_createdPanels = [];

    /// <summary>The stack that this panel was pushed onto; null for a root.</summary>
    public PanelStack? ParentPanel { get; private set; }
    /// <summary>The panels of this stack, the lowest first.</summary>
    public IReadOnlyList<PanelController> Panels => panelStack;
    public PanelController? TopPanel => panelStack.Count > 0 ? panelStack[^1] : null;
    public int StackCount => panelStack.Count;
    public PanelStack GetRootPanel() => ParentPanel?.GetRootPanel() ?? this;
    public PanelStack GetHighestPanel() => TopPanel?.GetHighestPanel() ?? this;

    /// <summary>Shows a panel above the present one, or in its place with <paramref name="hidePusher"/>.</summary>
    /// <param name="pPanel">A panel of the scene, or a template: its copy is made here and used again.</param>
    /// <returns>The panel that is shown, ready to be filled; none when it was refused.</returns>
    public virtual T? PushPanelToTop<T>(T pPanel, bool hidePusher = false) where T : PanelController
    {
        if (hidePusher && ParentPanel != null) return ParentPanel.PushPanel(pPanel, keepCurrentInStack: true);
        var panel = CreatePanel(pPanel);
        if (panel != TopPanel || !panel.Displayed) PutOnTop(panel);
        return panel;
    }

    /// <summary>
    /// Shows a panel in place of the current one, which may stay in the stack and come back later. A current one that cannot close now
    /// stays visible below.
    /// </summary>
    public virtual T PushPanel<T>(T pPanel, bool keepCurrentInStack = false) where T : PanelController
    {
        var panel = CreatePanel(pPanel);
        if (panel.Displayed && panelStack.Contains(panel)) return panel;
        if (TopPanel is { } old && old != panel && old.CanPop)
        {
            if (!keepCurrentInStack) panelStack.Remove(old);
            old.Hide();
            foreach (var other in panelStack) other.Hide();
        }
        PutOnTop(panel);
        return panel;
    }

    /// <summary>Closes all panels that are not locked.</summary>
    public virtual void PopAllPanels()
    {
        foreach (var panel in panelStack.ToArray().Reverse())
            if (!panel.IsLocked) Remove(panel);
        ShowTop();
    }

    /// <summary>Closes the panel on top, if it lets itself be closed, and shows the one below.</summary>
    private void PopPanel()
    {
        if (TopPanel is not { CanPop: true } top) return;
        Remove(top);
        ShowTop();
    }

    /// <summary>Closes the topmost panel of this stack and the stacks above it.</summary>
    internal void PopChildrenThenParent()
    {
        var stack = this;
        while (stack.TopPanel is { TopPanel: not null } top) stack = top;
        stack.PopPanel();
    }

    /// <summary>The cached instance of a template. It is created inactive at the first call.</summary>
    protected T CreatePanel<T>(T pPanel) where T : PanelController
    {
        if (!pPanel.Owner.IsTemplate) return pPanel;
        if (!pPanel.useOnce && m_createdPanels.GetValueOrDefault(pPanel) is T made && made.IsAlive()) return made;
        var copy = pPanel.Copy(Owner, active: false);
        copy.Init();
        if (!pPanel.useOnce) m_createdPanels[pPanel] = copy;
        return copy;
    }

    private void PutOnTop(PanelController panel)
    {
        panelStack.Remove(panel); // it may lie further down
        panelStack.Add(panel);
        panel.ParentPanel = this;
        panel.Show();
        OnStackChanged();
        OnAnyChildShow(panel);
    }

    private void Remove(PanelController panel)
    {
        panelStack.Remove(panel);
        panel.Hide();
        OnStackChanged();
    }

    /// <summary>Removes a destroyed panel from the stack, so that it keeps no others waiting.</summary>
    internal void Forget(PanelController panel)
    {
        if (!this.IsAlive() || !panelStack.Remove(panel)) return;
        ShowTop();
        OnStackChanged();
        OnAnyChildHide(panel);
    }

    private void ShowTop()
    {
        if (TopPanel is not { Displayed: false } top) return;
        top.Show();
        OnStackChanged();
        OnAnyChildShow(top);
    }

    /// <summary>Removes all panels, locked or not, because this stack is closing.</summary>
    private protected IEnumerable<PanelController> RemoveChildren()
    {
        while (TopPanel is { } top)
        {
            Remove(top);
            yield return top;
        }
    }

    // These three calls are passed up to the root.
    private protected virtual void OnStackChanged() => ParentPanel?.OnStackChanged();
    /// <summary>A panel somewhere above begins to show.</summary>
    protected internal virtual void OnAnyChildShow(PanelController pPanel) => ParentPanel?.OnAnyChildShow(pPanel);
    /// <summary>A panel somewhere above is gone from the screen.</summary>
    protected internal virtual void OnAnyChildHide(PanelController pPanel) => ParentPanel?.OnAnyChildHide(pPanel);
}
