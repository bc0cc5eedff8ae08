namespace Runtime;

/// <summary>A dimmer over the whole window that can leave a rounded opening around pieces of the board.</summary>
internal sealed class Spotlight : Component, INeedsRect
{
    private const float CornerRadius = 56, Margin = 26;

    private readonly List<SpriteRenderer> _lit = [];
    private readonly RoundHole _shade = new() { Color = PanelRoot.DimmerColor.WithAlpha(0), RimColor = "#FFD25A", RimWidth = 7 };

    public static Spotlight Build()
    {
        var spotlight = new Spotlight();
        Ui.Box("Shade").With([spotlight._shade, spotlight]);
        return spotlight;
    }

    /// <summary>Opens around a piece. The glow of a grill reaches far beyond it, and does not count.</summary>
    public void Add(SceneObject piece) =>
        _lit.AddRange(piece.GetAllInChildren<SpriteRenderer>().Where(static sprite => sprite.Sprite?.Name != "board-glow"));

    /// <summary>Closes the opening, and lets the next showing fade in again.</summary>
    public void Clear()
    {
        _lit.Clear();
        Tween.KillAll(_shade);
        _shade.Color = _shade.Color.WithAlpha(0);
    }

    protected override void OnEnabled() => _shade.TweenFade(TutorialLook.ShadeAlpha, TutorialLook.FadeTime).SetUnscaled();

    protected override void OnLateFrame()
    {
        Area? lit = null;
        foreach (var sprite in _lit)
            if (sprite is { IsActiveAndEnabled: true, Color.A: > 0 }) lit = lit?.Join(sprite.Bounds) ?? sprite.Bounds;
        if (lit is not { } world || Camera.Main is not { } camera)
        {
            _shade.Radius = 0;
            return;
        }
        var min = WorldPoint.ToLocal(Rect, camera.WorldToScreen(world.Min.WithZ()).XY());
        var max = WorldPoint.ToLocal(Rect, camera.WorldToScreen(world.Max.WithZ()).XY());
        _shade.Radius = CornerRadius;
        _shade.Middle = (min + max) / 2;
        _shade.Stretch = Vector2.Max(Vector2.Zero, max - min + new Vector2(2 * (Margin - CornerRadius)));
    }
}
