using Runtime.Extensions;

namespace Runtime.Utilities;

/// <summary>Boxes around objects and their hierarchies, and the screen rectangles that those cover.</summary>
public static class TransformUtility
{
    private const int s_numberOfSourcePoints = 8;

    /// <summary>Points on a circle, counter-clockwise from the right.</summary>
    public static List<Vector2> GetPositionsAroundPoint(Vector2 centerPoint, int numberOfPositions, float space) =>
    [
        .. from i in Enumerable.Range(0, numberOfPositions)
           let angle = MathF.Tau * i / numberOfPositions
           select centerPoint + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * space,
    ];

    /// <summary>The middle of what the object itself draws, else its position.</summary>
    public static Vector3 GetCenter(Transform target) => target.Owner.Get<Visual>() is { } visual ? BoxOf(visual).Center : target.Position;

    /// <summary>The average of the objects' centres.</summary>
    public static Vector3 GetCommonCenter(IList<Transform> transforms) => CenterPoint([.. transforms.Select(GetCenter)]);

    /// <summary>The average of the vectors; zero when there are none.</summary>
    public static Vector3 CenterPoint(Vector3[]? vectors) =>
        vectors is { Length: > 0 } ? vectors.Aggregate(Vector3.Add) / vectors.Length : Vector3.Zero;

    /// <summary>Widens a minimum and a maximum to include a point.</summary>
    public static void GetMinMax(Vector2 point, ref Vector2 min, ref Vector2 max)
    {
        min = Vector2.Min(min, point);
        max = Vector2.Max(max, point);
    }

    /// <summary>Widens a rectangle to include another. A rectangle without size counts as nothing.</summary>
    public static void CalculateCombineRect(ref Area combineRect, Area rect)
    {
        if (rect.Size == Vector2.Zero) return;
        combineRect = combineRect.Size == Vector2.Zero ? rect : combineRect.Join(rect);
    }

    /// <summary>The rectangle around some points; the zero rectangle when there are none.</summary>
    private static Area Around(IEnumerable<Vector3> points) => Union(points.Select(static p => new Area(p.X, p.Y, 0, 0)));

    private static Area Union(IEnumerable<Area> areas) => areas.DefaultIfEmpty().Aggregate(static (all, next) => all.Join(next));

    /// <summary>Collects the union of boxes.</summary>
    public sealed class CalculateBoundsResult
    {
        public Bounds Bounds { get; private set; }
        /// <summary>False until the first box was merged in.</summary>
        public bool Initialized { get; private set; }

        internal void Merge(Bounds box)
        {
            Bounds = Initialized ? Bounds.Join(box) : box;
            Initialized = true;
        }

        internal Bounds OrPointAt(Vector3 position) => Initialized ? Bounds : new(position, Vector3.Zero);
    }

    /// <summary>The world box around the whole hierarchies of these objects; without size when they draw nothing.</summary>
    public static Bounds CalculateBounds(Transform[] transforms)
    {
        var result = new CalculateBoundsResult();
        foreach (var transform in transforms) CalculateBounds(transform, result);
        return result.OrPointAt(CenterPoint([.. transforms.Select(static t => t.Position)]));
    }

    public static Bounds CalculateBounds(Transform transform) => CalculateBounds([transform]);

    public static void CalculateBounds(Transform transform, CalculateBoundsResult result) => transform.TraverseHierarchy(node =>
    {
        if (node is UiRect rect) CalculateBounds(rect, result);
        else if (node.Owner.Get<Visual>() is { } visual) CalculateBounds(visual, result);
    });

    /// <summary>Merges in this one rectangle, without its children.</summary>
    public static void CalculateBounds(UiRect rt, CalculateBoundsResult result) =>
        result.Merge(TranslateBounds(rt.World, rt.CalculateRelativeLocalBounds()));

    /// <summary>Merges in this one visual. Particles count as nothing.</summary>
    public static void CalculateBounds(Visual renderer, CalculateBoundsResult result)
    {
        if (renderer is not Particles) result.Merge(BoxOf(renderer));
    }

    /// <summary>
    /// The box of an object that stands unrotated at the origin, and if asked of its direct children: interface objects where they lie on
    /// it, others at the origin, too.
    /// </summary>
    public static Bounds CalculateUnscaledBounds(Transform transform, bool includeChildrens)
    {
        var result = new CalculateBoundsResult();
        CalculateUnscaledBounds(transform, result, includeChildrens);
        return result.OrPointAt(transform.Position);
    }

    public static void CalculateUnscaledBounds(Transform transform, CalculateBoundsResult result, bool includeChildrens) =>
        transform.TraverseHierarchy(node =>
        {
            if (node is UiRect rect) result.Merge(TranslateBounds(PlaceAtOrigin(rect, transform), Bounds.Of(rect.LocalArea)));
            else if (node.Owner.Get<Visual>() is { } visual) CalculateUnscaledBounds(visual, result);
        }, depthLimit: includeChildrens ? 1 : 0);

    /// <summary>Where a rectangle lies while the measured object, which is itself or its parent, stands unrotated at the origin.</summary>
    private static Matrix4x4 PlaceAtOrigin(UiRect rect, Transform measured)
    {
        var scale = Matrix4x4.CreateScale(measured.WorldScale);
        if (rect == measured) return scale;
        var place = Matrix4x4.CreateScale(rect.LocalScale) * Matrix4x4.CreateFromQuaternion(rect.LocalRotation);
        place.Translation = rect.LocalPosition;
        return place * scale;
    }

    public static void CalculateUnscaledBounds(Visual renderer, CalculateBoundsResult result)
    {
        if (renderer is not Particles) result.Merge(BoxAtOrigin(renderer));
    }

    /// <summary>The unrotated box of every object in the hierarchy that has one.</summary>
    public static Dictionary<Transform, Bounds> CalculateAllTransBound(Transform transform, bool includeInactive)
    {
        var boxes = new Dictionary<Transform, Bounds>();
        transform.TraverseHierarchy(node =>
        {
            if (!includeInactive && !node.Owner.ActiveInHierarchy) return;
            var box = CalculateUnscaledBounds(node, includeChildrens: false);
            if (box.Size != Vector3.Zero) boxes[node] = box;
        });
        return boxes;
    }

    /// <summary>The axis-aligned box around a transformed box.</summary>
    public static Bounds TranslateBounds(in Matrix4x4 matrix, in Bounds bounds)
    {
        var size = Vector3.Abs(Vector3.TransformNormal(Vector3.UnitX * bounds.Size, matrix))
            + Vector3.Abs(Vector3.TransformNormal(Vector3.UnitY * bounds.Size, matrix))
            + Vector3.Abs(Vector3.TransformNormal(Vector3.UnitZ * bounds.Size, matrix));
        return new(Vector3.Transform(bounds.Center, matrix), size);
    }

    private static Bounds BoxOf(Visual visual) => Bounds.Of(visual.Bounds, visual.Transform.Position.Z);

    private static Bounds BoxAtOrigin(Visual visual)
    {
        var transform = visual.Transform;
        var position = transform.LocalPosition;
        var rotation = transform.LocalRotation;
        transform.Position = Vector3.Zero;
        transform.Rotation = Quaternion.Identity;
        var box = BoxOf(visual);
        transform.SetLocal(position, rotation, transform.LocalScale);
        return box;
    }

    /// <summary>The eight corners. Bits 0, 1 and 2 of the index choose the maximum of x, y and z.</summary>
    private static IEnumerable<Vector3> CornersOf(Bounds box) =>
        Enumerable.Range(0, 8).Select(i => box.Min + box.Size * new Vector3(i & 1, i >> 1 & 1, i >> 2));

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
            .Select(corner => new CalculatePointResult
            {
                point = IsOnOverlay(transform) ? corner : MathUtility.CalculateScreenPosition(corner, camera),
            })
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
    public static Area CalculateScreenRect(Transform trans, Camera camera)
    {
        if (trans is UiRect rect && trans.Owner.Get<Graphic>() != null) return WorldPoint.ScreenArea(rect);
        return trans.Owner.Get<Visual>() is { } visual
            ? Around(WorldCorners(trans, BoxAtOrigin(visual)).Select(camera.WorldToScreen))
            : default;
    }

    /// <summary>The screen rectangle from the lower left to the upper right corner. An overlay canvas needs no camera.</summary>
    public static Area CalculateScreenRect(UiRect transform, Camera? camera, bool cutDecimals)
    {
        if (IsOnOverlay(transform)) camera = null;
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

    /// <summary>An overlay canvas is placed in screen pixels, and no camera sees it.</summary>
    private static bool IsOnOverlay(Transform transform) =>
        transform is UiRect && transform.Owner.GetInParents<Canvas>()?.Root.Kind == CanvasKind.Overlay;

    /// <summary>The corners of a box that was measured at the origin, where the object really stands.</summary>
    private static IEnumerable<Vector3> WorldCorners(Transform transform, Bounds box)
    {
        var scale = transform.WorldScale;
        for (var axis = 0; axis < 3; axis++)
            if (scale[axis] == 0) scale[axis] = 1; // the object is flat there whatever it is divided by
        return CornersOf(box).Select(corner => transform.ToWorld(corner / scale));
    }
}
