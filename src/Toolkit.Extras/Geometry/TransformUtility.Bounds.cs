using Runtime.Extensions;

namespace Runtime.Utilities;

public static partial class TransformUtility
{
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

    /// <summary>The box that an object, and if asked each direct child, has when it stands unrotated at the origin.</summary>
    public static Bounds CalculateUnscaledBounds(Transform transform, bool includeChildrens)
    {
        var result = new CalculateBoundsResult();
        CalculateUnscaledBounds(transform, result, includeChildrens);
        return result.OrPointAt(transform.Position);
    }

    public static void CalculateUnscaledBounds(Transform transform, CalculateBoundsResult result, bool includeChildrens) =>
        transform.TraverseHierarchy(node =>
        {
            if (node is UiRect rect) CalculateBounds(rect, result);
            else if (node.Owner.Get<Visual>() is { } visual) CalculateUnscaledBounds(visual, result);
        }, depthLimit: includeChildrens ? 1 : 0);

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
}
