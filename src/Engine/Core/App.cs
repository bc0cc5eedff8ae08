using System.Diagnostics;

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
        Guard.Run(Scenes.Change, "Scene change");
        // Nobody sees a scene behind a cover, and building it was work enough for a frame.
        if (Scenes.ChangedInFrame == Time.FrameNumber && Canvas.HighestCover() >= 0) return;
        HookLists.Start();
        Input.Route();
        Time.RunFixedSteps(FixedStep);
        HookLists.Start();
        HookLists.Frame();
        MainThread.Drain();
        DelayedCalls.Step();
        Frames.Step();
        Routines.StepAll();
        Tweens.Advance(TweenStep.Normal);
        HookLists.Animate();
        Mixer.Step();
        HookLists.Late();
        Tweens.Advance(TweenStep.Late);
        Canvas.FitAll();
        PositionConstraint.ApplyAll();
        LayoutQueue.RebuildAll();
        Graveyard.Sweep();
        Input.EndFrame();
    }

    private static void FixedStep()
    {
        HookLists.Fixed();
        Frames.StepFixed();
        Tweens.Advance(TweenStep.Fixed);
    }
}

/// <summary>What the app needs from the host that runs it.</summary>
internal interface IHost
{
    void OpenUrl(string address);
    void SetClipboard(string text);
    void NoticeSound(AudioClip clip) { }
    Task<string?> ShowFileDialog(FileDialog dialog);
}
