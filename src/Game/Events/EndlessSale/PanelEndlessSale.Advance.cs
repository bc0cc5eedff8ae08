/*
 * Moves the belt from one current step to a later one. OnEndlessSaleChanged starts IEAdvance
 * directly, or through IEAdvanceAfterRewards when the change is the player's own claim or
 * purchase. IEAdvanceTo sets m_cursor and m_windowStart first, then lets the cards in front leave,
 * moves the rest up and fills the freed slots. While m_advanceRoutine is set, IsStepActionBusy
 * refuses further claims and purchases.
 */
using System.Collections;

namespace LiveOps.UI;

// The belt moves on: taken cards leave, the others ride forward, and new ones enter at the back.
public sealed partial class PanelEndlessSale
{
    private const float m_advanceDuration = .35f;
    private const float m_advanceStagger = .05f;
    private const float m_exitDuration = .2f;
    private const float m_sweepStagger = .12f;
    private const float m_sweepSlotDuration = .12f;
    private const float m_advanceRewardDelay = 1;
    private const float m_advanceRewardTimeout = 10;
    private const float m_advanceFloatUpDelay = .25f;
    private const Ease m_advanceEase = Ease.OutCubic;
    private const Ease m_exitEase = Ease.InBack;
    private const Ease m_enterEase = Ease.OutBack;

    private Routine? m_advanceRoutine;

    private IEnumerator IEAdvanceAfterRewards(int target)
    {
        m_deferAdvance = false;
        yield return null;
        // Waits until no other panel lies above this one, but for 10 seconds of unscaled time at
        // the most, so that a popup left open cannot hold the belt for good.
        var giveUpAt = Time.UnscaledNow + m_advanceRewardTimeout;
        while (GetRootPanel().GetHighestPanel() != this && Time.UnscaledNow < giveUpAt) yield return null;
        yield return Pause.Seconds(m_rewardsFloatedUp ? m_advanceFloatUpDelay : m_advanceRewardDelay);
        yield return IEAdvance(target);
    }

    private IEnumerator IEAdvance(int target)
    {
        if (m_cursor < target) yield return IEAdvanceTo(target);
        m_advanceRoutine = null;
        Refresh();
    }

    private IEnumerator IEAdvanceTo(int target)
    {
        var oldStart = m_windowStart;
        m_cursor = target;
        m_windowStart = WindowStartOf(target);
        // Fewer cards can leave than steps were taken. With 10 shown steps and 6 slots the window
        // starts at 4 at the latest, so a move from position 3 to 5 shifts it from 3 to 4 and one
        // card leaves.
        var leaving = Math.Clamp(m_windowStart - oldStart, 0, m_activeViews.Count);

        foreach (var taken in m_activeViews.Take(target - oldStart)) taken.Refresh();
        yield return Pause.Seconds(EndlessSaleStepItem.CompletedPopDuration);
        if (leaving > 0) yield return IELeave(leaving);

        var slotTime = leaving <= 1 ? m_advanceDuration : m_sweepSlotDuration;
        var totalTime = slotTime * Math.Max(leaving, 1) + m_advanceStagger * Math.Max(0, m_slots.Count - 1);
        // IELeave has cut the leaving cards from the list, so the card now at index 0 still stands
        // in slot 0 + leaving.
        for (var slot = 0; slot < m_activeViews.Count; slot++)
            Walk(m_activeViews[slot], from: slot + leaving, to: slot, slotTime).SetDelay(slot * m_advanceStagger);
        EnterNewViews(slotTime);
        ActiveViewAt(m_cursor)?.PlayUnlockFx(leaving > 0 ? totalTime : 0);
        yield return Pause.Seconds(totalTime);
    }

    private IEnumerator IELeave(int count)
    {
        for (var i = 0; i < count; i++)
        {
            var view = m_activeViews[i];
            var delay = i * m_sweepStagger;
            view.Transform.TweenLocalMove(m_exitAnchor, m_exitDuration).SetDelay(delay).SetEase(m_advanceEase);
            view.Transform.TweenScale(0, m_exitDuration).SetDelay(delay).SetEase(m_exitEase)
                .OnComplete(() => view.Scale(1).SetActive(false));
        }
        m_activeViews.RemoveRange(0, count);
        // The last card starts after all the staggers: three cards take .2 + .12 * 2 = .44
        // seconds.
        yield return Pause.Seconds(m_exitDuration + m_sweepStagger * (count - 1));
        yield return null;
    }

    private void EnterNewViews(float slotTime)
    {
        var remaining = m_activeViews.Count;
        for (var slot = remaining; slot < m_slots.Count && m_windowStart + slot < m_visibleSteps.Count; slot++)
        {
            var view = ObtainView(m_visibleSteps[m_windowStart + slot], m_spawnAnchor).Scale(0);
            var delay = (slot - remaining) * slotTime + slot * m_advanceStagger;
            Walk(view, from: m_slots.Count, to: slot, slotTime).SetDelay(delay);
            view.Transform.TweenScale(1, slotTime).SetDelay(delay).SetEase(m_enterEase);
        }
    }

    /// <summary>Moves a card along the belt, through every slot on its way.</summary>
    private Tween Walk(EndlessSaleStepItem view, int from, int to, float slotTime)
    {
        if (from - to <= 1) return view.Transform.TweenLocalMove(m_slots[to], slotTime).SetEase(m_advanceEase);
        var ride = Sequence.Create();
        // From 6 to 4 the card passes slot 5 and ends in slot 4, so it follows the bends instead
        // of cutting across.
        for (var slot = from - 1; slot >= to; slot--)
            ride.Append(view.Transform.TweenLocalMove(m_slots[slot], slotTime).SetEase(Ease.Linear));
        return ride.SetTarget(view.Owner);
    }
}
