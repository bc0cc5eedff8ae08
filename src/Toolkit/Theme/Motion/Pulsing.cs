namespace Toolkit;

/// <summary>The swells with which a part appears, or answers a change.</summary>
public static class Pulsing
{
    /// <summary>Swells once from the normal size, by this share of it.</summary>
    public static Tween Pulse(this Transform part, float strength, float seconds = .3f)
    {
        part.LocalScale = Vector3.One;
        return part.TweenPunchScale(new(strength, strength, 0), seconds, vibrations: 1, elasticity: 0);
    }

    /// <summary>Grows from nothing to a little beyond this scale and settles there, as the cards of a feature's rules do.</summary>
    public static Tween SwellIn(this Transform part, Vector3 scale)
    {
        part.LocalScale = Vector3.Zero;
        return Sequence.Create()
            .Append(part.TweenScale(scale * 1.1f, .5f).SetEase(Ease.InOutQuad))
            .Append(part.TweenScale(scale, .2f).SetEase(Ease.InOutQuad))
            .SetTarget(part.Owner);
    }
}
