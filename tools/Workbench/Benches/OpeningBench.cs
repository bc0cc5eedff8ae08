using System.Diagnostics;
using System.Globalization;
using Engine;
using Stages;

namespace Workbench;

/// <summary>
/// Finds the slowest frame while each screen opens for the first time. Every round is a process of its own, in which no code is
/// compiled and no picture is made yet.
/// </summary>
internal static class OpeningBench
{
    public const string RoundCommand = "opening-round";
    private const string Steady = "Level 20", Loading = "Loading";
    private const double MostTimes = 12;
    private const int LeastRounds = 3, MostRounds = 12;

    /// <param name="shown">How many of the slowest screens to print.</param>
    public static void Run(int shown = 5)
    {
        var lines = new List<string>();
        ILookup<string, double> frames;
        double steady;
        List<IGrouping<string, double>> screens;
        var bestRound = double.MaxValue;
        var rounds = 0;
        do
        {
            var round = OwnProcess.Run(RoundCommand).Split('\n');
            bestRound = Math.Min(bestRound, Slowest(Quickest(round))[0].Max());
            lines.AddRange(round);
            frames = Quickest(lines);
            steady = frames[Steady].Min();
            screens = Slowest(frames);
            rounds++;
        }
        while (rounds < LeastRounds || (rounds < MostRounds && screens[0].Max() > steady * MostTimes));

        Console.WriteLine($"== The slowest frame of a first opening, of {screens.Count} screens in {rounds} rounds");
        Bench.Row("Steady frame of level 20", steady, "ms");
        foreach (var screen in screens.Take(shown))
            Bench.Limit($"{screen.Key}, {screen.Max():0} ms", screen.Max() / steady, "times", MostTimes);
        Bench.Limit("Screens above the limit", screens.Count(screen => screen.Max() > steady * MostTimes), "", 0);
        Bench.Row("Slowest frame of the best whole round", bestRound, "ms");
        Bench.Row("Longest step of the splash's loading", frames[Loading].Max(), "ms");
    }

    /// <summary>
    /// Each screen's frames. All rounds play the same ones, so the quickest is the one that other programs disturbed least. A busy
    /// machine takes more rounds than a quiet one.
    /// </summary>
    private static ILookup<string, double> Quickest(IEnumerable<string> lines) =>
        lines.Select(static line => line.Split('\t'))
            .Where(static words => words.Length == 3)
            .GroupBy(static words => (Screen: words[0], Frame: words[1]),
                static words => double.Parse(words[2], CultureInfo.InvariantCulture))
            .ToLookup(static frame => frame.Key.Screen, static frame => frame.Min());

    private static List<IGrouping<string, double>> Slowest(ILookup<string, double> frames) =>
        [.. frames.Where(static screen => screen.Key is not (Steady or Loading)).OrderByDescending(Enumerable.Max)];

    /// <summary>Prints screen, frame and milliseconds, a line for each frame.</summary>
    public static int PlayRound()
    {
        Log.ConsoleLevel = LogLevel.Error;
        WarmUp.Start();
        using var pixels = new FramePixels(1080, 1920);
        foreach (var (screen, times) in Tour(pixels).GroupBy(static f => f.Screen, static f => f.Time).Select(static g => (g.Key, g)))
            foreach (var (frame, time) in times.Index()) Console.WriteLine($"{screen}\t{frame}\t{time}");

        using var app = new HeadlessApp();
        BoardStages.Level20.Show();
        app.Run(BoardStages.Level20.LookAfter + 3);
        for (var i = 0; i < 4; i++)
            Console.WriteLine($"{Steady}\t{i}\t{Bench.Quick(SteadyFrame)}");
        return 0;

        void SteadyFrame()
        {
            app.Step();
            pixels.DrawShared();
        }
    }

    private static List<(string Screen, double Time)> Tour(FramePixels pixels)
    {
        var frames = new List<(string, double)>();
        var data = Directory.CreateTempSubdirectory("bench");
        using (var app = new HeadlessApp(dataFolder: data.FullName))
        {
            var tour = new ScreenTour();
            var visits = tour.Run();
            Frame(app, pixels);
            WindowApp.PrepareForPlay();
            for (var hasLeftSplash = false; !visits.IsCompleted;)
            {
                var start = Stopwatch.GetTimestamp();
                Frame(app, pixels);
                var time = Stopwatch.GetElapsedTime(start);
                var screen = tour.Opening ?? (hasLeftSplash ? null : Loading);
                if (screen != null) frames.Add((screen, time.TotalMilliseconds));
                hasLeftSplash |= tour.Opening != null;
                // Later frames follow without a pause, which leaves other threads less time than a window does.
                if (!hasLeftSplash) Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, HeadlessApp.FrameTime - time.TotalSeconds)));
            }
            visits.GetAwaiter().GetResult();
        }
        data.Delete(recursive: true);
        return frames;
    }

    private static void Frame(HeadlessApp app, FramePixels pixels)
    {
        app.Step();
        pixels.Draw();
        SpareTime.Use();
    }
}
