namespace Engine;

/// <summary>A pointer notice. Screen positions are pixels, origin bottom left.</summary>
public sealed class PointerEvent
{
    public int PointerId { get; internal set; } = -1;
    public Vector2 Position { get; internal set; }
    public Vector2 Delta { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    /// <summary>The camera that the pressed thing is seen by; none for overlay canvases.</summary>
    public Camera? PressCamera { get; internal set; }
    public Vector3 PressWorldPosition { get; internal set; }
    /// <summary>The object that took the down.</summary>
    public SceneObject? Pressed { get; internal set; }
    public bool IsDragging { get; internal set; }
    public float ScrollDelta { get; internal set; }
}

// A notice goes to the hit object or its nearest ancestor with a handler for it, there to every handler in order.
// A handler that does nothing still stops it. Up goes to the object that took the down; a click needs a release over it.
public interface IPointerDown { void OnPointerDown(PointerEvent e); }
public interface IPointerUp { void OnPointerUp(PointerEvent e); }
public interface IPointerClick { void OnPointerClick(PointerEvent e); }
public interface IPotentialDrag { void OnPotentialDrag(PointerEvent e); }
public interface IBeginDrag { void OnBeginDrag(PointerEvent e); }
public interface IDrag { void OnDrag(PointerEvent e); }
public interface IEndDrag { void OnEndDrag(PointerEvent e); }
public interface IScrollWheel { void OnScrollWheel(PointerEvent e); }

/// <summary>A tappable box in the world that moves and scales with its object.</summary>
public sealed class BoxCollider : Component
{
    public Vector2 Size { get; set; } = Vector2.One;
    public Vector2 Offset { get; set; }
    public Area Bounds => Transform.WorldBounds(new(Offset.X - Size.X / 2, Offset.Y - Size.Y / 2, Size.X, Size.Y));
}

/// <summary>Keys that the game asks for.</summary>
public enum Key
{
    None, Escape, Space, Enter, Backspace, Delete, Tab, Left, Right, Up, Down, LeftShift, RightShift, LeftControl, F1, F2, F3, F4, F5, F11, F12, Home, End,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
}

/// <summary>The state of the primary pointer and the keys in this frame.</summary>
public static partial class Input
{
    /// <summary>Pixels, origin bottom left.</summary>
    public static Vector2 PointerPosition { get; private set; }
    public static bool PointerIsDown { get; private set; }
    /// <summary>It went down in this frame, anywhere, also over the interface.</summary>
    public static bool PointerWentDown { get; private set; }
    public static bool PointerWentUp { get; private set; }

    private static readonly HashSet<Key> s_held = [], s_went = [];
    public static bool IsHeld(Key key) => s_held.Contains(key);
    public static bool WentDown(Key key) => s_went.Contains(key);
    public static bool AnyKeyWentDown => s_went.Count > 0;
    /// <summary>Text typed in this frame.</summary>
    public static string Typed { get; private set; } = "";
}
