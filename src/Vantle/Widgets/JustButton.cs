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
    private Sprite? imgOn, m_nextImgOn;
    [NotCopied] private Sprite? m_perfectSprite;
    private Vector3 m_initialScale = Vector3.One;
    /// <summary>The instance id, boxed once: <see cref="IsMoving"/> is asked in every frame.</summary>
    [NotCopied] private object? m_tweenTag;

    public bool scaleBounceEffect { get; set; } = true;
    /// <summary>An inactive button turns grey with all that is on it, unless it has a picture for that.</summary>
    public bool greyscaleEffect { get; set; } = true;
    /// <summary>The picture while inactive.</summary>
    public Sprite? imgOff { get; set; }
    /// <summary>The sound of a press; empty for none.</summary>
    public string clickSfx { get; set; } = "button";

    /// <summary>The side by which a sliced picture's corners are sized.</summary>
    public PerfectRatio perfectRatio { get; set; } = PerfectRatio.Height;

    public Image? img => Get<Image>();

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

    /// <summary>A button that is smaller than its picture gets smaller corners too.</summary>
    private void CheckPerfectRatio()
    {
        if (perfectRatio == PerfectRatio.None) return;
        if (img?.Sprite is not { IsSliced: true } sprite || sprite == m_perfectSprite) return;
        m_perfectSprite = sprite;
        if (perfectRatio == PerfectRatio.Height) img.PerfectRatio();
        else img.PixelsPerUnitMultiplier = Rect.Width > 0 ? MathF.Max(1, sprite.Size.X / Rect.Width) : 1;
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
        if (img != null && imgOff != null)
        {
            if (img.Sprite != imgOff) imgOn = img.Sprite;
            imgOn = m_nextImgOn ?? imgOn;
            m_nextImgOn = null;
            img.Sprite = pValue ? imgOn ?? imgOff : imgOff;
        }
        else if (greyscaleEffect)
            foreach (var graphic in Owner.GetAllInChildren<Graphic>(includeInactive: true))
                graphic.Look = pValue ? Look.Default : Look.Grayscale;
    }

    /// <summary>The picture that takes turns with <see cref="imgOff"/>, from the next <c>SetEnable(true)</c> on.</summary>
    public void SetActiveSprite(Sprite pSprite) => m_nextImgOn = pSprite;

    /// <summary>What a press does while the button is inactive.</summary>
    public void SetInactiveStateAction(Action? pAction) => m_inactionStateAction = pAction;

    public override void OnPointerDown(PointerEvent e)
    {
        if (!IsInteractable || (!m_active && m_inactionStateAction == null)) return;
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
}
