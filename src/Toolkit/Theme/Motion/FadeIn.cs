namespace Toolkit;

/// <summary>Fades its subtree in whenever it is enabled, also at time scale 0.</summary>
public sealed class FadeIn : Component, INeedsRect
{
    public const float UsualSeconds = .2f;

    public float Seconds { get; set; } = UsualSeconds;
    public float Delay { get; set; }

    protected override void OnEnabled()
    {
        var group = Owner.GetOrAdd<CanvasGroup>();
        Tween.KillAll(group);
        group.Alpha = 0;
        group.TweenAlpha(1, Seconds).SetDelay(Delay).SetUnscaled();
    }
}
