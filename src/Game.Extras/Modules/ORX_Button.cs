namespace Orlexia.Shared;

/// <summary>A button with an inactive state, which has a look of its own and may still answer a press.</summary>
public class ORX_Button : Button
{
    private const float BubbleSeconds = .6f;

    public bool scaleBounceEffect = true;
    public PerfectRatio perfectRatio = PerfectRatio.Height;
    public bool greyscaleEffect;
    /// <summary>Swaps <see cref="imgOn"/> and <see cref="imgOff"/> instead of turning grey.</summary>
    public bool imgOnOffSwap;
    public Sprite? imgOn;
    public Sprite? imgOff;
    private Image? m_img;
    private Action? m_inactionStateAction;
    private bool m_active = true;
    [NotCopied] private Sprite? m_perfectSpriteId;
    /// <summary>The size at rest. Zero until it is first needed, which may be before the button is first shown.</summary>
    [NotCopied] private Vector3 m_initialScale;

    public Image? img => m_img ??= Get<Image>();
    public UiRect rectTransform => Rect;

    public Look imgMaterial
    {
        get => img?.Look ?? Look.Default;
        set => img?.Look = value;
    }

    /// <summary>True while the component is on and the button active.</summary>
    public bool IsEnabled => Enabled && m_active;

    public virtual void SetEnable(bool pValue)
    {
        m_active = pValue;
        Enabled = pValue || m_inactionStateAction != null;
        if (imgOnOffSwap)
        {
            img?.Sprite = pValue ? imgOn : imgOff;
            return;
        }
        if (!pValue && m_initialScale != Vector3.Zero) Transform.LocalScale = m_initialScale;
        if (pValue || greyscaleEffect) imgMaterial = pValue ? Look.Default : Look.Grayscale;
    }

    /// <summary>What a press does while the button is inactive.</summary>
    public virtual void SetInactiveStateAction(Action? pAction)
    {
        m_inactionStateAction = pAction;
        Enabled = m_active || pAction != null;
    }

    public void EnableGrey(bool pValue) => greyscaleEffect = pValue;
    public void SetActiveSprite(Sprite sprite) => imgOn = sprite;

    public override void OnPointerDown(PointerEvent e)
    {
        if (m_active) IOptionalService<IAudioService>.Service?.PlaySoundClick();
        else Refuse();
        if (scaleBounceEffect) Bounce(m_initialScale * .9f, .125f).SetEase(Ease.InOutBack);
    }

    public override void OnPointerUp(PointerEvent e)
    {
        if (scaleBounceEffect) Bounce(m_initialScale, .1f);
    }

    public override void Click()
    {
        if (m_active) base.Click();
    }

    protected override bool TakesPress => m_active && base.TakesPress;

    /// <summary>Swells and shrinks for about this long, to be noticed.</summary>
    public void PlayBubbleEffect(float duration)
    {
        var loops = float.IsFinite(duration) ? Math.Max(2, (int)MathF.Round(duration / BubbleSeconds)) : 2;
        RememberScale();
        Tween.KillAll(InstanceId);
        var swell = Sequence.Create().Append(Transform.TweenScale(.9f, .24f)).Append(Transform.TweenScale(1.1f, .36f));
        swell.SetEase(Ease.OutSine).SetLoops(loops + loops % 2, backAndForth: true);
        swell.SetTag(InstanceId).SetTarget(Owner).OnComplete(() => Transform.LocalScale = m_initialScale);
    }

    /// <summary>Gives a button that is smaller than its sliced picture smaller corners too.</summary>
    public void CheckPerfectRatio()
    {
        if (img?.Sprite is not { IsSliced: true } sprite || sprite == m_perfectSpriteId) return;
        m_perfectSpriteId = sprite;
        if (perfectRatio == PerfectRatio.None) return;
        var axis = perfectRatio == PerfectRatio.Width ? 0 : 1;
        var native = sprite.Size[axis];
        var current = Rect.SizeDelta[axis];
        img.PixelsPerUnitMultiplier = current > 0 && current < native ? native / current : 1;
    }

    protected override void OnCreated() => RememberScale();

    protected override void OnEnabled()
    {
        if (scaleBounceEffect) Transform.LocalScale = m_initialScale;
        CheckPerfectRatio();
    }

    protected override void OnDisabled()
    {
        if (!scaleBounceEffect) return;
        Tween.KillAll(InstanceId);
        Transform.LocalScale = m_initialScale;
    }

    private void RememberScale()
    {
        if (m_initialScale == Vector3.Zero) m_initialScale = Transform.LocalScale;
    }

    private void Refuse()
    {
        if (m_inactionStateAction == null) return;
        m_inactionStateAction();
        if (Get<Animator>() is { Enabled: true } animator) animator.Play("Pressed");
    }

    private Tween Bounce(Vector3 target, float seconds)
    {
        Tween.KillAll(InstanceId);
        return Transform.TweenScale(target, seconds).SetUnscaled().SetTag(InstanceId);
    }
}
