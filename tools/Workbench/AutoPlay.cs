using Engine;
using Stages;

namespace Workbench;

/// <summary>Plays levels many times and says how they go.</summary>
internal static class AutoPlay
{
    public static int Run(string levels, int runs)
    {
        Log.ConsoleLevel = LogLevel.Error;
        Console.WriteLine($"{"level",5} {"won",5} {"taps",5} {"time",6} {"tray",5}  losses");
        foreach (var level in Numbers(levels))
        {
            var results = Enumerable.Range(1, runs).Select(seed => Play(level, seed)).ToList();
            var won = results.FindAll(static r => r.Won);
            var losses = results.Except(won).GroupBy(static r => r.Reason).OrderByDescending(static g => g.Count()).Take(4);
            Console.WriteLine($"{level,5} {won.Count * 100 / runs,4}% {results.Average(static r => r.Taps),5:0} {results.Average(static r => r.Seconds),5:0}s "
                + $"{results.Max(static r => r.FullestTray),5}  {string.Join(", ", losses.Select(static g => $"{g.Count()} × {g.Key}"))}");
        }
        return 0;
    }

    public static int Endure(int levels, int firstSeed)
    {
        const int together = 100;
        Log.ConsoleLevel = LogLevel.Error;
        for (var seed = firstSeed; seed < firstSeed + (levels + together - 1) / together; seed++)
        {
            using var app = new HeadlessApp(seed: seed);
            try { WildPlay.Run(app, together, seed); }
            catch (Exception error)
            {
                Console.WriteLine($"Seed {seed}: {error.Message}");
                return 1;
            }
        }
        Console.WriteLine($"{levels} levels, nothing broke");
        return 0;
    }

    private static LevelResult Play(int level, int seed)
    {
        using var app = new HeadlessApp(seed: seed);
        var player = new LevelPlayer(app);
        player.Open(level);
        return player.Play();
    }

    /// <summary>"3", "1-20" or "1,5,7-9".</summary>
    private static IEnumerable<int> Numbers(string text) => text.Split(',').SelectMany(static part =>
    {
        var ends = part.Split('-').Select(int.Parse).ToList();
        return Enumerable.Range(ends[0], ends[^1] - ends[0] + 1);
    });
}
