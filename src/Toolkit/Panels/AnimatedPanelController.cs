using System.Collections;

namespace Runtime.UI;

/// <summary>A popup that opens with a bounce and fades out. Each part animates its own entrance: see <see cref="PopIn"/>.</summary>
public abstract class AnimatedPanelController : PanelController
{
    private const float HideTime = .15f;
    private bool _isCovered;

    protected AnimatedPanelController() => enableFXTransition = true;

    /// <summary>The object whose children are the popup's parts.</summary>
    protected virtual SceneObject Body => Owner;

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        CanvasGroup.Alpha = 1;
        Transform.LocalScale = Vector3.One;
    }

    /// <summary>A popup's frame fades while another popup covers it, so that only one ribbon and one close button show.</summary>
    protected override void OnCovered(bool covered)
    {
        if (covered == _isCovered) return;
        _isCovered = covered;
        foreach (var part in Body.Children)
        {
            if (part.Name is not ("Frame" or "Behind")) continue;
            var group = part.GetOrAdd<CanvasGroup>();
            Tween.KillAll(group);
            group.TweenAlpha(covered ? 0 : 1, HideTime).SetUnscaled();
        }
    }

    protected override IEnumerator IE_ShowFX()
    {
        yield return Pause.UnscaledSeconds(PopIn.Seconds);
    }

    protected override void BeforeHiding()
    {
        base.BeforeHiding();
        CanvasGroup.BlocksPointer = false; // whoever taps now means what lies behind
    }

    protected override IEnumerator IE_HideFX()
    {
        Transform.TweenScale(.9f, HideTime).SetEase(Ease.InQuad).SetUnscaled();
        // Waits for the fade itself: its last step must not reach a panel that has been opened again.
        var fade = CanvasGroup.TweenAlpha(0, HideTime).SetUnscaled();
        yield return Pause.While(() => fade.IsActive);
    }

    protected override void AfterHiding()
    {
        base.AfterHiding();
        CanvasGroup.BlocksPointer = true;
    }
}
