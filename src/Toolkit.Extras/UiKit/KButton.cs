namespace Flintwick.UiKit.SimpleButton;

/// <summary>A plain button that shrinks while it is pressed, and ignores clicks for a moment after each one.</summary>
public class KButton : Component, IPointerClick, IPointerDown, IPointerUp
{
    private const float MinScale = .9f;
    private const float ScaleDuration = .15f;

    private static readonly PerRun<Action?> s_onButtonSound = new();
    private static readonly PerRun<Action?> s_onButtonVibration = new();

    /// <summary>Seconds of real time after a click during which further clicks are ignored.</summary>
    public float clickDelay = .5f;
    public bool scale = true;
    public bool playSound = true;
    public bool playVibration = true;
    public Action? onClick;

    private readonly Vector3 _originalScale = Vector3.One;
    private bool _isScaling;
    private double _lastTimeClick;

    /// <summary>Called for every click of any button that has <see cref="playSound"/> on.</summary>
    public static Action? onButtonSound { get => s_onButtonSound.Value; set => s_onButtonSound.Value = value; }
    /// <summary>Called for every click of any button that has <see cref="playVibration"/> on.</summary>
    public static Action? onButtonVibration { get => s_onButtonVibration.Value; set => s_onButtonVibration.Value = value; }

    public void RegisterOnClick(Action? action) => onClick += action;
    public void UnRegisterOnClick(Action? action) => onClick = (Action?)Delegate.RemoveAll(onClick, action);

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (Time.RealNow < _lastTimeClick + clickDelay) return;
        _lastTimeClick = Time.RealNow;
        OnClick();
    }

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (!scale) return;
        _isScaling = true;
        ScaleTo(new(_originalScale.XY() * MinScale, 1));
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        if (!_isScaling) return;
        _isScaling = false;
        ScaleTo(_originalScale);
    }

    protected virtual void OnClick()
    {
        onClick?.Invoke();
        if (playVibration) onButtonVibration?.Invoke();
        if (playSound) onButtonSound?.Invoke();
    }

    private void ScaleTo(Vector3 end)
    {
        Tween.KillAll(Owner);
        Transform.TweenScale(end, ScaleDuration);
    }
}
