namespace Vantle.UI;

public partial class PanelRoot
{
    private const float DimmerAlpha = .8f;
    /// <summary>Darkens what lies behind panels, and behind everything else that wants to stand out.</summary>
    public static readonly Color DimmerColor = "#1A0C34";

    /// <summary>
    /// Lies behind the highest panel that wants it, and closes that panel at a tap. It is made at first need. A root may set a button
    /// of its own, which needs an image and keeps its own click handling.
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
        var image = dimmer.Get<Image>()!;
        Tween.KillAll(dimmer);
        if (dimmed == null)
        {
            TakeDimmerBack();
            image.CatchesPointer = false;
            image.TweenFade(0, .2f).SetUnscaled().SetTarget(dimmer).OnComplete(() => dimmer.SetActive(false));
            return;
        }
        PutBehind(dimmer, dimmed.Owner);
        dimmer.SetActive(true);
        image.CatchesPointer = true;
        image.TweenFade(DimmerAlpha, .2f).SetUnscaled().SetTarget(dimmer);
    }

    /// <summary>Moves the dimmer back to the root, because the panel that holds it may be destroyed before the dimmer has faded.</summary>
    private void TakeDimmerBack()
    {
        if (!m_dimmerOverlay.IsAlive()) return;
        var dimmer = m_dimmerOverlay.Owner;
        while (dimmer.Parent is { } holder && holder != Owner) PutBehind(dimmer, holder);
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

    private Button MakeDimmer()
    {
        var button = new JustButton { scaleBounceEffect = false, Clicked = () => TopPanel?.Back() };
        var dimmer = new SceneObject("BtnBackBackground") { new Image { Color = DimmerColor.WithAlpha(0) }, button };
        Owner.Add(dimmer);
        dimmer.Rect.Fill(new Insets(0, -200, 0, -200)); // safe areas end before the screen does
        return button;
    }
}
