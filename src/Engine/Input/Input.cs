namespace Engine;

/// <summary>The state of the primary pointer and the keys in this frame.</summary>
public static partial class Input
{
    private static readonly HashSet<Key> s_held = [], s_went = [], s_typed = [], s_wentWithControl = [];

    /// <summary>Pixels, origin bottom left.</summary>
    public static Vector2 PointerPosition { get; private set; }
    public static bool PointerIsDown { get; private set; }
    /// <summary>True if the pointer went down in this frame, also over the interface.</summary>
    public static bool PointerWentDown { get; private set; }
    public static bool PointerWentUp { get; private set; }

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
}
