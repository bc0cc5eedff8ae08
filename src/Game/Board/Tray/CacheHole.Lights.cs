/*
 * Plays the light effects of one hole: a flash with a dip on landing, a yellow blink on opening,
 * and a red pulse with rings as a warning. The first two end by themselves; the warning runs until
 * StopFlashWarning is called.
 */
namespace Runtime.Gameplay;

public sealed partial class CacheHole
{
    private const float FLASH_WHITE_MAX_ALPHA = .65f;
    private Sequence? _warningSequence;

    /// <summary>Flashes when an item lands.</summary>
    public required SpriteRenderer FlashWhiteSprite { get; init; }
    /// <summary>Blinks when the hole opens.</summary>
    public required SpriteRenderer GlowYellowSprite { get; init; }
    /// <summary>Pulses while the tray is nearly full.</summary>
    public required SpriteRenderer WarningRedSprite { get; init; }
    /// <summary>Red rings that open around it meanwhile.</summary>
    public required Particles WarningRings { get; init; }

    /// <summary>Gives way under a landing item.</summary>
    public void PlaySpringAnimation() => Spring(-.7f, .34f);
    /// <summary>For an item that only moved within the tray.</summary>
    public void PlaySmallSpringAnimation() => Spring(-.2f, .14f);

    private void Spring(float depth, float back)
    {
        const float down = .06f;
        Light(FlashWhiteSprite, 0);
        Sequence.Create()
            .Append(Transform.TweenLocalMoveY(depth, down).SetEase(Ease.InSine))
            .Join(FlashWhiteSprite.TweenFade(FLASH_WHITE_MAX_ALPHA, down))
            .Append(Transform.TweenLocalMoveY(0, back).SetEase(Ease.OutBack))
            .Join(FlashWhiteSprite.TweenFade(0, back))
            .SetTarget(Owner);
    }

    /// <summary>
    /// The blinking runs apart, for 4 × .6 = 2.4 seconds. Only the growth of .25 seconds is
    /// returned, so a caller that waits for it does not wait for the blinks.
    /// </summary>
    public Sequence PlayPopOutAnimation()
    {
        Sequence.Create()
            .Append(GlowYellowSprite.TweenFade(1, .3f))
            .Append(GlowYellowSprite.TweenFade(0, .3f))
            .SetLoops(4).SetTarget(Owner);
        return Sequence.Create().Append(Transform.TweenScale(_originalLocalScale, .25f));
    }

    public void FlashWarning()
    {
        // Ends an earlier warning first, so that two endless pulses never compete for the same
        // sprite.
        StopFlashWarning();
        _warningSequence = Sequence.Create().Append(WarningRedSprite.TweenFade(FLASH_WHITE_MAX_ALPHA, .8f));
        _warningSequence.SetLoops(-1, backAndForth: true).SetTarget(Owner);
        WarningRings.Play();
    }

    public void StopFlashWarning()
    {
        _warningSequence?.Kill();
        _warningSequence = null;
        // Killing the pulse leaves the red at whatever strength it had reached, so it is put out
        // here.
        Light(WarningRedSprite, 0);
        WarningRings.Stop();
    }

    private static void Light(SpriteRenderer light, float alpha) => light.Color = light.Color.WithAlpha(alpha);
}
