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
    private bool ByRows => tableLayoutType == TableLayoutType.Horizontal;

    /// <summary>Collects the children, and raises a limit below 1 to that.</summary>
    public override void Init()
    {
        base.Init();
        if (ByRows) maxColumn = Math.Max(1, maxColumn);
        else maxRow = Math.Max(1, maxRow);
    }

    /// <summary>Unlike a row, a table moves in game time, and also calls back if it was deactivated on the way.</summary>
    public override void AlignByTweener(Action? onFinish = null)
    {
        StopMoving();
        Init();
        RefreshPositions();
        TweenChildren(m_children, m_childrenPrePosition, m_childrenNewPosition).OnComplete(() => onFinish?.Invoke());
    }

    /// <summary>Takes the size of the box around the collected children and the origin, on the axes that are set to.</summary>
    public void AutoResizeContent()
    {
        var box = default(Area);
        foreach (var child in m_children) box = box.Join(Area.FromCorners(child.Owner.Rect.BotLeft(), child.Owner.Rect.TopRight()));
        var size = box.Size + contentSizeBonus;
        Rect.SizeDelta = new(autoResizeContentX ? size.X : Rect.SizeDelta.X, autoResizeContentY ? size.Y : Rect.SizeDelta.Y);
    }

    protected override void AfterPlacing()
    {
        if (autoResizeContentX || autoResizeContentY) AutoResizeContent();
    }

    protected override Vector2[] PlacesFor(int count) =>
        ByRows ? [.. TableCell.Fill(count, maxColumn).Select(InRow)] : [.. TableCell.Fill(count, maxRow).Select(InColumn)];

    private Vector2 InRow(TableCell cell)
    {
        var height = rowDistance * (cell.Groups - 1);
        var y = reverseY ? height - rowDistance * cell.Group : rowDistance * cell.Group;
        var centred = columnDistance * cell.Steps(LineAnchor.Middle);
        return horizontalLayout switch
        {
            AlignmentHorizontal.CenterTop => new(centred, y - height),
            AlignmentHorizontal.CenterBot => new(centred, y + height - rowDistance),
            _ => new(columnDistance * cell.Steps((LineAnchor)horizontalLayout), y - height / 2),
        };
    }

    private Vector2 InColumn(TableCell cell)
    {
        // A short last column keeps to the rows of the full ones.
        if (verticalLayout == AlignmentVertical.Center && cell.Groups > 1) cell = cell with { Length = maxRow };
        return new(columnDistance * cell.GroupSteps, rowDistance * cell.Steps((LineAnchor)verticalLayout));
    }
}
