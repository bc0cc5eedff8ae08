using SkiaSharp;

namespace Engine;

/// <summary>
/// Where a sprite's pixels come from. A picture is made once for each size that it rests at; while it grows or shrinks,
/// the nearest one at hand goes on.
/// </summary>
internal abstract class PictureSource(Vector2 size)
{
    private const float LargestSide = 4096, MostStretch = 1.5f, MostShrink = 2.5f;
    private readonly List<Raster> _made = [];

    protected Vector2 Size => size;
    protected abstract void Draw(SKCanvas canvas);

    /// <summary>Pixels for being shown this large; exactly so, if it rests there and this frame has time.</summary>
    public Raster At(Vector2 pixels, bool rests)
    {
        pixels *= MathF.Min(1, LargestSide / MathF.Max(pixels.X, pixels.Y));
        var wanted = Rounded(pixels);
        var near = Nearest(wanted);
        if (near == null || (near.Size != wanted && (rests ? Rasters.HaveTime : !Serves(near, wanted))))
            near = Make(rests ? wanted : Generous(wanted));
        near.LastUsed = Rasters.Frame;
        return near;
    }

    private static SKSizeI Rounded(Vector2 pixels) =>
        new(Math.Max(1, (int)MathF.Round(pixels.X)), Math.Max(1, (int)MathF.Round(pixels.Y)));

    private Raster? Nearest(SKSizeI wanted)
    {
        var (best, least) = ((Raster?)null, float.MaxValue);
        foreach (var raster in _made)
        {
            if (raster.Size == wanted) return raster;
            // Too small shows more than too large.
            var stretch = wanted.Width / (float)raster.Size.Width;
            var fault = stretch > 1 ? stretch * stretch : 1 / stretch;
            if (fault < least) (best, least) = (raster, fault);
        }
        return best;
    }

    private static bool Serves(Raster raster, SKSizeI wanted)
    {
        var (x, y) = (wanted.Width / (float)raster.Size.Width, wanted.Height / (float)raster.Size.Height);
        return MathF.Max(x, y) < MostStretch && MathF.Min(x, y) > 1 / MostShrink;
    }

    /// <summary>Things that grow from nothing mostly end at the interface's own scale.</summary>
    private SKSizeI Generous(SKSizeI wanted)
    {
        var natural = Rounded(size * Canvas.ScaleFactor);
        return wanted.Width <= natural.Width && wanted.Height <= natural.Height ? natural : wanted;
    }

    private Raster Make(SKSizeI wanted)
    {
        using var surface = SKSurface.Create(new SKImageInfo(wanted.Width + 2, wanted.Height + 2));
        surface.Canvas.Translate(1, 1);
        surface.Canvas.ClipRect(new(0, 0, wanted.Width, wanted.Height));
        surface.Canvas.Scale(wanted.Width / size.X, wanted.Height / size.Y);
        Draw(surface.Canvas);
        var raster = Raster.Of(surface, wanted, _made);
        _made.Add(raster);
        Rasters.Keep(raster);
        return raster;
    }
}
