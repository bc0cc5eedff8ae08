namespace Runtime.Extensions;

// Anchors and sizes of interface rectangles, and the hierarchy.
public static partial class TransformExtensionsExtras
{
    /// <summary>The box of a rectangle in its own space; an empty box for a transform that is no rectangle.</summary>
    public static Bounds CalculateRelativeLocalBounds(this Transform transform) =>
        transform is UiRect rect ? Bounds.Of(rect.LocalArea) : default;

    /// <summary>The size delta that gives the rectangle this size between its anchors. Its parent must be a rectangle.</summary>
    public static Vector2 GetSizeDelta(this UiRect rect, in Vector2 size) =>
        size - ((UiRect)rect.Parent!).Size * (rect.AnchorMax - rect.AnchorMin);

    public static void GetSizeDelta(this UiRect rect, in Vector2 size, out Vector2 sizeDelta) => sizeDelta = rect.GetSizeDelta(size);
    public static float GetSizeDeltaX(this UiRect rect, float width) => rect.GetSizeDelta(new Vector2(width, 0)).X;
    public static float GetSizeDeltaY(this UiRect rect, float height) => rect.GetSizeDelta(new Vector2(0, height)).Y;

    /// <summary>Like <see cref="UiRect.Fill"/>, and also resets pivot, depth, rotation and scale.</summary>
    public static void Fill(UiRect rect)
    {
        rect.Pivot = new(.5f);
        rect.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        rect.Rotation = Quaternion.Identity;
        rect.Fill();
    }

    public static void FillWithParent(this UiRect rect, Transform parent, bool worldPositionStatys = true)
    {
        rect.Owner.SetParent(parent.Owner, worldPositionStatys);
        Fill(rect);
    }

    /// <summary>Fits the rectangle to its content now, not at the end of the frame.</summary>
    public static void ManualUpdate(this FitContent fitter) => LayoutQueue.Rebuild(fitter.Rect);

    /// <summary>The position after a round trip from the camera's viewport to the world and back; zero without a camera.</summary>
    public static Vector2 ToWorldPosition(this UiRect rect, Camera? camera = null) =>
        (camera ?? Camera.Main) is { } eye ? eye.WorldToViewport(eye.ViewportToWorld(rect.Position)).XY() : Vector2.Zero;

    /// <summary>The anchored position that puts the pivot of <paramref name="to"/> over that of <paramref name="from"/>.</summary>
    public static Vector2 ConvertAnchorPos(UiRect from, UiRect to) => WorldPoint.AnchoredOver(to, from);

    /// <summary>The anchored position at which the other rectangle lies over this one.</summary>
    public static Vector2 GetAnchorPosFrom(this UiRect transform, UiRect other) => ConvertAnchorPos(transform, other);

    // Single axes of a rectangle's place and size. Set replaces them, SetRelative adds to them.

    public static void SetAnchoredPositionX(this UiRect r, float x) => r.AnchoredPosition = r.AnchoredPosition with { X = x };
    public static void SetAnchoredPositionY(this UiRect r, float y) => r.AnchoredPosition = r.AnchoredPosition with { Y = y };
    public static void SetAnchoredPositionZ(this UiRect r, float z) => r.SetLocalPositionZ(z);
    public static void SetRelativeAnchoredPositionX(this UiRect r, float x) => r.AnchoredPosition += new Vector2(x, 0);
    public static void SetRelativeAnchoredPositionY(this UiRect r, float y) => r.AnchoredPosition += new Vector2(0, y);
    public static void SetRelativeAnchoredPositionZ(this UiRect r, float z) => r.SetRelativeLocalPositionZ(z);

    public static void SetOffsetMaxX(this UiRect r, float x) => r.OffsetMax = r.OffsetMax with { X = x };
    public static void SetOffsetMaxY(this UiRect r, float y) => r.OffsetMax = r.OffsetMax with { Y = y };
    public static void SetRelativeOffsetMaxX(this UiRect r, float x) => r.OffsetMax += new Vector2(x, 0);
    public static void SetRelativeOffsetMaxY(this UiRect r, float y) => r.OffsetMax += new Vector2(0, y);

    public static void SetOffsetMinX(this UiRect r, float x) => r.OffsetMin = r.OffsetMin with { X = x };
    public static void SetOffsetMinY(this UiRect r, float y) => r.OffsetMin = r.OffsetMin with { Y = y };
    public static void SetRelativeOffsetMinX(this UiRect r, float x) => r.OffsetMin += new Vector2(x, 0);
    public static void SetSetRelativeOffsetMinY(this UiRect r, float y) => r.OffsetMin += new Vector2(0, y);

    public static void SetSizeDeltaX(this UiRect r, float x) => r.SizeDelta = r.SizeDelta with { X = x };
    public static void SetSizeDeltaY(this UiRect r, float y) => r.SizeDelta = r.SizeDelta with { Y = y };
    public static void SetRelativeSizeDeltaX(this UiRect r, float x) => r.SizeDelta += new Vector2(x, 0);
    public static void SetRelativeSizeDeltaY(this UiRect r, float y) => r.SizeDelta += new Vector2(0, y);

    /// <summary>The descendant of this name, or null. A direct child is preferred to a deeper one.</summary>
    public static Transform? FindChildTransform(this Transform transform, string name) =>
        ChildrenOf(transform).FirstOrDefault(child => child.Owner.Name == name)
        ?? FirstInChildren(transform, child => child.FindChildTransform(name));

    public static SceneObject? FindChildSceneObject(this Transform transform, string name) => transform.FindChildTransform(name)?.Owner;

    /// <summary>The root itself or the nearest descendant of this name, or null.</summary>
    public static Transform? FindDeepChildBreadthFirst(this Transform root, string transformName)
    {
        var waiting = new Queue<Transform>([root]);
        while (waiting.TryDequeue(out var next))
        {
            if (next.Owner.Name == transformName) return next;
            foreach (var child in ChildrenOf(next)) waiting.Enqueue(child);
        }
        return null;
    }

    /// <summary>The first descendant of this name in depth-first order, or null. Never the root.</summary>
    public static Transform? FindDeepChildDepthFirst(this Transform root, string transformName) =>
        root.SearchHierarchy(node => node != root && node.Owner.Name == transformName);

    /// <summary>The first match in depth-first order, the root included, or null. A negative limit searches the whole tree.</summary>
    public static Transform? SearchHierarchy(this Transform root, Predicate<Transform> predicate, int depthLimit = -1)
    {
        if (predicate(root)) return root;
        return depthLimit == 0 ? null : FirstInChildren(root, child => child.SearchHierarchy(predicate, depthLimit - 1));
    }

    /// <summary>Visits the root and then its descendants. A negative limit visits the whole tree.</summary>
    public static void TraverseHierarchy(this Transform root, Action<Transform> callback, int depthLimit = -1)
    {
        callback(root);
        if (depthLimit == 0) return;
        foreach (var child in ChildrenOf(root)) child.TraverseHierarchy(callback, depthLimit - 1);
    }

    /// <summary>Visits the descendants and then the root. A negative limit visits the whole tree.</summary>
    public static void InverseTraverseHierarchy(this Transform root, Action<Transform> callback, int depthLimit = -1)
    {
        if (depthLimit != 0)
            foreach (var child in ChildrenOf(root)) child.InverseTraverseHierarchy(callback, depthLimit - 1);
        callback(root);
    }

    public static void ChangeLayersRecursively(this Transform transform, string name) =>
        transform.ChangeLayersRecursively(Layers.Find(name));

    public static void ChangeLayersRecursively(this Transform transform, int layer) =>
        transform.TraverseHierarchy(node => node.Owner.Layer = layer);

    private static Transform[] ChildrenOf(Transform parent) => [.. parent.Owner.Children.Select(static child => child.Transform)];

    private static Transform? FirstInChildren(Transform parent, Func<Transform, Transform?> search) =>
        ChildrenOf(parent).Select(search).FirstOrDefault(static found => found != null);
}
