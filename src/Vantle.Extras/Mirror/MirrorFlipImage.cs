namespace Vantle.UI;

/// <summary>
/// An image that can swap left and right, and build a symmetric picture from its left half, its lower half or a quarter. A radial fill
/// is drawn as by any image.
/// </summary>
public sealed partial class MirrorFlipImage : Image
{
    public bool flipHorizontal;
    public bool mirrorEnabled;
    public MirrorAxis mirrorAxis;

    [NotCopied] private readonly List<Band> m_columns = [];
    [NotCopied] private readonly List<Band> m_rows = [];
    [NotCopied] private readonly List<float> m_edges = [];

    /// <summary>A piece of the sprite along one axis, and the span that it is drawn over. With its ends exchanged it is mirrored.</summary>
    private readonly record struct Band(float SpriteStart, float SpriteEnd, float Start, float End)
    {
        public Band MirroredAbout(float middle) => new(SpriteEnd, SpriteStart, 2 * middle - End, 2 * middle - Start);
    }

    protected override void Draw(DrawContext context)
    {
        var isRadial = Kind == ImageKind.Filled && FillOrigin == FillOrigin.Radial;
        if (Sprite is not { } sprite || !Visible || isRadial || !(flipHorizontal || mirrorEnabled))
        {
            base.Draw(context);
            return;
        }
        var area = Rect.LocalArea;
        Cut(m_columns, sprite, Axis.Horizontal);
        Cut(m_rows, sprite, Axis.Vertical);
        if (flipHorizontal)
            for (var i = 0; i < m_columns.Count; i++) m_columns[i] = m_columns[i].MirroredAbout(area.Center.X);
        if (mirrorEnabled && mirrorAxis != MirrorAxis.Vertical) Mirror(m_columns, area.Center.X, area.Width / 2);
        if (mirrorEnabled && mirrorAxis != MirrorAxis.Horizontal) Mirror(m_rows, area.Center.Y, area.Height / 2);

        foreach (var column in m_columns)
            foreach (var row in m_rows)
            {
                var piece = Area.FromCorners(new(column.SpriteStart, row.SpriteStart), new(column.SpriteEnd, row.SpriteEnd));
                context.DrawPiece(sprite, piece, Area.FromCorners(new(column.Start, row.Start), new(column.End, row.End)), Color, Look);
            }
    }

    /// <summary>The bands of the ordinary image: one, three slices, or tiles.</summary>
    private void Cut(List<Band> bands, Sprite sprite, Axis axis)
    {
        var i = (int)axis;
        var area = Rect.LocalArea;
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
            bands.Add(Filled(new(0, size, area.Center[i] - half, area.Center[i] + half), axis));
        }
        else if (sprite.IsSliced && Kind != ImageKind.Filled)
        {
            var low = axis == Axis.Horizontal ? sprite.Border.Left : sprite.Border.Bottom;
            var high = axis == Axis.Horizontal ? sprite.Border.Right : sprite.Border.Top;
            var scale = MathF.Min(1 / PixelsPerUnitMultiplier, (end - start) / MathF.Max(1, low + high));
            bands.Add(new(0, low, start, start + low * scale));
            bands.Add(new(low, size - high, start + low * scale, end - high * scale));
            bands.Add(new(size - high, size, end - high * scale, end));
        }
        else bands.Add(Filled(new(0, size, start, end), axis));
    }

    /// <summary>The share of a band that a filled image shows.</summary>
    private Band Filled(Band band, Axis axis)
    {
        var along = FillOrigin is FillOrigin.Left or FillOrigin.Right ? Axis.Horizontal : Axis.Vertical;
        if (Kind != ImageKind.Filled || axis != along) return band;
        var share = Math.Clamp(FillAmount, 0, 1);
        var from = FillOrigin is FillOrigin.Left or FillOrigin.Down ? 0 : 1 - share;
        var to = from + share;
        var length = band.End - band.Start;
        return new(band.SpriteEnd * from, band.SpriteEnd * to, band.Start + length * from, band.Start + length * to);
    }

    /// <summary>Squeezes the bands into the first half, and adds their mirror images as the second.</summary>
    private void Mirror(List<Band> bands, float middle, float half)
    {
        m_edges.Clear();
        foreach (var band in bands)
        {
            AddEdge(band.Start);
            AddEdge(band.End);
        }
        m_edges.Sort();
        var map = new AxisMap(m_edges, half);
        var count = bands.Count;
        for (var i = 0; i < count; i++)
        {
            bands[i] = bands[i] with { Start = map.Map(bands[i].Start), End = map.Map(bands[i].End) };
            bands.Add(bands[i].MirroredAbout(middle));
        }
    }

    private void AddEdge(float edge)
    {
        foreach (var known in m_edges)
            if (MathF.Abs(known - edge) <= .01f) return;
        m_edges.Add(edge);
    }
}
