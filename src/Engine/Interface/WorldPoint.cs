namespace Engine;

/// <summary>Conversions between screen pixels, canvases and the world.</summary>
public static class WorldPoint
{
    /// <summary>Where a thing is seen in the world: for one on an overlay canvas the point behind its pixels.</summary>
    public static Vector3 Of(Transform thing)
    {
        var canvas = thing is UiRect ? thing.Owner.GetInParents<Canvas>()?.Root : null;
        if (canvas is not { Kind: CanvasKind.Overlay }) return thing.Position;
        return Camera.Main is { } camera ? camera.ScreenToWorld(thing.Position.XY()).WithZ() : Vector3.Zero;
    }

    /// <summary>The screen pixel at which a thing's position is seen.</summary>
    public static Vector2 ToScreen(Transform thing)
    {
        var canvas = thing is UiRect ? thing.Owner.GetInParents<Canvas>()?.Root : null;
        if (canvas is { Kind: CanvasKind.Overlay }) return thing.Position.XY();
        return (canvas?.Camera ?? Camera.Main)?.WorldToScreen(thing.Position).XY() ?? Vector2.Zero;
    }

    /// <summary>A screen pixel as world position in the space of an interface object's canvas.</summary>
    public static Vector3 FromScreen(UiRect rect, Vector2 pixel)
    {
        var canvas = rect.Owner.GetInParents<Canvas>()?.Root;
        if (canvas is null or { Kind: CanvasKind.Overlay }) return pixel.WithZ();
        return (canvas.Camera ?? Camera.Main)?.ScreenToWorld(pixel).WithZ() ?? Vector3.Zero;
    }

    /// <summary>A screen pixel in a rectangle's own space.</summary>
    public static Vector2 ToLocal(UiRect rect, Vector2 pixel) => rect.ToLocal(FromScreen(rect, pixel)).XY();
    public static bool Contains(UiRect rect, Vector2 pixel) => rect.LocalArea.Contains(ToLocal(rect, pixel));

    /// <summary>The anchored position that puts one rectangle's pivot over another thing.</summary>
    public static Vector2 AnchoredOver(UiRect rect, Transform target)
    {
        if (rect.Parent is not UiRect parent) return Vector2.Zero;
        var wanted = ToLocal(parent, ToScreen(target));
        return rect.AnchoredPosition + wanted - rect.LocalPosition.XY();
    }
}
