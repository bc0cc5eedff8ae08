/*
 * Flies an earned amount into a counter, either sliding with StartMove or jumping with StartJump,
 * which Jump wraps in a task. Both begin with Appear, which resets what an earlier flight left
 * behind, and reach Arrive, which runs the callback and swaps the icon for a particle burst.
 * HideEffectAfter later switches the burst off. The flights do not set the sprite, and only Jump
 * sets the amount, so callers do that beforehand.
 */
namespace Orlexia.Shared;

/// <summary>An earned amount that appears beside a counter and slides or jumps into it.</summary>
public sealed class CurrencyAttractionMoveFast : Component, INeedsRect
{
    private const int EffectMilliseconds = 2000;

    /// <summary>The side that the icon comes from: −1 is the left.</summary>
    public float direction = -1;
    private CanvasGroup canvas = null!;
    private Label txtValue = null!;
    private Image imCurrency = null!;
    private SceneObject _VfxCollect = null!;
    private IAudioService? _audioService;
    private IVibrationService? _vibrationService;

    private Transform Icon => imCurrency.Transform;

    public static CurrencyAttractionMoveFast Build(string art, float direction)
    {
        var counter = new CurrencyAttractionMoveFast { direction = direction };
        counter.imCurrency = Ui.Picture(art, 130).Off();
        counter.imCurrency.Owner.With([
            counter.canvas = new CanvasGroup(),
            counter.txtValue = Ui.Text("", 64, TextStyle.Reward).FillWidth(-40).Bottom(-64),
        ]);
        // Placed beside the icon's object, not inside it, so the burst can show after Arrive hides
        // the icon.
        counter._VfxCollect = Ui.Particles(Effects.Sparks with { Spread = 360, Speed = (150, 500) }).Off().Owner;
        Ui.Box("FlyIn", 1, 1).With([counter, counter._VfxCollect, counter.imCurrency]);
        return counter;
    }

    /// <summary>
    /// OnCreated calls this with the registered services; a later call replaces them, and null
    /// leaves out that feedback.
    /// </summary>
    public void Init(IAudioService? audioService, IVibrationService? vibrationService)
    {
        _audioService = audioService;
        _vibrationService = vibrationService;
    }

    public void SetValue(int value) => txtValue.Text = $"+{value}";
    public void SetCurrency(Sprite sprite) => imCurrency.Sprite = sprite;

    /// <summary>Slides in, waits, and slides into the counter; <paramref name="onDone"/> runs at its arrival.</summary>
    public void StartMove(Action? onDone)
    {
        Appear(new(direction * 400, 0, 0), 1);
        Icon.TweenLocalMoveX(direction * 200, .3f).SetEase(Ease.OutBack);
        // With direction −1 the icon slides from −400 to −200 in the first .3 seconds, waits until
        // 1, then moves to 0 while shrinking and arrives at 1.5.
        var flight = Sequence.Create()
            .AppendInterval(1)
            .Append(Icon.TweenLocalMoveX(0, .5f).SetEase(Ease.InBack))
            .Join(Icon.TweenScale(0, .5f).SetEase(Ease.InExpo))
            .AppendCallback(() => Arrive(onDone));
        HideEffectAfter(flight).Forget(Name);
    }

    /// <summary>Grows beside the counter, crouches, and jumps into it; <paramref name="onDone"/> runs at its arrival.</summary>
    public void StartJump(Action? onDone)
    {
        _audioService?.PlayCurrencyAppear();
        _vibrationService?.PlayVibrationClick();
        Appear(new(direction * 200, 40, 0), .5f);
        Icon.TweenScale(1, .7f).SetEase(Ease.OutBack);
        // In seconds: wait until 1, crouch until 1.3, stretch until 1.6, with the jump running
        // from 1.3 to 1.9. The text fades from 1 and the whole icon from 1.45. Land comes at 1.6,
        // before the jump's end, when the icon has almost faded out.
        var flight = Sequence.Create()
            .AppendInterval(1)
            .Append(Icon.TweenScale(new Vector3(1.2f, .8f, 1), .3f))
            .Append(Icon.TweenScale(new Vector3(.8f, 1.2f, 1), .3f))
            .Join(Icon.TweenLocalJump(Vector3.Zero, 120, 1, .6f).SetEase(Ease.OutBack))
            .Insert(1, txtValue.TweenFade(0, .2f))
            .Insert(1.45f, canvas.TweenAlpha(0, .2f))
            .InsertCallback(1.6f, Land);
        HideEffectAfter(flight).Forget(Name);

        void Land()
        {
            Icon.LocalScale = Vector3.One;
            Arrive(onDone);
            _vibrationService?.PlayVibrationClick();
            _audioService?.PlayCurrencyCollect();
        }
    }

    /// <summary>Lets an amount jump into the counter, and completes at its arrival. Cancelled when the widget is destroyed.</summary>
    public Task Jump(int value)
    {
        // The landing callback sets this flag and the wait watches it, so the task ends at the
        // landing and not after the burst.
        var hasArrived = false;
        SetValue(value);
        StartJump(() => hasArrived = true);
        return Frames.Until(() => hasArrived, Owner.DestroyToken);
    }

    protected override void OnCreated() => Init(IOptionalService<IAudioService>.Service, IOptionalService<IVibrationService>.Service);

    private void Appear(Vector3 position, float scale)
    {
        // Tweens of an earlier flight would otherwise go on changing the values reset below.
        Tween.KillAll(imCurrency.Owner);
        Tween.KillAll(txtValue);
        Tween.KillAll(canvas);
        _VfxCollect.SetActive(false);
        imCurrency.SetActive(true);
        Icon.LocalPosition = position;
        Icon.LocalScale = new(scale);
        // StartJump fades the text to 0, so a reused widget must get it back.
        txtValue.SetAlpha(1);
        canvas.Alpha = 0;
        canvas.TweenAlpha(1, .3f).SetEase(Ease.InQuad);
    }

    private void Arrive(Action? onDone)
    {
        onDone?.Invoke();
        imCurrency.SetActive(false);
        _VfxCollect.SetActive(true);
    }

    private async Task HideEffectAfter(Tween flight)
    {
        // The delay counts from the end of the whole flight. A jump lands at 1.6 and ends at 1.9,
        // so its burst stays on for about 2.3 seconds.
        await flight.SetTarget(this);
        await Frames.Milliseconds(EffectMilliseconds, Owner.DestroyToken);
        _VfxCollect.SetActive(false);
    }
}
