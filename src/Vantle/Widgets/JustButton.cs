using Vantle.Audio;

namespace Vantle.UI;

/// <summary>
/// The button of every screen. It bounces, plays a sound, and has an inactive state that may still answer a press ("reach level 12
/// first").
/// </summary>
public class JustButton : Button
{
    private Action? m_inactionStateAction;
    private bool m_active = true, m_pressed;
    private Vector3 m_initialScale = Vector3.One;
    /// <summary>The instance id, boxed once: <see cref="IsMoving"/> is asked in every frame.</summary>
    [NotCopied] private object? m_tweenTag;

    private Sprite? m_ownSprite;
    private bool m_isGrey;
    [NotCopied] private Sprite? m_perfectSprite;

    public bool scaleBounceEffect { get; set; } = true;
    /// <summary>The sound of a press; empty for none.</summary>
    public string clickSfx { get; set; } = "button";

    public Image? img => Get<Image>();
    public UiRect rectTransform => Rect;

    protected override void OnCreated()
    {
        base.OnCreated();
        m_initialScale = Transform.LocalScale;
        if (!m_active) SetEnable(false);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        CheckPerfectRatio();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        m_pressed = false;
        if (!scaleBounceEffect) return;
        Tween.KillAll(InstanceId);
        Transform.LocalScale = m_initialScale;
    }

    /// <summary>True while the button is pressed or springing back.</summary>
    public bool IsMoving => m_pressed || Tween.IsTweening(m_tweenTag ??= InstanceId);

    public bool IsEnabled => m_active && Enabled;

    /// <summary>Switches between the active and the inactive state with their looks.</summary>
    public virtual void SetEnable(bool pValue)
    {
        m_active = pValue;
        if (imgOnOffSwap) SwapPicture();
        else ShowGrey(!pValue && greyscaleEffect);
    }

    /// <summary>What a press does while the button is inactive.</summary>
    public virtual void SetInactiveStateAction(Action? pAction) => m_inactionStateAction = pAction;

    public override void OnPointerDown(PointerEvent e)
    {
        if (!IsInteractable || (m_active ? !TakesPress : m_inactionStateAction == null)) return;
        m_pressed = true;
        if (scaleBounceEffect) PressBounce.Press(this, m_initialScale);
        if (!m_active) Refuse();
        else if (clickSfx.Length > 0) EventDispatcher.Raise(new UISfxTriggeredEvent(clickSfx));
    }

    private void Refuse()
    {
        m_inactionStateAction!();
        if (Get<Animator>() is { Enabled: true } animator && animator.Has("Pressed")) animator.Play("Pressed");
    }

    public override void OnPointerUp(PointerEvent e)
    {
        if (!m_pressed) return;
        m_pressed = false;
        if (scaleBounceEffect) PressBounce.Release(this, m_initialScale);
    }

    public override void Click()
    {
        if (m_active) base.Click();
    }

    protected override bool TakesPress => m_active && base.TakesPress;

    /// <summary>Swells and shrinks for about this long, to be noticed.</summary>
    public void PlayBubbleEffect(float duration)
    {
        Tween.KillAll(InstanceId);
        var loops = Math.Max(2, (int)MathF.Round(duration / .6f));
        Sequence.Create()
            .Append(Transform.TweenScale(m_initialScale * .9f, .24f))
            .Append(Transform.TweenScale(m_initialScale * 1.1f, .36f))
            .SetEase(Ease.OutSine).SetLoops(loops + loops % 2, backAndForth: true).SetTag(InstanceId).SetTarget(Owner)
            .OnComplete(() => Transform.LocalScale = m_initialScale);
    }

    // The pictures of the two states, and the size of their corners.

    /// <summary>An inactive button turns grey with all that is on it, unless it swaps its picture.</summary>
    public bool greyscaleEffect { get; set; } = true;
    /// <summary>The button shows <see cref="imgOn"/> or <see cref="imgOff"/> by its state, and never turns grey.</summary>
    public bool imgOnOffSwap { get; set; }
    /// <summary>The picture while active; null brings back the one that the button had before it became inactive.</summary>
    public Sprite? imgOn { get; set; }
    /// <summary>The picture while inactive.</summary>
    public Sprite? imgOff { get; set; }
    /// <summary>The side by which a sliced picture's corners are sized.</summary>
    public PerfectRatio perfectRatio { get; set; } = PerfectRatio.Height;

    public Look imgMaterial
    {
        get => img?.Look ?? Look.Default;
        set => img?.Look = value;
    }

    public static Look GetGreyMat() => Look.Grayscale;

    /// <summary>Takes effect at the next <see cref="SetEnable"/>.</summary>
    public void EnableGrey(bool pValue) => greyscaleEffect = pValue;

    /// <summary>Takes effect at the next <c>SetEnable(true)</c>.</summary>
    public void SetActiveSprite(Sprite pSprite) => imgOn = pSprite;

    /// <summary>Gives a button that is smaller than its sliced picture smaller corners too, once for each picture.</summary>
    protected void CheckPerfectRatio()
    {
        if (perfectRatio == PerfectRatio.None) return;
        if (img?.Sprite is not { IsSliced: true } sprite || sprite == m_perfectSprite) return;
        m_perfectSprite = sprite;
        var axis = perfectRatio == PerfectRatio.Width ? 0 : 1;
        var length = Rect.Size[axis];
        img.PixelsPerUnitMultiplier = length > 0 ? MathF.Max(1, sprite.Size[axis] / length) : 1;
    }

    private void SwapPicture()
    {
        if (img is not { } image) return;
        if (image.Sprite != imgOff) m_ownSprite = image.Sprite;
        image.Sprite = m_active ? imgOn ?? m_ownSprite ?? imgOff : imgOff;
    }

    private void ShowGrey(bool grey)
    {
        if (m_active) imgMaterial = Look.Default;
        if (!grey && !m_isGrey) return; // parts that their owner has greyed stay so
        m_isGrey = grey;
        foreach (var graphic in Owner.GetAllInChildren<Graphic>(includeInactive: true))
            graphic.Look = grey ? GetGreyMat() : Look.Default;
    }
}
