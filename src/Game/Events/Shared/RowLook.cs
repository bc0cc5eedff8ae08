namespace LiveOps.UI;

/// <summary>The pictures and the size of a standings row. The defaults are those of the ranking page.</summary>
public sealed record RowLook
{
    public float Width { get; init; } = 1032;
    public float Height { get; init; } = 128;
    public string Plate { get; init; } = "row-paper";
    public string OwnPlate { get; init; } = "row-own";
    /// <summary>The plate of the first place; null when it has none of its own.</summary>
    public string? LeaderPlate { get; init; } = "row-gold";
    public string ScorePlate { get; init; } = "well-warm";
    /// <summary>Stands at the left end of the score; null for none.</summary>
    public string? ScoreIcon { get; init; }
    public TextStyle Text { get; init; } = ContestParts.Ink;
    /// <summary>By rank; empty for a row that never shows the weekly contest's chests.</summary>
    public string[] Chests { get; init; } = [];
}
