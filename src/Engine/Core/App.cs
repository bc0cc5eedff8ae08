using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// The whole frame on one page. A host starts the app, calls <see cref="Frame"/> for each frame and draws; the game
/// runs the same in a window and headless.
/// </summary>
public static class App
{
    private static long s_frameStart;

    internal static IHost? Host { get; private set; }
    public static bool IsRunning => Host != null;

    /// <summary>How many runs have ended in this process. <see cref="PerRun{T}"/> tells by it when its value is stale.</summary>
    internal static int RunsEnded { get; private set; }

    /// <summary>How long the present frame has taken so far.</summary>
    internal static TimeSpan SpentOnFrame => Stopwatch.GetElapsedTime(s_frameStart);

    /// <summary>Raised after the engine has been cleared at the end of a run. For plain values use <see cref="PerRun{T}"/>.</summary>
    public static event Action? Stopped;

    /// <summary>Clears the engine and starts the clocks at zero. With a start date, the host advances the clocks.</summary>
    internal static void Start(IHost host, int seed, DateTime? manualClock)
    {
        Stop();
        Host = host;
        MainThread.Take();
        Culture.Fix();
        Time.Reset(manualClock);
        Dice.Start(seed);
        Http.Reset(headless: manualClock != null);
        Preferences.IsPatient = manualClock != null;
        if (manualClock != null) Preferences.UseMemory();
        else Preferences.Open(Files.DataFolder);
    }

    internal static void Stop()
    {
        if (Host == null) return;
        Scenes.Clear();
        Tweens.Clear();
        Frames.Clear();
        Routines.Clear();
        DelayedCalls.Clear();
        HookLists.Clear();
        LayoutQueue.Clear();
        Input.Clear();
        ServiceRegistry.Clear();
        Assets.Clear();
        MainThread.Clear();
        Screen.Clear();
        Fonts.Language = "en";
        Application.Clear();
        Mixer.Clear();
        Preferences.UseMemory();
        Host = null;
        RunsEnded++;
        Stopped?.Invoke();
    }

    /// <summary>One frame, all but the drawing.</summary>
    internal static void Frame(float seconds)
    {
        s_frameStart = Stopwatch.GetTimestamp();
        Time.Advance(seconds);
        Run(Scenes.Change);
        // Nobody sees a scene behind a cover, and building it was work enough for a frame.
        if (Scenes.ChangedInFrame == Time.FrameNumber && Canvas.HighestCover() >= 0) return;
        Run(HookLists.Start);
        Run(Input.Route);
        Run(HookLists.Start);
        Run(HookLists.Frame);
        Run(MainThread.Drain);
        Run(DelayedCalls.Step);
        Run(Frames.Step);
        Run(Routines.StepAll);
        Run(Tweens.Advance);
        Run(HookLists.Animate);
        Run(Mixer.Step);
        Run(HookLists.Late);
        Run(Canvas.FitAll);
        Run(PositionConstraint.ApplyAll);
        Run(LayoutQueue.RebuildAll);
        Run(Graveyard.Sweep);
        Input.EndFrame();
    }

    /// <summary>Runs one phase. If it fails, the next ones still have their turn.</summary>
    private static void Run(Action phase, [CallerArgumentExpression(nameof(phase))] string name = "") => Guard.Run(phase, name);
}

/// <summary>What the app needs from the host that runs it.</summary>
internal interface IHost
{
    Task<bool> OpenUrl(string address);
    void SetClipboard(string text);
    void NoticeSound(AudioClip clip) { }
    /// <summary>Lets the input method forget what it composes.</summary>
    void EndComposing() { }
    Task<string?> ShowFileDialog(FileDialog dialog);
}
