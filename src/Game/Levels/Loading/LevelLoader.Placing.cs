namespace Runtime.Gameplay.Manager;

// Where the shelves stand, how large the board is shown, and the rails and chutes behind it.
public sealed partial class LevelLoader
{
    // Distances between neighbouring columns and rows.
    private const float ColumnStep = 1.16f, RowStep = 1.5f, FallingRowStep = 1.1f;
    private const int WideBoard = 15;

    private static Vector3 PlaceOf(CellInfo cell) =>
        new(cell.posX * ColumnStep, cell.posY * (cell.IsFalling ? FallingRowStep : RowStep), 0);

    private void RepositionShelfContainer(Vector2 size, bool isFallingLevel)
    {
        var largest = size switch
        {
            { Y: > WideBoard } or { X: > WideBoard } => 1,
            { X: WideBoard } => 1.1f,
            _ => 1.26f,
        };
        Scaler.Init(1, largest);

        var shelves = _shelves.ConvertAll(static s => s.Shelf);
        var highest = GameDirector.Instance.GameDifficultyManager.HighestFloorInSight;
        var board = shelves.Where(shelf => shelf.CurrentFloor <= highest).Select(RoomOf).Aggregate(static (a, b) => a.Join(b));
        Fit.Hold(board, standsOnDock: isFallingLevel);

        foreach (var first in shelves.Where(static shelf => LineOf(shelf) != null).DistinctBy(LineOf)) Tracks.LayRail(first);
        foreach (var column in Entities.FallingNormalShelfColumns.Values) Tracks.LayChute(column[^1]);
    }

    private static MovingItemCached? LineOf(Shelf shelf) => (shelf as IMovingShelf)?.Line;

    /// <summary>What must be seen of a shelf. One that travels is seen where its line comes nearest to the board's middle.</summary>
    private static Area RoomOf(Shelf shelf)
    {
        var place = shelf.Transform.LocalPosition.XY();
        var beside = 0f;
        if (LineOf(shelf) is { } line)
        {
            var nearest = Math.Clamp(0, line.min, line.max);
            place = line.IsHorizontal ? place with { X = nearest } : place with { Y = nearest };
            beside = line.IsHorizontal ? 0 : BoardTracks.RailWidth / 2;
        }
        var below = shelf is NormalShelf { MoveType: CellMoveType.Falling, CurrentFloor: 0 } ? BoardTracks.FootHeight : 0;
        var track = new Vector2(beside, below) / ArtScale.Grill.PixelsPerUnit;
        return Area.FromCorners(place - shelf.Size / 2 - track, place + shelf.Size / 2);
    }
}
