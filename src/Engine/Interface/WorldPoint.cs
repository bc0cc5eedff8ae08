namespace Engine;

/// <summary>Conversions between screen pixels, canvases and the world.</summary>
public static class WorldPoint
{
    /// <summary>The world position at which an object appears. For one on an overlay canvas, the point behind its pixels.</summary>
    public static Vector3 Of(Transform thing)
    {
        if (CanvasOf(thing) is not { IsOverlay: true }) return thing.Position;
        return Camera.Main is { } camera ? camera.ScreenToWorld(thing.Position.XY()).WithZ() : Vector3.Zero;
    }

    /// <summary>The screen pixel at which a thing's position, or another point of its own space, is seen.</summary>
    public static Vector2 ToScreen(Transform thing, Vector2 local = default)
    {
        var world = thing.ToWorld(local.WithZ());
        var canvas = CanvasOf(thing);
        if (canvas is { IsOverlay: true }) return world.XY();
        return (canvas?.ViewCamera ?? Camera.Main)?.WorldToScreen(world).XY() ?? Vector2.Zero;
    }

    /// <summary>The upright box of screen pixels around a rectangle.</summary>
    public static Area ScreenArea(UiRect rect)
    {
        var area = rect.LocalArea;
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        for (var i = 0; i < 4; i++)
        {
            var corner = ToScreen(rect, new(i % 2 == 0 ? area.X : area.Max.X, i < 2 ? area.Y : area.Max.Y));
            min = Vector2.Min(min, corner);
            max = Vector2.Max(max, corner);
        }
        return Area.FromCorners(min, max);
    }

    /// <summary>A screen pixel as world position in the space of an interface object's canvas.</summary>
    public static Vector3 FromScreen(UiRect rect, Vector2 pixel)
    {
        var canvas = CanvasOf(rect);
        if (canvas is null or { IsOverlay: true }) return pixel.WithZ();
        return canvas.ViewCamera?.ScreenToWorld(pixel).WithZ() ?? Vector3.Zero;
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

    /// <summary>The pixel in the middle of what can be seen or tapped of an object.</summary>
    internal static Vector2 MiddlePixel(this SceneObject o)
    {
        if (o.Transform is UiRect rect) return ToScreen(rect, rect.LocalArea.Center);
        if (o.Get<BoxCollider>() != null) return ToScreen(o.Transform);
        var middle = o.Get<Visual>()?.Bounds.Center ?? o.Transform.Position.XY();
        return Camera.Main?.WorldToScreen(middle.WithZ()).XY() ?? Vector2.Zero;
    }

    private static Canvas? CanvasOf(Transform thing) => thing is UiRect ? thing.Owner.GetInParents<Canvas>() : null;
}
