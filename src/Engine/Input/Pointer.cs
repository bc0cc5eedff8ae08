namespace Engine;

/// <summary>A pointer notice. Screen positions are pixels, origin bottom left. One object lives from press to release.</summary>
public sealed class PointerEvent
{
    public int PointerId { get; internal set; } = -1;
    public Vector2 Position { get; internal set; }
    /// <summary>Pixels since the last notice.</summary>
    public Vector2 Delta { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    /// <summary>The camera that the pressed thing is seen by; none for overlay canvases.</summary>
    public Camera? PressCamera { get; internal set; }
    public Vector3 PressWorldPosition { get; internal set; }
    /// <summary>The object that took the down.</summary>
    public SceneObject? Pressed { get; internal set; }
    public bool IsDragging { get; internal set; }
    /// <summary>Turns of the wheel, away from the user being positive.</summary>
    public float ScrollDelta { get; internal set; }
}

// A notice goes to the hit object or its nearest ancestor with a handler for it, there to every handler in order.
// A handler that does nothing still stops it. Up goes to the object that took the down; a click needs a release over it.
public interface IPointerDown { void OnPointerDown(PointerEvent e); }
public interface IPointerUp { void OnPointerUp(PointerEvent e); }
public interface IPointerClick { void OnPointerClick(PointerEvent e); }
/// <summary>Pressed, and perhaps about to be dragged: the moment to stop what still glides.</summary>
public interface IPotentialDrag { void OnPotentialDrag(PointerEvent e); }
public interface IBeginDrag { void OnBeginDrag(PointerEvent e); }
public interface IDrag { void OnDrag(PointerEvent e); }
public interface IEndDrag { void OnEndDrag(PointerEvent e); }
public interface IScrollWheel { void OnScrollWheel(PointerEvent e); }
