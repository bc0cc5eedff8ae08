using Runtime.Gameplay;

namespace Runtime.Config;

/// <summary>
/// Finds what keeps a level record from being built and played at all. It does not judge whether the level is a good one.
/// </summary>
public static class LevelCheck
{
    /// <summary>Any further out, a board that shows the cell would be too small to tap.</summary>
    public const int FarthestColumn = 50, FarthestRow = 400;
    private const int MostItems = 2000;
    private const float HighestSpeed = 10;

    /// <summary>The first fault as a sentence for designers, or null for a playable level.</summary>
    public static string? FindFault(LevelInfo? level)
    {
        if (level?.cells is not { Count: > 0 } cells) return "The level has no cells.";
        if (level.numberCellLock < 0) return $"The level asks for {level.numberCellLock} chain locks.";
        var layout = level.hollberdJamLevelInfo.cacheLayoutMode;
        if (!Enum.IsDefined(layout)) return $"The tray layout {(int)layout} is unknown.";

        var places = new HashSet<(int, int, bool)>();
        foreach (var cell in cells)
        {
            if (cell == null) return "The level has a cell that is null.";
            var fault = places.Add((cell.posX, cell.posY, cell.IsFalling)) ? FindFault(cell) : "is there twice";
            if (fault != null) return $"The cell at {cell.posX}, {cell.posY} {fault}.";
        }

        var items = level.CellsOnBoard.Sum(static cell => cell.Spots.Count(static id => id > 0));
        if (items == 0) return "The level has no food on its board.";
        return items > MostItems ? $"The level has {items} items; {MostItems} are the most." : null;
    }

    public static bool IsNear(CellInfo cell) =>
        cell.posX is >= -FarthestColumn and <= FarthestColumn && cell.posY is >= -FarthestRow and <= FarthestRow;

    private static string? FindFault(CellInfo cell)
    {
        if (!Enum.IsDefined(cell.cellType)) return $"is of the unknown kind {(int)cell.cellType}";
        if (!Enum.IsDefined(cell.moveType)) return $"has the unknown movement {(int)cell.moveType}";
        if (!IsNear(cell)) return "lies too far from the board";
        if (cell.speed is not (>= 0 and <= HighestSpeed)) return $"has a speed outside 0 to {HighestSpeed}";

        var spots = cell.IsNarrow ? 1 : NormalShelfLayer.Spots;
        foreach (var layer in cell.itemsLayer ?? [])
        {
            if (layer == null) return "has a layer that is null";
            var items = layer.items ?? [];
            var count = items.Count(static id => id != ItemsInLayerCell.Vacant);
            if (count > spots) return $"has {count} items in a layer for {spots}";
            if (items.Exists(static id => id < ItemsInLayerCell.Golden)) return $"has the unknown item {items.Min()}";
        }
        return null;
    }
}
