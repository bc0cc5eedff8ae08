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
    private const double MostTimes = 18;

    public static void Run(int rounds = 3, int shown = 5)
    {
        // The rounds play the same frames, so the quickest of them is the one that other programs disturbed least.
        var frames = Enumerable.Range(0, rounds).SelectMany(static _ => OwnProcess.Run(RoundCommand).Split('\n'))
            .Select(static line => line.Split('\t'))
            .Where(static words => words.Length == 3)
            .GroupBy(static words => (Screen: words[0], Frame: words[1]),
                static words => double.Parse(words[2], CultureInfo.InvariantCulture))
            .ToLookup(static frame => frame.Key.Screen, static frame => frame.Min());
        var steady = frames[Steady].Min();
        var screens = frames.Where(static screen => screen.Key is not (Steady or Loading)).OrderByDescending(Enumerable.Max).ToList();

        Console.WriteLine($"== The slowest frame of a first opening, of {screens.Count} screens");
        Bench.Row("Steady frame of level 20", steady, "ms");
        foreach (var screen in screens.Take(shown))
            Bench.Limit($"{screen.Key}, {screen.Max():0} ms", screen.Max() / steady, "times", MostTimes);
        Bench.Limit("Screens above the limit", screens.Count(screen => screen.Max() > steady * MostTimes), "", 0);
        Bench.Row("Longest step of the splash's loading", frames[Loading].Max(), "ms");
    }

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
