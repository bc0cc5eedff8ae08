using System.Collections;

namespace Runtime.UI;

/// <summary>A popup that comes with a bounce and leaves without one. Its parts say themselves how they come: see <see cref="PopIn"/>.</summary>
public abstract class AnimatedPanelController : PanelController
{
    private const float HideTime = .15f;

    protected AnimatedPanelController() => enableFXTransition = true;

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        (CanvasGroup.Alpha, Transform.LocalScale) = (1, Vector3.One);
    }

    protected override IEnumerator IE_ShowFX()
    {
        yield return Pause.UnscaledSeconds(PopIn.Seconds);
    }

    protected override IEnumerator IE_HideFX()
    {
        // Whoever taps now means what lies behind.
        CanvasGroup.BlocksPointer = false;
        Transform.TweenScale(.9f, HideTime).SetEase(Ease.InQuad).SetUnscaled();
        CanvasGroup.TweenAlpha(0, HideTime).SetUnscaled();
        yield return Pause.UnscaledSeconds(HideTime);
    }

    protected override void AfterHiding()
    {
        base.AfterHiding();
        CanvasGroup.BlocksPointer = true;
    }
}
