using SkiaSharp;

namespace Engine;

/// <summary>Draws a sprite into a rectangle: stretched, sliced or tiled.</summary>
internal static class SpritePainter
{
    private static readonly SKSamplingOptions s_smooth = new(SKFilterMode.Linear, SKMipmapMode.None);

    /// <summary>The whole picture, stretched.</summary>
    public static void Simple(DrawContext context, Sprite sprite, SKRect to, Tint tint)
    {
        if (sprite.Source is { } source && to is { Width: > 0, Height: > 0 } && context.Sees(to)) Draw(context, source, to, tint);
    }

    /// <summary>Nine slices: corners keep their shape, at this many rectangle units to a picture unit.</summary>
    public static void Sliced(DrawContext context, Sprite sprite, SKRect to, float cornerScale, Tint tint)
    {
        if (to is not { Width: > 0, Height: > 0 } || !context.Sees(to)) return;
        if (context.KeepsSize(to) && sprite.Sliced(new(to.Width, to.Height), cornerScale) is { } whole)
        {
            // While another thread makes the whole, the nine slices are drawn. A frame that waits for it is drawn again anyway.
            var isDrawn = Draw(context, whole, to, tint);
            if (isDrawn || !Rasters.MakesInBackground) return;
        }
        SlicedPicture.Draw(context, sprite, to, cornerScale, tint);
    }

    /// <summary>False when the picture has no raster yet.</summary>
    /// <param name="isOnPixels">True if the area begins and ends on whole pixels, also in motion.</param>
    private static bool Draw(DrawContext context, PictureSource source, SKRect to, Tint tint, bool isOnPixels = false)
    {
        var pixels = new Vector2(to.Width, to.Height) * context.PixelScales;
        var rests = context is { Rests: true, IsUpright: true };
        context.Thing.Seen.IsFaint = !context.IsPainting || tint.IsFaint || context.HardlySees(to);
        Raster? raster = null;
        if (rests && tint.Filter is { } filter && context.KeepsTint(filter))
        {
            raster = source.Tinted(filter).At(context.Thing, pixels, rests);
            if (raster != null) tint = tint.AlphaAlone;
            else if (!Rasters.MakesInBackground) return false;
        }
        raster ??= source.At(context.Thing, pixels, rests, source.HasParts ? default : context.SeenShare(to));
        if (raster == null) return false;
        var isOpaque = raster.IsOpaque && tint.IsOpaque;
        if ((rests || isOnPixels) && raster.Fits(pixels))
            context.DrawPixels(raster.Image, to.Left, to.Top, raster.Corner, tint.ForPicture(), isOpaque);
        else
        {
            var inside = raster.Inside(to);
            if (isOpaque) context.NoteOpaque(inside);
            if (context.TryTurn(raster, inside, tint)) return true;
            context.Canvas.DrawImage(raster.Image, inside, s_smooth, tint.ForPicture());
        }
        return true;
    }

    /// <summary>
    /// The picture in its own size again and again, from the lower left corner. Size and corner are rounded to whole pixels, also in
    /// motion: otherwise each tile would be rounded to a place of its own, or fade out at its edges, with gaps between some.
    /// </summary>
    public static void Tiled(DrawContext context, Sprite sprite, SKRect to, Tint tint)
    {
        if (sprite.Source is not { } source || sprite.Size.X < 1 || sprite.Size.Y < 1) return;
        var scales = context.PixelScales;
        var tile = sprite.Size;
        var corner = new Vector2(to.Left, to.Bottom);
        if (context.IsUpright)
        {
            tile = Vector2.Max(Vector2.One, Vector2.Round(tile * scales)) / scales;
            corner = context.OnPixel(corner);
        }
        var rest = new Vector2(.51f) / scales; // what rounding may leave uncovered needs no further tile
        var canvas = context.Canvas;
        var saved = canvas.Save();
        canvas.ClipRect(to);
        for (var y = corner.Y; y > to.Top + rest.Y; y -= tile.Y)
        {
            for (var x = corner.X; x < to.Right - rest.X; x += tile.X)
            {
                var place = new SKRect(x, y - tile.Y, x + tile.X, y);
                if (context.Sees(place)) Draw(context, source, place, tint, isOnPixels: context.IsUpright);
            }
        }
        canvas.RestoreToCount(saved);
    }
}
