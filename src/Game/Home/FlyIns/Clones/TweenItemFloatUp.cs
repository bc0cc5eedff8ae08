/*
 * Copies a reward's picture to a given place, lifts it while it fades, then reports back. Init has
 * to come before activation, because OnEnabled plays the tween only when a copy is present. Finish
 * destroys the copy and deactivates the object, which leaves it ready for another Init.
 */
namespace LiveOps.UI;

/// <summary>Lets a copy of a claimed reward rise and fade where it stands.</summary>
public sealed class TweenItemFloatUp : Component, INeedsRect
{
    private const float m_moveDuration = .8f, m_fadeDuration = 1, m_height = 110;

    private readonly CanvasGroup m_canvasGroup = new() { BlocksPointer = false };
    private SceneObject? m_cloned;
    private Action? m_onCompleted;

    /// <summary>The template.</summary>
    public static TweenItemFloatUp Build()
    {
        var item = new TweenItemFloatUp();
        Ui.Box("Float-up", 1, 1).Off().With([item, item.m_canvasGroup]);
        return item;
    }

    /// <summary>Takes a copy of the original. It rises when this object is activated.</summary>
    public void Init(SceneObject pOriginal, Transform pMoveFrom, Action? pOnCompleted)
    {
        m_cloned?.Destroy();
        Transform.Position = pMoveFrom.Position;
        m_onCompleted = pOnCompleted;
        m_cloned = pOriginal.CopyInPlace(Owner).At(0, 0);
    }

    protected override void OnEnabled()
    {
        if (m_cloned == null) return;
        Tween.KillAll(Owner);
        m_canvasGroup.Alpha = 1;
        // Rise and fade start together, but the fade takes 1 s against .8 s, so Finish comes when
        // the copy is invisible.
        Sequence.Create()
            .Append(m_cloned.Rect.TweenAnchoredY(m_height, m_moveDuration).SetEase(Ease.OutCubic))
            .Join(m_canvasGroup.TweenAlpha(0, m_fadeDuration).SetEase(Ease.InQuad))
            .OnComplete(Finish).SetUnscaled().SetTarget(Owner);
    }

    private void Finish()
    {
        var completed = m_onCompleted;
        m_cloned?.Destroy();
        m_cloned = null;
        this.SetActive(false);
        // Called last, so the callback finds the object inactive and may set it up again.
        completed?.Invoke();
    }
}
