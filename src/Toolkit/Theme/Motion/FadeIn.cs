namespace Toolkit;

/// <summary>Fades in with all that is below it whenever it is shown, also while the game stands still.</summary>
public sealed class FadeIn : Component, INeedsRect
{
    public float Seconds { get; set; } = .2f;
    public float Delay { get; set; }

    protected override void OnEnabled()
    {
        var group = Owner.GetOrAdd<CanvasGroup>();
        Tween.KillAll(group);
        group.Alpha = 0;
        group.TweenAlpha(1, Seconds).SetDelay(Delay).SetUnscaled();
    }
}
