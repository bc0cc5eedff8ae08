namespace Engine;

/// <summary>
/// The game without window, sound card or waiting: the caller moves the clock. Taps, drags and keys take the same way
/// as real ones, and any frame can be saved as a picture.
/// </summary>
public sealed partial class HeadlessApp : IDisposable, IHost
{
    public const float FrameTime = 1 / 60f;

    /// <summary>
    /// Starts an app, by default on a Wednesday morning. The same seed gives the same game. Preferences live in memory unless a data
    /// folder is given; a second app on that folder is the player's second session.
    /// </summary>
    public HeadlessApp(int width = 1080, int height = 1920, int seed = 1, DateTime? date = null, string? dataFolder = null)
    {
        Screen.Resize(width, height);
        Files.DataFolder = dataFolder ?? Path.Combine(Path.GetTempPath(), "headless-" + Environment.ProcessId);
        App.Start(this, seed, date ?? new DateTime(2025, 3, 5, 9, 0, 0, DateTimeKind.Utc));
        if (dataFolder != null) Preferences.Open(dataFolder);
    }

    /// <summary>Simulates time away from the game: only the real clock and the date advance.</summary>
    public void Skip(double seconds) => Time.SkipReal(seconds);

    /// <summary>Addresses that the game asked to open.</summary>
    public List<string> OpenedUrls { get; } = [];
    /// <summary>Chooses a path, or cancels with null. Unset, the app is one without a file dialog.</summary>
    public Func<FileDialog, string?>? AnswerFileDialog { get; set; }
    public string ClipboardText { get; private set; } = "";
    /// <summary>Raised for every sound and piece of music that starts.</summary>
    public event Action<AudioClip>? SoundStarted;

    /// <summary>Runs one frame.</summary>
    public void Step(float seconds = FrameTime) => App.Frame(seconds);

    /// <summary>Runs frames for this many seconds.</summary>
    public void Run(float seconds)
    {
        for (var end = Time.RealNow + seconds - 1e-4; Time.RealNow < end;) Step();
    }

    /// <summary>Runs frames until the condition holds. Throws after <paramref name="limit"/> seconds of play.</summary>
    public void RunUntil(Func<bool> condition, float limit = 30, string what = "the condition")
    {
        for (var end = Time.RealNow + limit; !condition(); Step())
            if (Time.RealNow > end) throw new TimeoutException($"Waited {limit} s for {what}");
    }

    /// <summary>Lets an asynchronous piece of game code run to its end.</summary>
    public T Await<T>(Task<T> task, float limit = 30)
    {
        RunUntil(() => task.IsCompleted, limit, "a task");
        return task.GetAwaiter().GetResult();
    }

    public void Await(Task task, float limit = 30)
    {
        RunUntil(() => task.IsCompleted, limit, "a task");
        task.GetAwaiter().GetResult();
    }

    /// <summary>True saves as a window does: beside the frames. Otherwise every save ends before the next line runs.</summary>
    public bool SavesBesideFrames { get => !Preferences.IsPatient; set => Preferences.IsPatient = !value; }
    /// <summary>From now on <see cref="Fonts.CanDraw"/> answers as on a computer without fonts of its own.</summary>
    public void HideSystemFonts() => Fonts.IgnoresSystemFonts.Value = true;
    /// <summary>Simulates a resized window.</summary>
    public void Resize(int width, int height) => Screen.Resize(width, height);
    /// <summary>Takes so many pixels off the safe area, as a notch does.</summary>
    public void SetUnsafeMargins(Insets pixels) => Screen.SetUnsafeMargins(pixels);
    public void SetPaused(bool paused) => Application.NoticePause(paused);
    public void SetFocused(bool focused) => Application.NoticeFocus(focused);
    public void Quit() => Application.NoticeQuit();

    void IHost.OpenUrl(string address) => OpenedUrls.Add(address);
    Task<string?> IHost.ShowFileDialog(FileDialog dialog) =>
        AnswerFileDialog == null ? Task.FromException<string?>(new NotSupportedException()) : Task.FromResult(AnswerFileDialog(dialog));
    void IHost.SetClipboard(string text) => ClipboardText = text;
    void IHost.NoticeSound(AudioClip clip) => SoundStarted?.Invoke(clip);

    /// <summary>Ends the app without quit events, like a crash: unsaved values are lost. <see cref="Quit"/> saves.</summary>
    public void Dispose()
    {
        MakesPicturesInBackground = false;
        _pixels?.Dispose();
        _pixels = null;
        App.Stop();
    }
}
