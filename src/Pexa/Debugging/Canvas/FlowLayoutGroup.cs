namespace Pexa;

/// <summary>Places its children in rows, and begins a new row where the next child does not fit.</summary>
public sealed class FlowLayoutGroup : LayoutGroup
{
    private float _spacing;
    private bool _expandWidth, _expandHeight;

    /// <summary>Between the children of a row, and between rows.</summary>
    public float Spacing { get => _spacing; set => Set(ref _spacing, value); }
    /// <summary>Shares the rest of a row among its children that have a flexible width.</summary>
    public bool ChildForceExpandWidth { get => _expandWidth; set => Set(ref _expandWidth, value); }
    /// <summary>Makes every child as high as its row.</summary>
    public bool ChildForceExpandHeight { get => _expandHeight; set => Set(ref _expandHeight, value); }

    // The share of the free room that lies left of, and above, the children.
    private float ShareLeft => (int)Alignment % 3 / 2f;
    private float ShareAbove => (int)Alignment / 3 / 2f;
    private bool IsLowerAligned => Alignment >= Alignment.LowerLeft;

    protected override float Measure(Axis axis) => PaddingAlong(Padding, axis) + (axis == Axis.Vertical
        ? HeightOf(BreakIntoRows())
        : Items.Select(static child => child.Owner.Get<LayoutSize>()?.Minimum.X ?? 0).Append(0).Max());

    protected override void Place(Axis axis)
    {
        var rows = BreakIntoRows();
        var y = (RoomAlong(Axis.Vertical) - HeightOf(rows)) * ShareAbove;
        foreach (var row in rows)
        {
            LayoutRow(row, y, axis);
            y += HeightOf(row) + Spacing;
        }
    }

    /// <summary>From the top down. A group that stands at the bottom fills its rows from the last child on.</summary>
    private List<List<UiRect>> BreakIntoRows()
    {
        List<List<UiRect>> rows = [];
        foreach (var child in IsLowerAligned ? Items.Reverse() : Items)
        {
            if (rows.Count == 0 || WidthOf(rows[^1]) + Spacing + WidthOf(child) > RoomAlong(Axis.Horizontal)) rows.Add([]);
            rows[^1].Insert(IsLowerAligned ? 0 : rows[^1].Count, child);
        }
        if (IsLowerAligned) rows.Reverse();
        return rows;
    }

    private void LayoutRow(List<UiRect> row, float y, Axis axis)
    {
        if (axis == Axis.Horizontal) PlaceAlong(row);
        else PlaceAcross(row, y);
    }

    private void PlaceAlong(List<UiRect> row)
    {
        var free = RoomAlong(Axis.Horizontal) - WidthOf(row);
        var extra = ChildForceExpandWidth ? free / Math.Max(1, row.Count(IsFlexible)) : 0;
        var x = ChildForceExpandWidth ? 0 : free * ShareLeft;
        foreach (var child in row)
        {
            var width = WidthOf(child) + (IsFlexible(child) ? extra : 0);
            Put(child, Axis.Horizontal, x, width);
            x += width + Spacing;
        }
    }

    private void PlaceAcross(List<UiRect> row, float y)
    {
        var rowHeight = HeightOf(row);
        foreach (var child in row)
        {
            var height = ChildForceExpandHeight ? rowHeight : SizeOf(child, Axis.Vertical);
            Put(child, Axis.Vertical, y + (rowHeight - height) * ShareAbove, height);
        }
    }

    private float WidthOf(UiRect child) => Math.Min(SizeOf(child, Axis.Horizontal), RoomAlong(Axis.Horizontal));
    private float WidthOf(List<UiRect> row) => row.Sum(WidthOf) + Spacing * (row.Count - 1);
    private float HeightOf(List<List<UiRect>> rows) => rows.Sum(HeightOf) + Spacing * Math.Max(0, rows.Count - 1);
    private static float HeightOf(List<UiRect> row) => row.Max(static child => SizeOf(child, Axis.Vertical));
    private static bool IsFlexible(UiRect child) => child.Owner.Get<LayoutSize>()?.Flexible.X > 0;
}
