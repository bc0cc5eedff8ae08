namespace Runtime.Config;

/// <summary>
/// Finds what keeps a level record from being built at all. The loader takes everything else as it stands, and leaves out what has no
/// place on the board.
/// </summary>
public static class LevelCheck
{
    /// <summary>Any further out, a board that shows the cell would be too small to tap.</summary>
    public const int FarthestColumn = 50, FarthestRow = 400;

    /// <summary>The fault as a sentence for designers, or null for a level that can be built.</summary>
    public static string? FindFault(LevelInfo? level)
    {
        if (level?.cells is not { Count: > 0 }) return "The level has no cells.";
        var hasFood = level.CellsOnBoard.SelectMany(static cell => cell.Spots).Any(ItemsInLayerCell.IsFood);
        return hasFood ? null : "The level has no food on its board.";
    }

    public static bool IsNear(CellInfo cell) =>
        cell.posX is >= -FarthestColumn and <= FarthestColumn && cell.posY is >= -FarthestRow and <= FarthestRow;
}
