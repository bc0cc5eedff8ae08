using LiveOps.Data;
using Runtime.Definition;

namespace Runtime.Gameplay.Manager;

/// <summary>Builds the board that a level record describes.</summary>
public sealed class LevelLoader : BaseManager
{
    // Distances between neighbouring columns and rows.
    private const float ColumnStep = 1.16f, RowStep = 1.5f, FallingRowStep = 1.1f;
    /// <summary>The board's middle lies this much above the middle of its room: the dock takes some of it.</summary>
    private const float BoardLift = 2.75f;
    private const int WideBoard = 15;

    private readonly List<(Shelf Shelf, CellInfo Cell)> _shelves = [];

    /// <summary>Grows on tall screens.</summary>
    public required SceneObject LevelContainer { get; init; }
    /// <summary>Holds every shelf in the middle of the room between the two anchors.</summary>
    public required PositionConstraint ShelfContainer { get; init; }
    public required LevelContainerScaler Scaler { get; init; }
    public required BoardFit Fit { get; init; }
    public required Transform TopAnchor { get; init; }
    public required Transform BottomAnchor { get; init; }

    public LevelInfo CurrentLevelInfo { get; private set; } = new();
    /// <summary>The root of all that belongs to the level.</summary>
    public SceneObject LevelParent => LevelContainer;

    public async Task LoadLevel(LevelInfo data)
    {
        if (data.cells.Count == 0) throw new ArgumentException("A level without cells");
        await Frames.Next(GameFlowCancellationToken);
        CurrentLevelInfo = data;

        var isFallingLevel = false;
        foreach (var cell in data.cells)
        {
            isFallingLevel |= cell.IsFalling;
            if (Enum.IsDefined(cell.cellType) && (isFallingLevel || StandsOnBoard(cell))) await CreateShelf(cell);
        }
        PlaceBoard(data.Size, isFallingLevel);

        var remote = DataManager.Instance.RemoteConfig;
        var colors = new ColorBudget(
            data.maxUniqueColors < 1
                ? Constant.BASE_MAX_NUMBER_OF_UNIQUE_IDS
                : data.maxUniqueColors, remote.difficultAlgorithm.value.enableNewAlgorithm);
        await CreateItems(colors);
        GameDirector.Instance.EntitiesManager.GetNewSpritesForEachID(colors.IDs);
        GameDirector.Instance.GameDifficultyManager.SetFallingLevel(isFallingLevel);

        foreach (var (shelf, _) in _shelves)
            if (shelf.IsEmpty) shelf.Dispose();
        _shelves.RemoveAll(static s => s.Shelf.IsEmpty);
    }

    /// <summary>Rows beyond the main board are for shelves that travel up and down, or fall.</summary>
    private static bool StandsOnBoard(CellInfo cell) => cell.IsMovingVertical || cell.posY is >= -6 and <= 6;

    private async Task CreateShelf(CellInfo cell)
    {
        var shelf = await GameDirector.Instance.EntitiesManager.CreateNormalShelf(ShelfContainer.Owner);
        var place = new Vector3(cell.posX * ColumnStep, cell.posY * (cell.IsFalling ? FallingRowStep : RowStep), 0);
        shelf.Transform.SetLocal(place, Quaternion.Identity, Vector3.One);
        shelf.MoveType = cell.moveType;
        shelf.Init();
        _shelves.Add((shelf, cell));
    }

    private void PlaceBoard(Vector2 size, bool isFallingLevel)
    {
        var largest = size switch
        {
            { Y: > WideBoard } or { X: > WideBoard } => 1,
            { X: WideBoard } => 1.1f,
            _ => 1.26f,
        };
        Scaler.Init(1, largest);
        // Shelves that travel or fall come in from beyond the room.
        Fit.Hold(_shelves.Where(static s => s.Cell.moveType == CellMoveType.None).Select(static s => s.Shelf.Transform.LocalPosition.XY()));
        ShelfContainer.ClearSources();
        ShelfContainer.AddSource(TopAnchor);
        if (!isFallingLevel) ShelfContainer.AddSource(BottomAnchor);
        ShelfContainer.Offset = new(0, isFallingLevel ? 0 : BoardLift, 0);
    }

    /// <summary>Layer by layer over the whole board, the front ones first.</summary>
    private async Task CreateItems(ColorBudget colors)
    {
        var deepest = _shelves.Max(static s => s.Cell.itemsLayer?.Count ?? 0);
        for (var layer = 0; layer < deepest; layer++)
        {
            foreach (var (shelf, cell) in _shelves)
            {
                if (cell.itemsLayer is not { } layers || layer >= layers.Count) continue;
                colors.StartLayer();
                var spots = layers[layer].items ?? [];
                for (var spot = 0; spot < spots.Count; spot++)
                {
                    if (spots[spot] is ItemsInLayerCell.Vacant or ItemsInLayerCell.Golden) continue;
                    var item = await GameDirector.Instance.EntitiesManager.CreateGoodsItem(LevelParent);
                    item.Owner.SetActive(false);
                    item.SetID(colors.Choose(spots[spot]), generateSpriteImmediately: false);
                    shelf.AddItemToLayer(item, layer, spot);
                }
            }
        }
    }

    /// <summary>Brings the first layers of all shelves into play, in waves, and shows the front ones.</summary>
    public void GenerateColorOnItems()
    {
        var passes = Math.Max(3, DataManager.Instance.RemoteConfig.difficultAlgorithm.value.algorithmLayerDepth);
        for (var pass = 0; pass < passes; pass++)
            foreach (var (shelf, _) in _shelves) shelf.GenerateItemColorOnNextLayer();
        foreach (var (shelf, _) in _shelves) shelf.InitFrontLayer();
    }

    public override void HandleLevelDisposed() => _shelves.Clear();
}
