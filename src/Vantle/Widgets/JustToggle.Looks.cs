using System.Collections;

namespace Vantle.UI;

// What differs between off and on. One share, from 0 to 1, drives all transitions.
public partial class JustToggle
{
    private float m_share;
    private Tween? m_stateTween;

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

    /// <summary>For a switch in the world: shows one sprite for the first half of some real seconds, then the other.</summary>
    public static IEnumerator IESwitchSprite(SpriteRenderer target, Sprite? from, Sprite? to, float seconds)
    {
        target.Sprite = from;
        yield return Pause.UnscaledSeconds(seconds / 2);
        target.Sprite = to;
        yield return Pause.UnscaledSeconds(seconds / 2);
    }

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
