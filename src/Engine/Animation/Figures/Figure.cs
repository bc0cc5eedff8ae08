/*
 * Shows a jointed figure in the world, centred on its own position. The shared FigureData supplies
 * the parts, the player keeps the running animations, and FigurePainter turns both into pictures.
 * Enabling starts FirstAnimation if track 0 is empty, Animate moves the player on, and Draw uses
 * the pose at that time.
 */
using SkiaSharp;

namespace Engine;

/// <summary>A jointed figure in the world, centred on the object's position.</summary>
public sealed class Figure : Visual, IFigure, IAnimated
{
    private const float Unit = 1 / 100f;

    public Figure() { }
    public Figure(string name, string firstAnimation = "")
    {
        Player.Data = FigureData.Get(name);
        FirstAnimation = firstAnimation;
    }

    public FigurePlayer Player { get; private set; } = new();
    public string FirstAnimation { get; set; } = "";
    public bool FirstLoops { get; set; } = true;
    public bool FlipX { get; set; }
    public bool Unscaled { get; set; }
    public Look Look { get; set; }

    /// <summary>
    /// Zero without data, which makes the local rectangle empty; a field of 200 by 100 gives 2 by
    /// 1.
    /// </summary>
    private Vector2 Size => (Player.Data?.Size ?? Vector2.Zero) * Unit;
    public override Area Bounds => Transform.WorldBounds(new(-Size.X / 2, -Size.Y / 2, Size.X, Size.Y));

    protected internal override void OnEnabled() => FigurePainter.Begin(this);
    void IAnimated.Animate() => Player.Advance(Unscaled ? Time.UnscaledDelta : Time.Delta);

    protected internal override void Draw(DrawContext context) =>
        FigurePainter.Draw(context, Player, new SKRect(-Size.X / 2, -Size.Y / 2, Size.X / 2, Size.Y / 2), FlipX, Color, Look);
}
