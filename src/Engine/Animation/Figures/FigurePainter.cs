/*
 * Starts and draws figures for the world and the canvas alike. Draw asks the player for the
 * current pose, fits the figure's field into the given area, and paints the parts in list order,
 * so later parts cover earlier ones whatever their parents are.
 */
using SkiaSharp;

namespace Engine;

/// <summary>Draws a figure, for both <see cref="Figure"/> and <see cref="UiFigure"/>.</summary>
internal static class FigurePainter
{
    public static void Begin(IFigure figure)
    {
        if (figure.FirstAnimation.Length > 0 && figure.Player.Current() == null)
            figure.Player.Play(figure.FirstAnimation, figure.FirstLoops);
    }

    /// <summary>Draws the figure as large as fits into an area, in its middle.</summary>
    public static void Draw(DrawContext context, FigurePlayer player, SKRect into, bool flip, Color color, Look look)
    {
        if (player.Data is not { } data || color.A * context.Alpha <= 0) return;
        // The smaller ratio keeps the proportions: a field of 200 by 100 in an area of 2 by 2 gets
        // .01, not .02.
        var scale = MathF.Min(into.Width / data.Size.X, into.Height / data.Size.Y);
        var field = Matrix3x2.CreateTranslation(-data.Size / 2) * Matrix3x2.CreateScale(flip ? -scale : scale, scale);
        field.Translation += new Vector2(into.MidX, into.MidY);
        var own = context.OwnPlace;
        var (pictures, pose, places) = player.Pose(data);
        for (var i = 0; i < places.Length; i++)
        {
            if (pictures[i].Length == 0 || Tint.Of(color.WithAlpha(color.A * pose[i].Alpha), context.Alpha, look) is not { } tint) continue;
            // A picture index outside the part's list shows the nearest one, the first or the
            // last.
            var sprite = pictures[i][Math.Clamp(pose[i].Picture, 0, pictures[i].Length - 1)];
            context.PlacePart(own, places[i] * field);
            var at = data.Parts[i].At;
            SpritePainter.Simple(context, sprite, SKRect.Create(at.X, at.Y, sprite.Size.X, sprite.Size.Y), tint);
        }
        context.PlacePart(own, Matrix3x2.Identity);
    }
}
