namespace Vantle.UI;

/// <summary>An area that brings a <see cref="Joystick"/> under the pointer, and steers it.</summary>
public sealed class JoystickArea : Component, INeedsRect, IPointerDown, IPointerUp, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>Null is the canvas above the area.</summary>
    public Canvas? canvas;
    public Joystick joystick = null!;
    /// <summary>Shows the stick only while the area is pressed.</summary>
    public bool autoHideJoystick = true;

    public void SetCanvas(Canvas pSanvas) => canvas = pSanvas;

    public void OnPointerDown(PointerEvent e)
    {
        ShowJoystick(true);
        PlaceJoystick(e);
    }

    public void OnPointerUp(PointerEvent e)
    {
        PlaceJoystick(e);
        ShowJoystick(false);
    }

    public void OnBeginDrag(PointerEvent e) => joystick.OnBeginDrag(e);
    public void OnDrag(PointerEvent e) => joystick.OnDrag(e);
    public void OnEndDrag(PointerEvent e) => joystick.OnEndDrag(e);

    protected override void OnStart() => ShowJoystick(false);

    protected override void OnDisabled()
    {
        if (joystick.IsAlive()) joystick.Release(); // the end of a drag under way will not come here
        ShowJoystick(false);
    }

    private void ShowJoystick(bool shown)
    {
        if (autoHideJoystick && joystick.IsAlive()) joystick.Owner.SetActive(shown);
    }

    /// <summary>On a canvas in the world the stick stays where it is.</summary>
    private void PlaceJoystick(PointerEvent e)
    {
        var kind = (canvas ?? Owner.GetInParents<Canvas>())?.Root.Kind;
        if (kind == CanvasKind.Overlay) joystick.Transform.Position = e.Position.WithZ();
        else if (kind == CanvasKind.Camera) joystick.Transform.Position = e.PressWorldPosition;
    }
}
