using System.Collections;

namespace Runtime.UI;

/// <summary>A routine that brings a panel onto the screen or takes it away. It should also run at time scale 0.</summary>
public delegate IEnumerator ModalAnimation(UiRect panel);

/// <summary>A panel's own ways to enter and to leave, by identifier, and the two that all other panels use.</summary>
public sealed class ModalAnimations : ICopiedWithOwner
{
    internal const float FadeTime = .15f;

    public Dictionary<string, ModalAnimation> Enter { get; } = [];
    public Dictionary<string, ModalAnimation> Exit { get; } = [];

    /// <summary>Waits while the parts animate their own entrance: see <see cref="PopIn"/>.</summary>
    public static IEnumerator DefaultEnter(UiRect panel)
    {
        yield return Pause.UnscaledSeconds(PopIn.Seconds);
    }

    /// <summary>Fades parts of a panel that fills the screen, whose edges must not show. Make them opaque again afterwards.</summary>
    public static IEnumerator FadeOut(params IEnumerable<SceneObject> parts)
    {
        foreach (var part in parts)
        {
            var group = part.GetOrAdd<CanvasGroup>();
            Tween.KillAll(group);
            group.TweenAlpha(0, FadeTime).SetEase(Ease.InQuad).SetUnscaled();
        }
        yield return Pause.UnscaledSeconds(FadeTime);
    }

    /// <summary>Shrinks a little and fades.</summary>
    public static IEnumerator DefaultExit(UiRect panel)
    {
        panel.TweenScale(.9f, FadeTime).SetEase(Ease.InQuad).SetUnscaled();
        // Waits for the fade itself: its last step must not reach a panel that has been opened again.
        var fade = panel.Owner.GetOrAdd<CanvasGroup>().TweenAlpha(0, FadeTime).SetUnscaled();
        yield return Pause.While(() => fade.IsActive);
    }
}
