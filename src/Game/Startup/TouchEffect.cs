/*
 * Plays a ring and sparks at a pressed point, then hands itself back for reuse. Build and Init
 * come first; switching the object on then starts the animation through OnEnabled, and a second
 * later the callback lets TouchEffectController hide and requeue it.
 */
namespace Runtime.UI;

/// <summary>A small burst of light where the screen was pressed; it can be used again when it has faded.</summary>
public sealed class TouchEffect : Component, INeedsRect
{
    /// <summary>
    /// Outlasts the ring's .35 seconds and the sparks' .1 + .45 = .55, so both have ended before
    /// the effect is reused.
    /// </summary>
    private const float _displayTime = 1;
    private static readonly ParticleStyle s_sparks = Effects.Sparks with
    {
        Duration = .1f,
        Rate = 0,
        Bursts = [(0, 7)],
        Life = (.25f, .45f),
        Speed = (260, 620),
        Spread = 360,
        Size = (.22f, .5f),
    };

    private readonly Image _ring = Ui.Picture("ring", 120);

    /// <summary>Called when it is over.</summary>
    public Action<TouchEffect>? OnEndEffectCallback { get; set; }

    public static TouchEffect Build()
    {
        var effect = new TouchEffect();
        Ui.Box("Touch", 1, 1).With([effect, effect._ring, Ui.Box(new UiParticles(s_sparks) { Unscaled = true }, 1, 1)]).Off();
        return effect;
    }

    public void Init(Action<TouchEffect> endEffect)
    {
        OnEndEffectCallback = endEffect;
        SetVisibility(false);
    }

    public void SetVisibility(bool isVisible) => Owner.SetActive(isVisible);

    protected override void OnEnabled()
    {
        // A reused ring still has scale 1 and alpha 0 from its last run, so both are reset before
        // the tweens start.
        _ring.Transform.LocalScale = new(.25f);
        _ring.SetAlpha(.8f);
        _ring.Transform.TweenScale(1, .35f).SetEase(Ease.OutCubic).SetUnscaled();
        _ring.TweenFade(0, .35f).SetUnscaled();
        FinishDisplayAsync().Forget(nameof(TouchEffect));
    }

    private async Task FinishDisplayAsync()
    {
        await Frames.UnscaledSeconds(_displayTime, Owner.DestroyToken);
        OnEndEffectCallback?.Invoke(this);
    }
}
