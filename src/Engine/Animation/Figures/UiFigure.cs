/*
 * Shows a jointed figure on a canvas, fitted into its rectangle by FigurePainter. It shares its
 * course with Figure: enabling starts FirstAnimation if track 0 is empty, Animate advances the
 * player, and Draw paints the pose.
 */
namespace Engine;

/// <summary>A jointed figure on a canvas, as large as its rectangle allows.</summary>
public sealed class UiFigure : Graphic, IFigure, IAnimated
{
    public UiFigure() { }
    public UiFigure(string name, string firstAnimation = "")
    {
        Player.Data = FigureData.Get(name);
        FirstAnimation = firstAnimation;
    }

    public FigurePlayer Player { get; private set; } = new();
    public string FirstAnimation { get; set; } = "";
    public bool FirstLoops { get; set; } = true;
    public bool FlipX { get; set; }
    /// <summary>
    /// Starts true, unlike in Figure, so Animate uses the unscaled delta by default.
    /// </summary>
    public bool Unscaled { get; set; } = true;

    protected internal override void OnEnabled() => FigurePainter.Begin(this);
    void IAnimated.Animate() => Player.Advance(Unscaled ? Time.UnscaledDelta : Time.Delta);

    protected internal override void Draw(DrawContext context) =>
        FigurePainter.Draw(context, Player, Rect.LocalArea.Turned(), FlipX, Color, Look);
}
