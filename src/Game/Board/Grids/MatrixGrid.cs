namespace Runtime.Gameplay;

/// <summary>Keeps its active children in centred rows, the first row lowest.</summary>
public sealed class MatrixGrid : ChildGrid
{
    /// <summary>Rows stand this much closer than columns when only one distance is given.</summary>
    private const float RowShare = .95f;

    public float spaceX { get; set; } = 1.5f;
    public float spaceY { get; set; } = 1.5f;
    /// <summary>The most children in one row; at least 1.</summary>
    public int columns { get; set; } = 2;

    public Vector3 ComputeLocalPosition(int index, int totalCount)
    {
        var cols = Math.Min(columns, totalCount);
        var lastRow = (totalCount - 1) / cols;
        var row = index / cols;
        var inRow = row < lastRow ? cols : totalCount - row * cols;
        return new(spaceX * (index % cols - (inRow - 1) / 2f), spaceY * (row - lastRow / 2f), 0);
    }

    protected override Vector3 PlaceOf(int index, int count) => ComputeLocalPosition(index, count);

    public override Vector2 GetNextPosition() => ComputeLocalPosition(Placed.Count, Placed.Count + 1).XY();

    public override Sequence SetSpaceAndRepositionSmooth(float newSpaceX) =>
        SetSpacingAndRepositionSmooth(newSpaceX, newSpaceX * RowShare, columns);

    /// <summary>A column count below 1 keeps the present one.</summary>
    public Sequence SetSpacingAndRepositionSmooth(float newSpaceX, float newSpaceY, int newColumns)
    {
        SetSpacing(newSpaceX, newSpaceY, newColumns);
        return RepositionSmooth();
    }

    public override Task SetSpaceAndPlayStartLevelAnimation(float newSpaceX, CancellationToken token) =>
        SetSpacingAndPlayStartLevelAnimation(newSpaceX, spaceY, columns, token);

    /// <summary>A column count below 1 keeps the present one.</summary>
    public Task SetSpacingAndPlayStartLevelAnimation(float newSpaceX, float newSpaceY, int newColumns, CancellationToken token)
    {
        SetSpacing(newSpaceX, newSpaceY, newColumns);
        return PlayEntrance(token);
    }

    private void SetSpacing(float newSpaceX, float newSpaceY, int newColumns)
    {
        spaceX = newSpaceX;
        spaceY = newSpaceY;
        if (newColumns > 0) columns = newColumns;
    }
}
