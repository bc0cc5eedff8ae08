using Engine;
using Stages;

namespace Workbench;

/// <summary>Plays the whole order, and writes how it went into the levels' guide: the table at its end, and the plot.</summary>
internal static class LevelTable
{
    private const string Head = """
        | level | file | idea | with | items | difficulty | attentive | casual | streak | careless | time |
        |--:|---|---|---|--:|---|--:|--:|--:|--:|--:|
        """;

    /// <param name="fresh">Also levels that have not changed are played again.</param>
    public static int Write(bool fresh)
    {
        if (fresh) TrialCrew.Forget();
        var order = PlannedLevel.ReadOrder();
        var ideas = SketchBook.Read().ToDictionary(static sketch => sketch.Name, static sketch => sketch.Idea);
        using var crew = new TrialCrew(remembers: true);
        var levels = new List<MeasuredLevel>();
        var rows = new List<string>();
        foreach (var level in TrialCrew.Each(order, plan => MeasuredLevel.Measure(crew, plan)))
        {
            levels.Add(level);
            rows.Add(Row(level, ideas.GetValueOrDefault(level.Plan.Name, "")));
            Console.WriteLine(rows[^1]);
        }

        var guide = Path.Combine(SketchBook.Folder, "README.md");
        var text = File.ReadLines(guide).TakeWhile(static line => !line.StartsWith("| level |", StringComparison.Ordinal));
        File.WriteAllText(guide, string.Join('\n', [.. text, Head, .. rows, ""]));
        LevelPlot.Save(Path.Combine(Assets.Folder, "..", "docs", "level-curve.png"), levels);

        var stuck = levels.Where(static level => level.Results.Values.Any(static result => result.Stuck > 0)).ToList();
        Console.WriteLine("Outside their band: " + Numbers(levels.Where(static level => !level.IsInBand)));
        Console.WriteLine("With games that came to a standstill: " + Numbers(stuck));
        return stuck.Count == 0 ? 0 : 1;
    }

    private static string Numbers(IEnumerable<MeasuredLevel> levels) =>
        string.Join(',', levels.Select(static level => $"{level.Plan.Number}").DefaultIfEmpty("none"));

    private static string Row(MeasuredLevel level, string idea)
    {
        var plan = level.Plan;
        var mechanics = LevelMechanics.Of(level.Board).Concat(plan.IsOneColor ? ["one colour"] : []);
        var items = level.Board.cells.Sum(static cell => cell.Spots.Count(static id => id > 0));
        var shares = Enum.GetValues<PlayerKind>().Select(kind =>
            $"{level.Results[kind].Won:0.#} %" + (kind == PlayerKind.Casual && !level.IsInBand ? " (!)" : ""));
        string[] cells = [$"{plan.Number}", plan.Name, idea, string.Join(", ", mechanics), $"{items}", $"{plan.Difficulty}", .. shares];
        return $"| {string.Join(" | ", cells)} | {level.Casual.Seconds:0} s |";
    }
}
