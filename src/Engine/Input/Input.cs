namespace Engine;

/// <summary>The state of the primary pointer and the keys in this frame.</summary>
public static class Input
{
    private static readonly HashSet<Key> s_held = [], s_went = [], s_typed = [], s_wentWithControl = [];
    private static readonly List<Fed> s_fed = [];

    /// <summary>Pixels, origin bottom left.</summary>
    public static Vector2 PointerPosition { get; private set; }
    public static bool PointerIsDown { get; private set; }
    /// <summary>True if the pointer went down in this frame, also over the interface.</summary>
    public static bool PointerWentDown { get; private set; }

    public static bool IsHeld(Key key) => s_held.Contains(key);
    public static bool WentDown(Key key) => s_went.Contains(key);
    /// <summary>True if a control key was held when this one went down, also when both were let go within the frame.</summary>
    public static bool WentDownWithControl(Key key) => s_wentWithControl.Contains(key);
    public static bool AnyKeyWentDown => s_went.Count > 0;
    /// <summary>Like <see cref="WentDown"/>, and again and again while the key is held, as in a text.</summary>
    public static bool WasTyped(Key key) => s_typed.Contains(key);
    /// <summary>Text typed in this frame.</summary>
    public static string Typed { get; private set; } = "";

    /// <summary>Whether something of the interface would catch a tap at the pointer.</summary>
    public static bool IsOverInterface => HitTest.InInterface(PointerPosition) != null;

    /// <summary>Everything that catches pointers at a pixel, the topmost first: the interface, then boxes in the world.</summary>
    public static List<SceneObject> AllAt(Vector2 pixel)
    {
        var found = new List<SceneObject>();
        HitTest.Collect(pixel, found);
        return found;
    }

    // Hosts feed input events here between frames. The next frame delivers them in the same order.

    private enum Happening { PointerMoved, PointerDown, PointerUp, PointerLost, Wheel, KeyDown, KeyUp, Text }
    private readonly record struct Fed(Happening What, Vector2 Pixel = default, Key Key = default, string Text = "");

    internal static void FeedPointerMoved(Vector2 pixel) => s_fed.Add(new(Happening.PointerMoved, pixel));
    internal static void FeedPointerDown(Vector2 pixel) => s_fed.Add(new(Happening.PointerDown, pixel));
    internal static void FeedPointerUp(Vector2 pixel) => s_fed.Add(new(Happening.PointerUp, pixel));
    /// <summary>Ends a press without a click: the window has lost the focus, and may never hear of the release.</summary>
    internal static void FeedPointerLost() => s_fed.Add(new(Happening.PointerLost));
    /// <summary>Turns of the wheel, away from the user being positive.</summary>
    internal static void FeedWheel(float turns) => s_fed.Add(new(Happening.Wheel, new(0, turns)));
    /// <summary>Repeats of a held key are fed too.</summary>
    internal static void FeedKeyDown(Key key) => s_fed.Add(new(Happening.KeyDown, Key: key));
    internal static void FeedKeyUp(Key key) => s_fed.Add(new(Happening.KeyUp, Key: key));
    internal static void FeedText(string text) => s_fed.Add(new(Happening.Text, Text: text));

    /// <summary>Delivers the events fed since the last frame.</summary>
    internal static void Route()
    {
        foreach (var fed in s_fed)
        {
            try { Take(fed); }
            catch (Exception error) { Log.Exception(error, $"Input ({fed.What})"); }
        }
        s_fed.Clear();
    }

    private static void Take(Fed fed)
    {
        switch (fed.What)
        {
            case Happening.PointerMoved:
                MovePointer(fed.Pixel);
                break;
            case Happening.PointerDown:
                MovePointer(fed.Pixel);
                if (PointerIsDown) break;
                PointerIsDown = PointerWentDown = true;
                PointerPress.Begin(fed.Pixel);
                break;
            case Happening.PointerUp:
                MovePointer(fed.Pixel);
                if (!PointerIsDown) break;
                PointerIsDown = false;
                PointerPress.End(fed.Pixel);
                break;
            case Happening.PointerLost when PointerIsDown:
                PointerIsDown = false;
                PointerPress.Cancel();
                break;
            case Happening.Wheel:
                if (HitTest.Top(PointerPosition) is { } under)
                    under.Notify<IScrollWheel>(new()
                    {
                        Position = PointerPosition,
                        ScrollDelta = fed.Pixel.Y,
                    }, static (h, e) => h.OnScrollWheel(e));
                break;
            case Happening.KeyDown:
                if (s_held.Add(fed.Key)) s_went.Add(fed.Key);
                if (IsHeld(Key.LeftControl) || IsHeld(Key.RightControl)) s_wentWithControl.Add(fed.Key);
                s_typed.Add(fed.Key);
                break;
            case Happening.KeyUp:
                s_held.Remove(fed.Key);
                break;
            case Happening.Text:
                Typed += fed.Text;
                break;
        }
    }

    private static void MovePointer(Vector2 pixel)
    {
        if (pixel == PointerPosition) return;
        PointerPosition = pixel;
        if (PointerIsDown) PointerPress.Move(pixel);
    }

    internal static void EndFrame()
    {
        s_went.Clear();
        s_wentWithControl.Clear();
        s_typed.Clear();
        Typed = "";
        PointerWentDown = false;
    }

    internal static void Clear()
    {
        EndFrame();
        s_fed.Clear();
        s_held.Clear();
        PointerPosition = default;
        PointerIsDown = false;
        PointerPress.Clear();
    }
}
