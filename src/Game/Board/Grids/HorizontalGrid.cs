namespace Runtime.Gameplay;

/// <summary>Keeps its active children in a centred row. Its own object stands in the middle of the board.</summary>
public sealed class HorizontalGrid : ChildGrid
{
    public float space { get; set; } = 1.5f;

    protected override Vector3 PlaceOf(int index, int count) =>
        new(Transform.Position.X - space * (count - 1) / 2 + space * index, 0, Transform.Position.Z);

    public override Vector2 GetNextPosition() => PlaceOf(Placed.Count, Placed.Count).XY();

    public void SetSpaceAndRepositionNow(float newSpace)
    {
        space = newSpace;
        RepositionNow();
    }

    public override Sequence SetSpaceAndRepositionSmooth(float newSpaceX)
    {
        space = newSpaceX;
        return RepositionSmooth();
    }

    public override Task SetSpaceAndPlayStartLevelAnimation(float newSpaceX, CancellationToken token)
    {
        space = newSpaceX;
        return PlayEntrance(token);
    }
}
