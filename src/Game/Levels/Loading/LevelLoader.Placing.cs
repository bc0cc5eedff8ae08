/*
 * Turns cell coordinates into shelf positions and, once the shelves are filled, fits the view
 * around them and lays what is drawn behind them. All of it works on _shelves, so the shelves must
 * exist first, and RepositionShelfContainer also needs their floors and the falling columns to be
 * settled. It joins the areas of the shelves in sight into one, hands that to Fit, and then lays
 * rails, shafts and planks from the same list.
 */
namespace Runtime.Gameplay.Manager;

// Where the shelves stand, how large the board is shown, and the rails, shafts and planks behind it.
public sealed partial class LevelLoader
{
    // Distances between neighbouring columns and rows.
    private const float ColumnStep = 1.16f, RowStep = 1.5f, FallingRowStep = 1.1f;
    private const int WideBoard = 15, DrawerColumns = 8;

    /// <summary>
    /// A cell at column 2, row 3 lands at (2.32, 4.5), or at (2.32, 3.3) if it falls.
    /// </summary>
    private static Vector3 PlaceOf(CellInfo cell) =>
        new(cell.posX * ColumnStep, cell.posY * (cell.IsFalling ? FallingRowStep : RowStep), 0);

    private void RepositionShelfContainer(Vector2 size, bool isFallingLevel)
    {
        // The first matching arm wins: a board 15 wide and 16 high gets 1, not 1.1.
        var largest = size switch
        {
            { Y: > WideBoard } or { X: > WideBoard } => 1,
            { X: WideBoard } => 1.1f,
            _ => 1.26f,
        };
        Scaler.Init(1, largest);

        var shelves = _shelves.ConvertAll(static s => s.Shelf);
        var highest = GameDirector.Instance.GameDifficultyManager.HighestFloorInSight;
        // Aggregate has no start value and throws on an empty sequence, so at least one shelf must
        // be on a floor in sight. Higher floors do not enlarge the area; they only set
        // reachesBeyond.
        var board = shelves.Where(shelf => shelf.CurrentFloor <= highest).Select(RoomOf).Aggregate(static (a, b) => a.Join(b));
        var lines = shelves.Where(static shelf => LineOf(shelf) != null).DistinctBy(LineOf).ToList();
        Fit.FootRoom = GameDirector.Instance.Tutorial.IsAlive() ? TutorialController.KeepersRoom : 0;
        Fit.Hold(board, standsOnDock: isFallingLevel,
            reachesBeyond: shelves.Exists(shelf => shelf.CurrentFloor > highest || LineOf(shelf) is { IsHorizontal: false }),
            travels: lines.Exists(static shelf => LineOf(shelf)!.IsHorizontal));

        foreach (var first in lines) Tracks.LayRail(first);
        foreach (var column in Entities.FallingNormalShelfColumns.Values) Tracks.LayShaft(column[^1]);
        var filled = shelves.FindAll(static shelf => !shelf.IsEmpty);
        Planks.Lay(filled.FindAll(static shelf => shelf.MoveType != CellMoveType.Falling && LineOf(shelf) == null), filled);
    }

    /// <summary>Drawers are a little narrower when anything stands closer than they are wide.</summary>
    private void FitDrawers()
    {
        var columns = _shelves.ConvertAll(static s => s.Cell.posX).Distinct().ToList();
        // A distance of 0 is the cell's own column and does not count; 6 counts, 8 no longer does.
        // One close pair narrows the drawers of the whole board.
        var isTight = _shelves.Exists(s => s.Cell.IsFalling && columns.Exists(x => Math.Abs(x - s.Cell.posX) is > 0 and < DrawerColumns));
        foreach (var (shelf, cell) in _shelves)
            if (cell.IsFalling && shelf is NormalShelf drawer) drawer.Drawer.Squeeze(isTight);
    }

    private static MovingItemCached? LineOf(Shelf shelf) => (shelf as IMovingShelf)?.Line;

    /// <summary>What must be seen of a shelf. One that travels is seen where its line comes nearest to the board's middle.</summary>
    private static Area RoomOf(Shelf shelf)
    {
        var place = shelf.Transform.LocalPosition.XY();
        var beside = 0f;
        var below = 0f;
        var room = shelf.Room;
        if (LineOf(shelf) is { } line)
        {
            // A line from 2 to 6 gives 2, one from -3 to 5 gives 0. Clamp throws if min is above
            // max.
            var nearest = Math.Clamp(0, line.min, line.max);
            place = line.IsHorizontal ? place with { X = nearest } : place with { Y = nearest };
            if (line.IsHorizontal) below = BoardTracks.RailFoot;
            else beside = BoardTracks.RailWidth / 2;
        }
        if (shelf is NormalShelf { MoveType: CellMoveType.Falling, CurrentFloor: 0 }) below = BoardTracks.FootRoom;
        var track = new Vector2(beside, below) / ArtScale.Grill.PixelsPerUnit;
        return Area.FromCorners(place + room.Min - track, place + room.Max);
    }
}
