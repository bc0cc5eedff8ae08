namespace Runtime.Utilities;

public static partial class TransformUtility
{
    /// <summary>A screen rectangle in the space of an interface object. False, and zero, for an object without extent.</summary>
    public static bool ScreenRectToLocalRectInRectangle(UiRect rectTransform, Area screenRect, out Area localRect)
    {
        localRect = default;
        if (!TryScreenToLocal(rectTransform, screenRect.Min, out var min) || !TryScreenToLocal(rectTransform, screenRect.Max, out var max))
            return false;
        localRect = Area.FromCorners(min, max);
        return true;
    }

    public static Area BoundsToScreenRect(Camera camera, Bounds bounds) => Around(CornersOf(bounds).Select(camera.WorldToScreen));

    /// <summary>The screen rectangle around all boxes, or with the check around those that the camera sees.</summary>
    public static Area BoundsToScreenRect(Camera camera, Bounds[] bounds, bool isInFrustumCheck = false) =>
        Union(from box in bounds where !isInFrustumCheck || IsInView(camera, box) select BoundsToScreenRect(camera, box));

    public static Area BoundsToScreenRectMinMax(Camera cam, Bounds bounds) =>
        Around([cam.WorldToScreen(bounds.Min), cam.WorldToScreen(bounds.Max)]);

    /// <summary>The screen rectangle of what the object itself draws; zero when it draws nothing.</summary>
    public static Area CalculateScreenRect(Transform trans, Camera camera) =>
        trans.Owner.Get<Visual>() is { } visual ? Around(WorldCorners(trans, BoxAtOrigin(visual)).Select(camera.WorldToScreen)) : default;

    /// <summary>The screen rectangle from the lower left to the upper right corner. Pass null for an overlay canvas.</summary>
    public static Area CalculateScreenRect(UiRect transform, Camera? camera, bool cutDecimals)
    {
        return Area.FromCorners(PixelOf(transform.LocalArea.Min), PixelOf(transform.LocalArea.Max));

        Vector2 PixelOf(Vector2 corner)
        {
            var pixel = camera?.WorldToScreen(transform.ToWorld(corner.WithZ())).XY() ?? WorldPoint.ToScreen(transform, corner);
            return cutDecimals ? Vector2.Truncate(pixel) : pixel;
        }
    }

    public static Area RectTransformToScreenSpace(IEnumerable<UiRect> rectTransforms, Camera? camera)
    {
        Area all = default;
        foreach (var rect in rectTransforms) CalculateCombineRect(ref all, CalculateScreenRect(rect, camera, cutDecimals: false));
        return all;
    }

    internal static bool TryScreenToLocal(UiRect rect, Vector2 pixel, out Vector2 local)
    {
        var hasExtent = rect.WorldScale is { X: not 0, Y: not 0 };
        local = hasExtent ? WorldPoint.ToLocal(rect, pixel) : Vector2.Zero;
        return hasExtent;
    }

    private static bool IsInView(Camera camera, Bounds box) =>
        camera.WorldToViewport(box.Min) is { X: <= 1, Y: <= 1 } && camera.WorldToViewport(box.Max) is { X: >= 0, Y: >= 0, Z: >= 0 };

    /// <summary>The corners of a box that was measured at the origin, where the object really stands.</summary>
    private static IEnumerable<Vector3> WorldCorners(Transform transform, Bounds box) =>
        CornersOf(box).Select(corner => transform.ToWorld(corner / transform.LocalScale));
}
