namespace Vantle.UI;

/// <summary>A table that is filled row by row, or column by column. It may size itself to what it holds.</summary>
public sealed class TableAlignmentUI : AlignmentUI
{
    /// <summary>Rows of at most <see cref="maxColumn"/> cells, or columns of at most <see cref="maxRow"/>.</summary>
    public enum TableLayoutType { Horizontal, Vertical }
    public enum AlignmentVertical { Top, Bottom, Center }
    public enum AlignmentHorizontal { Left, Right, Center, CenterTop, CenterBot }

    public TableLayoutType tableLayoutType { get; set; }
    public float columnDistance { get; set; } = 100;
    /// <summary>The distance between rows; positive goes upward.</summary>
    public float rowDistance { get; set; } = 100;

    public int maxColumn { get; set; } = 4;
    public AlignmentHorizontal horizontalLayout { get; set; } = AlignmentHorizontal.Center;
    /// <summary>The first of the rows is the highest.</summary>
    public bool reverseY { get; set; } = true;

    public int maxRow { get; set; } = 4;
    public AlignmentVertical verticalLayout { get; set; } = AlignmentVertical.Center;

    /// <summary>Takes the width or the height of the table, with <see cref="contentSizeBonus"/> on top.</summary>
    public bool autoResizeContentX { get; set; }
    public bool autoResizeContentY { get; set; }
    public Vector2 contentSizeBonus { get; set; }

    protected override bool MayOvershoot => true;

    protected override Vector2[] PlacesFor(int count)
    {
        var byRows = tableLayoutType == TableLayoutType.Horizontal;
        var full = Math.Max(1, byRows ? maxColumn : maxRow);
        var groups = (count + full - 1) / full;
        return [.. Enumerable.Range(0, count).Select(i =>
        {
            var (group, index) = Math.DivRem(i, full);
            var length = Math.Min(full, count - group * full);
            return byRows ? InRow(group, groups, index, length) : InColumn(group, groups, index, length, full);
        })];
    }

    private Vector2 InRow(int row, int rows, int index, int length)
    {
        var height = rowDistance * (rows - 1);
        var y = reverseY ? height - rowDistance * row : rowDistance * row;
        var centred = columnDistance * (index - (length - 1) / 2f);
        return horizontalLayout switch
        {
            AlignmentHorizontal.Left => new(columnDistance * index, y - height / 2),
            AlignmentHorizontal.Right => new(columnDistance * (index - (length - 1)), y - height / 2),
            AlignmentHorizontal.CenterTop => new(centred, y - height),
            AlignmentHorizontal.CenterBot => new(centred, y + height - rowDistance),
            _ => new(centred, y - height / 2),
        };
    }

    private Vector2 InColumn(int column, int columns, int index, int length, int full)
    {
        var origin = verticalLayout switch
        {
            AlignmentVertical.Top => 0,
            AlignmentVertical.Bottom => length - 1,
            _ => ((columns > 1 ? full : length) - 1) / 2f, // a short last column keeps to the rows of the full ones
        };
        return new(columnDistance * (column - (columns - 1) / 2f), rowDistance * (index - origin));
    }

    protected override void AfterPlacing(IReadOnlyList<UiRect> children)
    {
        var min = Vector2.Zero;
        var max = Vector2.Zero;
        foreach (var child in children)
        {
            min = Vector2.Min(min, child.AnchoredPosition - child.Pivot * child.Size);
            max = Vector2.Max(max, child.AnchoredPosition + (Vector2.One - child.Pivot) * child.Size);
        }
        var size = max - min + contentSizeBonus;
        Rect.SizeDelta = new(autoResizeContentX ? size.X : Rect.SizeDelta.X, autoResizeContentY ? size.Y : Rect.SizeDelta.Y);
    }
}
