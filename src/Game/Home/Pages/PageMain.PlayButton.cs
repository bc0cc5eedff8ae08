namespace LiveOps.UI;

// The feel of the play button: it shrinks under the pointer, springs back, and only then leads on.
public sealed partial class PageMain
{
    private readonly Vector3 m_PlayBtnShrinkScale = new(.95f);
    private Tween? m_PlayBtnTween;

    /// <summary>Tells a press on its object to whoever wants to move with it.</summary>
    private sealed class PressTrigger : Component, IPointerDown, IPointerUp
    {
        public Action<PointerEvent>? Down { get; init; }
        public Action<PointerEvent>? Up { get; init; }

        public void OnPointerDown(PointerEvent e) => Down?.Invoke(e);
        public void OnPointerUp(PointerEvent e) => Up?.Invoke(e);
    }

    private void SetupPlayButtonEvents()
    {
        m_btnPlay.scaleBounceEffect = false;
        m_btnPlay.Owner.Add(new PressTrigger { Down = OnPlayButtonPointerDown, Up = OnPlayButtonPointerUp });
        // A click follows its release at once. One that slid off, or became a swipe, is none.
        m_btnPlay.Clicked += () =>
        {
            if (m_PlayBtnTween is { IsActive: true } back) back.OnComplete(OnButtonPlayClicked);
            else OnButtonPlayClicked(); // clicked by code
        };
    }

    private void OnPlayButtonPointerDown(PointerEvent data)
    {
        if (m_btnPlay.IsInteractable) ScalePlayButton(m_PlayBtnShrinkScale, .1f, Ease.InQuad);
    }

    private void OnPlayButtonPointerUp(PointerEvent data)
    {
        if (m_btnPlay.IsInteractable) ScalePlayButton(Vector3.One, .15f, Ease.OutBack);
    }

    private void ScalePlayButton(Vector3 scale, float seconds, Ease ease)
    {
        m_PlayBtnTween?.Kill();
        // With its button's tag, the idle pulse waits for it.
        m_PlayBtnTween = m_btnPlay.Transform.TweenScale(scale, seconds).SetEase(ease).SetUnscaled().SetTag(m_btnPlay.InstanceId);
    }
}
