namespace Engine;

/// <summary>What an input method composes, and the part that it converts at present: none while both ends are 0.</summary>
internal readonly record struct Composition(string Text, int From = 0, int To = 0)
{
    public static readonly Composition None = new("");
}

/// <summary>The state of the primary pointer and the keys in this frame.</summary>
public static class Input
{
    private static readonly HashSet<Key> s_held = [], s_went = [], s_typed = [], s_wentWithControl = [];
    private static readonly List<Fed> s_fed = [];
    /// <summary>What a field has kept of a composition. The input method may yet hand it over as typed.</summary>
    private static string s_kept = "";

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
    /// <summary>Text typed in this frame, until a field takes it.</summary>
    public static string Typed { get; private set; } = "";
    /// <summary>What an input method still composes, such as a Korean name's last syllable. It stands behind all that was typed.</summary>
    internal static Composition Composed { get; private set; } = Composition.None;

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

    private enum Happening { PointerMoved, PointerDown, PointerUp, FocusLost, Wheel, KeyDown, KeyUp, Text, Composing }
    private readonly record struct Fed(Happening What, Vector2 Pixel = default, Key Key = default, string Text = "")
    {
        public Composition Composed { get; init; }
    }

    internal static void FeedPointerMoved(Vector2 pixel) => s_fed.Add(new(Happening.PointerMoved, pixel));
    internal static void FeedPointerDown(Vector2 pixel) => s_fed.Add(new(Happening.PointerDown, pixel));
    internal static void FeedPointerUp(Vector2 pixel) => s_fed.Add(new(Happening.PointerUp, pixel));
    /// <summary>Ends a press without a click, for the window may never hear of the release.</summary>
    internal static void FeedFocusLost() => s_fed.Add(new(Happening.FocusLost));
    /// <summary>Turns of the wheel, away from the user being positive.</summary>
    internal static void FeedWheel(float turns) => s_fed.Add(new(Happening.Wheel, new(0, turns)));
    /// <summary>Repeats of a held key are fed too.</summary>
    internal static void FeedKeyDown(Key key) => s_fed.Add(new(Happening.KeyDown, Key: key));
    internal static void FeedKeyUp(Key key) => s_fed.Add(new(Happening.KeyUp, Key: key));
    internal static void FeedText(string text) => s_fed.Add(new(Happening.Text, Text: text));

    /// <summary>An empty text ends the composition. What the player has chosen is fed as text.</summary>
    internal static void FeedComposing(Composition composed) => s_fed.Add(new(Happening.Composing) { Composed = composed });

    /// <summary>Gives what was typed to the one field that it is for.</summary>
    internal static string TakeTyped()
    {
        var typed = Typed;
        Typed = "";
        return typed;
    }

    /// <summary>Ends a composition whose text stays in its field as it is.</summary>
    internal static void KeepComposed()
    {
        if (Composed.Text.Length == 0) return;
        s_kept = Composed.Text;
        Composed = Composition.None;
        App.Host?.EndComposing();
    }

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
                TextField.Focused?.EndComposing(); // the press may be on a button that uses the text
                PointerPress.Begin(fed.Pixel);
                break;
            case Happening.PointerUp:
                MovePointer(fed.Pixel);
                if (!PointerIsDown) break;
                PointerIsDown = false;
                PointerPress.End(fed.Pixel);
                break;
            case Happening.FocusLost:
                TextField.Focused?.EndComposing();
                if (!PointerIsDown) break;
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
            case Happening.KeyDown when Composed.Text.Length > 0 && fed.Key != Key.Enter:
                break; // the input method's own. Enter ends the composition, and confirms the field too.
            case Happening.KeyDown:
                s_kept = "";
                if (s_held.Add(fed.Key)) s_went.Add(fed.Key);
                if (IsHeld(Key.LeftControl) || IsHeld(Key.RightControl)) s_wentWithControl.Add(fed.Key);
                s_typed.Add(fed.Key);
                break;
            case Happening.KeyUp:
                s_held.Remove(fed.Key);
                break;
            case Happening.Text:
                if (fed.Text != s_kept) Typed += fed.Text;
                s_kept = "";
                break;
            case Happening.Composing:
                if (fed.Composed.Text.Length > 0) s_kept = "";
                Composed = TextField.Focused == null ? Composition.None : fed.Composed;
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
        s_kept = "";
        Composed = Composition.None;
        PointerPosition = default;
        PointerIsDown = false;
        PointerPress.Clear();
    }
}
