using System.Diagnostics;
using Engine;
using SkiaSharp;
using Stages;

namespace Workbench;

/// <summary>Prints what a steady frame of home, the shop and each event's panel costs, beside its bare drawing calls.</summary>
internal static class ScreenBench
{
    private const int TimedFrames = 150, WarmFrames = 660, CountedFrames = 660;
    private const double MostRatio = 1.15, MostBoards = 4.5;

    public static void Run(string name = "")
    {
        Log.ConsoleLevel = LogLevel.Error;
        var board = MeasureBoard();
        Console.WriteLine($"== Steady screens on one core: at most {MostBoards} times the board of level 20 ({board:0.00} ms),");
        Console.WriteLine($"   {MostRatio} times the bare calls, and 0 bytes unless a text changes");
        Console.WriteLine($"{"",-18}{"frame ms",10}{"boards",8}{"calls",8}{"bytes",8}{"all cores ms",14}{"as stills ms",14}");
        foreach (var (screen, stage) in SteadyScreens.All)
            if (screen.Contains(name, StringComparison.OrdinalIgnoreCase)) Measure(screen, stage, board, withDetails: name != "");
    }

    private static double MeasureBoard()
    {
        using var app = new HeadlessApp { MakesPicturesInBackground = true };
        BoardStages.Level20.Show();
        app.Run(SteadyScreens.SettlingTime);
        Bench.Warm(app, WarmFrames);
        return Bench.QuickFrame(app);
    }

    private static void Measure(string screen, Stage stage, double board, bool withDetails)
    {
        using var app = new HeadlessApp { MakesPicturesInBackground = true }; // as in a window
        using var pixels = new FramePixels(Screen.Width, Screen.Height);
        stage.Show();
        app.Run(SteadyScreens.SettlingTime);
        Bench.Warm(app, WarmFrames);
        var shared = Bench.Quick(WindowFrame);
        var garbage = FrameGarbage.MeasureWhatRepeats(WindowFrame, CountedFrames);
        var frame = Bench.QuickFrame(app);
        var ratio = Compare(app);
        var stills = new BareLoop();
        var asStills = Bench.Quick(() => stills.Draw(Bench.Canvas));

        var verdict = Bench.Verdict(ratio <= MostRatio && frame <= MostBoards * board && garbage.Bytes == 0);
        Console.Write($"{screen,-18}{frame,10:0.00}{frame / board,8:0.0}{ratio,8:0.00}{garbage.Bytes,8}");
        Console.WriteLine($"{shared,14:0.00}{asStills,14:0.00}  {verdict}");
        if (withDetails) Bench.PrintCostliest(stills);

        void WindowFrame()
        {
            app.Step();
            pixels.Draw();
        }
    }

    /// <summary>
    /// Times each frame, and then its calls to Skia alone, played from a recording. The two follow each other within milliseconds,
    /// so they meet the same load on the machine. Skia has to turn all pictures here, for a recording holds only the engine's results.
    /// </summary>
    /// <returns>The middle one of all ratios.</returns>
    private static double Compare(HeadlessApp app)
    {
        ComputedSheet.IsUseful = false;
        var ratios = new List<double>();
        using var recorder = new SKPictureRecorder();
        for (var i = 0; i < TimedFrames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            app.Step();
            Bench.Draw();
            var frame = Stopwatch.GetElapsedTime(start).TotalMilliseconds;

            app.Draw(recorder.BeginRecording(SKRect.Create(Screen.Width, Screen.Height)));
            using var calls = recorder.EndRecording();
            start = Stopwatch.GetTimestamp();
            calls.Playback(Bench.Canvas);
            ratios.Add(frame / Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        ComputedSheet.IsUseful = true;
        return ratios.Order().ElementAt(ratios.Count / 2);
    }
}
