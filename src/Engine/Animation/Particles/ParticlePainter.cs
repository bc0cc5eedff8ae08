/*
 * Advances and draws a particle cloud for its owner, in the world or on a canvas. The owner keeps
 * the emitter's last position and passes it to Advance by reference; the cloud does the motion,
 * and Draw only reads its live particles. Draw places each particle relative to the context's own
 * place and puts that place back at the end.
 */
using SkiaSharp;

namespace Engine;

/// <summary>Draws particles, for both <see cref="Particles"/> and <see cref="UiParticles"/>.</summary>
internal static class ParticlePainter
{
    public const int ColorSteps = 12; // each tint of a picture is a filter that is made once
    private static readonly Vector2 s_square = new(16);

    public static void End(ParticleCloud cloud)
    {
        cloud.Stop();
        cloud.Clear();
    }

    public static void Advance(ParticleCloud cloud, Transform emitter, bool staysBehind, ref Vector3? last, float units, bool unscaled)
    {
        if (staysBehind)
        {
            // Old position in the emitter's present space: after a plain move of 1 to the right it
            // is -1, so the particles shift left by units and seem to stay. A null last means no
            // earlier position, hence no shift.
            if (last is { } before && before != emitter.Position) cloud.Shift(emitter.ToLocal(before).XY() * units);
            last = emitter.Position;
        }
        cloud.Advance(unscaled ? Time.UnscaledDelta : Time.Delta);
    }

    public static void Draw(DrawContext context, ParticleCloud cloud, float unit, Color tint)
    {
        if (cloud.Count == 0) return;
        var style = cloud.Style;
        var own = context.OwnPlace;
        foreach (ref readonly var p in cloud.Live)
        {
            var share = p.Age / p.Life;
            var color = p.Color * tint;
            // Rounding to twelfths limits the number of tints: a share of .3 becomes 4/12.
            if (style.ColorsOverLife.Length > 0) color *= Along(style.ColorsOverLife, MathF.Round(share * ColorSteps) / ColorSteps);
            color = color.WithAlpha(color.A * style.AlphaOverLife.Evaluate(share));
            var size = p.Size * style.SizeOverLife.Evaluate(share) * unit;
            if (size <= 0 || Tint.Of(color, context.Alpha) is not { } shade) continue;
            context.PlacePart(own, PlaceOf(p, style, size, unit));
            if (style.Art.Count == 0)
            {
                context.Canvas.DrawRect(SKRect.Create(-s_square.X / 2, -s_square.Y / 2, s_square.X, s_square.Y), shade.ForShape());
                continue;
            }
            // The index was drawn at birth, so Min keeps it valid if the style's list has since
            // become shorter.
            var sprite = Art.Get(style.Art[Math.Min(p.Art, style.Art.Count - 1)]);
            SpritePainter.Simple(context, sprite,
                SKRect.Create(-sprite.Size.X / 2, -sprite.Size.Y / 2, sprite.Size.X, sprite.Size.Y), shade);
        }
        context.PlacePart(own, Matrix3x2.Identity);
    }

    /// <summary>With y down, as pictures are drawn.</summary>
    private static Matrix3x2 PlaceOf(in Particle p, ParticleStyle style, float size, float unit)
    {
        // Cosine narrows the width and mirrors it below zero, like a turning leaf: phase 0,
        // flutter .5 and age 1 give -1.
        var width = p.Flutter != 0 ? MathF.Cos(p.Phase + p.Age * p.Flutter * MathF.Tau) : 1;
        var place = Matrix3x2.CreateScale(size * width, size);
        var angle = -float.DegreesToRadians(p.Angle);
        if (angle != 0) place *= Matrix3x2.CreateRotation(angle);
        // Subtracting the sine of the phase makes the sway start at 0, so a particle is born
        // exactly at its position.
        var sway = style.Sway != 0 ? style.Sway * (MathF.Sin(p.Phase + p.Age * 3) - MathF.Sin(p.Phase)) : 0;
        place.Translation = new Vector2(p.Position.X + sway, -p.Position.Y) * unit;
        return place;
    }

    public static Color Along(Color[] colors, float share)
    {
        // Needs at least one colour, which the callers check. With three colours, .75 gives 1.5,
        // halfway from the second to the third; a share of 1 stays on the last.
        var at = share * (colors.Length - 1);
        var first = Math.Min((int)at, colors.Length - 1);
        return Color.Lerp(colors[first], colors[Math.Min(first + 1, colors.Length - 1)], at - first);
    }
}
