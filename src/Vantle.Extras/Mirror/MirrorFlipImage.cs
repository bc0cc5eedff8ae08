namespace Vantle.UI;

/// <summary>
/// An image that can swap left and right, and build a symmetric picture from its left half, its lower half or a quarter. A radial fill
/// is drawn as by any image.
/// </summary>
public sealed class MirrorFlipImage : Image
{
    public bool flipHorizontal;
    public bool mirrorEnabled;
    public MirrorAxis mirrorAxis;

    [NotCopied] private readonly List<Band> m_columns = [];
    [NotCopied] private readonly List<Band> m_rows = [];
    [NotCopied] private readonly List<float> m_edges = [];

    protected override void Draw(DrawContext context)
    {
        var isRadial = Kind == ImageKind.Filled && FillOrigin == FillOrigin.Radial;
        if (Sprite is not { } sprite || !Visible || isRadial || !(flipHorizontal || mirrorEnabled))
        {
            base.Draw(context);
            return;
        }
        if (Rect.Width <= 0 || Rect.Height <= 0) return;
        Arrange(m_columns, sprite, Axis.Horizontal, flipHorizontal, mirrorEnabled && mirrorAxis != MirrorAxis.Vertical);
        Arrange(m_rows, sprite, Axis.Vertical, flipped: false, mirrorEnabled && mirrorAxis != MirrorAxis.Horizontal);
        foreach (var column in m_columns)
            foreach (var row in m_rows)
            {
                var piece = Area.FromCorners(new(column.SpriteStart, row.SpriteStart), new(column.SpriteEnd, row.SpriteEnd));
                context.DrawPiece(sprite, piece, Area.FromCorners(new(column.Start, row.Start), new(column.End, row.End)), Color, Look);
            }
    }

    /// <summary>The bands to draw along one axis. Mirrored ones are squeezed into the first half and repeated in the second.</summary>
    private void Arrange(List<Band> bands, Sprite sprite, Axis axis, bool flipped, bool mirrored)
    {
        var area = Rect.LocalArea;
        var middle = area.Center[(int)axis];
        Cut(bands, sprite, axis, area);
        // The whole picture decides on the squeeze, so that it stays in place while its fill changes.
        m_edges.Clear();
        foreach (var band in bands)
        {
            AddEdge(flipped ? 2 * middle - band.Start : band.Start);
            AddEdge(flipped ? 2 * middle - band.End : band.End);
        }
        m_edges.Sort();
        var map = new AxisMap(m_edges, area.Size[(int)axis] / 2);
        if (Kind == ImageKind.Filled && FillAmount < 1) CutToFill(bands, sprite, axis);

        var count = bands.Count;
        for (var i = 0; i < count; i++)
        {
            if (flipped) bands[i] = bands[i].MirroredAbout(middle);
            if (!mirrored) continue;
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

    // The ordinary image, taken apart into columns and rows.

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

    /// <summary>Squeezes one axis of a picture into half its length. Borders keep their width, and the middle gives way.</summary>
    private readonly record struct AxisMap
    {
        // The first, second, second-to-last and last edge.
        private readonly float m_x0, m_x1, m_x2, m_x3;
        /// <summary>The length that is left for the middle.</summary>
        private readonly float m_centerNew;
        private readonly bool m_hasBorder;

        /// <param name="edges">Distinct and ascending.</param>
        public AxisMap(List<float> edges, float budget)
        {
            m_x0 = edges.Count > 0 ? edges[0] : 0;
            m_hasBorder = edges.Count >= 4;
            if (!m_hasBorder) return;
            m_x1 = edges[1];
            m_x2 = edges[^2];
            m_x3 = edges[^1];
            m_centerNew = MathF.Max(0, budget - (m_x1 - m_x0) - (m_x3 - m_x2));
        }

        public float Map(float x)
        {
            if (!m_hasBorder) return m_x0 + (x - m_x0) / 2;
            if (x <= m_x1) return x;
            if (x >= m_x2) return x - m_x2 + m_x1 + m_centerNew;
            return m_x1 + (x - m_x1) / (m_x2 - m_x1) * m_centerNew;
        }
    }
}
