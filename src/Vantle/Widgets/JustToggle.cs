using Vantle.Audio;

namespace Vantle.UI;

/// <summary>A switch or tab that changes its looks softly, sounds at a tap, and can be locked.</summary>
public class JustToggle : Toggle, IPointerDown, IPointerUp
{
    private Vector3 m_initialScale = Vector3.One;
    /// <summary>The state as last recorded. A change that is applied without a tween does not record it.</summary>
    private bool m_isOn2;

    private float m_share;
    private Tween? m_stateTween;

    /// <summary>For the screens that hold the toggle, which does not use them itself.</summary>
    public Image? imgBackground { get; set; }
    /// <inheritdoc cref="imgBackground"/>
    public Label? txtLabel { get; set; }
    public string sfxClip { get; set; } = "button";
    public string sfxClipOff { get; set; } = "button";
    public bool scaleBounceEffect { get; set; } = true;
    /// <summary>True makes taps call the locked action instead of switching.</summary>
    public bool isLocked { get; set; }
    public Action? onClickOnLock { get; set; }
    /// <summary>The same listeners as <see cref="Toggle.Changed"/>.</summary>
    public Action<bool>? onValueChanged { get => Changed; set => Changed = value; }

    /// <summary>With a <see cref="tweenTime"/> of 0, listeners hear a change that is made here twice.</summary>
    public new bool IsOn
    {
        get => base.IsOn;
        set
        {
            base.IsOn = value;
            if (m_isOn2 == base.IsOn) return;
            m_isOn2 = base.IsOn;
            onValueChanged?.Invoke(m_isOn2);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        var scale = Transform.LocalScale;
        m_initialScale = scale is { X: 0, Y: 0 } ? Vector3.One : scale;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (scaleBounceEffect && Transform.LocalScale is { X: 0, Y: 0 }) Transform.LocalScale = m_initialScale;
        Refresh();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (!scaleBounceEffect) return;
        Tween.KillAll(InstanceId);
        Transform.LocalScale = m_initialScale;
    }

    /// <summary>Whoever changes tabs quickly presses the next one while the last still grows, and means it.</summary>
    protected override bool TakesPress => base.TakesPress || m_customToggleGroup?.MakesWait(this) == true;

    public override void OnPointerClick(PointerEvent e)
    {
        if (isLocked)
        {
            if (IsInteractable) onClickOnLock?.Invoke();
            return;
        }
        var before = IsOn;
        base.OnPointerClick(e);
        if (IsOn == before) return;
        var sound = IsOn ? sfxClip : sfxClipOff;
        if (sound.Length > 0) EventDispatcher.Raise(new UISfxTriggeredEvent(sound));
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (scaleBounceEffect && IsInteractable && (!isLocked || onClickOnLock != null)) PressBounce.Press(this, m_initialScale);
    }

    public void OnPointerUp(PointerEvent e)
    {
        if (scaleBounceEffect) PressBounce.Release(this, m_initialScale);
    }

    protected override void OnChanged(bool on, bool notify)
    {
        if (tweenTime > 0 || !notify) m_isOn2 = on;
        if (IsActiveAndEnabled && tweenTime > 0) RefreshByTween();
        else if (IsActiveAndEnabled) Refresh();
        base.OnChanged(on, notify);
    }

    // What differs between off and on. One share, from 0 to 1, drives all transitions.

    /// <summary>Seen only while on, or only while off.</summary>
    public List<SceneObject> contentsActive { get; set; } = [];
    public List<SceneObject> contentsInactive { get; set; } = [];
    /// <summary>The toggle's own size follows its state: the minimum of its <see cref="LayoutSize"/>, or else its rectangle.</summary>
    public bool enableSizeSwitch { get; set; }
    public Vector2 sizeActive { get; set; }
    public Vector2 sizeInactive { get; set; }
    public float tweenTime { get; set; } = .3f;
    public List<SizeTransition> sizeTransitions { get; set; } = [];
    public List<PositionTransition> positionTransitions { get; set; } = [];
    public List<ColorTransition> colorTransitions { get; set; } = [];
    public List<SpriteTransition> spriteTransitions { get; set; } = [];

    private CustomToggleGroup? m_customToggleGroup => Group as CustomToggleGroup;

    private bool HasTransitions =>
        enableSizeSwitch || sizeTransitions.Count + positionTransitions.Count + colorTransitions.Count + spriteTransitions.Count > 0;

    private void Refresh()
    {
        m_stateTween?.Complete();
        ShowState(slideTime: 0);
        Apply(IsOn ? 1 : 0);
    }

    private void RefreshByTween()
    {
        ShowState(tweenTime);
        if (!HasTransitions) return;
        m_stateTween?.Kill();
        m_stateTween = Tween.To(() => m_share, Apply, IsOn ? 1 : 0, tweenTime).SetEase(Ease.OutCubic).SetUnscaled().SetTarget(Owner);
        m_customToggleGroup?.RefuseTapsDuring(m_stateTween);
    }

    private void ShowState(float slideTime)
    {
        foreach (var content in contentsActive) content.SetActive(IsOn);
        foreach (var content in contentsInactive) content.SetActive(!IsOn);
        if (IsOn) m_customToggleGroup?.SetTarget(Rect, slideTime);
    }

    private void Apply(float share)
    {
        m_share = share;
        if (enableSizeSwitch) Resize(Vector2.Lerp(sizeInactive, sizeActive, share));
        foreach (var transition in sizeTransitions) transition.Apply(share);
        foreach (var transition in positionTransitions) transition.Apply(share);
        foreach (var transition in colorTransitions) transition.Apply(share);
        foreach (var transition in spriteTransitions) transition.Apply(share);
    }

    private void Resize(Vector2 size)
    {
        if (Get<LayoutSize>() is { } layoutElement) layoutElement.Minimum = size;
        else Rect.SizeDelta = size;
    }
}
