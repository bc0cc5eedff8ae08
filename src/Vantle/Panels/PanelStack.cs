namespace Vantle.UI;

/// <summary>
/// Panels on top of each other. Every panel is such a stack too, so a popup can open its own; the whole tree hangs on a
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

    /// <summary>The stack that this panel was pushed into; none for a root.</summary>
    public PanelStack? ParentPanel { get; private set; }
    /// <summary>The lowest first.</summary>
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
    /// Shows a panel in place of the present one, which may stay below and come back later. A present one that cannot go
    /// now stays visible below.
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

    /// <summary>Closes the highest panel of all that stand here on top of each other.</summary>
    internal void PopChildrenThenParent()
    {
        var stack = this;
        while (stack.TopPanel is { TopPanel: not null } top) stack = top;
        stack.PopPanel();
    }

    /// <summary>The instance of a template, made switched off on first need.</summary>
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

    /// <summary>A panel that was destroyed while it stood here must not keep others waiting.</summary>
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

    /// <summary>Sends all panels away, locked or not, because this one goes.</summary>
    private protected IEnumerable<PanelController> RemoveChildren()
    {
        while (TopPanel is { } top)
        {
            Remove(top);
            yield return top;
        }
    }

    // These three climb to the root.
    private protected virtual void OnStackChanged() => ParentPanel?.OnStackChanged();
    /// <summary>A panel somewhere above begins to show.</summary>
    protected internal virtual void OnAnyChildShow(PanelController pPanel) => ParentPanel?.OnAnyChildShow(pPanel);
    /// <summary>A panel somewhere above is gone from the screen.</summary>
    protected internal virtual void OnAnyChildHide(PanelController pPanel) => ParentPanel?.OnAnyChildHide(pPanel);
}
