using System.Diagnostics;
using Engine;
using SkiaSharp;
using Stages;

namespace Workbench;

/// <summary>Prints what stages cost, as tables.</summary>
internal static class Bench
{
    public const string Missed = "MISSED";
    /// <summary>Long enough for every travelling grill to have been seen once: a picture's first drawing is no steady frame.</summary>
    private const int WarmFrames = 1500;
    private const int LeastSpeed = 200;
    private static readonly SKSurface s_surface = SKSurface.Create(new SKImageInfo(1080, 1920));

    /// <summary>1 once a limit has been missed.</summary>
    public static int ExitCode { get; private set; }
    public static SKCanvas Canvas => s_surface.Canvas;

    public static int Run(IEnumerable<Stage> stages)
    {
        foreach (var stage in stages)
        {
            Console.WriteLine("== " + stage.Name);
            Measure(stage);
        }
        return ExitCode;
    }

    /// <summary>A whole level on the fullest board there can be, from the first tap to the last.</summary>
    public static void Play()
    {
        Console.WriteLine("== 45 shelves with 135 items in play");
        Log.ConsoleLevel = LogLevel.Error;
        var speed = Enumerable.Range(1, 5).Max(Speed);
        Row("Speed without drawing", speed, "× real time", $"at least {LeastSpeed}  {Verdict(speed >= LeastSpeed)}");

        static double Speed(int seed)
        {
            using var app = new HeadlessApp(seed: seed);
            var player = new LevelPlayer(app);
            player.Open(20);
            LevelPlayer.Director.ReplaceLevel(FullestLevel.Make());
            app.Run(1);
            player.WaitForBoard();
            var start = Stopwatch.GetTimestamp();
            var game = player.Play(new AttentivePlayer());
            return game.Won
                ? game.Seconds / Stopwatch.GetElapsedTime(start).TotalSeconds
                : throw new InvalidOperationException(game.Reason);
        }
    }

    private static void Measure(Stage stage)
    {
        using var app = new HeadlessApp();
        stage.Show();
        app.Run(stage.LookAfter + 3);
        var bare = new BareLoop();

        // In turns, so that both meet the same load on the machine.
        var frame = double.MaxValue;
        var loop = double.MaxValue;
        for (var round = 0; round < 4; round++)
        {
            frame = Math.Min(frame, Quick(() => StepAndDraw(app)));
            loop = Math.Min(loop, Quick(() => bare.Draw(s_surface.Canvas)));
        }
        Row("Pictures in the frame", bare.Count);
        Row("Bare loop of SkiaSharp calls", loop, "ms");
        Row("Whole frame of the engine", frame, "ms");
        Limit("Ratio", frame / loop, "", 1.15);
        PrintCostliest(bare);

        using var pixels = new FramePixels(1080, 1920);
        Row("Drawn with all processor cores", Quick(pixels.DrawShared), "ms");

        Row("Frame without drawing", Quick(() => app.Step()) * 1000, "µs");
        Limit("Garbage of a steady frame", Garbage(app), "bytes", 0);
        StartTweens();
        Row("Frame with 1,000 tweens, no drawing", Quick(() => app.Step()) * 1000, "µs");
        Limit("Garbage with 1,000 tweens", Garbage(app), "bytes", 0);
    }

    public static void PrintCostliest(BareLoop bare)
    {
        foreach (var (cost, path) in bare.Costliest) Row("   " + (path.Length > 34 ? "…" + path[^33..] : path), cost, "ms");
    }

    public static void Draw() => Renderer.Draw(s_surface.Canvas);

    /// <summary>A whole frame on one core.</summary>
    public static double QuickFrame(HeadlessApp app) => Quick(() => StepAndDraw(app));

    private static void StepAndDraw(HeadlessApp app)
    {
        app.Step();
        Renderer.Draw(s_surface.Canvas);
    }

    private static void StartTweens()
    {
        var things = Scenes.FindAll<SpriteRenderer>();
        if (things.Count == 0) return;
        for (var i = 0; i < 1000; i++)
        {
            var thing = things[i % things.Count];
            var tween = (i / things.Count) switch
            {
                0 => thing.Transform.TweenScale(thing.Transform.LocalScale * 1.01f, 1),
                1 => thing.TweenFade(.9f, 1),
                _ => thing.Transform.TweenLocalMoveY(thing.Transform.LocalPosition.Y + .01f, 1),
            };
            tween.SetLoops(-1, backAndForth: true);
        }
    }

    /// <summary>Plays frames and makes their pictures, but paints no pixels.</summary>
    public static void Warm(HeadlessApp app, int frames)
    {
        using var nowhere = new SKNoDrawCanvas(Screen.Width, Screen.Height);
        ComputedSheet.IsUseful = false; // else the engine computes the pixels of scaled pictures
        for (var i = 0; i < frames; i++)
        {
            app.Step();
            Renderer.Draw(nowhere);
        }
        ComputedSheet.IsUseful = true;
    }

    private static double Garbage(HeadlessApp app)
    {
        Warm(app, WarmFrames);
        Frames(30);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Frames(120);
        return (GC.GetAllocatedBytesForCurrentThread() - before) / 120.0;

        void Frames(int count)
        {
            for (var i = 0; i < count; i++) StepAndDraw(app);
        }
    }

    /// <summary>The milliseconds of the sixth quickest of 101 runs. The slower ones are taken to be disturbed by other programs.</summary>
    public static double Quick(Action action)
    {
        for (var i = 0; i < 30; i++) action();
        var times = new double[101];
        for (var i = 0; i < times.Length; i++)
        {
            var start = Stopwatch.GetTimestamp();
            action();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        return times[times.Length / 20];
    }

    public static void Limit(string what, double value, string unit, double most) =>
        Row(what, value, unit, $"at most {most}  {Verdict(value <= most)}");

    /// <summary>The word for a table. A limit that does not hold also decides the <see cref="ExitCode"/>.</summary>
    public static string Verdict(bool holds)
    {
        if (!holds) ExitCode = 1;
        return holds ? "ok" : Missed;
    }

    public static void Row(string what, double value, string unit = "", string wanted = "") =>
        Console.WriteLine($"{what,-38}{value,10:0.##} {unit,-12} {wanted}");
}
