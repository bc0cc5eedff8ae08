/*
 * Lays a light band over the image for one moment of its sweep. The band is drawn into a layer of
 * its own, then a second layer with the image's shape cuts it before both are merged onto the
 * canvas.
 */
using SkiaSharp;

namespace Engine;

public partial class Image
{
    private const float BandShare = .35f, Slant = -.35f;
    private static readonly SKPaint s_cut = new() { BlendMode = SKBlendMode.DstIn };
    private static readonly SKPaint s_band = new()
    {
        Shader = SKShader.CreateLinearGradient(default, new(1, 0),
            [new(255, 255, 255, 0), new(255, 255, 255, 170), new(255, 255, 255, 170), new(255, 255, 255, 0)],
            [0, .35f, .65f, 1], SKShaderTileMode.Clamp),
    };

    /// <summary>A slanted band, seen only inside the picture's shape.</summary>
    private void DrawShine(DrawContext context, SKRect to, float at)
    {
        var canvas = context.Canvas;
        var layer = canvas.SaveLayer(to, null);
        var width = to.Width * BandShare;
        var lean = to.Height * MathF.Abs(Slant);
        canvas.Save();
        // At 0 and 1 the band lies wholly outside, slant included: for 100 by 100 its left edge
        // runs from -70 to 135.
        canvas.Translate(to.Left - width - lean + (to.Width + width + 2 * lean) * at, to.MidY);
        canvas.Skew(Slant, 0);
        canvas.Scale(width, 1);
        canvas.DrawRect(0, -to.Height / 2, 1, to.Height, s_band);
        canvas.Restore();
        canvas.SaveLayer(s_cut);
        // Without a tint the mask stays empty and erases the band.
        if (Tint.Of(Color.White, Color.A * context.Alpha) is { } tint) DrawShare(context, to, tint);
        canvas.RestoreToCount(layer);
    }
}
