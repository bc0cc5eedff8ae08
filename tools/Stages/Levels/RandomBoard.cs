namespace Stages;

/// <summary>
/// Boards that mix every kind of shelf, lock, cover and belt by chance. They can all be built and tapped, but are neither fair
/// nor pretty: they are there to break things.
/// </summary>
public static class RandomBoard
{
    private static readonly string[] s_covers = ["orders", "ice", "foil", "jam"], s_belts = ["loop belt", "line belt", "half belt"];
    private static readonly string[] s_rows = ["???", "???", "?.?", "??.", ".?.", "?*?"];

    public static LevelInfo Make(RandomSource chance)
    {
        var lines = chance.Range(0, 2) == 0 ? Rows(chance) : Columns(chance);
        var foods = LevelSketch.Letters[..chance.Range(2, 12)];
        var extras = s_covers.Where(_ => chance.Value < .5f).Append($"{Math.Max(0, chance.Range(-2, 5))} chains");
        if (chance.Value < .4f) extras = extras.Append(s_belts[chance.Range(0, s_belts.Length)]);

        var filling = $"{foods} mix {chance.Range(1, 3)} #{chance.Range(1, 1000)}";
        var sketch = SketchBook.Sketch([filling, "with " + string.Join(", ", extras), .. lines]);
        // The last grill gets as many more items as make threes.
        var last = sketch.Grills[^1];
        var more = Enumerable.Repeat(last.IsNarrow ? "?" : ".?.", (3 - sketch.OpenSpots % 3) % 3);
        sketch.Grills[^1] = last with { Rows = [.. last.Rows, .. more] };
        return sketch.Build();
    }

    /// <summary>Rows that stand or travel sideways.</summary>
    private static List<string> Rows(RandomSource chance) =>
    [
        .. new[] { 6, 2, -2, -6 }.Take(chance.Range(1, 5)).Select(y => chance.Range(0, 6) switch
        {
            0 => $"{y} {(chance.Value < .5f ? "left" : "right")} {chance.Range(1, 3)}: {Grills(chance, 5, narrow: false)}",
            1 => $"{y} {(chance.Value < .5f ? "left" : "right")} {chance.Range(1, 3)}: {Grills(chance, 8, narrow: true)}",
            2 => $"{y}: {Grills(chance, chance.Range(1, 6), narrow: true)}",
            _ => $"{y}: {Grills(chance, chance.Range(1, 4), narrow: false)}",
        }),
    ];

    /// <summary>Columns that stand, travel upright or fall.</summary>
    private static List<string> Columns(RandomSource chance) =>
    [
        .. new[] { -8, 0, 8 }.Take(chance.Range(1, 4)).SelectMany(x => chance.Range(0, 5) switch
        {
            0 => [$"{x} falls: {Grills(chance, chance.Range(1, 11), narrow: false, deepest: 2)}"],
            1 => [$"{x} {(chance.Value < .5f ? "up" : "down")} {chance.Range(1, 3)}: {Grills(chance, 6, narrow: chance.Value < .4f)}"],
            _ => new[] { 5, 0, -5 }.Select(y => $"{y}: {Grills(chance, 1, narrow: chance.Value < .2f)}@{x}"),
        }),
    ];

    private static string Grills(RandomSource chance, int count, bool narrow, int deepest = 4)
    {
        return string.Join(' ', Enumerable.Range(0, count).Select(_ => Grill(chance.Range(1, deepest + 1))));

        string Grill(int depth) =>
            narrow ? $"!{depth}" : string.Join('/', Enumerable.Range(0, depth).Select(_ => s_rows[chance.Range(0, s_rows.Length)]));
    }
}
