namespace Vantle.UI;

/// <summary>Tells a press on its object to whoever wants to move with it.</summary>
public sealed class PressTrigger : Component, IPointerDown, IPointerUp
{
    public Action<PointerEvent>? Down { get; init; }
    public Action<PointerEvent>? Up { get; init; }

    public void OnPointerDown(PointerEvent e) => Down?.Invoke(e);
    public void OnPointerUp(PointerEvent e) => Up?.Invoke(e);
}
