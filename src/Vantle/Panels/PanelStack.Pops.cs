using System.Collections;

namespace Vantle.UI;

// The ways to close panels. Those that close several leave the locked ones in the stack, in their order.
public partial class PanelStack
{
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
}
