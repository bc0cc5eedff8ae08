namespace Engine;

/// <summary>The state of the primary pointer and the keys in this frame.</summary>
public static class Input
{
    private static readonly HashSet<Key> s_held = [], s_went = [];
    private static readonly List<Fed> s_fed = [];
    private static readonly Queue<Stroke> s_strokes = [];
    /// <summary>What a field has kept of a composition. The input method may yet hand it over as typed.</summary>
    private static string s_kept = "";

    /// <summary>Pixels, origin bottom left.</summary>
    public static Vector2 PointerPosition { get; private set; }
    public static bool PointerIsDown { get; private set; }
    /// <summary>True if the pointer went down in this frame, also over the interface.</summary>
    public static bool PointerWentDown { get; private set; }

    public static bool IsHeld(Key key) => s_held.Contains(key);
    public static bool WentDown(Key key) => s_went.Contains(key);
    public static bool AnyKeyWentDown => s_went.Count > 0;
    /// <summary>Text typed in this frame, until a field takes it.</summary>
    public static string Typed => string.Concat(s_strokes.Select(static stroke => stroke.Text));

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
        public bool IsTyping => What is Happening.KeyDown or Happening.KeyUp or Happening.Text or Happening.Composing;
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

    /// <summary>The next step of typing that no field has read yet.</summary>
    internal static bool ReadStroke(out Stroke stroke)
    {
        while (s_strokes.TryDequeue(out stroke))
        {
            var wasKept = s_kept.Length > 0 && stroke.Text == s_kept;
            // Other keys end a composition, and may come before its text does.
            if (stroke is { Text.Length: > 0 } or { Composed.Text.Length: > 0 } or { Key: >= Key.A }) s_kept = "";
            if (!wasKept) return true;
        }
        return false;
    }

    /// <summary>Ends a composition whose text stays in its field as it is.</summary>
    internal static void KeepComposed(string text)
    {
        s_kept = text;
        App.Host?.EndComposing();
    }

    /// <summary>Gives the field all that was typed, and what is still composed. The next frame may come late, or never.</summary>
    internal static void FinishTyping()
    {
        Deliver(s_fed.FindAll(static fed => fed.IsTyping));
        s_fed.RemoveAll(static fed => fed.IsTyping);
        TextField.FinishTyping();
    }

    /// <summary>Delivers the events fed since the last frame.</summary>
    internal static void Route()
    {
        Deliver(s_fed);
        s_fed.Clear();
    }

    private static void Deliver(List<Fed> happenings)
    {
        foreach (var fed in happenings)
        {
            try { Take(fed); }
            catch (Exception error) { Log.Exception(error, $"Input ({fed.What})"); }
        }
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
                TextField.FinishTyping(); // the press may be on a button that uses the text
                PointerPress.Begin(fed.Pixel);
                break;
            case Happening.PointerUp:
                MovePointer(fed.Pixel);
                if (!PointerIsDown) break;
                PointerIsDown = false;
                PointerPress.End(fed.Pixel);
                break;
            case Happening.FocusLost:
                TextField.FinishTyping();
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
            case Happening.KeyDown:
                var isRepeat = !s_held.Add(fed.Key);
                if (!isRepeat) s_went.Add(fed.Key);
                s_strokes.Enqueue(new(fed.Key)
                {
                    WithControl = IsHeld(Key.LeftControl) || IsHeld(Key.RightControl),
                    IsRepeat = isRepeat,
                });
                break;
            case Happening.KeyUp:
                s_held.Remove(fed.Key);
                break;
            case Happening.Text:
                s_strokes.Enqueue(new(Text: fed.Text));
                break;
            case Happening.Composing:
                s_strokes.Enqueue(new(Composed: fed.Composed));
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
        while (ReadStroke(out _)) { } // nobody wanted it
        PointerWentDown = false;
    }

    internal static void Clear()
    {
        EndFrame();
        s_fed.Clear();
        s_held.Clear();
        s_kept = "";
        PointerPosition = default;
        PointerIsDown = false;
        PointerPress.Clear();
    }
}
