namespace Runtime.Extensions;

/// <summary>Small movements and places that many things share.</summary>
public static class TransformExtensions
{
    /// <summary>Squash, stretch and back to the scale it has now.</summary>
    public static Sequence DOBouncyScale(this Transform node, float duration, float strength)
    {
        var scale = node.LocalScale;
        return Sequence.Create()
            .Append(node.TweenScale(scale * new Vector3(1 + strength, 1 - strength, 1), duration * .4f))
            .Append(node.TweenScale(scale * new Vector3(1 - strength, 1 + strength, 1), duration * .4f))
            .Append(node.TweenScale(scale, duration * .2f));
    }
}
