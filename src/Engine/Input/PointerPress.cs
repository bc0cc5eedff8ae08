namespace Engine;

/// <summary>One press of the pointer from down to up: its receivers, and when it becomes a drag.</summary>
internal static class PointerPress
{
    /// <summary>Pixels on an ordinary screen that a pointer may tremble before a press becomes a drag.</summary>
    private const float DragThreshold = 10;

    private static PointerEvent? s_event;
    private static SceneObject? s_pressed, s_clicked, s_dragged;

    public static void Begin(Vector2 pixel)
    {
        Clear();
        var hit = HitTest.Top(pixel);
        var e = s_event = new() { Position = pixel, PressPosition = pixel };
        if (hit == null) return;
        e.PressCamera = hit.GetInParents<Canvas>() is { } canvas ? canvas.ViewCamera : Camera.Main;
        e.PressWorldPosition = (e.PressCamera?.ScreenToWorld(pixel) ?? pixel).WithZ();
        s_clicked = hit.Receiver<IPointerClick>();
        s_dragged = hit.Receiver<IDrag>();
        s_pressed = hit.Receiver<IPointerDown>() ?? s_clicked;
        s_pressed?.NotifyHere<IPointerDown>(e, static (h, e) => h.OnPointerDown(e));
        s_dragged?.Notify<IPotentialDrag>(e, static (h, e) => h.OnPotentialDrag(e));
    }

    public static void Move(Vector2 pixel)
    {
        if (s_event is not { } e) return;
        e.Position = pixel;
        if (s_dragged == null) return;
        if (!e.IsDragging)
        {
            if (Vector2.Distance(pixel, e.PressPosition) < DragThreshold * Screen.DotsPerInch / 96) return;
            BeginDrag(e);
        }
        s_dragged?.NotifyHere<IDrag>(e, static (h, e) => h.OnDrag(e));
    }

    private static void BeginDrag(PointerEvent e)
    {
        e.IsDragging = true;
        // The pressed object is released, so that a button inside a list springs back when the list takes over.
        if (s_pressed != s_dragged) Release(e);
        s_clicked = null;
        s_dragged?.NotifyHere<IBeginDrag>(e, static (h, e) => h.OnBeginDrag(e));
    }

    public static void End(Vector2 pixel)
    {
        if (s_event is not { } e) return;
        e.Position = pixel;
        var clicked = s_clicked;
        Release(e);
        if (clicked != null && HitTest.Top(pixel)?.Receiver<IPointerClick>() == clicked)
            clicked.NotifyHere<IPointerClick>(e, static (h, e) => h.OnPointerClick(e));
        Cancel();
    }

    /// <summary>Lets go of everything, without a click.</summary>
    public static void Cancel()
    {
        if (s_event is not { } e) return;
        Release(e);
        if (e.IsDragging) s_dragged?.NotifyHere<IEndDrag>(e, static (h, e) => h.OnEndDrag(e));
        Clear();
    }

    private static void Release(PointerEvent e)
    {
        var pressed = s_pressed;
        s_pressed = null;
        pressed?.NotifyHere<IPointerUp>(e, static (h, e) => h.OnPointerUp(e));
    }

    public static void Clear()
    {
        s_event = null;
        s_pressed = s_clicked = s_dragged = null;
    }
}
