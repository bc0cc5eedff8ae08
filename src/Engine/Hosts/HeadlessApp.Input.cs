namespace Engine;

// Simulated input. It is fed to <see cref="Input"/> like a window's events, and takes whole frames.
public sealed partial class HeadlessApp
{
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

    /// <summary>Finds an active object by its name or the end of its path. Of several, the topmost: that is the newest popup.</summary>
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
}
