namespace Runtime.Gameplay;

/// <summary>Lays a rail along every travelling line and a shaft around every falling column. It lies in the shelves' container.</summary>
public sealed class BoardTracks : Component
{
    // In pixels of the grills.
    public const float FootRoom = 45, RailWidth = 48;
    private const float ShaftStep = 190.74f, FootHeight = 60, FootOverlap = 3;
    private const float RailStep = 120, RailHeight = 60;
    /// <summary>From the middle of a grill down to the upper edge of its rail.</summary>
    private const float RailDrop = 122;
    /// <summary>The part of a rail that lies below the room of the grills on it. The last pixels of its picture are empty.</summary>
    public const float RailFoot = RailDrop + 55 - GrillKit.RoomBelow;
    /// <summary>Tracks run this far from the board's middle: past the room's edge, on the smallest board in the tallest window.</summary>
    private const float Reach = 1300;

    private static float Pixel => 1 / ArtScale.Grill.PixelsPerUnit;

    public void Clear()
    {
        foreach (var track in Owner.Children.ToArray()) track.Destroy();
    }

    /// <summary>The rail for the line of this shelf. Its chevrons point the way.</summary>
    public void LayRail(Shelf shelf)
    {
        var place = shelf.Transform.LocalPosition;
        var art = shelf.MoveType switch
        {
            CellMoveType.LeftToRight => "mech-rail",
            CellMoveType.RightToLeft => "mech-rail-left",
            CellMoveType.Up => "mech-rail-up",
            _ => "mech-rail-down",
        };
        if (shelf.MoveType is CellMoveType.Up or CellMoveType.Down)
        {
            var beside = new Vector3(place.X + shelf.Room.X - 6 * Pixel, -Reach * Pixel, 0);
            Repeat(art, new(RailWidth, RailStep * RailWidth / RailHeight), beside, Vector3.UnitY);
        }
        else Repeat(art, new(RailStep, RailHeight), new(-Reach * Pixel, place.Y - (RailDrop + RailHeight / 2) * Pixel, 0), Vector3.UnitX);
    }

    /// <summary>The shaft of the column that stands on this shelf, with a place for each drawer, and the foot under it.</summary>
    public void LayShaft(Shelf lowest)
    {
        var width = lowest.Room.Width / Pixel;
        var floor = lowest.Transform.LocalPosition - Vector3.UnitY * ShaftStep / 2 * Pixel;
        Repeat("board-drawer-shaft", new(width, ShaftStep), floor + Vector3.UnitY * ShaftStep / 2 * Pixel, Vector3.UnitY, overlap: 4);
        var foot = GrillKit.DrawOnGround("board-drawer-foot", StallWall.DrawerFootOrder);
        foot.Size = new Vector2(width, FootHeight) * Pixel;
        Owner.Add(new SceneObject("Foot") { foot }.At(floor - Vector3.UnitY * (FootHeight / 2 - FootOverlap) * Pixel));
    }

    /// <summary>Tiles from a start to the end of the reach. Rails overlap a little, or rounding would open seams.</summary>
    private void Repeat(string art, Vector2 tile, Vector3 start, Vector3 way, float overlap = 2)
    {
        var step = Vector2.Dot(tile, way.XY()) * Pixel;
        for (var place = start; Vector3.Dot(place, way) < Reach * Pixel; place += way * step)
        {
            var piece = GrillKit.DrawOnGround(art, StallWall.ShaftOrder);
            piece.Size = (tile + way.XY() * overlap) * Pixel;
            Owner.Add(new SceneObject("Track") { piece }.At(place));
        }
    }
}
