using System.Collections;
using System.Runtime.CompilerServices;

namespace Vantle.UI;

/// <summary>
/// A stack of panels. Every panel is a stack too, so a popup can open popups of its own; the whole tree hangs from a
/// <see cref="PanelRoot"/>.
/// </summary>
public abstract class PanelStack : Component, INeedsRect
{
    [NotCopied] private readonly Dictionary<PanelController, PanelController> m_createdPanels = [], m_cachedOnceUsePanels = [];
    /// <summary>True for a panel that a stack has made. It is pushed as it is, for its caller may have filled it already.</summary>
    [NotCopied] private bool m_isInstance;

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
    public int DisplayOrder => ParentPanel == null ? 1 : ParentPanel.panelStack.IndexOf((PanelController)this) + 1;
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
        panel.RefuseHastyTaps();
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

    // The ways to close panels. Those that close several leave the locked ones in the stack, in their order.

    /// <summary>Closes all panels that are not locked.</summary>
    public virtual void PopAllPanels() => PopDownTo(0, reshow: false);

    public void PopAllThenPush(PanelController? panel)
    {
        PopAllPanels();
        PushPanel(panel);
    }

    /// <summary>Closes all panels but the lowest.</summary>
    public void PopTillOneLeft() => PopDownTo(1, reshow: false);

    /// <summary>Closes a panel and those above it. Does nothing if it is not in this stack.</summary>
    public void PopTillNoPanel(PanelController panel)
    {
        if (panelStack.Contains(panel)) PopDownTo(panelStack.IndexOf(panel), reshow: true);
    }

    /// <summary>Closes the panels above a panel. Does nothing if it is not in this stack.</summary>
    public void PopTillPanel(PanelController panel)
    {
        if (panelStack.Contains(panel)) PopDownTo(panelStack.IndexOf(panel) + 1, reshow: true);
    }

    /// <summary>Closes the topmost panel of this stack and the stacks above it.</summary>
    public void PopChildrenThenParent()
    {
        var stack = this;
        while (stack.TopPanel is { TopPanel: not null } top) stack = top;
        stack.PopPanel(instant: true);
    }

    /// <summary>Closes the panel on top, if it lets itself be closed, and shows the one below.</summary>
    /// <param name="instant">False shows the one below only when the closed one is gone from the screen.</param>
    protected void PopPanel(bool instant)
    {
        if (TopPanel is not { } top || !top.CanPop(out _)) return;
        if (instant || !top.Displayed)
        {
            Remove(top);
            ShowTop(reshow: true);
            return;
        }
        panelStack.Remove(top);
        top.HideForStack(() =>
        {
            ShowTop(reshow: true);
            OnStackChanged();
        });
    }

    /// <summary>Closes a panel and none above it. Does nothing if it is not in this stack.</summary>
    internal void PopAlone(PanelController panel)
    {
        if (!panelStack.Contains(panel)) return;
        var isHiding = panel.Displayed || panel.Transiting;
        Remove(panel);
        ShowTop(reshow: true);
        if (!isHiding) OnAnyChildHide(panel);
    }

    /// <summary>Removes a destroyed panel from the stack, so that it keeps no others waiting.</summary>
    internal void Forget(PanelController panel)
    {
        if (!this.IsAlive() || !panelStack.Remove(panel)) return;
        ShowTop(reshow: true);
        OnStackChanged();
        OnAnyChildHide(panel);
    }

    /// <summary>Hides all panels one after another, locked or not and shown or not, because this stack is closing.</summary>
    private protected IEnumerator HideChildren()
    {
        while (TopPanel is { } top)
        {
            panelStack.Remove(top);
            top.HideWithParent();
            OnStackChanged();
            yield return Pause.While(() => top.IsAlive() && top.Transiting);
        }
    }

    private void PopDownTo(int count, bool reshow)
    {
        PanelController? last = null;
        var isAnyHiding = false;
        foreach (var panel in panelStack.Skip(count).Reverse().ToArray())
        {
            if (panel.IsLocked) continue;
            isAnyHiding |= panel.Displayed || panel.Transiting;
            Remove(panel);
            last = panel;
        }
        ShowTop(reshow);
        // A panel that hides tells the root when it is gone. Without one, the root would never learn that there is room.
        if (last != null && !isAnyHiding) OnAnyChildHide(last);
    }

    private void Remove(PanelController panel)
    {
        panelStack.Remove(panel);
        panel.HideForStack();
        OnStackChanged();
    }

    private void ShowTop(bool reshow)
    {
        if (TopPanel is not { Displayed: false } top) return;
        top.ShowForStack();
        if (reshow) top.OnReshow();
        OnStackChanged();
        OnAnyChildShow(top);
    }

    // The instances that a stack makes from templates.

    /// <summary>
    /// The instance of a template, created inactive at the first call, or at every call if the template is used once. A panel of the
    /// scene is returned as it is.
    /// </summary>
    [return: NotNullIfNotNull(nameof(pPanel))]
    public T? CreatePanel<T>(T? pPanel) where T : PanelController
    {
        if (pPanel == null || pPanel.m_isInstance) return pPanel;
        if (pPanel.useOnce)
        {
            if (!pPanel.Owner.IsTemplate) Debug.LogWarning($"{pPanel.Name} is used once, so it must be a template.");
            return Instantiate(pPanel, m_cachedOnceUsePanels);
        }
        if (!pPanel.Owner.IsTemplate) return pPanel;
        return Living(pPanel, m_createdPanels) ?? Instantiate(pPanel, m_createdPanels);
    }

    /// <summary>The latest copy of a once-used template, null when there is none. Any other panel is returned as it is.</summary>
    protected T? GetCachedPanel<T>(T? pOriginal) where T : PanelController =>
        pOriginal is { useOnce: true } ? Living(pOriginal, m_cachedOnceUsePanels) : pOriginal;

    private static T? Living<T>(T template, Dictionary<PanelController, PanelController> cache) where T : PanelController =>
        cache.GetValueOrDefault(template) is T made && made.IsAlive() ? made : null;

    private T Instantiate<T>(T template, Dictionary<PanelController, PanelController> cache) where T : PanelController
    {
        var copy = template.Copy(Owner, active: false);
        copy.m_isInstance = true;
        copy.Init();
        cache[template] = copy;
        return copy;
    }
}
