using System.Diagnostics;
using Engine;
using SkiaSharp;
using Stages;

namespace Workbench;

/// <summary>Prints what a steady frame of home, the shop and each event's panel costs, beside its bare drawing calls.</summary>
internal static class ScreenBench
{
    private const int TimedFrames = 150, WarmFrames = 660, CountedFrames = 660;
    private const double MostRatio = 1.15;

    public static void Run(string name = "")
    {
        Log.ConsoleLevel = LogLevel.Error;
        Console.WriteLine($"== Steady screens: at most {MostRatio} times the bare calls, and 0 bytes unless a text changes");
        Console.WriteLine($"{"",-18}{"frame ms",10}{"calls ms",10}{"ratio",8}{"bytes",8}{"all cores ms",14}{"as stills ms",14}");
        foreach (var (screen, stage) in SteadyScreens.All)
            if (screen.Contains(name, StringComparison.OrdinalIgnoreCase)) Measure(screen, stage, withDetails: name != "");
    }

    private static void Measure(string screen, Stage stage, bool withDetails)
    {
        using var app = new HeadlessApp { MakesPicturesInBackground = true }; // as in a window
        using var pixels = new FramePixels(Screen.Width, Screen.Height);
        stage.Show();
        app.Run(SteadyScreens.SettlingTime);
        Bench.Warm(app, WarmFrames);
        var shared = Bench.Quick(WindowFrame);
        var garbage = FrameGarbage.Measure(WindowFrame, CountedFrames);
        var (frame, calls, ratio) = Compare(app);
        var stills = new BareLoop();
        var asStills = Bench.Quick(() => stills.Draw(Bench.Canvas));

        var verdict = Bench.Verdict(ratio <= MostRatio && garbage.Bytes == 0);
        Console.Write($"{screen,-18}{frame,10:0.00}{calls,10:0.00}{ratio,8:0.00}{garbage.Bytes,8}");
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
    /// so they meet the same load on the machine. All three results are medians.
    /// </summary>
    private static (double Frame, double Calls, double Ratio) Compare(HeadlessApp app)
    {
        var times = new List<(double Frame, double Calls)>();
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
            times.Add((frame, Stopwatch.GetElapsedTime(start).TotalMilliseconds));
        }
        return (Middle(static t => t.Frame), Middle(static t => t.Calls), Middle(static t => t.Frame / t.Calls));

        double Middle(Func<(double Frame, double Calls), double> part) => times.Select(part).Order().ElementAt(times.Count / 2);
    }
}
