namespace Vantle.UI;

// The ordinary image, taken apart into columns and rows.
public sealed partial class MirrorFlipImage
{
    /// <summary>A piece of the sprite along one axis, and the span that it is drawn over. With its ends exchanged it is mirrored.</summary>
    private readonly record struct Band(float SpriteStart, float SpriteEnd, float Start, float End)
    {
        public Band MirroredAbout(float middle) => new(SpriteEnd, SpriteStart, 2 * middle - End, 2 * middle - Start);

        /// <summary>What is left of it between two places.</summary>
        public Band CroppedTo(float from, float to)
        {
            var start = Math.Clamp(from, Start, End);
            var end = Math.Clamp(to, Start, End);
            return new(SpriteAt(start), SpriteAt(end), start, end);
        }

        private float SpriteAt(float place) => float.Lerp(SpriteStart, SpriteEnd, (place - Start) / (End - Start));
    }

    /// <summary>The bands of the whole picture in an area: one, three slices, or tiles.</summary>
    private void Cut(List<Band> bands, Sprite sprite, Axis axis, Area area)
    {
        var i = (int)axis;
        var size = sprite.Size[i];
        var start = area.Min[i];
        var end = area.Max[i];
        bands.Clear();
        if (Kind == ImageKind.Tiled && size >= 1)
        {
            for (var at = start; at < end; at += size) bands.Add(new(0, MathF.Min(size, end - at), at, MathF.Min(at + size, end)));
        }
        else if (KeepAspect || Covers)
        {
            var room = area.Size / sprite.Size;
            var half = size / 2 * (Covers ? MathF.Max(room.X, room.Y) : MathF.Min(room.X, room.Y));
            bands.Add(new(0, size, area.Center[i] - half, area.Center[i] + half));
        }
        else if (sprite.IsSliced)
        {
            var low = axis == Axis.Horizontal ? sprite.Border.Left : sprite.Border.Bottom;
            var high = axis == Axis.Horizontal ? sprite.Border.Right : sprite.Border.Top;
            var scale = MathF.Min(1 / PixelsPerUnitMultiplier, (end - start) / MathF.Max(1, low + high));
            bands.Add(new(0, low, start, start + low * scale));
            bands.Add(new(low, size - high, start + low * scale, end - high * scale));
            bands.Add(new(size - high, size, end - high * scale, end));
        }
        else bands.Add(new(0, size, start, end));
    }

    /// <summary>Leaves the filled share. As in any image, a sliced picture shrinks and keeps its ends, and another is cut off.</summary>
    private void CutToFill(List<Band> bands, Sprite sprite, Axis axis)
    {
        var whole = Rect.LocalArea;
        var share = MathF.Max(0, FillAmount);
        var size = whole.Size * (FillOrigin is FillOrigin.Left or FillOrigin.Right ? new Vector2(share, 1) : new(1, share));
        var corner = FillOrigin is FillOrigin.Left or FillOrigin.Down ? whole.Min : whole.Max - size;
        var shown = Area.FromCorners(corner, corner + size);
        if (sprite.IsSliced) Cut(bands, sprite, axis, shown);
        else bands[0] = bands[0].CroppedTo(shown.Min[(int)axis], shown.Max[(int)axis]);
    }
}
