namespace Runtime.Gameplay;

/// <summary>Lays a rail along every travelling line and a chute around every falling column. It lies in the shelves' container.</summary>
public sealed class BoardTracks : Component
{
    // In pixels of the grills.
    public const float ChuteWidth = 400, FootHeight = 60, RailWidth = 48;
    private const float ChuteStep = 120, RailStep = 96;
    /// <summary>From the middle of a grill down to the middle of its rail.</summary>
    private const float RailDrop = 144;
    /// <summary>Tracks run this far from the board's middle: past the room's edge, on the smallest board in the tallest window.</summary>
    private const float Reach = 1300;
    private const int Order = -5;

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
            Repeat(art, new(RailWidth, RailStep), new(place.X - shelf.Size.X / 2 - 6 * Pixel, -Reach * Pixel, 0), Vector3.UnitY);
        else Repeat(art, new(RailStep, RailWidth), new(-Reach * Pixel, place.Y - RailDrop * Pixel, 0), Vector3.UnitX);
    }

    /// <summary>The chute of the column that stands on this shelf, and the foot under it.</summary>
    public void LayChute(Shelf lowest)
    {
        var floor = lowest.Transform.LocalPosition - Vector3.UnitY * lowest.Size.Y / 2;
        Repeat("mech-chute", new(ChuteWidth, ChuteStep), floor + Vector3.UnitY * (ChuteStep / 2 - 10) * Pixel, Vector3.UnitY);
        var foot = GrillKit.Draw("mech-chute-foot", Order + 1);
        Owner.Add(new SceneObject("Foot") { foot }.At(floor - Vector3.UnitY * (FootHeight / 2 - 4) * Pixel));
    }

    /// <summary>Tiles from a start to the end of the reach. They overlap a little, or rounding would open seams.</summary>
    private void Repeat(string art, Vector2 tile, Vector3 start, Vector3 way)
    {
        var step = Vector2.Dot(tile, way.XY()) * Pixel;
        for (var place = start; Vector3.Dot(place, way) < Reach * Pixel; place += way * step)
        {
            var piece = GrillKit.Draw(art, Order);
            piece.Size = (tile + way.XY() * 2) * Pixel;
            Owner.Add(new SceneObject("Track") { piece }.At(place));
        }
    }
}
