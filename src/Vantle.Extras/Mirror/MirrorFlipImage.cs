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
}
