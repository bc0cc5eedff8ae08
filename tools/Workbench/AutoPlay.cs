using Stages;

namespace Workbench;

/// <summary>Plays levels many times and says how they go.</summary>
internal static class AutoPlay
{
    public static int Run(string levels, int runs)
    {
        var order = PlannedLevel.ReadOrder();
        using var crew = new TrialCrew(remembers: false);
        var trials = Numbers(levels).SelectMany(level => Enum.GetValues<PlayerKind>().Select(player =>
            new LevelTrial(level, player, runs) { Lesson = order.ElementAtOrDefault(level - 1)?.Lesson }));
        Console.Write($"{"level",5} {"file",-8} {"player",-10} {"won",6} {"time",6} {"tray",5} {"stuck",5} ");
        Console.WriteLine($"{"taps",4} {"digs",5} {"first",5} {"stretch",7} {"tail",4} {"queue",5} {"lesson",6} {"covers",6} {"early",6}");
        foreach (var (trial, result) in TrialCrew.Each(trials, trial => (trial, crew.Play(trial))))
        {
            var file = order.ElementAtOrDefault(trial.Level - 1)?.Name;
            Console.Write($"{trial.Level,5} {file,-8} {trial.Player,-10} ");
            Console.WriteLine($"{result.Won,5:0.#}% {result.Seconds,5:0}s {result.Tray,5:0.0} {result.Stuck,5} "
                + $"{result.Taps,4:0} {result.Digs,5:0.0} {result.FirstDig,5:0.0} {result.Stretch,7:0.0} "
                + $"{result.Tail,4:0} {result.Queue,5:0} {result.Lessons,5:0}% {result.Covers,5:0}% {result.Early,5:0.#}%");
        }
        return 0;
    }

    /// <summary>"3", "1-20" or "1,5,7-9".</summary>
    public static IEnumerable<int> Numbers(string text) => text.Split(',').SelectMany(static part =>
    {
        var ends = part.Split('-').Select(int.Parse).ToList();
        return Enumerable.Range(ends[0], ends[^1] - ends[0] + 1);
    });
}
