using SkiaSharp;

namespace Engine;

// Pictures that the engine turns itself, where there is no graphics card.
public sealed partial class DrawContext
{
    /// <summary>Smaller ones are not worth it.</summary>
    private const int FewPixels = 48 * 48;

    /// <summary>Draws a raster that has been turned over this area. False if Skia does it as well.</summary>
    internal bool TryTurn(Raster raster, SKRect to, SKPaint paint)
    {
        if (!ComputedPicture.AreUseful || raster.IsOpaque || _matrix is { SkewX: 0, SkewY: 0 }) return false;
        if (_isBehindCover) return true;
        var seen = SKRect.Intersect(OnDevice(to), _seen);
        var area = SKRectI.Ceiling(seen, outwards: true);
        if (seen.IsEmpty || area.Width * area.Height < FewPixels) return false;
        var place = _matrix.PreConcat(new SKMatrix(
            to.Width / raster.Image.Width, 0, to.Left, 0, to.Height / raster.Image.Height, to.Top, 0, 0, 1));
        if (!place.TryInvert(out var back)) return false;
        var picture = ComputedPicture.Take(area.Size);
        TurnedPixels.Turn(raster, back, area, picture);
        DrawComputed(picture, area, paint);
        return true;
    }

    /// <summary>
    /// Draws a resting picture through beams that fan out from its middle. False if that is better done by clipping.
    /// </summary>
    /// <param name="edges">The directions of each beam's two edges.</param>
    internal bool TryCutBeams(PictureSource source, SKRect to, Tint tint, ReadOnlySpan<(Vector2, Vector2)> edges)
    {
        if (!ComputedPicture.AreUseful || !Rests || !IsUpright) return false;
        var size = new Vector2(to.Width, to.Height) * PixelScales;
        if (source.At(Thing, size, rests: true, SeenShare(to)) is not { IsOpaque: false } raster || !raster.Fits(size)) return false;
        if (_isBehindCover) return true;
        var corner = PixelOf(to.Left, to.Top) + raster.Corner;
        var area = SKRectI.Intersect(SKRectI.Create(corner, new(raster.Image.Width, raster.Image.Height)), SKRectI.Ceiling(_seen, outwards: true));
        if (area.IsEmpty) return true;
        var middle = new Vector2(_matrix.ScaleX * to.MidX + _matrix.TransX, _matrix.ScaleY * to.MidY + _matrix.TransY);
        var picture = ComputedPicture.Take(area.Size);
        BeamPixels.Cut(raster, corner, middle, edges, area, picture);
        DrawComputed(picture, area, tint.ForPicture());
        return true;
    }

    private void DrawComputed(ComputedPicture picture, SKRectI area, SKPaint? paint)
    {
        Canvas.ResetMatrix();
        Canvas.DrawImage(picture.Image, SKRect.Create(area.Width, area.Height), area, SKSamplingOptions.Default, paint);
        Canvas.SetMatrix(in _matrix);
    }
}
