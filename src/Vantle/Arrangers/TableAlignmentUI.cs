namespace Vantle.UI;

/// <summary>Rows below each other, each centred, the first one on top. It may size itself to what it holds.</summary>
public sealed class TableAlignmentUI : AlignmentUI
{
    public int maxColumn { get; set; } = 4;
    /// <summary>With more children than fit into so many rows, the rows get longer; 0 is no limit.</summary>
    public int maxRow { get; set; }
    public float columnDistance { get; set; } = 100;
    public float rowDistance { get; set; } = 100;
    /// <summary>Takes the size of the table, with this much more on each axis.</summary>
    public Vector2? resizeBonus { get; set; }

    protected override Vector2[] PlacesFor(int count)
    {
        var columns = Math.Max(1, maxColumn);
        if (maxRow > 0) columns = Math.Max(columns, (count + maxRow - 1) / maxRow);
        var rows = (count + columns - 1) / columns;
        return [.. Enumerable.Range(0, count).Select(i =>
        {
            var (row, column) = Math.DivRem(i, columns);
            var inRow = Math.Min(columns, count - row * columns);
            return new Vector2(columnDistance * (column - (inRow - 1) / 2f), rowDistance * ((rows - 1) / 2f - row));
        })];
    }

    protected override void AfterPlacing(IReadOnlyList<UiRect> children)
    {
        if (resizeBonus is not { } bonus || children.Count == 0) return;
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var child in children)
        {
            min = Vector2.Min(min, child.AnchoredPosition - child.Pivot * child.Size);
            max = Vector2.Max(max, child.AnchoredPosition + (Vector2.One - child.Pivot) * child.Size);
        }
        Rect.Size = max - min + bonus;
    }
}
