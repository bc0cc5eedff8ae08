using Engine;
using Stages;

namespace Workbench;

/// <summary>Plays levels many times and says how they go.</summary>
internal static class AutoPlay
{
    public static int Run(string levels, int runs)
    {
        Console.WriteLine($"{"level",5} {"file",-8} {"player",-10} {"won",6} {"taps",5} {"time",6} {"tray",5}  losses");
        foreach (var t in LevelTrial.Run(Numbers(levels), runs))
            Console.WriteLine(
                $"{t.Level,5} {t.File,-8} {t.Player,-10} {t.Won,5:0.#}% {t.Taps,5:0} {t.Seconds,5:0}s {t.Tray,5:0.0}  {t.Losses}");
        return 0;
    }

    /// <summary>"3", "1-20" or "1,5,7-9".</summary>
    public static IEnumerable<int> Numbers(string text) => text.Split(',').SelectMany(static part =>
    {
        var ends = part.Split('-').Select(int.Parse).ToList();
        return Enumerable.Range(ends[0], ends[^1] - ends[0] + 1);
    });
}
