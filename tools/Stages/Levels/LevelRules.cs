namespace Stages;

/// <summary>What every level file must keep to be playable and whole on the screen.</summary>
public static class LevelRules
{
    // A grill covers so many columns and rows; three of them fill the board's width.
    private const int GrillColumns = 7, GrillRows = 4, MostFoods = 15, SpotsInRow = 3;
    /// <summary>Rows of items whose dishes fit between two grills that stand close; more take a row of the board.</summary>
    private const int RowsWithoutPile = 4;
    /// <summary>Picks that the open grills must offer for each chain.</summary>
    private const int PicksPerChain = 8;

    /// <summary>Everything that is wrong with a level, in words.</summary>
    public static IEnumerable<string> Faults(LevelInfo level)
    {
        var cells = level.cells;
        if (cells.Count == 0) yield return "has no grills";
        foreach (var cell in cells)
            foreach (var fault in Faults(cell)) yield return $"the grill at {cell.posX}, {cell.posY} {fault}";

        var standing = cells.FindAll(static c => c.moveType == CellMoveType.None);
        foreach (var upper in standing)
            foreach (var lower in standing.Where(c => c != upper && c.posY <= upper.posY && Math.Abs(c.posX - upper.posX) < GrillColumns))
                if (upper.posY - lower.posY < GrillRows + (Rows(upper).Count() > RowsWithoutPile ? 1 : 0))
                    yield return $"the grill at {upper.posX}, {upper.posY} covers the one at {lower.posX}, {lower.posY}";

        var foods = cells.SelectMany(Rows).SelectMany(static row => row).Where(static id => id > 0).GroupBy(static id => id).ToList();
        foreach (var food in foods.Where(static f => f.Count() % 3 != 0))
            yield return $"has {food.Count()} items of food {food.Key}: boxes hold three";
        if (foods.Count > MostFoods) yield return $"has {foods.Count} foods";
        if (level.numberCellLock > 0 && foods.Sum(static f => f.Count()) < level.numberCellLock * PicksPerChain)
            yield return "has too few items to open its chains";
    }

    private static IEnumerable<string> Faults(CellInfo cell)
    {
        var rows = Rows(cell).ToList();
        var spots = cell.cellType is CellType.Single or CellType.MoveVertical ? 1 : SpotsInRow;
        if (rows.Count == 0) yield return "is empty";
        if (rows.Exists(row => row.Count > spots)) yield return $"has a row of more than {spots}";
        if (rows.Exists(static row => row.TrueForAll(static id => id <= 0)))
            yield return "has a row without food: what lies behind would slip";
        if (cell.moveType == CellMoveType.None && (Math.Abs(cell.posY) > 6 || Math.Abs(cell.posX) > GrillColumns))
            yield return "stands beside the board";
    }

    private static IEnumerable<List<int>> Rows(CellInfo cell) => (cell.itemsLayer ?? []).Select(static layer => layer.items ?? []);
}
