using System.Collections;

namespace Vantle;

/// <summary>A table of objects in the world. Tweened, its rows or columns move one after the other.</summary>
public sealed class TableAlignment : AlignmentBase
{
    /// <summary>Rows of at most <see cref="maxColumn"/> cells, or columns of at most <see cref="maxRow"/>.</summary>
    public enum TableLayoutType { Horizontal, Vertical }
    /// <summary>Top and bottom are for columns, left and right for rows. With one that does not fit, nothing is placed.</summary>
    public enum Alignment { Top, Bottom, Left, Right, Center }

    public TableLayoutType tableLayoutType { get; set; }
    public Alignment alignmentType { get; set; } = Alignment.Center;
    public int maxRow { get; set; } = 4;
    public int maxColumn { get; set; } = 4;
    public float columnDistance { get; set; } = 1;
    /// <summary>The distance between rows; positive goes upward.</summary>
    public float rowDistance { get; set; } = 1;

    /// <summary>From the first column to the last, and from the first row to the last, if the children were shared out evenly.</summary>
    public float width { get; private set; }
    public float height { get; private set; }

    private bool ByRows => tableLayoutType == TableLayoutType.Horizontal;
    private int Limit => ByRows ? maxColumn : maxRow;

    private LineAnchor? Anchor => (alignmentType, ByRows) switch
    {
        (Alignment.Left, true) or (Alignment.Top, false) => LineAnchor.First,
        (Alignment.Right, true) or (Alignment.Bottom, false) => LineAnchor.Last,
        (Alignment.Center, _) => LineAnchor.Middle,
        _ => null,
    };

    /// <summary>Collects the children and measures the table. Raises a limit below 1 to that.</summary>
    public override void Init()
    {
        base.Init();
        if (ByRows) maxColumn = Math.Max(1, maxColumn);
        else maxRow = Math.Max(1, maxRow);
        var groups = (m_children.Count + Limit - 1) / Limit;
        var cells = groups == 0 ? 0 : (m_children.Count + groups - 1) / groups;
        width = columnDistance * ((ByRows ? cells : groups) - 1);
        height = rowDistance * ((ByRows ? groups : cells) - 1);
        if (Anchor == null) m_children.Clear();
    }

    protected override void Put(Transform child, Vector3 position) => child.LocalPosition = ByRows ? position with { Z = 0 } : position;

    protected override Vector2[] PlacesFor(int count) => [.. TableCell.Fill(count, Limit).Select(PlaceOf)];

    protected override IEnumerator IEAlignByTweener(Action? onFinish)
    {
        Init();
        RefreshPositions();
        foreach (var (group, places) in m_children.Chunk(Limit).Zip(m_childrenNewPosition.Chunk(Limit)))
        {
            var tween = TweenChildren([.. group], Array.ConvertAll(group, PositionOf), places).SetEase(Ease.InQuint).SetUnscaled();
            while (tween.IsActive) yield return null;
        }
        onFinish?.Invoke();
    }

    private Vector2 PlaceOf(TableCell cell)
    {
        var steps = cell.Steps(Anchor!.Value);
        return new Vector2(columnDistance, rowDistance) * (ByRows ? new Vector2(steps, cell.GroupSteps) : new(cell.GroupSteps, steps));
    }
}
