using SkiaSharp;

namespace Engine;

public sealed partial class DrawContext
{
    /// <summary>Stretches a piece of a sprite over a rectangle, for graphics that slice or mirror in a way of their own.</summary>
    /// <param name="piece">In the sprite's picture units, y up. A negative width or height mirrors the piece.</param>
    /// <param name="to">In the object's own units, y up.</param>
    public void DrawPiece(Sprite sprite, Area piece, Area to, Color color, Look look = Look.Default)
    {
        if (piece.Width == 0 || piece.Height == 0 || to.Width <= 0 || to.Height <= 0) return;
        if (Tint.Of(color, Alpha, look) is not { } tint) return;
        if (sprite.Source?.At(Thing, sprite.Size * PixelScale, rests: true) is not { } raster) return;

        var saved = Canvas.Save();
        Canvas.ClipRect(to.Turned());
        Canvas.Translate(to.X, -to.Y);
        Canvas.Scale(to.Width / piece.Width, to.Height / piece.Height);
        Canvas.Translate(-piece.X, piece.Y);
        // The raster fades out over its last half pixel, which would show as a seam where a piece ends at the sprite's edge.
        var whole = SKRect.Inflate(new Area(0, 0, sprite.Size.X, sprite.Size.Y).Turned(), .5f / PixelScale, .5f / PixelScale);
        Canvas.DrawImage(raster.Image, raster.Inside(whole), new SKSamplingOptions(SKFilterMode.Linear), tint.ForPicture());
        Canvas.RestoreToCount(saved);
    }
}
