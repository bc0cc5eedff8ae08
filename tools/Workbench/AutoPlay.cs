/*
 * Prints a table with one row for each pairing of a level and a PlayerKind. The pairs become
 * LevelTrial jobs, one shared TrialCrew plays them, and each row is written as TrialCrew.Each
 * hands over its result.
 */
using Stages;

namespace Workbench;

/// <summary>Plays levels many times and says how they go.</summary>
internal static class AutoPlay
{
    public static int Run(List<PlannedLevel> levels, int runs = 10)
    {
        using var crew = new TrialCrew(remembers: false);
        var trials = levels.SelectMany(level => Enum.GetValues<PlayerKind>().Select(player =>
            (level.Name, Trial: new LevelTrial(level.Number, player, runs) { Lesson = level.Lesson })));
        // Header widths count the unit that follows a number in the rows: "won" is 6 wide, for 5
        // places and the percent sign.
        Console.Write($"{"level",5} {"file",-8} {"player",-10} {"won",6} {"time",6} {"tray",5} {"stuck",5} ");
        Console.WriteLine($"{"taps",4} {"digs",5} {"first",5} {"stretch",7} {"tail",4} {"queue",5} {"lesson",6} {"covers",6} {"early",6}");
        foreach (var (file, trial, result) in TrialCrew.Each(trials, job => (job.Name, job.Trial, crew.Play(job.Trial))))
        {
            Console.Write($"{trial.Level,5} {file,-8} {trial.Player,-10} ");
            Console.WriteLine($"{result.Won,5:0.#}% {result.Seconds,5:0}s {result.Tray,5:0.0} {result.Stuck,5} "
                + $"{result.Taps,4:0} {result.Digs,5:0.0} {result.FirstDig,5:0.0} {result.Stretch,7:0.0} "
                + $"{result.Tail,4:0} {result.Queue,5:0} {result.Lessons,5:0}% {result.Covers,5:0}% {result.Early,5:0.#}%");
        }
        return 0;
    }
}
