namespace Runtime.Extensions;

public static partial class TransformExtensions
{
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
