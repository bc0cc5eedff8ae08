namespace Engine;

/// <summary>A pointer event. Screen positions are pixels, origin bottom left. One instance is used from press to release.</summary>
public sealed class PointerEvent
{
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    /// <summary>The camera that shows the pressed object; null for overlay canvases.</summary>
    public Camera? PressCamera { get; internal set; }
    public Vector3 PressWorldPosition { get; internal set; }
    public bool IsDragging { get; internal set; }
    /// <summary>Turns of the wheel, away from the user being positive.</summary>
    public float ScrollDelta { get; internal set; }
}

// A pointer event goes to the hit object, or its nearest ancestor with a handler for it, and there to every handler in order.
// Pointer-up goes to the object that received the down; a click needs a release over it, or close to where it was pressed.
public interface IPointerDown { void OnPointerDown(PointerEvent e); }
public interface IPointerUp { void OnPointerUp(PointerEvent e); }
public interface IPointerClick { void OnPointerClick(PointerEvent e); }
/// <summary>Pressed, and perhaps about to be dragged: the moment to stop what still glides.</summary>
public interface IPotentialDrag { void OnPotentialDrag(PointerEvent e); }
public interface IBeginDrag { void OnBeginDrag(PointerEvent e); }
public interface IDrag { void OnDrag(PointerEvent e); }
public interface IEndDrag { void OnEndDrag(PointerEvent e); }
public interface IScrollWheel { void OnScrollWheel(PointerEvent e); }
