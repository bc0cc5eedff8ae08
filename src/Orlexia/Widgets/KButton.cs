/*
 * Turns pointer events into filtered clicks with feedback. An accepted click plays vibration and
 * sound, then runs the OnClick hook, the listeners and ExtraAction, in that order. Press and
 * release scale the object, with _isScaling marking a press that still has to be undone.
 * Subclasses that override OnCreated must call the base, which records the resting scale.
 */
namespace Orlexia.Shared;

/// <summary>The modules' button: it shrinks under the finger, clicks, and ignores a second click that follows too soon.</summary>
public class KButton : Control, IPointerClick, IPointerDown, IPointerUp
{
    private const float MinScale = .9f;
    private const float ScaleDuration = .15f;

    /// <summary>Least unscaled seconds between two clicks that count.</summary>
    public float clickDelay = .5f;
    public bool scale = true;
    public bool playSound = true;
    public bool playVibration = true;
    private Vector3 _originalScale = Vector3.One;
    private bool _isScaling;
    /// <summary>
    /// The lowest value lets the first click through at any time.
    /// </summary>
    [NotCopied] private double _lastTimeClick = double.MinValue;
    private Action? onClick;

    /// <summary>Runs after the listeners.</summary>
    public Action? ExtraAction { get; set; }

    public void RegisterOnClick(Action action) => onClick += action;
    public void UnRegisterOnClick(Action action) => onClick -= action;
    public void RemoveOnClick() => onClick = null;

    public virtual void OnPointerClick(PointerEvent e)
    {
        // Ignored clicks do not restart the delay: with .5, clicks at 0, .3 and .6 count at 0 and
        // .6.
        if (!IsInteractable || Time.UnscaledNow < _lastTimeClick + clickDelay) return;
        _lastTimeClick = Time.UnscaledNow;
        if (playVibration) IOptionalService<IVibrationService>.Service?.PlayVibrationClick();
        if (playSound) IOptionalService<IAudioService>.Service?.PlaySoundClick();
        OnClick();
        // A listener may remove or add listeners here; the running call keeps its list, and the
        // change counts from the next click.
        onClick?.Invoke();
        ExtraAction?.Invoke();
    }

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (!scale || !IsInteractable) return;
        _isScaling = true;
        ScaleTo(new(_originalScale.XY() * MinScale, 1));
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        // Does not ask for IsInteractable, so a button disabled during the press still returns to
        // its size.
        if (!_isScaling) return;
        _isScaling = false;
        ScaleTo(_originalScale);
    }

    protected virtual void OnClick() { }

    protected override void OnCreated() => _originalScale = Transform.LocalScale;

    // A button that disappears under the finger hears of no release.
    protected override void OnDisabled()
    {
        if (_isScaling) ScaleTo(_originalScale);
        _isScaling = false;
    }

    private void ScaleTo(Vector3 target)
    {
        // Stops the opposite scaling first. Unscaled time keeps the button moving while the game's
        // time stands still.
        Tween.KillAll(Owner);
        Transform.TweenScale(target, ScaleDuration).SetUnscaled();
    }
}
