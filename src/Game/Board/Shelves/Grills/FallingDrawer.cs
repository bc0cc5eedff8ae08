namespace Runtime.Gameplay;

/// <summary>
/// The look of a grill in a falling column: it sits on the drawer's pictures. Beside standing grills it is a little narrower.
/// </summary>
public sealed class FallingDrawer : Component
{
    private const float ShaftWidth = 402, NarrowShaft = 352, NarrowWidth = 344, HalfHeight = 95;

    private bool _isNarrow;

    public required GrillRows Rows { get; init; }
    /// <summary>Draws the whole grill as one.</summary>
    public required SortingGroup Depth { get; init; }

    /// <summary>Its place in the column.</summary>
    public Area Room
    {
        get
        {
            var half = new Vector2((_isNarrow ? NarrowShaft : ShaftWidth) / 2, HalfHeight) / ArtScale.Grill.PixelsPerUnit;
            return Area.FromCorners(-half, half);
        }
    }

    /// <summary>Brings it in front of the drawer above, whose board would cut off the heads of the back row.</summary>
    public void SortByFloor(int floor)
    {
        Depth.Enabled = true;
        Depth.SortingOrder = GrillKit.BodyOrder - floor;
    }

    public void Squeeze(bool isNarrow)
    {
        _isNarrow = isNarrow;
        var width = isNarrow ? NarrowWidth : GrillKit.Drawer.X;
        var squeeze = width / GrillKit.Drawer.X;
        foreach (var part in Owner.GetAllInChildren<SpriteRenderer>(includeInactive: true))
            part.Size = new Vector2(width, GrillKit.Drawer.Y) / ArtScale.Grill.PixelsPerUnit;
        var front = isNarrow ? GrillRows.NarrowDrawerFront : GrillRows.DrawerFront;
        (front with { Step = front.Step * squeeze }).Place(Rows.FrontSlots, GrillKit.Drawer);
        (GrillRows.DrawerBack with { Step = GrillRows.DrawerBack.Step * squeeze }).Place(Rows.BackSlots, GrillKit.Drawer);
    }
}
