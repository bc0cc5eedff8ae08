using SkiaSharp;

namespace Engine;

/// <summary>
/// The game without window, sound card or waiting: the caller moves the clock. Taps, drags and keys take the same way
/// as real ones, and any frame can be saved as a picture.
/// </summary>
public sealed class HeadlessApp : IDisposable, IHost
{
    public const float FrameTime = 1 / 60f;

    private FramePixels? _pixels;
    private bool _isWaiting;

    /// <summary>
    /// Starts an app, by default on a Wednesday morning. The same seed gives the same game. Preferences live in memory unless a data
    /// folder is given; a second app on that folder is the player's second session.
    /// </summary>
    public HeadlessApp(int width = 1080, int height = 1920, int seed = 1, DateTime? date = null, string? dataFolder = null)
    {
        Screen.Resize(width, height);
        Files.DataFolder = dataFolder ?? Path.Combine(Path.GetTempPath(), "headless-" + Environment.ProcessId);
        App.Start(this, seed, date ?? new DateTime(2025, 3, 5, 9, 0, 0, DateTimeKind.Local).ToUniversalTime());
        if (dataFolder != null) Preferences.Open(dataFolder);
    }

    /// <summary>Simulates time away from the game: only the real clock and the date advance.</summary>
    public void Skip(double seconds) => Time.SkipReal(seconds);

    /// <summary>Simulates a device's clock that the player or the system sets: only the date jumps, and no time passes.</summary>
    public void TurnClock(double seconds) => Time.TurnClock(seconds);

    /// <summary>Addresses that the game asked to open.</summary>
    public List<string> OpenedUrls { get; } = [];
    /// <summary>Whether they open: false on a computer without a browser and a mail program. Slow ones answer late.</summary>
    public Task<bool> OpensUrls { get; set; } = Task.FromResult(true);
    /// <summary>Chooses a path, or cancels with null. Unset, the app is one without a file dialog.</summary>
    public Func<FileDialog, string?>? AnswerFileDialog { get; set; }
    public string ClipboardText { get; private set; } = "";
    /// <summary>Raised for every sound and piece of music that starts.</summary>
    public event Action<AudioClip>? SoundStarted;

    /// <summary>Runs one frame.</summary>
    public void Step(float seconds = FrameTime)
    {
        if (!_isWaiting) App.Frame(seconds);
    }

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
    /// <summary>From now on the disk takes so many seconds more to keep what was written.</summary>
    public void SlowDisk(float seconds) => Files.FlushDelay.Value = TimeSpan.FromSeconds(seconds);
    /// <summary>From now on <see cref="Fonts.CanDraw"/> answers as on a computer without fonts of its own.</summary>
    public void HideSystemFonts() => Fonts.IgnoresSystemFonts.Value = true;
    /// <summary>Simulates a resized window.</summary>
    public void Resize(int width, int height) => Screen.Resize(width, height);
    /// <summary>Takes so many pixels off the safe area, as a notch does.</summary>
    public void SetUnsafeMargins(Insets pixels) => Screen.SetUnsafeMargins(pixels);
    public void SetPaused(bool paused) => Application.NoticePause(paused);
    public void SetFocused(bool focused) => Application.NoticeFocus(focused);
    public void Quit() => Application.NoticeQuit();

    Task<bool> IHost.OpenUrl(string address)
    {
        OpenedUrls.Add(address);
        return OpensUrls;
    }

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

    // Simulated input. It is fed to Input like a window's events, and takes whole frames.

    /// <summary>Lets the taps, keys and texts of an action arrive within one frame, as when a program types for the player.</summary>
    public void AtOnce(Action input)
    {
        _isWaiting = true;
        try { input(); }
        finally { _isWaiting = false; }
        Step();
    }

    /// <summary>Presses and releases at a pixel, origin bottom left.</summary>
    public void Tap(Vector2 pixel) => PressAndHold(pixel, 0);

    /// <summary>Taps the middle of an object. Throws when another one would catch the tap, unless that is allowed.</summary>
    public void Tap(SceneObject target, bool allowOthers = false) => Tap(PixelOf(target, allowOthers));
    public void Tap(Component target, bool allowOthers = false) => Tap(target.Owner, allowOthers);
    /// <summary>Taps an active object by its name, or by the end of its path: "Pause/Close".</summary>
    public void Tap(string path, bool allowOthers = false) => Tap(Find(path), allowOthers);

    public void PressAndHold(SceneObject target, float seconds) => PressAndHold(PixelOf(target, false), seconds);

    public void PressAndHold(Vector2 pixel, float seconds)
    {
        Input.FeedPointerDown(pixel);
        Step();
        if (seconds > 0) Run(seconds);
        Input.FeedPointerUp(pixel);
        Step();
    }

    /// <summary>Presses, moves evenly and lets go.</summary>
    public void Drag(Vector2 from, Vector2 to, float seconds = .2f)
    {
        Input.FeedPointerDown(from);
        Step();
        var frames = Math.Max(1, (int)MathF.Round(seconds / FrameTime));
        for (var i = 1; i <= frames; i++)
        {
            Input.FeedPointerMoved(Vector2.Lerp(from, to, i / (float)frames));
            Step();
        }
        Input.FeedPointerUp(to);
        Step();
    }

    public void DragBy(SceneObject target, Vector2 by, float seconds = .2f)
    {
        var from = PixelOf(target, false);
        Drag(from, from + by, seconds);
    }

    public void Wheel(Vector2 pixel, float turns)
    {
        Input.FeedPointerMoved(pixel);
        Input.FeedWheel(turns);
        Step();
    }

    /// <summary>A quick chord: both keys go down and up within one frame.</summary>
    public void PressKey(Key key, Key holding)
    {
        Input.FeedKeyDown(holding);
        Input.FeedKeyDown(key);
        Input.FeedKeyUp(key);
        Input.FeedKeyUp(holding);
        Step();
    }

    public void PressKey(Key key)
    {
        Input.FeedKeyDown(key);
        Step();
        Input.FeedKeyUp(key);
        Step();
    }

    public void TypeText(string text)
    {
        Input.FeedText(text);
        Step();
    }

    /// <summary>
    /// Lets an input method hand over text and compose the next letters, as while a Korean name is typed. No frame runs, so that a tap may
    /// come in the same one.
    /// </summary>
    public void Compose(string text, string typed = "")
    {
        if (typed.Length > 0) Input.FeedText(typed);
        Input.FeedComposing(new(text));
    }

    /// <summary>Finds an active object by its name or the end of its path. Of several, the last in the object tree.</summary>
    public SceneObject Find(string path)
    {
        SceneObject? found = null;
        foreach (var root in Scenes.Roots) Look(root);
        return found ?? throw new InvalidOperationException($"Nothing active is called \"{path}\"");

        void Look(SceneObject o)
        {
            if (!o.ActiveInHierarchy || o.IsDestroyed) return;
            if (o.Name == path || ("/" + o.Path).EndsWith("/" + path, StringComparison.Ordinal)) found = o;
            foreach (var child in o.Children) Look(child);
        }
    }

    private static Vector2 PixelOf(SceneObject target, bool allowOthers)
    {
        if (!target.ActiveInHierarchy) throw new InvalidOperationException($"{target.Path} is not active: nobody can tap it");
        var pixel = target.MiddlePixel();
        if (allowOthers) return pixel;
        var hit = HitTest.Top(pixel) ?? throw new InvalidOperationException($"Nothing catches a tap on {target.Path} at {pixel}");
        // Children of the target, and the button that it lies on, are as good as the target itself.
        var receiver = Receiver(hit);
        if (!IsWithin(hit, target) && (receiver == null || receiver != Receiver(target)))
            throw new InvalidOperationException($"{hit.Path} lies over {target.Path} and would catch the tap");
        return pixel;
    }

    private static SceneObject? Receiver(SceneObject o) => o.Receiver<IPointerClick>() ?? o.Receiver<IPointerDown>();

    private static bool IsWithin(SceneObject? o, SceneObject outer)
    {
        while (o != null && o != outer) o = o.Parent;
        return o != null;
    }

    // Pictures on demand. A headless app draws nothing by itself.

    /// <summary>True makes large and sharper pictures on other threads, as a window does. Frames are then not repeatable.</summary>
    public bool MakesPicturesInBackground { get => Rasters.MakesInBackground; set => Rasters.MakesInBackground = value; }
    public bool IsMakingPictures => Rasters.IsBusy;

    /// <summary>Waits until the pictures that frames have asked for are made. The next frame shows them.</summary>
    public void WaitForPictures() => Rasters.WaitForOthers();

    /// <summary>Draws the present frame as a window without a graphics card draws a costly one. Nobody sees it.</summary>
    public void DrawWithAllCores() => (_pixels ??= new(Screen.Width, Screen.Height)).DrawShared();

    /// <summary>The present frame as pixels.</summary>
    public SKBitmap Picture() => Photo.OfScreen();

    /// <summary>Draws the present frame on a canvas as large as the window.</summary>
    public void Draw(SKCanvas canvas) => Renderer.Draw(canvas);

    public void SavePicture(string path)
    {
        using var picture = Picture();
        picture.Save(path);
    }
}
