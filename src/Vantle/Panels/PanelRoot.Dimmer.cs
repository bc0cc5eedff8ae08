namespace Vantle.UI;

public partial class PanelRoot
{
    private const float DimmerAlpha = .8f, DimmerFadeTime = .2f, DoubleClickTime = .35f;
    /// <summary>How far the dimmer reaches beyond the root, for safe areas end before the screen does.</summary>
    private const float DimmerOverhang = 200;
    /// <summary>Darkens what lies behind panels, and behind everything else that wants to stand out.</summary>
    public static readonly Color DimmerColor = "#1A0C34";

    /// <summary>The image of the dimmer that this class has made; null with a root's own.</summary>
    [NotCopied] private Image? _shade;
    /// <summary>Stays where the dimmer was until that is dark at its new place, so that panels cross-fade before an even ground.</summary>
    [NotCopied] private Image? _afterglow;

    /// <summary>
    /// Lies behind the highest panel that wants it, and closes that panel at a tap. It is made at first need. A root may set a button
    /// of its own, which keeps its looks and its click handling, and is only moved and switched on and off.
    /// </summary>
    protected Button? m_dimmerOverlay { get; set; }

    // A panel that holds the dimmer for a popup of its own may be smaller than the screen, and may move.
    protected override void OnLateFrame()
    {
        Follow(_shade);
        Follow(_afterglow);

        void Follow(Image? dark)
        {
            if (dark is { IsActiveAndEnabled: true } && dark.Owner.Parent != Owner) CoverScreen(dark.Owner);
        }
    }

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
        else if (!StandsBehind(dimmer, dimmed.Owner))
        {
            if (_shade?.Owner == dimmer && dimmer.ActiveSelf) LeaveAfterglow(_shade);
            PutBehind(dimmer, dimmed.Owner);
        }
        if (_shade?.Owner == dimmer) Fade(_shade, isDark: dimmed != null);
        else dimmer.SetActive(dimmed != null);
    }

    private void Fade(Image shade, bool isDark)
    {
        var dimmer = shade.Owner;
        Tween.KillAll(dimmer);
        if (isDark) dimmer.SetActive(true);
        var (from, to) = (shade.Color.A, isDark ? DimmerAlpha : 0);
        var light = (1 - from) * (1 - AfterglowAlpha);
        Tween.Share(DimmerFadeTime, share =>
        {
            shade.SetAlpha(float.Lerp(from, to, share));
            AfterglowAlpha = 1 - float.Lerp(light, 1 - to, share) / (1 - shade.Color.A); // both together darken evenly
        }).SetUnscaled().SetTarget(dimmer);
        if (isDark) return;
        // Until then it catches the pointer: the second click of a double click on a closing panel must not reach what lies behind.
        Tween.Share(DoubleClickTime, static _ => { }).SetUnscaled().SetTarget(dimmer).OnComplete(() => dimmer.SetActive(false));
    }

    private float AfterglowAlpha
    {
        get => _afterglow.IsAlive() ? _afterglow.Color.A : 0;
        set
        {
            if (!_afterglow.IsAlive()) return;
            _afterglow.SetAlpha(Math.Clamp(value, 0, 1));
            _afterglow.SetActive(value > .001f);
        }
    }

    /// <summary>The dimmer is about to move in front of a panel that is still seen, or from there behind it.</summary>
    private void LeaveAfterglow(Image shade)
    {
        if (!_afterglow.IsAlive())
        {
            _afterglow = new Image { Color = DimmerColor.WithAlpha(0), CatchesPointer = false };
            Owner.Add(new SceneObject("Afterglow") { _afterglow });
        }
        PutBehind(_afterglow.Owner, shade.Owner);
        AfterglowAlpha = 1 - (1 - shade.Color.A) * (1 - AfterglowAlpha);
        shade.SetAlpha(0);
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

    private void PutBehind(SceneObject dimmer, SceneObject panel)
    {
        dimmer.SetParent(panel.Parent);
        dimmer.SiblingIndex = panel.SiblingIndex - (dimmer.SiblingIndex < panel.SiblingIndex ? 1 : 0);
        if (dimmer == _shade?.Owner || dimmer == _afterglow?.Owner) CoverScreen(dimmer); // a root's own keeps its size
    }

    private void CoverScreen(SceneObject dimmer)
    {
        if (dimmer.Parent is not { Rect: var holder } || holder.WorldScale.X == 0) return;
        var own = Rect.LocalArea;
        var low = holder.ToLocal(Transform.ToWorld(new(own.Min.X, own.Min.Y - DimmerOverhang, 0)));
        var high = holder.ToLocal(Transform.ToWorld(new(own.Max.X, own.Max.Y + DimmerOverhang, 0)));
        var area = holder.LocalArea;
        dimmer.Transform.LocalScale = Vector3.One;
        dimmer.Rect.Fill(new Insets(low.X - area.Min.X, low.Y - area.Min.Y, area.Max.X - high.X, area.Max.Y - high.Y));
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
        _shade = new Image { Color = DimmerColor.WithAlpha(0) };
        var dimmer = new SceneObject("BtnBackBackground") { _shade, button };
        Owner.Add(dimmer);
        CoverScreen(dimmer);
        return button;
    }
}
