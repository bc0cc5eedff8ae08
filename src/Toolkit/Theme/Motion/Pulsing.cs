namespace Toolkit;

/// <summary>The swell with which a number or an icon answers a change.</summary>
public static class Pulsing
{
    /// <summary>Swells once from the normal size, by this share of it.</summary>
    public static Tween Pulse(this Transform part, float strength, float seconds = .3f)
    {
        part.LocalScale = Vector3.One;
        return part.TweenPunchScale(new(strength, strength, 0), seconds, vibrations: 1, elasticity: 0);
    }
}
