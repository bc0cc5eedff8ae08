namespace Vantle.UI;

public partial class PanelRoot
{
    private const float DimmerAlpha = .8f, DimmerFadeTime = .2f, DoubleClickTime = .35f;
    /// <summary>Darkens what lies behind panels, and behind everything else that wants to stand out.</summary>
    public static readonly Color DimmerColor = "#1A0C34";

    /// <summary>The image of the dimmer that this class has made; null with a root's own.</summary>
    [NotCopied] private Image? _shade;

    /// <summary>
    /// Lies behind the highest panel that wants it, and closes that panel at a tap. It is made at first need. A root may set a button
    /// of its own, which keeps its looks and its click handling, and is only moved and switched on and off.
    /// </summary>
    protected Button? m_dimmerOverlay { get; set; }

    private protected override void OnStackChanged()
    {
        NotifyCovered(this, covered: false);
        if (IsQueueDue) TakeDimmerBack(); // between two queued panels the screen must not flash
        else ToggleDimmerOverlay();
    }

    /// <summary>
    /// Tells each panel, from the top down, whether it is covered. Returns true if what lies below this stack is covered.
    /// </summary>
    private static bool NotifyCovered(PanelStack stack, bool covered)
    {
        for (var i = stack.Panels.Count - 1; i >= 0; i--)
        {
            var panel = stack.Panels[i];
            covered = NotifyCovered(panel, covered);
            panel.OnCovered(covered);
            covered |= panel is { needDimmerOverlay: true, Displayed: true };
        }
        return covered;
    }

    /// <summary>Puts the dimmer behind the highest panel that wants it, or fades it away.</summary>
    protected void ToggleDimmerOverlay()
    {
        var dimmed = HighestDimmed(this);
        if (!m_dimmerOverlay.IsAlive()) m_dimmerOverlay = dimmed == null ? null : MakeDimmer();
        if (m_dimmerOverlay == null) return;
        var dimmer = m_dimmerOverlay.Owner;
        if (dimmed == null) TakeDimmerBack();
        else PutBehind(dimmer, dimmed.Owner);
        if (_shade?.Owner == dimmer) Fade(_shade, isDark: dimmed != null);
        else dimmer.SetActive(dimmed != null);
    }

    private static void Fade(Image shade, bool isDark)
    {
        var dimmer = shade.Owner;
        Tween.KillAll(dimmer);
        if (isDark) dimmer.SetActive(true);
        shade.TweenFade(isDark ? DimmerAlpha : 0, DimmerFadeTime).SetUnscaled().SetTarget(dimmer);
        if (isDark) return;
        // Until then it catches the pointer: the second click of a double click on a closing panel must not reach what lies behind.
        Tween.Share(DoubleClickTime, static _ => { }).SetUnscaled().SetTarget(dimmer).OnComplete(() => dimmer.SetActive(false));
    }

    /// <summary>Moves the dimmer back to the root, because the panel that holds it may be destroyed before the dimmer has faded.</summary>
    private void TakeDimmerBack()
    {
        if (!m_dimmerOverlay.IsAlive()) return;
        var dimmer = m_dimmerOverlay.Owner;
        while (dimmer.Parent is { Parent: not null } holder && holder != Owner) PutBehind(dimmer, holder);
        if (dimmer.Parent != Owner) dimmer.SetParent(Owner, keepWorldPlacement: false); // a root's own may have stood anywhere
    }

    private static void PutBehind(SceneObject dimmer, SceneObject panel)
    {
        dimmer.SetParent(panel.Parent, keepWorldPlacement: false);
        dimmer.SiblingIndex = panel.SiblingIndex - (dimmer.SiblingIndex < panel.SiblingIndex ? 1 : 0);
    }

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
        _shade = new Image { Color = DimmerColor.WithAlpha(0) };
        var dimmer = new SceneObject("BtnBackBackground") { _shade, button };
        Owner.Add(dimmer);
        dimmer.Rect.Fill(new Insets(0, -200, 0, -200)); // safe areas end before the screen does
        return button;
    }
}
