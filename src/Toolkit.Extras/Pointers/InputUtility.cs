namespace Runtime.Utilities;

/// <summary>Tells what of the interface lies under the pointer.</summary>
public static class InputUtility
{
    /// <summary>True if the pointer is over the interface. A lone object with <see cref="IgnorePointer"/> does not count.</summary>
    public static bool IsPointerOverUIObject() => GetCurrentObjectsInPointerPosition() is { Count: > 0 };

    /// <summary>The interface objects under the pointer, topmost first; null for a lone one with <see cref="IgnorePointer"/>.</summary>
    public static List<SceneObject>? GetCurrentObjectsInPointerPosition()
    {
        var hits = HitsAt(Input.PointerPosition);
        return hits is [var only] && only.Get<IgnorePointer>() != null ? null : hits;
    }

    public static bool IsPointerOnlyInRoadPathScrollingContainer(Vector2 checkedPosition) =>
        HitsAt(checkedPosition) is [var only] && only.Get<RoadPathScrollingPointer>() != null;

    private static List<SceneObject> HitsAt(Vector2 pixel) => Input.AllAt(pixel).FindAll(static hit => hit.HasRect);
}

/// <summary>Marks the object on which a road of levels is scrolled.</summary>
public sealed class RoadPathScrollingPointer : Component;
