using System.Diagnostics;
using System.Globalization;
using Engine;
using Stages;

namespace Workbench;

/// <summary>
/// Finds the slowest frame while each screen opens for the first time. Every round is a process of its own, in which no code is
/// compiled and no picture is made yet. It has two processor cores on any machine, as many as the weakest of the players' have.
/// </summary>
internal static class OpeningBench
{
    public const string RoundCommand = "opening-round";
    private const string Loading = "Loading";
    /// <summary>Milliseconds. Displays show a picture every 17: players hardly see a late one, but they see a stop of three.</summary>
    private const double MostOnAverage = 20, MostOfOne = 50;
    private const int LeastRounds = 3, MostRounds = 6;

    /// <param name="shown">How many of the slowest screens to print.</param>
    public static void Run(int shown = 5)
    {
        var lines = new List<string>();
        ILookup<string, double> frames;
        List<(string Name, double Time)> screens;
        double average;
        var rounds = 0;
        do
        {
            lines.AddRange(OwnProcess.RunOnTwoCores(RoundCommand).Split('\n'));
            frames = Quickest(lines);
            screens = Slowest(frames);
            average = screens.Average(static screen => screen.Time);
            rounds++;
        }
        while (rounds < LeastRounds || (rounds < MostRounds && (average > MostOnAverage || screens[0].Time > MostOfOne)));

        Console.WriteLine($"== The slowest frame of a first opening, on two cores, of {screens.Count} screens in {rounds} rounds");
        Bench.Limit("Average of all screens", average, "ms", MostOnAverage);
        foreach (var (name, time) in screens.Take(shown)) Bench.Limit(name, time, "ms", MostOfOne);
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

    private static List<(string Name, double Time)> Slowest(ILookup<string, double> frames) =>
    [
        .. from screen in frames
           where screen.Key != Loading
           let time = screen.Max()
           orderby time descending
           select (screen.Key, time),
    ];

    /// <summary>Prints screen, frame and milliseconds, a line for each frame.</summary>
    public static int PlayRound()
    {
        Log.ConsoleLevel = LogLevel.Error;
        WarmUp.Start();
        using var pixels = new FramePixels(1080, 1920);
        foreach (var (screen, times) in Tour(pixels).GroupBy(static f => f.Screen, static f => f.Time).Select(static g => (g.Key, g)))
            foreach (var (frame, time) in times.Index()) Console.WriteLine($"{screen}\t{frame}\t{time}");
        return 0;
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
