using Runtime.Config;

/// <summary>
/// One level as designers make it, and as its file stands in <c>assets/levels</c>: which cells the board has and which
/// items belong together. The colours that players see are chosen while the level runs.
/// </summary>
public sealed class LevelInfo : ISavedMirror
{
    /// <summary>Shelves that get a chain lock.</summary>
    public int numberCellLock;
    public int maxUniqueColors = Constant.BASE_MAX_NUMBER_OF_UNIQUE_IDS;
    // Whether a mechanic appears at all; how often comes from the level's difficulty template.
    public bool hasOrderedDirariShelves;
    public bool hasIcedItems;
    public bool hasFoilItems;
    public HollberdJamLevelInfo hollberdJamLevelInfo;
    public List<CellInfo> cells = [];

    /// <summary>
    /// Columns and rows of the main board. Cells of the type <see cref="CellType.MoveHorizontal"/> do not make it wider, those of
    /// <see cref="CellType.MoveVertical"/> and falling ones not higher.
    /// </summary>
    public Vector2 Size => new(CalculateWidth(), CalculateHeight());

    /// <summary>
    /// The cells that become shelves; those of an unknown kind and those far away do not. Rows beyond the main board are for those that
    /// travel up or down, and for all that are listed from the first falling cell on.
    /// </summary>
    public IEnumerable<CellInfo> CellsOnBoard
    {
        get
        {
            var isFallingLevel = false;
            foreach (var cell in cells)
            {
                isFallingLevel |= cell.IsFalling;
                if (!Enum.IsDefined(cell.cellType) || !LevelCheck.IsNear(cell)) continue;
                if (isFallingLevel || cell.IsMovingVertical || cell.posY is >= -6 and <= 6) yield return cell;
            }
        }
    }

    void ISavedMirror.BeforeWrite() { }

    /// <summary>A file may leave lists out.</summary>
    void ISavedMirror.AfterRead()
    {
        foreach (var layer in cells.SelectMany(static cell => cell.itemsLayer ??= [])) layer.items ??= [];
    }

    public int CalculateWidth() => Span(cells.Where(c => c.cellType != CellType.MoveHorizontal).Select(c => c.posX));

    public int CalculateHeight() => Span(cells
        .Where(c => c.cellType != CellType.MoveVertical && !c.IsFalling && c.posY is >= -6 and <= 6)
        .Select(c => c.posY));

    private static int Span(IEnumerable<int> places)
    {
        var all = places.ToList();
        return all.Count < 2 ? all.Count : all.Max() - all.Min() + 1;
    }
}
