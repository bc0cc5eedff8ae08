/*
 * Builds a three-step bounce on a transform's scale and sets its local X.
 */
namespace Runtime.Extensions;

/// <summary>Short forms for transforms.</summary>
public static class TransformExtensions
{
    /// <summary>Squashes, stretches, and returns to the current scale.</summary>
    public static Sequence DOBouncyScale(this Transform node, float duration, float strength)
    {
        // Read once, so the three targets share one base. From (1, 1, 1), strength 0.2 gives (1.2,
        // 0.8, 1), then (0.8, 1.2, 1).
        var scale = node.LocalScale;
        return Sequence.Create()
            .Append(node.TweenScale(scale * new Vector3(1 + strength, 1 - strength, 1), duration * .4f))
            .Append(node.TweenScale(scale * new Vector3(1 - strength, 1 + strength, 1), duration * .4f))
            .Append(node.TweenScale(scale, duration * .2f));
    }

    public static void SetLocalPositionX(this Transform t, float x) => t.LocalPosition = t.LocalPosition with { X = x };
}
