namespace Runtime.Extensions;

/// <summary>Short forms for transforms: single axes, searches through the hierarchy, rectangles, and a bouncy tween.</summary>
public static partial class TransformExtensions
{
    /// <summary>Squashes, stretches, and returns to the current scale.</summary>
    public static Sequence DOBouncyScale(this Transform node, float duration, float strength)
    {
        var scale = node.LocalScale;
        return Sequence.Create()
            .Append(node.TweenScale(scale * new Vector3(1 + strength, 1 - strength, 1), duration * .4f))
            .Append(node.TweenScale(scale * new Vector3(1 - strength, 1 + strength, 1), duration * .4f))
            .Append(node.TweenScale(scale, duration * .2f));
    }

    public static T GetOrAddComponent<T>(this Component component) where T : Component, new() => component.Owner.GetOrAdd<T>();

    /// <summary>Destroys every child, the last one first: at once if forced, else at the end of the frame.</summary>
    public static void RemoveAllChildren(this Transform transform, bool force = false)
    {
        foreach (var child in transform.Owner.Children.Reverse().ToArray())
        {
            if (force) child.DestroyNow();
            else child.Destroy();
        }
    }

    public static void RemoveAllChildren(this SceneObject sceneObject) => sceneObject.Transform.RemoveAllChildren();

    private static Vector2 XZ(this Vector3 v) => new(v.X, v.Z);
    private static Vector2 YZ(this Vector3 v) => new(v.Y, v.Z);

    private static Vector3 With(this Vector3 v, float? x = null, float? y = null, float? z = null) => new(x ?? v.X, y ?? v.Y, z ?? v.Z);
}
