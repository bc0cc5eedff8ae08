using System.Collections;

namespace Runtime.UI;

/// <summary>
/// A popup that comes with a bounce and leaves without one. Its parts say themselves how they come: see <see cref="PopIn"/>.
/// </summary>
public abstract class AnimatedPanelController : PanelController
{
    private const float HideTime = .15f;

    protected AnimatedPanelController() => enableFXTransition = true;

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        CanvasGroup.Alpha = 1;
        Transform.LocalScale = Vector3.One;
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
