/// <summary>One cell of the board: its place, its kind, its movement and its layers of items, the front one first.</summary>
public sealed class CellInfo
{
    /// <summary>Larger is further right.</summary>
    public int posX;
    /// <summary>Larger is higher. Rows −6 to 6 are the main board.</summary>
    public int posY;
    public CellType cellType;
    public CellMoveType moveType;
    public float speed;
    public List<ItemsInLayerCell>? itemsLayer;

    public bool IsMovingHorizontal => moveType is CellMoveType.LeftToRight or CellMoveType.RightToLeft;
    public bool IsMovingVertical => moveType is CellMoveType.Up or CellMoveType.Down;
    public bool IsFalling => moveType == CellMoveType.Falling;
    /// <summary>Its layers have one spot.</summary>
    public bool IsNarrow => cellType is CellType.Single or CellType.MoveVertical;
    /// <summary>What stands in every spot, layer by layer.</summary>
    public IEnumerable<int> Spots => (itemsLayer ?? []).SelectMany(static layer => layer.items ?? []);
}

/// <summary>The kind of shelf that a cell becomes.</summary>
public enum CellType { Normal, MoveVertical, Single, MoveHorizontal }

/// <summary>Where a shelf travels.</summary>
public enum CellMoveType { None, Falling, LeftToRight, RightToLeft, Up, Down }

/// <summary>
/// The spots of one layer from left to right: above 0 an item of that colour group, 0 nothing, −1 a golden collection item.
/// </summary>
public sealed class ItemsInLayerCell
{
    public const int Vacant = 0, Golden = -1;

    public static bool IsFood(int item) => item is not (Vacant or Golden);

    public List<int>? items;
}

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
