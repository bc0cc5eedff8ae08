using Runtime.Config;
using static Stages.SketchBook;

namespace Stages;

/// <summary>What every shipped level must keep to be whole on the screen, and to show the mechanics that it asks for.</summary>
public static class LevelRules
{
    /// <summary>Not even a super hard level may be lost with fewer foods than these, a fifth of what it has.</summary>
    public const int CalmPicks = 17;
    private const int MostFoods = 15, OutermostColumn = 10, ChuteColumns = 8;
    /// <summary>Rows of items whose dishes fit between two grills that stand close; more take a row of the board.</summary>
    private const int RowsWithoutPile = 4;
    /// <summary>Picks that the open grills must offer for each chain.</summary>
    private const int PicksPerChain = 8;
    /// <summary>Up to so many standing grills are shown large, in two columns.</summary>
    private const int FewGrills = 6;
    /// <summary>A line must reach so far to both sides for its grills to come back out of sight.</summary>
    private const int RowReach = 12, ColumnReach = 8;

    /// <summary>Everything that is wrong with a level, in words.</summary>
    public static IEnumerable<string> Faults(LevelInfo level)
    {
        if (LevelCheck.FindFault(level) is { } unplayable) return [unplayable];
        var ofGrills = level.cells
            .SelectMany(cell => Faults(cell, level).Select(fault => $"the grill at {cell.posX}, {cell.posY} {fault}"));
        return [.. ofGrills, .. LayoutFaults(level.cells), .. FoodFaults(level), .. MechanicFaults(level)];
    }

    private static IEnumerable<string> Faults(CellInfo cell, LevelInfo level)
    {
        var rows = Rows(cell);
        if (!Enum.IsDefined(cell.cellType) || !Enum.IsDefined(cell.moveType)) yield return "is of an unknown kind";
        var spots = cell.IsNarrow ? 1 : Runtime.Gameplay.NormalShelfLayer.Spots;
        if (rows.Exists(row => row.Count(static item => item != ItemsInLayerCell.Vacant) > spots))
            yield return $"has more than {spots} items in a row";
        if (rows.Exists(static row => row.Exists(static item => item < ItemsInLayerCell.Golden))) yield return "has an unknown item";
        if (rows.Count == 0) yield return "is empty";
        if (rows.Exists(static row => row.TrueForAll(static id => id <= 0)))
            yield return "has a row without food: what lies behind would slip";
        if (cell.IsFalling && cell.IsNarrow) yield return "is narrow, and cannot fall";
        if (!cell.IsFalling && !cell.IsMovingVertical && Math.Abs(cell.posY) > 6) yield return "stands above or below the board";
        if (!cell.IsMovingHorizontal && Math.Abs(cell.posX) > OutermostColumn) yield return "stands beside the board";
        if (level.cells.Find(other => other != cell && other.posY <= cell.posY && Covers(cell, other)) is { } covered)
            yield return $"covers the one at {covered.posX}, {covered.posY}";
    }

    /// <summary>A grill that travels or falls takes its whole line.</summary>
    private static bool Covers(CellInfo upper, CellInfo lower)
    {
        var isOneLine = upper.moveType == lower.moveType
            && (upper.IsMovingHorizontal ? upper.posY == lower.posY : upper.posX == lower.posX);
        var takesRow = !isOneLine && (upper.IsMovingHorizontal || lower.IsMovingHorizontal);
        var takesColumn = !isOneLine && (upper.IsMovingVertical || lower.IsMovingVertical || upper.IsFalling || lower.IsFalling);
        var hasPile = Rows(upper).Count > RowsWithoutPile && !upper.IsFalling && upper.cellType != CellType.Single;
        // Under a travelling row lies its rail, and arrows would peek out between the grills.
        var needsRoomBelow = hasPile || upper.IsMovingHorizontal;
        return (takesRow || Math.Abs(upper.posX - lower.posX) < (Width(upper) + Width(lower)) / 2)
            && (takesColumn || upper.posY - lower.posY < GrillRows + (needsRoomBelow ? 1 : 0));

        static int Width(CellInfo cell) => cell.IsFalling ? ChuteColumns : cell.IsNarrow ? NarrowColumns : GrillColumns;
    }

    private static IEnumerable<string> LayoutFaults(List<CellInfo> cells)
    {
        var isPlain = cells.TrueForAll(static c => c.moveType == CellMoveType.None && !c.IsNarrow);
        if (isPlain && cells.Count <= FewGrills && cells.Exists(static c => Math.Abs(c.posX) > ChuteColumns / 2))
            yield return $"has {cells.Count} grills in three columns: in two they are shown much larger";

        var lines = cells.Where(static c => c.IsMovingHorizontal || c.IsMovingVertical)
            .GroupBy(static c => (IsRow: c.IsMovingHorizontal, At: c.IsMovingHorizontal ? c.posY : c.posX));
        foreach (var line in lines)
        {
            var places = line.Select(cell => line.Key.IsRow ? cell.posX : cell.posY).Order().ToList();
            var name = $"the travelling {(line.Key.IsRow ? "row" : "column")} at {line.Key.At}";
            if (Math.Min(-places[0], places[^1]) < (line.Key.IsRow ? RowReach : ColumnReach))
                yield return name + " is too short to end out of sight";
            if (line.DistinctBy(static c => (c.IsNarrow, c.moveType, c.speed)).Count() > 1)
                yield return name + " mixes kinds, ways or speeds";
            if (places.Zip(places.Skip(1), static (a, b) => b - a).Distinct().Count() > 1) yield return name + " has uneven gaps";
        }
    }

    private static IEnumerable<string> FoodFaults(LevelInfo level)
    {
        var foods = level.cells.SelectMany(static cell => cell.Spots).Where(static id => id > 0).CountBy(static id => id).ToList();
        foreach (var (food, count) in foods.Where(static f => f.Value % 3 != 0))
            yield return $"has {count} items of food {food}: boxes hold three";
        if (foods.Count > MostFoods) yield return $"has {foods.Count} foods";
    }

    private static IEnumerable<string> MechanicFaults(LevelInfo level)
    {
        var asksForCovers = level.numberCellLock > 0 || level.hasOrderedDirariShelves || level.hasIcedItems || level.hasFoilItems;
        if (asksForCovers && level.cells.Exists(static c => c.IsFalling)) yield return "falls, and so gets no chains, orders, ice or foil";

        var lockable = level.cells.FindAll(static c => c is { cellType: CellType.Normal, moveType: CellMoveType.None });
        var open = level.cells.Except(lockable.Take(level.numberCellLock)).ToList();
        if (level.numberCellLock > Math.Min(4, lockable.Count)) yield return "has more chains than four, or than standing grills";
        if (open.Sum(static c => c.Spots.Count(static id => id > 0)) < level.numberCellLock * PicksPerChain)
            yield return "has too few items to open its chains";

        if (level.hasOrderedDirariShelves)
        {
            // The cloths go on the next two standing grills at most.
            var fronts = open.Except(lockable.Skip(level.numberCellLock).Take(2)).SelectMany(static cell => Rows(cell).FirstOrDefault([]));
            if (lockable.Count <= level.numberCellLock) yield return "has no standing grill left for an order";
            if (!fronts.Where(static id => id > 0).CountBy(static id => id).Any(static food => food.Value >= 3))
                yield return "has no three of a kind in the open front rows, which an order could wait for";
        }

        var deepest = level.cells.Where(static c => c.cellType != CellType.Single).Select(static c => Rows(c).Count).DefaultIfEmpty().Max();
        var rowsForIce = level.cells.Count(static c => !c.IsNarrow) >= FewGrills ? 3 : 5;
        if (level.hasIcedItems && deepest < rowsForIce) yield return $"has no grill of {rowsForIce} rows, which ice needs here";
        if (level.hasFoilItems && deepest < 2) yield return "has no back row for foil";
    }

    private static List<List<int>> Rows(CellInfo cell) => (cell.itemsLayer ?? []).ConvertAll(static layer => layer.items ?? []);
}
