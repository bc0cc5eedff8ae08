namespace Runtime.Utilities;

public static partial class TransformUtility
{
    private const int s_numberOfSourcePoints = 8;

    /// <summary>A corner of a box on the screen.</summary>
    public sealed class CalculatePointResult
    {
        /// <summary>Screen pixels, with the depth before the camera as z.</summary>
        public Vector3 point;
        /// <summary>The three corners that share an edge with this one.</summary>
        public CalculatePointResult[] edgePoints = [];
        /// <summary>True once this corner's edges have been clipped.</summary>
        public bool check;

        public void InitializedEdgePoint(CalculatePointResult edge1, CalculatePointResult edge2, CalculatePointResult edge3)
        {
            edgePoints = [edge1, edge2, edge3];
            check = false;
        }
    }

    /// <summary>The union of the clipped screen rectangles of many boxes. The flag is set when any of them is out of screen.</summary>
    public static Area CalculateCombineScreenRect(Dictionary<Transform, Bounds> unscaledBounds, Camera? camera, out bool outOfScreen)
    {
        Area all = default;
        outOfScreen = false;
        foreach (var (transform, box) in unscaledBounds)
        {
            CalculateCombineRect(ref all, CalculateScreenRectFromBound(transform, camera, box, out var isOut));
            outOfScreen |= isOut;
        }
        return all;
    }

    public static Area CalculateCombineScreenRect(Transform transform, Bounds unscaledBound, Camera? camera, out bool outOfScreen) =>
        CalculateCombineScreenRect(new Dictionary<Transform, Bounds> { [transform] = unscaledBound }, camera, out outOfScreen);

    /// <summary>
    /// The screen rectangle of an object's unrotated box, clipped along the box's edges. A box with half its corners off the
    /// screen, or all behind the camera, is out of screen and gives the zero rectangle.
    /// </summary>
    public static Area CalculateScreenRectFromBound(Transform transform, Camera? camera, Bounds bounds, out bool outOfScreen)
    {
        outOfScreen = false;
        if (camera == null) return default;
        var corners = WorldCorners(transform, bounds)
            .Select(corner => new CalculatePointResult { point = MathUtility.CalculateScreenPosition(corner, camera) })
            .ToList();
        var outside = corners.FindAll(CheckPointOutOfScreen);
        outOfScreen = outside.Count >= s_numberOfSourcePoints / 2 || corners.TrueForAll(static corner => corner.point.Z < 0);
        if (outOfScreen) return default;

        for (var i = 0; i < corners.Count; i++) corners[i].InitializedEdgePoint(corners[i ^ 1], corners[i ^ 2], corners[i ^ 4]);
        var polygon = corners.Except(outside).Select(static corner => corner.point).ToList();
        foreach (var corner in outside)
        {
            foreach (var neighbor in corner.edgePoints.Where(static other => !other.check)) GetInterceptionPoint(corner, neighbor, polygon);
            corner.check = true;
        }
        return Around(polygon);
    }

    public static bool CheckPointOutOfScreen(CalculatePointResult point) => !IsOnScreen(point.point);

    /// <summary>Adds the points where an edge crosses the screen's left, right, lower and upper side.</summary>
    public static void GetInterceptionPoint(CalculatePointResult pt1, CalculatePointResult pt2, List<Vector3> points)
    {
        if (pt1.point.Z < 0 || pt2.point.Z < 0) return;
        AddCrossing(axis: 0, 0);
        AddCrossing(axis: 0, Screen.Width);
        AddCrossing(axis: 1, 0);
        AddCrossing(axis: 1, Screen.Height);

        void AddCrossing(int axis, float side)
        {
            // An edge parallel to the side has no finite share, and fails this test.
            var share = (side - pt1.point[axis]) / (pt2.point[axis] - pt1.point[axis]);
            if (share is not (>= 0 and <= 1)) return;
            var crossing = Vector3.Lerp(pt1.point, pt2.point, share) with { Z = 0 };
            crossing[axis] = side;
            if (IsOnScreen(crossing)) points.Add(crossing);
        }
    }

    private static bool IsOnScreen(Vector3 point) => point is { X: >= 0, Y: >= 0 } && point.X <= Screen.Width && point.Y <= Screen.Height;
}
