/*
 * Changes single axes of vectors and transforms and leaves the others as they are. The vector
 * methods return a changed copy, whereas the axis setters of a transform write to it through
 * Placed, PlacedLocally or Scaled and return that same transform, so that calls can be chained. A
 * second group reads, sorts and walks the children of a transform.
 */
namespace Vantle;

// Single axes of vectors and transforms, and a transform's children.
public static partial class TransformExtension
{
    public static Vector3 Add(this Vector3 pVector, Vector3 pValue) => pVector + pValue;
    /// <summary>
    /// Vector3 is a struct and "with" copies it, so the caller's own vector stays unchanged.
    /// </summary>
    public static Vector3 AddZ(this Vector3 pVector, float pValue) => pVector with { Z = pVector.Z + pValue };
    public static Vector3 SetX(this Vector3 pVector, float pValue) => pVector with { X = pValue };
    public static Vector3 SetZ(this Vector3 pVector, float pValue) => pVector with { Z = pValue };
    public static Vector2 ToVector2(this Vector3 pVector) => pVector.XY();
    public static Vector3 AddX(this Vector2 pVector, float pValue) => pVector.WithZ().AddX(pValue);
    public static Vector3 AddY(this Vector2 pVector, float pValue) => pVector.WithZ().AddY(pValue);

    /// <summary>
    /// The whole vector is read, changed in one axis and written back, so the other two keep their
    /// values.
    /// </summary>
    public static Transform SetPosX(this Transform t, float x) => t.Placed(t.Position with { X = x });
    public static Transform SetPosY(this Transform t, float y) => t.Placed(t.Position with { Y = y });
    public static Transform SetPosZ(this Transform t, float z) => t.Placed(t.Position with { Z = z });
    public static Transform AddPosX(this Transform t, float x) => t.Placed(t.Position.AddX(x));
    public static Transform AddPosY(this Transform t, float y) => t.Placed(t.Position.AddY(y));
    public static Transform AddPosZ(this Transform t, float z) => t.Placed(t.Position.AddZ(z));
    public static Transform SetLocalPosX(this Transform t, float x) => t.PlacedLocally(t.LocalPosition with { X = x });
    public static Transform SetLocalPosY(this Transform t, float y) => t.PlacedLocally(t.LocalPosition with { Y = y });
    public static Transform SetLocalPosZ(this Transform t, float z) => t.PlacedLocally(t.LocalPosition with { Z = z });
    public static Transform SetScaleX(this Transform t, float x) => t.Scaled(t.LocalScale with { X = x });
    public static Transform SetScaleY(this Transform t, float y) => t.Scaled(t.LocalScale with { Y = y });
    public static Transform SetScaleZ(this Transform t, float z) => t.Scaled(t.LocalScale with { Z = z });
    /// <summary>
    /// Reverses the sign whatever it is, so a second call undoes the first.
    /// </summary>
    public static Transform FlipX(this Transform t) => t.SetScaleX(-t.LocalScale.X);
    public static Transform FlipY(this Transform t) => t.SetScaleY(-t.LocalScale.Y);
    /// <summary>
    /// Sets the sign instead of reversing it, so repeating the call changes nothing more. A
    /// direction of 1 or more gives a positive scale, zero and below a negative one: a scale of -2
    /// becomes 2 for direction 1 and stays -2 for direction 0.
    /// </summary>
    public static Transform FlipX(this Transform t, int direction) => t.SetScaleX(MathF.CopySign(t.LocalScale.X, direction >= 1 ? 1 : -1));
    public static Transform FlipY(this Transform t, int direction) => t.SetScaleY(MathF.CopySign(t.LocalScale.Y, direction >= 1 ? 1 : -1));

    public static Transform Reset(this Transform t)
    {
        t.LocalRotation = Quaternion.Identity;
        return t.PlacedLocally(Vector3.Zero).Scaled(Vector3.One);
    }

    /// <summary>Turns about the vertical axis to face a direction, whose y is ignored.</summary>
    public static Transform LookAtDirection(this Transform t, Vector3 pDirection)
    {
        // A direction with neither x nor z has no heading, so the rotation is kept. Otherwise the
        // Euler angles are replaced as a whole, which also clears a tilt about x or z.
        if (pDirection is not { X: 0, Z: 0 }) t.Euler = new(0, MathHelper.AtanDeg(pDirection.X, pDirection.Z), 0);
        return t;
    }

    /// <summary>
    /// Returns a new list, so Sort can reorder the children while going through it.
    /// </summary>
    public static List<Transform> GetChildren(this Transform t) => [.. t.Owner.Children.Select(static child => child.Transform)];
    /// <summary>
    /// A transform without a parent has depth 0, its child 1, its grandchild 2.
    /// </summary>
    public static int HierarchyDeep(this Transform pTransform) => pTransform.Parent is { } parent ? parent.HierarchyDeep() + 1 : 0;

    /// <summary>Orders the direct children by rising keys.</summary>
    public static Transform Sort(this Transform t, Func<Transform, IComparable> sortFunction)
    {
        // Moving the children to the end by rising key leaves them sorted: 3, 1, 2 turns into 3,
        // 2, 1, then 3, 1, 2, then 1, 2, 3. OrderBy is stable, so equal keys keep their order.
        foreach (var child in t.GetChildren().OrderBy(sortFunction)) child.Owner.SetAsLastSibling();
        return t;
    }

    /// <summary>The transform and all below it, breadth first. Children are read when the walk moves past their parent.</summary>
    public static IEnumerable<Transform> GetAllChildren(this Transform t)
    {
        // First in, first out gives level after level: for A with children B and C, and D under B,
        // the order is A, B, C, D.
        var waiting = new Queue<Transform>([t]);
        while (waiting.TryDequeue(out var next))
        {
            yield return next;
            foreach (var child in next.Owner.Children) waiting.Enqueue(child.Transform);
        }
    }

    private static Transform Placed(this Transform t, Vector3 position)
    {
        t.Position = position;
        return t;
    }

    private static Transform PlacedLocally(this Transform t, Vector3 position)
    {
        t.LocalPosition = position;
        return t;
    }

    private static Transform Scaled(this Transform t, Vector3 scale)
    {
        t.LocalScale = scale;
        return t;
    }
}
