using Vantle.Audio;

namespace Vantle.UI;

/// <summary>A switch or tab that changes its looks softly, sounds at a tap, and can be locked.</summary>
public class JustToggle : Toggle, IPointerDown, IPointerUp
{
    private Vector3 m_initialScale = Vector3.One;
    private float m_share;

    /// <summary>Seen only while on, or only while off.</summary>
    public List<SceneObject> contentsActive { get; set; } = [];
    public List<SceneObject> contentsInactive { get; set; } = [];
    public List<ToggleTransition> transitions { get; set; } = [];
    public float tweenTime { get; set; } = .3f;
    public string sfxClip { get; set; } = "button";
    public string sfxClipOff { get; set; } = "button";
    public bool scaleBounceEffect { get; set; } = true;
    /// <summary>True makes taps call the locked action instead of switching.</summary>
    public bool isLocked { get; set; }
    public Action? onClickOnLock { get; set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_initialScale = Transform.LocalScale;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Refresh(atOnce: true);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (!scaleBounceEffect) return;
        Tween.KillAll(InstanceId);
        Transform.LocalScale = m_initialScale;
    }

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
        if (IsActiveAndEnabled) Refresh(atOnce: false);
        base.OnChanged(on, notify);
    }

    private void Refresh(bool atOnce)
    {
        foreach (var content in contentsActive) content.SetActive(IsOn);
        foreach (var content in contentsInactive) content.SetActive(!IsOn);
        if (IsOn) (Group as CustomToggleGroup)?.SetTarget(Rect, atOnce ? 0 : tweenTime);
        Tween.KillAll(transitions);
        if (atOnce || tweenTime <= 0) Apply(IsOn ? 1 : 0);
        else Tween.To(() => m_share, Apply, IsOn ? 1 : 0, tweenTime).SetEase(Ease.OutCubic).SetUnscaled()
            .SetTag(transitions).SetTarget(Owner);
    }

    private void Apply(float share)
    {
        m_share = share;
        foreach (var transition in transitions) transition.Apply(share);
    }
}
