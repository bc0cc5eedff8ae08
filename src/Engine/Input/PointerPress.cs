namespace Engine;

/// <summary>One press of the pointer from down to up: its receivers, and whether it becomes a click or a drag.</summary>
internal static class PointerPress
{
    /// <summary>Pixels on an ordinary screen that a pointer may tremble before a press becomes a drag.</summary>
    private const float DragThreshold = 10;
    /// <summary>The same for a press on a button or on food. Up to here it is a click, also when the pointer has left them.</summary>
    private const float ClickThreshold = 16;
    /// <summary>
    /// Interface units that a pressed thing may move away and still be clicked. Food travels less during a tap, and a turn of the wheel
    /// moves a list further.
    /// </summary>
    private const float LongestTravel = 120;

    private static PointerEvent? s_event;
    private static SceneObject? s_hit, s_pressed, s_clicked, s_dragged;
    /// <summary>The pressed point in the space of what was hit.</summary>
    private static Vector2 s_hitPoint;
    /// <summary>Where the pointer had gone far enough for a drag. One that had to wait begins there too, so that it goes as far.</summary>
    private static Vector2? s_dragStart;

    public static void Begin(Vector2 pixel)
    {
        Clear();
        var hit = s_hit = HitTest.Top(pixel);
        var e = s_event = new() { Position = pixel, PressPosition = pixel };
        if (hit == null) return;
        e.PressCamera = hit.GetInParents<Canvas>() is { } canvas ? canvas.ViewCamera : Camera.Main;
        e.PressWorldPosition = (e.PressCamera?.ScreenToWorld(pixel) ?? pixel).WithZ();
        s_hitPoint = hit.Transform.ToLocal(e.PressWorldPosition).XY();
        s_clicked = hit.Receiver<IPointerClick>();
        // A control that has woken by the time of the release has done so under a finger that meant something else.
        if (s_clicked?.Get<Control>() is { IsActiveAndEnabled: true, TakesPress: false }) s_clicked = null;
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
            var slide = Slide(e);
            if (slide < DragThreshold)
            {
                s_dragStart = null; // the next one may go the other way
                return;
            }
            s_dragStart ??= pixel;
            if (s_clicked != null && slide <= ClickThreshold) return;
            e.Position = s_dragStart.Value;
            BeginDrag(e);
            e.Position = pixel;
        }
        s_dragged?.NotifyHere<IDrag>(e, static (h, e) => h.OnDrag(e));
    }

    /// <summary>How far the pointer is from where it went down, in pixels of an ordinary screen.</summary>
    private static float Slide(PointerEvent e) => Vector2.Distance(e.Position, e.PressPosition) * 96 / Screen.DotsPerInch;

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
        if (clicked != null && (IsOver(clicked, pixel) || (Slide(e) <= ClickThreshold && IsStillThere(clicked, e))))
            clicked.NotifyHere<IPointerClick>(e, static (h, e) => h.OnPointerClick(e));
        Cancel();
    }

    private static bool IsOver(SceneObject clicked, Vector2 pixel) => HitTest.Top(pixel)?.Receiver<IPointerClick>() == clicked;

    /// <summary>Whether the pressed point, which shrinks and moves with its object, is near and still uncovered.</summary>
    private static bool IsStillThere(SceneObject clicked, PointerEvent e)
    {
        var now = WorldPoint.ToScreen(s_hit!.Transform, s_hitPoint);
        return Vector2.Distance(now, e.PressPosition) < LongestTravel * Canvas.ScaleFactor && IsOver(clicked, now);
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
        s_hit = s_pressed = s_clicked = s_dragged = null;
        s_dragStart = null;
    }
}
