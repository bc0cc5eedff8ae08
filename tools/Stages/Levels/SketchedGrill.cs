namespace Stages;

/// <summary>One grill of a sketch.</summary>
/// <param name="Rows">From front to back; each is three letters, or one for a narrow grill.</param>
public sealed record SketchedGrill(IReadOnlyList<string> Rows, bool IsNarrow)
{
    public int X { get; init; }
    public int Y { get; init; }
    public CellMoveType Move { get; init; }
    public float Speed { get; init; }
    /// <summary>In a falling column, from 0 at the foot.</summary>
    public int Floor { get; init; }

    public CellType Kind => (IsNarrow, Move) switch
    {
        (true, CellMoveType.None) => CellType.Single,
        (true, _) => CellType.MoveVertical,
        (false, CellMoveType.LeftToRight or CellMoveType.RightToLeft) => CellType.MoveHorizontal,
        _ => CellType.Normal,
    };

    /// <summary>As a sketch writes it: "p.?/..?/2". Narrow grills too.</summary>
    public override string ToString()
    {
        var parts = new List<string>();
        for (var i = 0; i < Rows.Count; i++)
        {
            var full = Rows.Skip(i).TakeWhile(row => row.All(static spot => spot == LevelSketch.Open)).Count();
            parts.Add(full > 0 ? $"{full}" : Rows[i]);
            i += Math.Max(0, full - 1);
        }
        return (IsNarrow ? "!" : "") + string.Join('/', parts);
    }

    /// <summary>
    /// Reads "ppp/..p/2", or "!pg/3" for a narrow grill. Throws a <see cref="FormatException"/> for rows of another length.
    /// </summary>
    public static SketchedGrill Parse(string text)
    {
        var isNarrow = text.StartsWith('!');
        return new([.. text.TrimStart('!').Split('/').SelectMany(RowsOf)], isNarrow);

        IEnumerable<string> RowsOf(string part)
        {
            if (int.TryParse(part, out var open)) return Enumerable.Repeat(isNarrow ? "?" : "???", open);
            if (isNarrow) return part.Select(static letter => letter.ToString());
            return part.Length == 3 ? [part] : throw new FormatException($"The row {part} has not three spots");
        }
    }
}
