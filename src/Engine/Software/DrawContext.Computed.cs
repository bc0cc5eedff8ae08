using SkiaSharp;

namespace Engine;

// Pictures that the engine turns itself, where there is no graphics card.
public sealed partial class DrawContext
{
    /// <summary>Smaller ones are not worth it.</summary>
    private const int FewPixels = 48 * 48;

    private bool IsRecorded => Canvas == ComputedStrips.Recording;

    /// <summary>Draws a raster that is turned or scaled over this area. False if Skia does it as well.</summary>
    internal bool TryTurn(Raster raster, SKRect to, Tint tint)
    {
        if (!ComputedSheet.IsUseful || raster.IsOpaque && !IsUpright || tint.Factors is not { } factors) return false;
        if (IsRecorded && IsUpright && tint.Filter == null) return false; // the cores do it together, and without more memory
        if (!IsPainting || raster.IsEmpty) return true;
        var seen = SKRect.Intersect(OnDevice(to), _seen);
        var area = raster.IsOpaque ? SKRectI.Round(seen) : SKRectI.Ceiling(seen, outwards: true);
        if (seen.IsEmpty || area.Width * area.Height < FewPixels) return false;
        var place = _matrix.PreConcat(new SKMatrix(
            to.Width / raster.Image.Width, 0, to.Left, 0, to.Height / raster.Image.Height, to.Top, 0, 0, 1));
        if (!place.TryInvert(out var back) || ComputedSheet.Take(area.Size, IsRecorded) is not { } picture) return false;
        if (IsRecorded) ComputedStrips.AddTurned(raster, back, factors, area, picture);
        else TurnedPixels.Turn(raster, back, factors, area, picture);
        DrawComputed(picture, area, tint.AlphaAlone.ForPicture());
        return true;
    }

    /// <summary>Draws a picture of light through beams that fan out from its middle. False if that is better done by clipping.</summary>
    /// <param name="edges">The directions of each beam's two edges.</param>
    /// <param name="reach">Where the beams end.</param>
    internal bool TryCutBeams(PictureSource source, SKRect to, Tint tint, ReadOnlySpan<(Vector2, Vector2)> edges, float reach)
    {
        if (!ComputedSheet.IsUseful || !IsUpright) return false;
        var size = new Vector2(to.Width, to.Height) * PixelScales;
        if (source.At(Thing, size, Rests, SeenShare(to)) is not { IsOpaque: false } raster) return false;
        if (!IsPainting) return true;
        var at = OnDevice(raster.Inside(to));
        if (raster.Fits(size)) at = SKRect.Create(PixelOf(to.Left, to.Top) + raster.Corner, raster.Image.Info.Size);
        var area = SKRectI.Ceiling(SKRect.Intersect(at, _seen), outwards: true);
        if (area.Width == 0 || area.Height == 0) return true;
        var middle = new Vector2(_matrix.ScaleX * to.MidX + _matrix.TransX, _matrix.ScaleY * to.MidY + _matrix.TransY);
        var fan = new BeamFan(at, middle, reach * PixelScale);
        if (ComputedSheet.Take(area.Size, IsRecorded) is not { } picture) return false;
        if (IsRecorded) ComputedStrips.AddBeams(raster, fan, edges, area, picture);
        else BeamPixels.Cut(raster, fan, edges, area, picture);
        DrawComputed(picture, area, tint.ForPicture());
        return true;
    }

    private void DrawComputed(in ComputedPicture picture, SKRectI area, SKPaint? paint)
    {
        Canvas.ResetMatrix();
        Canvas.DrawImage(picture.Sheet, picture.Place, area, SKSamplingOptions.Default, paint);
        Canvas.SetMatrix(in _matrix);
    }
}
