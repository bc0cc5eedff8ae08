/*
 * Runs the card's three animations and stops them cleanly. PlayUnlockFx starts the IEUnlock
 * routine, which ends by calling Refresh so that the open look is applied. Two fields tie this to
 * Refresh: m_unlocking holds back the lock look and the pulse while the lock bursts, and
 * m_claimedShown limits the pop to a real change. StopAnimations brings everything to rest when
 * the card gets another step or is disabled.
 */
using System.Collections;

namespace LiveOps.UI;

// The pulse of the current step, the tick of a taken one, and the lock that bursts.
public sealed partial class EndlessSaleStepItem
{
    private const float m_completedPopDuration = .2f;
    private const float m_completedPopOvershoot = 2.5f;
    private const float m_unlockShakeDuration = .6f;
    private const float m_unlockShakeAngle = 30;
    private const float m_unlockShakeScale = .15f;
    private const int m_unlockShakeVibrato = 22;
    private const float m_unlockVanishDuration = .2f;

    private Routine? m_unlockRoutine;
    /// <summary>
    /// True from PlayUnlockFx, its delay included, until the routine ends or StopUnlockFx cuts it
    /// short.
    /// </summary>
    private bool m_unlocking;
    /// <summary>Null until the first look has been applied, which is never animated.</summary>
    private bool? m_claimedShown;
    private Tween? btnTween;

    public static float CompletedPopDuration => m_completedPopDuration;
    public bool IsPlayingUnlockFx => m_unlocking;

    /// <summary>Shakes the lock and lets it burst, after so many seconds. A card without a lock only takes the open look.</summary>
    public void PlayUnlockFx(float delay)
    {
        if (!m_lockIcon.ActiveSelf)
        {
            if (!m_unlocking) ApplyLockLook(locked: false);
            return;
        }

        // Ends a burst that is already running, so a second call starts over instead of having two
        // routines move one lock.
        StopUnlockFx();
        // The shade fades at once, without waiting for the delay. The tag is what lets
        // ApplyLockLook kill this fade.
        m_lockImgBG.TweenFade(0, .5f).SetTag(m_lockImgBG);
        m_fxCurrent.SetActive(true);
        m_unlocking = true;
        m_unlockRoutine = StartRoutine(IEUnlock(delay));
    }

    /// <summary>
    /// With a delay of 0.5 the lock shakes from 0.5 to 1.1 seconds and has shrunk away at 1.3.
    /// </summary>
    private IEnumerator IEUnlock(float delay)
    {
        if (delay > 0) yield return Pause.Seconds(delay);
        ResetLockIcon();
        m_unlockFx.SetActive(true);
        m_unlockFx.Owner.PlayEffects();
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_unlock_ordered_stove);
        var icon = m_lockIcon.Transform;
        icon.TweenShakeAngle(m_unlockShakeAngle, m_unlockShakeDuration, m_unlockShakeVibrato, fadeOut: false);
        icon.TweenShakeScale(m_unlockShakeScale, m_unlockShakeDuration, m_unlockShakeVibrato, fadeOut: false);
        yield return Pause.Seconds(m_unlockShakeDuration);

        // Ends the shakes and restores angle and scale, so that the lock shrinks upright from its
        // full size.
        ResetLockIcon();
        icon.TweenScale(0, m_unlockVanishDuration).SetEase(Ease.InBack);
        yield return Pause.Seconds(m_unlockVanishDuration);

        // The flag must be cleared before Refresh, which would otherwise skip ApplyLockLook and
        // the pulse and leave the lock active at scale 0.
        m_unlockRoutine = null;
        m_unlocking = false;
        m_unlockFx.Stop();
        Refresh();
    }

    /// <summary>
    /// Reads State for the glow, so Refresh sets State first. The lock is reset before it is shown
    /// because a burst leaves it at scale 0.
    /// </summary>
    private void ApplyLockLook(bool locked)
    {
        Tween.KillAll(m_lockImgBG);
        m_lockImgBG.SetAlpha(locked ? ShadeAlpha : 0);
        m_fxCurrent.SetActive(State == State_.Current);
        m_btnAction.img!.Sprite = locked ? Art.Get("btn-violet") : ButtonSprite(IsPaid);
        m_txtPrice.Owner.Parent!.FillWidth(locked ? 72 : 18, 18);
        ResetLockIcon();
        m_lockIcon.SetActive(locked);
    }

    private void ApplyConsumedLook(bool claimed)
    {
        // Null equals neither true nor false, so the first call after Init passes; later calls
        // with an unchanged value leave a running pop alone.
        if (m_claimedShown == claimed) return;
        // Has to be worked out before m_claimedShown is overwritten, or the first look would count
        // as a change.
        var animates = m_claimedShown != null && Owner.ActiveInHierarchy;
        m_claimedShown = claimed;
        StopPop();

        var outgoing = claimed ? m_buttonPlace : completedCheck;
        var incoming = claimed ? completedCheck : m_buttonPlace;
        incoming.SetActive(true);
        if (!animates)
        {
            outgoing.SetActive(false);
            return;
        }

        // The outgoing object shrinks during the first 0.1 seconds and the incoming one grows
        // during the next 0.1. The incoming one is set to scale 0 at once, so it stays unseen
        // while it waits.
        const float half = m_completedPopDuration / 2;
        outgoing.Transform.TweenScale(0, half).SetEase(Ease.InBack).OnComplete(() => outgoing.Scale(1).SetActive(false));
        incoming.Scale(0).Transform.TweenScale(1, half).SetDelay(half).SetEase(Ease.OutBack, m_completedPopOvershoot);
    }

    /// <summary>
    /// Loops without end, so only StopPulse finishes it. Call that first, as Refresh does, or the
    /// handle of the earlier tween is lost.
    /// </summary>
    private void StartPulse() => btnTween = m_pulse.Transform.TweenScale(.95f, 1).SetEase(Ease.InOutSine).SetLoops(-1, backAndForth: true);

    private void StopPulse()
    {
        btnTween?.Kill();
        btnTween = null;
        m_pulse.Scale(1);
    }

    private void StopPop()
    {
        Tween.KillAll(m_buttonPlace);
        Tween.KillAll(completedCheck);
        m_buttonPlace.Scale(1);
        completedCheck.Scale(1);
    }

    private void StopUnlockFx()
    {
        m_unlockRoutine?.Stop();
        m_unlockRoutine = null;
        m_unlocking = false;
        m_unlockFx.Clear();
        m_unlockFx.Owner.SetActive(false); // home itself may be ending
    }

    private void ResetLockIcon()
    {
        Tween.KillAll(m_lockIcon);
        m_lockIcon.Angle(0).Scale(1);
    }

    /// <summary>
    /// The unlock routine is stopped first, so it cannot start new tweens on the lock after
    /// ResetLockIcon has cleared them.
    /// </summary>
    private void StopAnimations()
    {
        StopUnlockFx();
        StopPulse();
        StopPop();
        ResetLockIcon();
    }
}
