namespace Runtime.Gameplay;

/// <summary>Lays its active children out as a table in the world, row by row from the top.</summary>
public sealed class GridArranger : Component
{
    /// <summary>The point of the table that sits on the object's position, or on the same point of the bounds.</summary>
    public enum GridAnchor { TopLeft, TopCenter, TopRight, MiddleLeft, MiddleCenter, MiddleRight, BottomLeft, BottomCenter, BottomRight }

    public int columns = 5;
    public float horizontalSpacing = 1, verticalSpacing = 1;
    public GridAnchor anchor = GridAnchor.MiddleCenter;
    public bool centerLastRow;
    public bool useBounds;
    public Vector2 boundsSize = new(10), boundsCenter;
    /// <summary>Arranges whenever the number of children changes.</summary>
    public bool autoRefreshInPlayMode = true;
    /// <summary>Arranges in every frame.</summary>
    public bool updateInPlayMode;
    public List<SceneObject> ignoredItems = [];

    private int m_lastArrangeableChildCount = -1;

    /// <summary>The anchor as a share of width and height, from the upper left corner.</summary>
    private Vector2 Share => new((int)anchor % 3 / 2f, (int)anchor / 3 / 2f);

    private bool IsArranged(SceneObject child) => child.ActiveSelf && !ignoredItems.Contains(child);

    public int GetArrangeableChildCount()
    {
        var count = 0;
        for (var i = 0; i < Owner.Children.Count; i++)
            if (IsArranged(Owner.Children[i])) count++;
        return count;
    }

    public void Arrange()
    {
        var count = GetArrangeableChildCount();
        if (count == 0 || columns < 1) return;
        var inRow = Math.Min(columns, count);
        var rows = (count + inRow - 1) / inRow;
        var origin = useBounds ? GetBoundsBasedOrigin(rows, inRow) : GetPivotBasedOrigin(rows, inRow);
        var lastRowShift = centerLastRow ? horizontalSpacing * (rows * inRow - count) / 2 : 0;
        for (int i = 0, placed = 0; i < Owner.Children.Count; i++)
        {
            if (!IsArranged(Owner.Children[i])) continue;
            var (row, column) = Math.DivRem(placed++, inRow);
            var x = horizontalSpacing * column + (row == rows - 1 ? lastRowShift : 0);
            Owner.Children[i].Transform.LocalPosition = (origin + new Vector2(x, -verticalSpacing * row)).WithZ();
        }
    }

    // Both give the place of the first child.
    private Vector2 GetPivotBasedOrigin(int rows, int currentColumns) =>
        new Vector2(-horizontalSpacing * (currentColumns - 1), verticalSpacing * (rows - 1)) * Share;

    private Vector2 GetBoundsBasedOrigin(int rows, int currentColumns) =>
        boundsCenter + boundsSize * new Vector2(Share.X - .5f, .5f - Share.Y) + GetPivotBasedOrigin(rows, currentColumns);

    protected override void OnStart() => m_lastArrangeableChildCount = GetArrangeableChildCount();

    protected override void OnFrame()
    {
        if (!updateInPlayMode && (!autoRefreshInPlayMode || GetArrangeableChildCount() == m_lastArrangeableChildCount)) return;
        m_lastArrangeableChildCount = GetArrangeableChildCount();
        Arrange();
    }
}
