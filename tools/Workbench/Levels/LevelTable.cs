/*
 * Measures the levels of the order with trial games, rewrites the table in the guide and passes
 * all levels to the plot. Write settles which old rows survive, then takes each level in order,
 * from its old row or from new games, and last replaces the table and reports. The table is input
 * as well as output: ReadShares parses the win shares that Row wrote, so Head, Row and
 * FirstColumns must change together.
 */
using System.Globalization;
using Engine;
using Stages;

namespace Workbench;

/// <summary>Plays the whole order, and writes how it went into the levels' guide: the table at its end, and the plot.</summary>
internal static class LevelTable
{
    /// <summary>
    /// ReadRows skips just the two lines held here. The six share columns follow the order of
    /// PlayerKind, which Row and ReadShares both walk.
    /// </summary>
    private const string Head = "| level | file | idea | with | items | difficulty | drawing "
        + "| planning | winner | attentive | streak | casual | careless "
        + "| digs | dilemmas | first | stretch | tail | queue | tray | taps | first | stretch | time |\n"
        + "|--:|---|---|---|--:|---|---|--:|--:|--:|--:|--:|--:|--:|--:|--:|--:|--:|--:|--:|--:|--:|--:|--:|";

    /// <summary>Columns before the players' shares.</summary>
    private const int FirstColumns = 7;

    private static readonly string s_guide = Path.Combine(SketchBook.Folder, "README.md");

    /// <param name="fresh">Also levels that have not changed are played again.</param>
    /// <param name="only">The others keep what the table says of them; null plays all.</param>
    public static int Write(bool fresh, string? only = null)
    {
        var order = PlannedLevel.Choose(PlannedLevel.ReadOrder(), levels: null);
        var chosen = PlannedLevel.Choose(order, only).Select(static level => level.Number).ToHashSet();
        if (fresh) TrialCrew.Forget();
        var ideas = SketchBook.Read().ToDictionary(static sketch => sketch.Name, static sketch => sketch.Idea);
        // A level that is neither chosen nor in the table yet has no row to keep, so it is played
        // as well.
        var kept = only == null ? [] : ReadRows().Where(row => !chosen.Contains(row.Key)).ToDictionary();
        using var crew = new TrialCrew(remembers: true);
        var levels = new List<MeasuredLevel>();
        var rows = new List<string>();
        foreach (var level in TrialCrew.Each(order, Measure))
        {
            // Kept levels join for the plot, but they carry only win shares, so their old row is
            // copied and not built anew.
            levels.Add(level);
            rows.Add(kept.TryGetValue(level.Plan.Number, out var row) ? row : Row(level, ideas.GetValueOrDefault(level.Plan.Name, "")));
            if (!kept.ContainsKey(level.Plan.Number)) Console.WriteLine(rows[^1]);
        }

        // The spread below reads these lines to their end before WriteAllText opens the same file.
        // Everything from the head on is replaced, also text after the table; without a head the
        // table is appended.
        var text = File.ReadLines(s_guide).TakeWhile(static line => !IsHead(line));
        File.WriteAllText(s_guide, string.Join('\n', [.. text, Head, .. rows, ""]));
        LevelPlot.Save(Path.Combine(Assets.Folder, "..", "docs", "level-curve.png"), levels);

        // Rows do not record standstills, so kept levels have no part in the report or the exit
        // code.
        var played = levels.FindAll(level => !kept.ContainsKey(level.Plan.Number));
        var stuck = played.FindAll(static level => level.Results.Values.Any(static result => result.Stuck > 0));
        Console.WriteLine("Outside their band: " + Numbers(played.Where(static level => !level.IsInBand)));
        Console.WriteLine("Where planning pays: " + Numbers(played.Where(static level => level.RewardsPlans)));
        Console.WriteLine("With games that came to a standstill: " + Numbers(stuck));
        return stuck.Count == 0 ? 0 : 1;

        MeasuredLevel Measure(PlannedLevel plan) =>
            kept.TryGetValue(plan.Number, out var row) ? new(plan, ReadShares(row)) : MeasuredLevel.Measure(crew, plan);
    }

    /// <summary>The table's lines as they are now, by level.</summary>
    private static Dictionary<int, string> ReadRows() =>
        File.ReadLines(s_guide).SkipWhile(static line => !IsHead(line)).Skip(2).Where(static line => line.StartsWith('|'))
            .ToDictionary(static line => int.Parse(Cells(line)[0]));

    /// <summary>
    /// A cell such as "63.5 % (!)" gives 63.5. Zip ends with the last player, so later columns are
    /// ignored.
    /// </summary>
    private static Dictionary<PlayerKind, TrialResult> ReadShares(string row) =>
        Enum.GetValues<PlayerKind>().Zip(Cells(row)[FirstColumns..]).ToDictionary(static share => share.First,
            static share => new TrialResult(float.Parse(share.Second.Split(' ')[0], CultureInfo.InvariantCulture), Seconds: 0));

    /// <summary>
    /// The outer bars yield an empty cell at each end, which is cut off.
    /// </summary>
    private static string[] Cells(string row) => row.Split('|', StringSplitOptions.TrimEntries)[1..^1];

    private static bool IsHead(string line) => line.StartsWith("| level |", StringComparison.Ordinal);

    private static string Numbers(IEnumerable<MeasuredLevel> levels) =>
        string.Join(',', levels.Select(static level => $"{level.Plan.Number}").DefaultIfEmpty("none"));

    private static string Row(MeasuredLevel level, string idea)
    {
        var plan = level.Plan;
        var shares = Enum.GetValues<PlayerKind>().Select(kind =>
            $"{level.Results[kind].Won:0.#} %" + (kind == plan.Sofa() && !level.IsInBand ? " (!)" : ""));
        // Where the level has a streak, these figures come from the player who has a full one, and
        // the second "first" and "stretch" from the attentive player without; otherwise both are
        // the same result.
        var play = level.Results[plan.Thinker()];
        var alone = level.Results[PlayerKind.Attentive];
        return $"{plan.BeginRow(idea)} {string.Join(" | ", shares)} | {play.Digs:0.0} | {play.Dilemmas:0.0} | {play.FirstDig:0} "
            + $"| {play.Stretch:0} | {play.Tail:0} | {play.Queue:0} | {play.Tray:0.0} "
            + $"| {alone.Taps:0} | {alone.FirstDig:0} | {alone.Stretch:0} | {level.Sofa.Seconds:0} s |";
    }
}
