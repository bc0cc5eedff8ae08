using Runtime.UI;

namespace Runtime;

/// <summary>A dimmer over the whole window that can leave a rounded opening around pieces of the board, below the screen's head.</summary>
internal sealed class Spotlight : Component, INeedsRect
{
    /// <summary>The opening reaches so far beyond the pieces, but keeps so far from the window's edge.</summary>
    private const float Margin = 26, EdgeGap = 8;
    private const float CornerRadius = 56;

    private readonly List<SpriteRenderer> _lit = [];
    private readonly RoundHole _shade = new() { Color = PanelRoot.DimmerColor.WithAlpha(0), RimColor = "#FFD25A", RimWidth = 7 };

    public static Spotlight Build()
    {
        var spotlight = new Spotlight();
        Ui.Box("Shade").With([spotlight._shade, spotlight]);
        return spotlight;
    }

    public Image Shade => _shade;

    /// <summary>Opens around a piece.</summary>
    public void Add(SceneObject piece) => _lit.AddRange(PartsOf(piece));

    /// <summary>The pictures of a piece of the board. The glow of a grill reaches far beyond it, and does not count.</summary>
    public static List<SpriteRenderer> PartsOf(SceneObject piece) =>
        piece.GetAllInChildren<SpriteRenderer>().FindAll(static sprite => sprite.Sprite?.Name != "board-glow");

    /// <summary>The part of the world that such pictures take; null when none is seen.</summary>
    public static Area? AreaOf(List<SpriteRenderer> parts)
    {
        Area? seen = null;
        foreach (var sprite in parts)
            if (sprite is { IsActiveAndEnabled: true, Color.A: > 0 }) seen = seen?.Join(sprite.Bounds) ?? sprite.Bounds;
        return seen;
    }

    /// <summary>A part of the world in the space of an interface object.</summary>
    public static Area ToLocal(UiRect rect, Area world)
    {
        return Area.FromCorners(Local(world.Min), Local(world.Max));

        Vector2 Local(Vector2 corner) => WorldPoint.ToLocal(rect, Camera.Main!.WorldToScreen(corner.WithZ()).XY());
    }

    /// <summary>Closes the opening.</summary>
    public void Clear() => _lit.Clear();

    protected override void OnLateFrame()
    {
        if (AreaOf(_lit) is not { } world || Camera.Main == null)
        {
            _shade.Radius = 0;
            return;
        }
        _shade.RimColor = _shade.RimColor.WithAlpha(_shade.Color.A / TutorialLook.ShadeAlpha);
        var lit = ToLocal(Rect, world);
        var window = Rect.LocalArea;
        var from = Vector2.Max(lit.Min - new Vector2(Margin), window.Min + new Vector2(EdgeGap));
        var to = Vector2.Min(lit.Max + new Vector2(Margin), window.Max - new Vector2(EdgeGap));
        to.Y = MathF.Min(to.Y, ToLocal(Rect, new(0, HeadParts.Edge, 0, 0)).Y);
        _shade.Radius = CornerRadius;
        _shade.Middle = (from + to) / 2;
        _shade.Stretch = Vector2.Max(Vector2.Zero, to - from - new Vector2(2 * CornerRadius));
    }
}
