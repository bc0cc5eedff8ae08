/// <summary>How tools for designers show a cell, and whether it can be played.</summary>
public static class CellUtils
{
    /// <summary>Whether every item of the cell has a picture. None has before the pictures are loaded.</summary>
    public static bool IsCellDataValid(CellInfo cell) =>
        cell.Spots.All(static id => id == ItemsInLayerCell.Vacant || ItemSpriteManager.GetSprite(id) != null);

    public static string GetCellLetter(CellType cellType) => cellType switch
    {
        CellType.Normal => "N",
        CellType.MoveVertical => "V",
        CellType.Single => "S",
        CellType.MoveHorizontal => "H",
        _ => "?",
    };

    public static string GetMoveTypeIcon(CellMoveType moveType) => moveType switch
    {
        CellMoveType.Falling => "↓↓",
        CellMoveType.LeftToRight => "→",
        CellMoveType.RightToLeft => "←",
        CellMoveType.Up => "↑",
        CellMoveType.Down => "↓",
        _ => "",
    };

    public static Color GetCellColor(CellType cellType) => cellType switch
    {
        CellType.Normal => new(.4f, .4f, .6f),
        CellType.MoveVertical => "#FFEB04",
        CellType.Single => new(0, 0, 1),
        CellType.MoveHorizontal => new(0, 1, 1),
        _ => Color.White,
    };
}
