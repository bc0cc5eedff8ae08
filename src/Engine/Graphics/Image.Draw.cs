/*
 * Paints the image into its rectangle, whole or cut to the filled share, with the shine on top.
 * DrawShare decides how much of the rectangle is used, then DrawWhole how the sprite, or plain
 * colour without one, is laid into it. DrawShine calls DrawShare again as its mask, so both passes
 * must give the same shape.
 */
using SkiaSharp;

namespace Engine;

public partial class Image
{
    protected internal override void Draw(DrawContext context)
    {
        if (!Visible || (Kind == ImageKind.Filled && FillAmount <= 0)) return;
        if (Tint.Of(Color, context.Alpha, Look) is not { } tint) return;
        var to = Rect.LocalArea.Turned();
        DrawShare(context, to, tint);
        if ((ShineAt ?? (Look == Look.Shiny ? Shine.Steady : null)) is { } shine and > 0 and < 1) DrawShine(context, to, shine);
    }

    private void DrawShare(DrawContext context, SKRect to, Tint tint)
    {
        if (Kind != ImageKind.Filled || FillAmount >= 1) DrawWhole(context, to, tint);
        // a bar keeps its round end
        else if (Sprite is { IsSliced: true } && FillOrigin != FillOrigin.Radial) DrawWhole(context, Share(to), tint);
        else
        {
            // The extra save also keeps a cut rectangle from counting as the window's cover, since
            // NoteOpaquePixels compares save counts.
            var saved = context.Canvas.Save();
            ClipToShare(context.Canvas, to);
            DrawWhole(context, to, tint);
            context.Canvas.RestoreToCount(saved);
        }
    }

    private void DrawWhole(DrawContext context, SKRect to, Tint tint)
    {
        if (Sprite is not { } sprite)
        {
            if (tint.IsOpaque) context.NoteOpaque(to);
            context.Canvas.DrawRect(to, tint.ForShape());
        }
        else if (Kind == ImageKind.Tiled) SpritePainter.Tiled(context, sprite, to, tint);
        else if (Covers) SpritePainter.Simple(context, sprite, Fitted(sprite.Size, to, MathF.Max), tint);
        else if (sprite.IsSliced && !KeepAspect) SpritePainter.Sliced(context, sprite, to, 1 / PixelsPerUnitMultiplier, tint);
        else SpritePainter.Simple(context, sprite, KeepAspect ? Fitted(sprite.Size, to, MathF.Min) : to, tint);
    }

    private static SKRect Fitted(Vector2 size, SKRect into, Func<float, float, float> choose)
    {
        // A 100 by 50 sprite in 200 by 200 has the ratios 2 and 4: Min gives 200 by 100, Max 400
        // by 200, reaching 100 beyond either side.
        var scale = choose(into.Width / size.X, into.Height / size.Y);
        return SKRect.Create(into.MidX - size.X * scale / 2, into.MidY - size.Y * scale / 2, size.X * scale, size.Y * scale);
    }

    private void ClipToShare(SKCanvas canvas, SKRect r)
    {
        if (FillOrigin != FillOrigin.Radial)
        {
            canvas.ClipRect(Share(r), antialias: true);
            return;
        }
        using var pie = Pie(r);
        canvas.ClipPath(pie, antialias: true);
    }

    private SKRect Share(SKRect r)
    {
        var w = r.Width * FillAmount;
        var h = r.Height * FillAmount;
        // The named edge stays and the opposite one moves: 200 wide at .25 from the right keeps
        // the last 50.
        return FillOrigin switch
        {
            FillOrigin.Left => r with { Right = r.Left + w },
            FillOrigin.Right => r with { Left = r.Right - w },
            FillOrigin.Up => r with { Bottom = r.Top + h },
            _ => r with { Top = r.Bottom - h },
        };
    }

    /// <summary>Clockwise from the top, as clocks run.</summary>
    private SKPath Pie(SKRect r)
    {
        // More than half the diagonal, so the arc stays outside the rectangle and only the
        // straight edges cut.
        var reach = r.Width + r.Height;
        using var outline = new SKPathBuilder();
        outline.MoveTo(r.MidX, r.MidY);
        // Skia's degrees run clockwise from the right, so -90 is the top; .25 sweeps 90.
        outline.ArcTo(SKRect.Create(r.MidX - reach, r.MidY - reach, 2 * reach, 2 * reach), -90, 360 * FillAmount, false);
        outline.Close();
        return outline.Detach();
    }
}
