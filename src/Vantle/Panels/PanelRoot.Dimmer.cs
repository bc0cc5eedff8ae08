namespace Vantle.UI;

// Which panel has darkness behind it.
public partial class PanelRoot
{
    /// <summary>Darkens what lies behind panels, and behind everything else that wants to stand out.</summary>
    public static readonly Color DimmerColor = "#1A0C34";

    /// <summary>
    /// Lies behind the highest panel that wants it, and closes that panel at a tap. It is made at first need. A root may set a button
    /// of its own, which keeps its looks and its click handling, and is only moved and switched on and off.
    /// </summary>
    protected Button? m_dimmerOverlay { get; set; }

    private protected override void OnStackChanged()
    {
        if (IsQueueDue) TakeDimmerBack(); // between two queued panels the screen must not flash
        else ToggleDimmerOverlay();
    }

    /// <summary>Puts the dimmer behind the highest panel that wants it, or fades it away.</summary>
    protected void ToggleDimmerOverlay()
    {
        var dimmed = HighestDimmed(this);
        if (!m_dimmerOverlay.IsAlive()) m_dimmerOverlay = dimmed == null ? null : MakeDimmer();
        if (m_dimmerOverlay == null) return;
        var dimmer = m_dimmerOverlay.Owner;
        var fade = dimmer.Get<DimmerFade>();
        if (dimmed == null) TakeDimmerBack();
        else if (!StandsBehind(dimmer, dimmed.Owner))
        {
            fade?.LeaveAfterglow();
            PutBehind(dimmer, dimmed.Owner);
        }
        if (fade != null) fade.Fade(isDark: dimmed != null);
        else dimmer.SetActive(dimmed != null);
    }

    // Never one that wants no darkness, though it be the highest: the boxes and holes of lessons let taps through to what lies below.
    private static PanelController? HighestDimmed(PanelStack stack)
    {
        for (var i = stack.Panels.Count - 1; i >= 0; i--)
        {
            var panel = stack.Panels[i];
            if (HighestDimmed(panel) is { } above) return above;
            if (panel is { needDimmerOverlay: true, Displayed: true }) return panel;
        }
        return null;
    }

    private void CloseDimmed()
    {
        if (HighestDimmed(this) != null) TopPanel?.Back();
    }

    private Button MakeDimmer()
    {
        var button = new JustButton { scaleBounceEffect = false, Clicked = CloseDimmed };
        DimmerFade.Build("BtnBackBackground", Owner).Owner.Add(button);
        return button;
    }

    /// <summary>True when nothing that is seen stands between the two.</summary>
    private static bool StandsBehind(SceneObject dimmer, SceneObject panel)
    {
        if (dimmer.Parent != panel.Parent || dimmer.SiblingIndex > panel.SiblingIndex) return false;
        for (var i = dimmer.SiblingIndex + 1; i < panel.SiblingIndex; i++)
            if (panel.Parent!.Children[i].ActiveSelf) return false;
        return true;
    }

    /// <summary>Moves the dimmer back to the root, because the panel that holds it may be destroyed before the dimmer has faded.</summary>
    private void TakeDimmerBack()
    {
        if (!m_dimmerOverlay.IsAlive()) return;
        var dimmer = m_dimmerOverlay.Owner;
        while (dimmer.Parent is { Parent: not null } holder && holder != Owner) PutBehind(dimmer, holder);
        if (dimmer.Parent != Owner) dimmer.SetParent(Owner); // a root's own may have stood anywhere
    }

    internal static void PutBehind(SceneObject dimmer, SceneObject panel)
    {
        dimmer.SetParent(panel.Parent);
        dimmer.SiblingIndex = panel.SiblingIndex - (dimmer.SiblingIndex < panel.SiblingIndex ? 1 : 0);
        dimmer.Get<ScreenShade>()?.Cover(); // a root's own keeps its size
    }
}
