namespace Runtime.Extensions;

/// <summary>Small movements and places that many things share.</summary>
public static class TransformExtensions
{
    public static void SetPositionX(this Transform transform, float x) => transform.Position = transform.Position with { X = x };
    public static void SetLocalPositionX(this Transform transform, float x) =>
        transform.LocalPosition = transform.LocalPosition with { X = x };
    public static void SetAnchoredPositionY(this UiRect rect, float y) => rect.AnchoredPosition = rect.AnchoredPosition with { Y = y };

    /// <summary>The anchored position at which the other rectangle lies over this one.</summary>
    public static Vector2 GetAnchorPosFrom(this UiRect transform, UiRect other) => WorldPoint.AnchoredOver(other, transform);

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
