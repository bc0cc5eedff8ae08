/*
 * Builds ready-made tweens for transforms, interface rectangles and tinted or faded things. The
 * plain ones hand a getter, a setter and an end value to Tween.To. Turns, punches, shakes and
 * jumps use Tween.Share instead and work the value out from the share, with their start in a
 * captured local that OnStart fills. Both calls also enter the tween in the running list, so a
 * caller need not start it and can still chain settings on the result.
 */
namespace Engine;

/// <summary>Things with a colour that a tween can change: sprites, images, labels.</summary>
public interface ITinted
{
    Color Color { get; set; }
}

/// <summary>Things with an alpha of their own: canvas groups.</summary>
public interface IFaded
{
    float Alpha { get; set; }
}

/// <summary>Ready-made tweens. Each has the changed component or its object as target, so that killing by it works.</summary>
public static class TweenShortcuts
{
    /// <summary>
    /// The setter is a closure, which would be the target by default. SetTarget puts the owner
    /// there, so the tween ends when that object is destroyed.
    /// </summary>
    public static Tween TweenLocalMove(this Transform t, Vector3 end, float seconds) =>
        Tween.To(() => t.LocalPosition, v => t.LocalPosition = v, end, seconds).SetTarget(t.Owner);
    /// <summary>
    /// The setter reads the position afresh and replaces X only, so a tween of Y can run on the
    /// same transform at the same time.
    /// </summary>
    public static Tween TweenLocalMoveX(this Transform t, float end, float seconds) =>
        Tween.To(() => t.LocalPosition.X, v => t.LocalPosition = t.LocalPosition with { X = v }, end, seconds).SetTarget(t.Owner);
    public static Tween TweenLocalMoveY(this Transform t, float end, float seconds) =>
        Tween.To(() => t.LocalPosition.Y, v => t.LocalPosition = t.LocalPosition with { Y = v }, end, seconds).SetTarget(t.Owner);
    public static Tween TweenScale(this Transform t, Vector3 end, float seconds) =>
        Tween.To(() => t.LocalScale, v => t.LocalScale = v, end, seconds).SetTarget(t.Owner);
    public static Tween TweenScale(this Transform t, float end, float seconds) => t.TweenScale(new Vector3(end), seconds);

    /// <summary>Turns to local degrees, the short way round.</summary>
    public static Tween TweenLocalRotate(this Transform t, Vector3 degrees, float seconds)
    {
        // Holds no real start yet: OnStart runs after the delay and before the first share, so the
        // turn begins from the rotation the transform has then.
        var start = Quaternion.Identity;
        var end = Angles.FromEuler(degrees);
        return Tween.Share(seconds, share => t.LocalRotation = Quaternion.Slerp(start, end, share))
            .OnStart(() => start = t.LocalRotation).SetTarget(t.Owner);
    }

    /// <summary>Turns by degrees in the picture plane; more than a full turn is possible.</summary>
    public static Tween TweenSpin(this Transform t, float degrees, float seconds)
    {
        var start = 0f;
        // Adds to a plain angle instead of mixing two rotations, so 720 degrees at share 0.5 gives
        // start + 360, one full turn.
        return Tween.Share(seconds, share => t.LocalAngle = start + degrees * share).OnStart(() => start = t.LocalAngle).SetTarget(t.Owner);
    }

    public static Tween TweenAnchored(this UiRect t, Vector2 end, float seconds) =>
        Tween.To(() => t.AnchoredPosition, v => t.AnchoredPosition = v, end, seconds).SetTarget(t.Owner);
    public static Tween TweenAnchoredX(this UiRect t, float end, float seconds) =>
        Tween.To(() => t.AnchoredPosition.X, v => t.AnchoredPosition = t.AnchoredPosition with { X = v }, end, seconds).SetTarget(t.Owner);
    public static Tween TweenAnchoredY(this UiRect t, float end, float seconds) =>
        Tween.To(() => t.AnchoredPosition.Y, v => t.AnchoredPosition = t.AnchoredPosition with { Y = v }, end, seconds).SetTarget(t.Owner);

    public static Tween TweenColor(this ITinted t, Color end, float seconds) =>
        Tween.To(() => t.Color, v => t.Color = v, end, seconds).SetTarget(t);
    /// <summary>
    /// Replaces alpha in the colour found at that moment, while TweenColor writes the whole colour.
    /// If both run, the one that moves later in the frame decides the alpha.
    /// </summary>
    public static Tween TweenFade(this ITinted t, float alpha, float seconds) =>
        Tween.To(() => t.Color.A, v => t.Color = t.Color with { A = v }, alpha, seconds).SetTarget(t);
    public static Tween TweenAlpha(this IFaded t, float alpha, float seconds) =>
        Tween.To(() => t.Alpha, v => t.Alpha = v, alpha, seconds).SetTarget(t);

    /// <summary>Swings out by a vector and back to where it was. Elasticity 0 never swings past the start.</summary>
    public static Tween TweenPunchScale(this Transform t, Vector3 punch, float seconds, int vibrations = 10, float elasticity = 1) =>
        Swing(() => t.LocalScale, v => t.LocalScale = v, punch, seconds, vibrations, elasticity).SetTarget(t.Owner);
    public static Tween TweenPunchPosition(this Transform t, Vector3 punch, float seconds, int vibrations = 10, float elasticity = 1) =>
        Swing(() => t.LocalPosition, v => t.LocalPosition = v, punch, seconds, vibrations, elasticity).SetTarget(t.Owner);

    /// <summary>Shakes the scale at random, fading out unless told otherwise. It does not draw from <see cref="Dice"/>.</summary>
    public static Tween TweenShakeScale(this Transform t, float strength, float seconds, int vibrations = 10, bool fadeOut = true) =>
        Tremble(() => t.LocalScale, v => t.LocalScale = v, new(strength, strength, 0), seconds, vibrations, fadeOut).SetTarget(t.Owner);
    /// <summary>
    /// The angle travels in Z of a vector so that Tremble can serve it too; X and Y stay zero.
    /// </summary>
    public static Tween TweenShakeAngle(this Transform t, float degrees, float seconds, int vibrations = 10, bool fadeOut = true) =>
        Tremble(() => new(0, 0, t.LocalAngle), v => t.LocalAngle = v.Z, new(0, 0, degrees), seconds, vibrations, fadeOut)
            .SetTarget(t.Owner);

    /// <summary>A straight move with n hops of this height on top.</summary>
    public static Tween TweenLocalJump(this Transform t, Vector3 end, float height, int hops, float seconds) =>
        Jump(() => t.LocalPosition, v => t.LocalPosition = v, end, height, hops, seconds).SetTarget(t.Owner);

    private static Tween Swing(Func<Vector3> get, Action<Vector3> set, Vector3 punch, float seconds, int vibrations, float elasticity)
    {
        var start = Vector3.Zero;
        // Half waves in the whole tween, at least one: 10 vibrations a second over 0.5 seconds
        // make 5.
        var swings = MathF.Max(1, vibrations * seconds);
        return Tween.Share(seconds, share =>
        {
            // The factor 1 - share shrinks the swings to nothing. With 5 half waves, share 0.1
            // gives 0.9 and share 0.3 gives -0.7; elasticity scales only such negative values.
            var wave = MathF.Sin(share * swings * MathF.PI) * (1 - share);
            set(share >= 1 ? start : start + punch * (wave < 0 ? wave * elasticity : wave));
        }).SetEase(Ease.Linear).OnStart(() => start = get());
    }

    /// <summary>
    /// Shared by the shakes, so the numbers one shake gets depend on what others running beside it
    /// have drawn.
    /// </summary>
    private static readonly PerRun<RandomSource> s_tremble = new(() => new(7));

    private static Tween Tremble(Func<Vector3> get, Action<Vector3> set, Vector3 strength, float seconds, int vibrations, bool fadeOut)
    {
        var start = Vector3.Zero;
        var from = Vector3.Zero;
        var to = Vector3.Zero;
        // No beat has this number, so the first call picks an offset.
        var beat = -1;
        return Tween.Share(seconds, share =>
        {
            // Unlike in Swing, vibrations count over the whole tween, not per second: with 10,
            // share 0.25 falls in beat 2, half way between its two offsets.
            var now = (int)(share * vibrations);
            if (now != beat)
            {
                beat = now;
                // The old goal becomes the new origin, so the motion does not jump between beats.
                from = to;
                var power = fadeOut ? 1 - share : 1;
                // Even beats go one way and odd ones the other, by a random part of the strength
                // from 0.6 to 1.
                to = strength * power * (s_tremble.Value.Range(.6f, 1f) * (now % 2 == 0 ? 1 : -1));
            }
            set(share >= 1 ? start : start + Vector3.Lerp(from, to, share * vibrations - now));
        }).SetEase(Ease.Linear).OnStart(() => start = get());
    }

    private static Tween Jump(Func<Vector3> get, Action<Vector3> set, Vector3 end, float height, int hops, float seconds)
    {
        var start = Vector3.Zero;
        return Tween.Share(seconds, share =>
        {
            // The fraction within the current hop, with at least one hop: for 2 hops, share 0.25
            // gives 0.5.
            var hop = share * Math.Max(1, hops) % 1;
            // A parabola that is zero at both ends of a hop and reaches the full height at 0.5, as
            // 4 * 0.5 * 0.5 is 1.
            var lift = share >= 1 ? 0 : 4 * height * hop * (1 - hop);
            set(Vector3.Lerp(start, end, share) + new Vector3(0, lift, 0));
        }).SetEase(Ease.Linear).OnStart(() => start = get());
    }
}
