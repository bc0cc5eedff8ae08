/*
 * Loads a level in one long asynchronous pass, LoadLevel, whose steps build on each other through
 * the list _shelves. Shelves are created from the cells, then filled layer by layer, with
 * ColorBudget choosing the colours and GoldenItemPlacement collecting the vacant spots. Only when
 * the contents are known can mechanics be dealt out, the view be fitted and empty shelves be
 * dropped. GenerateColorOnItems works on the shelves that remain, so it belongs after the load.
 * HandleLevelDisposed empties the list and the scenery for the next level.
 */
using Runtime.Manager;

namespace Runtime.Gameplay.Manager;

/// <summary>Builds the board that a level record describes: shelves, items, mechanics and golden items, in this order.</summary>
public sealed class LevelLoader : BaseManager
{
    private const int LeastLayersInPlay = 3, maxItemCount = 99999;
    private const float HighestSpeed = 10;

    // Distances between neighbouring columns and rows.
    private const float ColumnStep = 1.16f, RowStep = 1.5f, FallingRowStep = 1.1f;
    private const int WideBoard = 15, DrawerColumns = 8;

    /// <summary>
    /// Each shelf with the cell it came from, in the order of creation. Items, colours and golden
    /// spots are dealt in this order, so sorting the list would change the level.
    /// </summary>
    private readonly List<(Shelf Shelf, CellInfo Cell)> _shelves = [];

    /// <summary>Scaled by <see cref="Scaler"/>.</summary>
    public required SceneObject levelContainer { get; init; }
    /// <summary>The parent of every shelf.</summary>
    public required SceneObject shelfContainer { get; init; }
    public required LevelContainerScaler Scaler { get; init; }
    public required BoardFit Fit { get; init; }
    public required BoardTracks Tracks { get; init; }
    public required Planks Planks { get; init; }
    public required MechanicsSetup Mechanics { get; init; }

    public LevelInfo CurrentLevelInfo { get; private set; } = new();
    /// <summary>Some load has finished; it is never cleared.</summary>
    public bool LevelLoaded { get; private set; }
    /// <summary>The root of all that belongs to the level.</summary>
    public SceneObject LevelParent => levelContainer;

    /// <summary>
    /// Looked up at each use, so the GameDirector must exist before anything here runs.
    /// </summary>
    private static EntitiesManager Entities => GameDirector.Instance.EntitiesManager;

    /// <summary>Throws for a record without cells.</summary>
    public async Task LoadLevel(LevelInfo data)
    {
        // As the method is async, the caller meets this exception when it awaits the task.
        // CurrentLevelInfo still holds the earlier record then.
        if (data.cells.Count == 0) throw new ArgumentException("A level without cells");
        await Frames.Next(GameFlowCancellationToken);
        CurrentLevelInfo = data;

        // Awaited one by one, which keeps _shelves in the order of CellsOnBoard.
        foreach (var cell in data.CellsOnBoard) await CreateShelf(cell);
        // Looks at all cells of the record, not just at those on the board. One falling cell makes
        // it a falling level.
        var isFallingLevel = data.cells.Exists(static cell => cell.IsFalling);
        await Frames.Next(GameFlowCancellationToken); // shelves and items each take most of a frame

        var remote = DataManager.Instance.RemoteConfig;
        // Anything below 1 means that the record sets no limit. ColorBudget divides by this number
        // in its older way, so 0 must not get through.
        var maxUniqueIDs = data.maxUniqueColors < 1 ? Constant.BASE_MAX_NUMBER_OF_UNIQUE_IDS : data.maxUniqueColors;
        var colors = new ColorBudget(maxUniqueIDs, remote.difficultAlgorithm.value.enableNewAlgorithm);
        var golden = new GoldenItemPlacement(Entities, LevelParent);
        await CreateItems(colors, golden);
        // Must follow CreateItems: the budget knows its ids only after Choose has run for the
        // items, which were created without sprites for this reason.
        Entities.GetNewSpritesForEachID(colors.IDs);

        if (isFallingLevel) Entities.RegisterFallingShelves(FallingColumns());
        else
        {
            // Shelves that hold nothing yet are left out, so the items must be placed before this.
            // A falling level gets neither shelf nor item mechanics.
            SetupShelfMechanics(data, [.. _shelves.Select(static s => s.Shelf).OfType<NormalShelf>().Where(static s => !s.IsEmpty)]);
            if (remote.enable_new_mechanics.value) SetupItemMechanics(data);
        }
        // Comes before RepositionShelfContainer, which reads HighestFloorInSight from the same
        // manager.
        GameDirector.Instance.GameDifficultyManager.SetFallingLevel(isFallingLevel);
        // Uses the spots noted in CreateItems. It must come before RemoveEmptyShelves, so that a
        // shelf holding nothing but a golden item stays.
        await golden.FillVacantSpots();

        FitDrawers();
        RepositionShelfContainer(data.Size, isFallingLevel);
        RemoveEmptyShelves();
        LevelLoaded = true;
    }

    public void SetupShelfMechanics(LevelInfo data, List<NormalShelf> normalShelves) => Mechanics.SetupShelfMechanics(data, normalShelves);
    public void SetupItemMechanics(LevelInfo data) => Mechanics.SetupItemMechanics(data);

    private async Task CreateShelf(CellInfo cell)
    {
        var travels = cell.IsMovingHorizontal || cell.IsMovingVertical;
        // Order matters: a Single cell becomes a single shelf even if it is marked as moving,
        // while a Normal one that travels falls through to the last arm, as does any other type.
        Shelf shelf = cell.cellType switch
        {
            CellType.Single => await Entities.CreateSingleShelf(shelfContainer),
            CellType.MoveVertical => await Entities.CreateSingleMovingShelf(shelfContainer),
            CellType.Normal when !travels => await Entities.CreateNormalShelf(shelfContainer),
            _ => await Entities.CreateNormalMovingShelf(shelfContainer),
        };
        if (shelf is NormalShelf normal) normal.DisableMechanics();
        // A speed of 0 or less becomes 1, 4 stays 4, and 25 is cut to 10.
        if (shelf is IMovingShelf moving) moving.Speed = cell.speed > 0 ? MathF.Min(cell.speed, HighestSpeed) : 1;
        if (shelf is not SingleShelf) shelf.MoveType = cell.moveType;
        // Speed, move type and place are all set before Init, so whatever Init derives from them
        // rests on the cell's values.
        shelf.Transform.SetLocal(PlaceOf(cell), Quaternion.Identity, Vector3.One);
        shelf.Init();
        _shelves.Add((shelf, cell));
    }

    /// <summary>Layer by layer over the whole board, the front ones first.</summary>
    private async Task CreateItems(ColorBudget colors, GoldenItemPlacement golden)
    {
        // A shelf without layers counts as 0. Max throws on an empty list, so at least one shelf
        // must have been created.
        var maxLayerCount = _shelves.Max(static s => s.Cell.itemsLayer?.Count ?? 0);
        // Layers outside, shelves inside: GoldenItemPlacement picks a random entry of a layer by
        // first index and count, which works only while the vacant spots of one layer lie next to
        // each other in its list.
        for (var layer = 0; layer < maxLayerCount; layer++)
        {
            foreach (var (shelf, cell) in _shelves)
            {
                if (cell.itemsLayer is not { } layers || layer >= layers.Count) continue;
                // Called for each shelf's layer, so that a repeat of the last colour still pending
                // in the budget does not pass from one shelf to the next.
                colors.StartLayer();
                var spots = layers[layer].items ?? [];
                for (var spot = 0; spot < spots.Count; spot++)
                {
                    // Choose counts what it hands out, so it is called only for an item that will
                    // be created. Past the limit further items are left out without an error.
                    if (spots[spot] == ItemsInLayerCell.Vacant) golden.NoteVacantSpot(shelf, layer);
                    else if (spots[spot] == ItemsInLayerCell.Golden) await golden.PlaceDrawnItem(shelf, layer, spot);
                    else if (Entities.GoodsItems.Count <= maxItemCount) await CreateItem(colors.Choose(spots[spot]), shelf, layer, spot);
                }
            }
        }
    }

    private async Task CreateItem(int color, Shelf shelf, int layer, int spot)
    {
        var item = await Entities.CreateGoodsItem(LevelParent);
        item.Owner.SetActive(false);
        item.SetID(color, generateSpriteImmediately: false);
        shelf.AddItemToLayer(item, layer, spot);
        // The shelf sets this reference when it takes the item, so null means that the spot was
        // refused.
        if (item.Shelf != null) return;
        Entities.GoodsItems.Remove(item); // the record's layer is longer than the shelf: nobody could ever pick this one
        item.Dispose();
    }

    /// <summary>
    /// The key is an exact float. It groups rightly because PlaceOf computes the same X for the
    /// same posX. Within a column the order of creation is kept.
    /// </summary>
    private Dictionary<float, List<NormalShelf>> FallingColumns() => _shelves
        .Select(static s => s.Shelf).OfType<NormalShelf>().Where(static shelf => shelf.MoveType == CellMoveType.Falling)
        .GroupBy(static shelf => shelf.Transform.LocalPosition.X)
        .ToDictionary(static column => column.Key, static column => column.ToList());

    private void RemoveEmptyShelves()
    {
        // The query reads _shelves while the loop runs, so the list may only be shortened
        // afterwards. RemoveAll then asks IsEmpty again, which must still hold for a disposed
        // shelf.
        foreach (var shelf in _shelves.Select(static s => s.Shelf).Where(static shelf => shelf.IsEmpty))
        {
            // It would never be cleared, and hold up all floors above it.
            if (shelf is NormalShelf { MoveType: CellMoveType.Falling } floor) Entities.HandleShelvesFalling(floor);
            shelf.Dispose();
        }
        _shelves.RemoveAll(static s => s.Shelf.IsEmpty);
    }

    /// <summary>Brings the first layers of all shelves into play, in waves, and shows the front ones.</summary>
    public void GenerateColorOnItems()
    {
        // A configured depth of 2 is raised to 3. With a depth of 5 and no shelf deeper than 4
        // layers, four passes are made.
        var wanted = Math.Max(LeastLayersInPlay, DataManager.Instance.RemoteConfig.difficultAlgorithm.value.algorithmLayerDepth);
        // Without shelves DefaultIfEmpty supplies a 0, so no pass is made and Max does not throw.
        var deepest = _shelves.Select(static s => s.Shelf.LayerAmount).DefaultIfEmpty().Max();
        for (var pass = 0; pass < Math.Min(wanted, deepest); pass++)
            foreach (var (shelf, _) in _shelves) shelf.GenerateItemColorOnNextLayer();
        foreach (var (shelf, _) in _shelves) shelf.InitFrontLayer();
    }

    /// <summary>
    /// Forgets the shelves without disposing them. LevelLoaded and CurrentLevelInfo keep their
    /// values.
    /// </summary>
    public override void HandleLevelDisposed()
    {
        _shelves.Clear();
        Tracks.Clear();
        Planks.Clear();
    }

    // Where the shelves stand, how large the board is shown, and the rails, shafts and planks behind it.

    private static Vector3 PlaceOf(CellInfo cell) =>
        new(cell.posX * ColumnStep, cell.posY * (cell.IsFalling ? FallingRowStep : RowStep), 0);

    private void RepositionShelfContainer(Vector2 size, bool isFallingLevel)
    {
        // Widths are compared exactly: 14 gives 1.26, 15 gives 1.1 and 16 gives 1. The height
        // matters only above 15.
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
        // Shelves that share a line are reduced to the first of them, so that a rail is laid once
        // for each line.
        var lines = shelves.Where(static shelf => LineOf(shelf) != null).DistinctBy(LineOf).ToList();
        // Set before Hold, which works on the same Fit. The 0 also takes back the room that a
        // tutorial had in an earlier level.
        Fit.FootRoom = GameDirector.Instance.Tutorial.IsAlive() ? TutorialController.KeepersRoom : 0;
        Fit.Hold(board, standsOnDock: isFallingLevel,
            reachesBeyond: shelves.Exists(shelf => shelf.CurrentFloor > highest || LineOf(shelf) is { IsHorizontal: false }),
            travels: lines.Exists(static shelf => LineOf(shelf)!.IsHorizontal));

        foreach (var first in lines) Tracks.LayRail(first);
        foreach (var column in Entities.FallingNormalShelfColumns.Values) Tracks.LayShaft(column[^1]);
        // Empty shelves are still in the list here and count for the area and the rails, but no
        // plank is laid for them.
        var filled = shelves.FindAll(static shelf => !shelf.IsEmpty);
        Planks.Lay(filled.FindAll(static shelf => shelf.MoveType != CellMoveType.Falling && LineOf(shelf) == null), filled);
    }

    /// <summary>Drawers are a little narrower when anything stands closer than they are wide.</summary>
    private void FitDrawers()
    {
        var columns = _shelves.ConvertAll(static s => s.Cell.posX).Distinct().ToList();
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
            var nearest = Math.Clamp(0, line.min, line.max);
            place = line.IsHorizontal ? place with { X = nearest } : place with { Y = nearest };
            if (line.IsHorizontal) below = BoardTracks.RailFoot;
            else beside = BoardTracks.RailWidth / 2;
        }
        // Only the lowest drawer of a column needs this room; those on higher floors stand on
        // other drawers.
        if (shelf is NormalShelf { MoveType: CellMoveType.Falling, CurrentFloor: 0 }) below = BoardTracks.FootRoom;
        // Both margins are in pixels of the grill's art, and the division turns them into board
        // units before they push the lower corner out.
        var track = new Vector2(beside, below) / ArtScale.Grill.PixelsPerUnit;
        return Area.FromCorners(place + room.Min - track, place + room.Max);
    }
}
