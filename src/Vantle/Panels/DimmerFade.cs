namespace Vantle.UI;

/// <summary>
/// Fades a root's dimmer in and out. Where it has been, an afterglow stays until it is dark at its new place, so that panels cross-fade
/// before an even ground.
/// </summary>
internal sealed class DimmerFade : Component
{
    private const float Darkness = .8f, FadeTime = .2f, DoubleClickTime = .35f;

    private SceneObject _root = null!;
    private ScreenShade _shade = null!;
    private ScreenShade? _afterglow;

    private float AfterglowAlpha
    {
        get => _afterglow.IsAlive() ? _afterglow.Alpha : 0;
        set
        {
            if (!_afterglow.IsAlive()) return;
            _afterglow.Alpha = Math.Clamp(value, 0, 1);
            _afterglow.SetActive(value > .001f);
        }
    }

    /// <summary>A dimmer that is clear at first.</summary>
    public static DimmerFade Build(string name, SceneObject root)
    {
        var fade = new DimmerFade { _root = root, _shade = ScreenShade.Build(name, root) };
        fade._shade.Owner.Add(fade);
        return fade;
    }

    public void Fade(bool isDark)
    {
        Tween.KillAll(Owner);
        if (isDark) Owner.SetActive(true);
        var (from, to) = (_shade.Alpha, isDark ? Darkness : 0);
        var light = (1 - from) * (1 - AfterglowAlpha);
        Tween.Share(FadeTime, share =>
        {
            _shade.Alpha = float.Lerp(from, to, share);
            AfterglowAlpha = 1 - float.Lerp(light, 1 - to, share) / (1 - _shade.Alpha); // both together darken evenly
        }).SetUnscaled().SetTarget(Owner);
        if (isDark) return;
        // Until then it catches the pointer: the second click of a double click on a closing panel must not reach what lies behind.
        Tween.Share(DoubleClickTime, static _ => { }).SetUnscaled().SetTarget(Owner).OnComplete(() => Owner.SetActive(false));
    }

    /// <summary>The dimmer is about to move in front of a panel that is still seen, or from there behind it.</summary>
    public void LeaveAfterglow()
    {
        if (!Owner.ActiveSelf) return;
        if (!_afterglow.IsAlive()) _afterglow = ScreenShade.Build("Afterglow", _root).IgnorePointer();
        PanelRoot.PutBehind(_afterglow.Owner, Owner);
        AfterglowAlpha = 1 - (1 - _shade.Alpha) * (1 - AfterglowAlpha);
        _shade.Alpha = 0;
    }
}
