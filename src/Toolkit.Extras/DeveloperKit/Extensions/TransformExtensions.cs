namespace tovik_sdk.Scripts.ExtensionMethods;

/// <summary>Operations on a transform and its direct children.</summary>
public static class TransformExtensions
{
    public static IEnumerable<Transform> Children(this Transform parent) => parent.Owner.Children.Select(static child => child.Transform);

    public static void PerformActionOnChildren(this Transform parent, Action<Transform> action, bool reverseOrder = false) =>
        parent.Owner.PerformActionOnChildren(child => action(child.Transform), reverseOrder);

    public static void EnableChildren(this Transform parent) => parent.Owner.PerformActionOnChildren(static child => child.SetActive(true));
    public static void DisableChildren(this Transform parent) =>
        parent.Owner.PerformActionOnChildren(static child => child.SetActive(false));

    /// <summary>Puts it at the world's origin, unrotated and unscaled.</summary>
    public static void Reset(this Transform transform)
    {
        transform.Position = Vector3.Zero;
        transform.Rotation = Quaternion.Identity;
        transform.LocalScale = Vector3.One;
    }

    /// <summary>True if the target, heights ignored, is near enough and inside a cone of so many degrees around the forward axis.</summary>
    public static bool InRangeOf(this Transform source, Transform target, float maxDistance, float maxAngle = 360)
    {
        var way = (target.Position - source.Position).With(y: 0);
        var forward = Vector3.Transform(Vector3.UnitZ, source.Rotation);
        var angle = Near.Equal(way, Vector3.Zero) ? 0 : float.RadiansToDegrees(Quendle.Math.AngleBetween(forward, way));
        return way.Length() <= maxDistance && angle <= maxAngle / 2;
    }

    public static T GetOrAdd<T>(this Transform transform) where T : Component, new() => transform.Owner.GetOrAdd<T>();
}
