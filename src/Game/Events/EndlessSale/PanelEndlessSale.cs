/*
 * Runs the panel's life: it listens to the model and the store while enabled, fills the belt from
 * the model's current step and keeps the cards, notices and button in line with it. OnEnabled
 * places the cards through BuildLadder and then calls Refresh. A change of the model comes in
 * through OnEndlessSaleChanged, which either places the window anew or starts an advance that ends
 * in Refresh. Steps have two numbers here: the model's step index, and the position among the
 * non-empty steps, which m_cursor and m_windowStart use.
 */
using System.Collections;
using Analytics;
using Runtime.UI;
using Vantle.Service;

namespace LiveOps.UI;

/// <summary>The endless sale's panel: the ladder's next steps on a belt, which moves on as they are claimed or bought.</summary>
public sealed partial class PanelEndlessSale : AnimatedPanelController
{
    /// <summary>
    /// Below zero, so AfterHiding can tell that no showing was recorded and leaves out the shop's
    /// closing report.
    /// </summary>
    private const float NotShown = -1;
    /// <summary>
    /// With half a second between checks, the wait for prices gives up after about 10 seconds.
    /// </summary>
    private const int PriceChecks = 20;
    private const float SecondsBetweenPriceChecks = .5f;

    private const float m_advanceDuration = .35f;
    /// <summary>
    /// Each slot starts this much later than the one before it, so the cards set off one after
    /// another.
    /// </summary>
    private const float m_advanceStagger = .05f;
    private const float m_exitDuration = .2f;
    private const float m_sweepStagger = .12f;
    /// <summary>
    /// Time per slot when several cards leave together; a single step forward uses the slower
    /// m_advanceDuration.
    /// </summary>
    private const float m_sweepSlotDuration = .12f;
    private const float m_advanceRewardDelay = 1;
    private const float m_advanceRewardTimeout = 10;
    /// <summary>
    /// Replaces the one second of m_advanceRewardDelay when the rewards rose from the card itself.
    /// </summary>
    private const float m_advanceFloatUpDelay = .25f;
    private const Ease m_advanceEase = Ease.OutCubic;
    private const Ease m_exitEase = Ease.InBack;
    private const Ease m_enterEase = Ease.OutBack;

    private double m_iapTrackStartTime = NotShown;

    /// <summary>
    /// Kept in slot order: index i holds the card for position m_windowStart + i. ActiveViewAt
    /// relies on this.
    /// </summary>
    private readonly List<EndlessSaleStepItem> m_activeViews = [];
    /// <summary>
    /// Step indexes in rising order. If step index 2 is empty the list reads 0, 1, 3, and position
    /// 2 means step index 3.
    /// </summary>
    private readonly List<int> m_visibleSteps = [];
    /// <summary>The position of the current step.</summary>
    private int m_cursor;
    /// <summary>The position that stands in the first slot.</summary>
    private int m_windowStart;
    /// <summary>
    /// Set while an advance waits or moves. It must return to null at the end or on a stop, or the
    /// action button stays disabled.
    /// </summary>
    private Routine? m_advanceRoutine;

    private static EndlessSaleModel Model => DataManager.Instance.EndlessSaleModel;

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnAction.Clicked += BtnAction_Pressed;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        EventDispatcher.AddListener<EndlessSaleChangedEvent>(OnEndlessSaleChanged);
        IAPManager.OnIAPFailed += OnIapFailed;
        // Clears a wait for the store left over from before the panel was disabled; otherwise the
        // button would start out disabled.
        m_processingPurchase = false;
        // Must come before Refresh and the price wait, since both look through m_activeViews.
        BuildLadder();
        Refresh();
        StartRoutine(IEWaitForLocalizedPrice());
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        EventDispatcher.RemoveListener<EndlessSaleChangedEvent>(OnEndlessSaleChanged);
        IAPManager.OnIAPFailed -= OnIapFailed;
        ShowCoins(false);
        // Also sets m_advanceRoutine to null, so an advance cut short here does not count as busy
        // at the next opening.
        KillAnimations();
    }

    protected override void AfterShowing()
    {
        base.AfterShowing();
        m_iapTrackStartTime = Time.UnscaledNow;
        ShopReports.Shown(Feature_IAP_TRACK.PLACEMENT._endless_sale);
        TrackVisit(FeatureReports.Shown(EndlessSaleModel.EventName));
    }

    protected override void AfterHiding()
    {
        base.AfterHiding();
        if (m_iapTrackStartTime >= 0) ShopReports.Closed(Feature_IAP_TRACK.PLACEMENT._endless_sale, m_iapTrackStartTime);
        m_iapTrackStartTime = NotShown;
        TrackVisit(FeatureReports.Closed(EndlessSaleModel.EventName));
    }

    public void Refresh()
    {
        // An active ladder shows its cards, a completed one its cards with the notice, and one
        // that is neither shows only the closed notice.
        m_completedGroup.SetActive(Model.IsLadderCompleted);
        m_closedGroup.SetActive(!Model.IsActivated && !Model.IsLadderCompleted);
        m_viewsRoot.SetActive(Model.IsActivated || Model.IsLadderCompleted);
        if (!m_viewsRoot.ActiveSelf) KillAnimations(); // the week has ended while the belt was moving
        m_arrows.SetActive(Model.IsActivated);
        // When the countdown runs out it calls Refresh again, which swaps the belt for the closed
        // notice if the model is no longer active.
        m_txtDuration.ShowTimeLeft(static () => Model.WeekSecondsLeft, onOver: Refresh);
        foreach (var view in m_activeViews) view.Refresh();
        RefreshActionButton();
    }

    public void RefreshActionButton()
    {
        m_btnAction.SetActive(Model.IsActivated);
        m_dock.SetActive(Model.IsActivated);
        m_btnAction.SetEnable(Model.IsActivated && !IsStepActionBusy);
        m_btnAction.img!.Sprite = EndlessSaleStepItem.ButtonSprite(Model.IsCurrentStepPaid);
        m_btnAction.Label!.Style = Model.IsCurrentStepPaid ? TextStyle.Button : TextStyle.Play;
        // A paid step shows the price from its card. Without a card in a slot, or while its price
        // text is empty, the button falls back to the plain word for buying.
        if (!Model.IsCurrentStepPaid) m_btnAction.Label!.Text = LocalizationCommon.Get(LocalizationCommon.Claim);
        else if (GetView(Model.data.stepIndex)?.GetPriceText() is { Length: > 0 } price) m_btnAction.Label!.Text = price;
        else m_btnAction.Label!.Text = LocalizationCommon.Get(LocalizationCommon.Buy);
    }

    /// <summary>The store may supply its prices after the panel has opened. Any paid card on the belt tells when they are there.</summary>
    private IEnumerator IEWaitForLocalizedPrice()
    {
        // Ends at once when no paid card stands on the belt or the card has no pack id.
        if (m_activeViews.Find(static view => view.IsPaid)?.GetPackId() is not { } packId) yield break;
        var interval = Pause.Seconds(SecondsBetweenPriceChecks);
        for (var check = 0; check < PriceChecks; check++)
        {
            if (IAPManager.Instance.GetProduct(packId) is { PriceText.Length: > 0 })
            {
                // Skipped during an advance, which calls Refresh itself when it ends and so picks
                // up the price then.
                if (m_advanceRoutine == null) Refresh();
                yield break;
            }
            yield return interval;
        }
    }

    private void TrackVisit(Feature_EVENTS_TRACK report) =>
        Guard.Run(() => Tracker.LogEventLiveOps(report with { attempt_number = $"{Model.AttemptNumber}" }), this);

    // Which steps stand in the slots. Positions count among the steps that are shown; empty steps have none.

    /// <summary>Null when the step is not in a slot.</summary>
    public EndlessSaleStepItem? GetView(int stepIndex) => m_activeViews.Find(view => view.StepIndex == stepIndex);

    /// <summary>Null when the position is not in a slot.</summary>
    public EndlessSaleStepItem? ActiveViewAt(int cursor) => m_activeViews.ElementAtOrDefault(cursor - m_windowStart);

    public void BuildLadder()
    {
        CollectVisibleSteps();
        RebuildWindow();
    }

    private void OnEndlessSaleChanged(EndlessSaleChangedEvent e)
    {
        CollectVisibleSteps();
        var target = CursorOf(Model.data.stepIndex);
        // Animates only a move forward that can be seen. A target at or behind the cursor, an
        // empty belt or a hidden one is placed directly.
        if (target <= m_cursor || m_activeViews.Count == 0 || !m_viewsRoot.ActiveInHierarchy)
        {
            RebuildWindow();
            Refresh();
            return;
        }

        // Snaps the cards to m_cursor: the old position if the advance was still waiting, or its
        // target if it had begun to move. The new advance then starts from cards that stand in
        // their slots.
        if (m_advanceRoutine != null) PlaceWindow(m_cursor); // the cards of an interrupted advance are between their slots
        m_advanceRoutine = StartRoutine(m_deferAdvance ? IEAdvanceAfterRewards(target) : IEAdvance(target));
        RefreshActionButton();
    }

    private void CollectVisibleSteps()
    {
        // Filled by the first call that finds steps and kept from then on, so positions keep their
        // meaning while the belt moves.
        if (m_visibleSteps.Count > 0) return;
        m_visibleSteps.AddRange(Enumerable.Range(0, Model.TotalSteps).Where(static i => !EndlessSaleModel.IsEmptyStep(Model.GetStep(i))));
    }

    /// <summary>
    /// Counts the shown steps before this one. With 0, 1, 3 shown, step index 2 gives position 2,
    /// the next shown step; an index past the last gives the list's count, which stands for a
    /// completed ladder.
    /// </summary>
    private int CursorOf(int stepIndex) => m_visibleSteps.Count(visible => visible < stepIndex);

    /// <summary>
    /// The current step stands in the first slot, until the end of the ladder is in the last. Once all are taken, the last ones move up to
    /// make room for the notice.
    /// </summary>
    private int WindowStartOf(int cursor)
    {
        var places = cursor < m_visibleSteps.Count ? m_slots.Count : PlacesOfTheEnd;
        // With 12 shown steps, position 8 gives start 6, so the last six fill the slots; position
        // 12 gives start 8 and leaves four cards. A ladder shorter than its places starts at 0.
        return Math.Clamp(cursor, 0, Math.Max(0, m_visibleSteps.Count - places));
    }

    private void RebuildWindow() => PlaceWindow(CursorOf(Model.data.stepIndex));

    private void PlaceWindow(int cursor)
    {
        // Running tweens and the advance stop first, or they would go on moving cards that are
        // about to be placed again.
        KillAnimations();
        m_activeViews.Clear();
        m_stepViews.Free();
        m_cursor = cursor;
        m_windowStart = WindowStartOf(cursor);
        for (var slot = 0; slot < m_slots.Count && m_windowStart + slot < m_visibleSteps.Count; slot++)
            ObtainView(m_visibleSteps[m_windowStart + slot], m_slots[slot]);
    }

    /// <summary>Takes a card from the pool, puts it at a place and appends it to the active ones.</summary>
    private EndlessSaleStepItem ObtainView(int stepIndex, Vector3 place)
    {
        var view = m_stepViews.Obtain(m_viewsRoot).Named($"Step {stepIndex + 1}");
        // A card from the pool may still carry tweens of its last use, which would pull it away
        // from the scale and place set below.
        Tween.KillAll(view.Owner);
        view.Scale(1).SetActive(true);
        view.Transform.LocalPosition = place;
        view.onActionClicked = OnStepActionClicked;
        view.Init(Model.GetStep(stepIndex), stepIndex);
        // Callers go through the slots in rising order, so appending keeps the list in slot order.
        m_activeViews.Add(view);
        return view;
    }

    private void KillAnimations()
    {
        m_deferAdvance = false;
        m_advanceRoutine?.Stop();
        m_advanceRoutine = null;
        // Goes through the whole pool, because cards on their way out have left m_activeViews
        // while their tweens still run. A killed tween can leave a card shrunk, hence the scale.
        foreach (var view in m_stepViews)
        {
            Tween.KillAll(view.Owner);
            view.Scale(1);
        }
    }

    // The belt moves on: taken cards leave, the others ride forward, and new ones enter at the back.

    private IEnumerator IEAdvanceAfterRewards(int target)
    {
        m_deferAdvance = false;
        // For a claim, ShowRewards runs after the model's call has returned. This frame gives it
        // time to set m_rewardsFloatedUp and open a popup before both are looked at.
        yield return null;
        var giveUpAt = Time.UnscaledNow + m_advanceRewardTimeout;
        while (GetRootPanel().GetHighestPanel() != this && Time.UnscaledNow < giveUpAt) yield return null;
        yield return Pause.Seconds(m_rewardsFloatedUp ? m_advanceFloatUpDelay : m_advanceRewardDelay);
        yield return IEAdvance(target);
    }

    private IEnumerator IEAdvance(int target)
    {
        if (m_cursor < target) yield return IEAdvanceTo(target);
        // Has to come before Refresh, which enables the button only when no advance is running.
        m_advanceRoutine = null;
        Refresh();
    }

    private IEnumerator IEAdvanceTo(int target)
    {
        var oldStart = m_windowStart;
        m_cursor = target;
        m_windowStart = WindowStartOf(target);
        var leaving = Math.Clamp(m_windowStart - oldStart, 0, m_activeViews.Count);

        // Redraws the cards in front of the new current step while they still stand in their
        // slots, then waits for their completed effect before any of them leaves.
        foreach (var taken in m_activeViews.Take(target - oldStart)) taken.Refresh();
        yield return Pause.Seconds(EndlessSaleStepItem.CompletedPopDuration);
        if (leaving > 0) yield return IELeave(leaving);

        var slotTime = leaving <= 1 ? m_advanceDuration : m_sweepSlotDuration;
        // The time until the last card arrives. With two leaving it is .12 * 2 + .05 * 5 = .49
        // seconds.
        var totalTime = slotTime * Math.Max(leaving, 1) + m_advanceStagger * Math.Max(0, m_slots.Count - 1);
        for (var slot = 0; slot < m_activeViews.Count; slot++)
            Walk(m_activeViews[slot], from: slot + leaving, to: slot, slotTime).SetDelay(slot * m_advanceStagger);
        EnterNewViews(slotTime);
        // Once the last step is taken, no card stands at the cursor and no unlock effect plays.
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
        // The tweens hold their own cards, so the list can drop them now; the first card that
        // stays moves to index 0.
        m_activeViews.RemoveRange(0, count);
        yield return Pause.Seconds(m_exitDuration + m_sweepStagger * (count - 1));
        // One more frame lets the last card's completion hide it before EnterNewViews asks the
        // pool for cards.
        yield return null;
    }

    private void EnterNewViews(float slotTime)
    {
        // Read before the loop, because ObtainView adds to m_activeViews.
        var remaining = m_activeViews.Count;
        for (var slot = remaining; slot < m_slots.Count && m_windowStart + slot < m_visibleSteps.Count; slot++)
        {
            var view = ObtainView(m_visibleSteps[m_windowStart + slot], m_spawnAnchor).Scale(0);
            // New cards follow each other one slot's time apart, on top of the stagger. With four
            // cards left and .12 per slot, slot 4 starts after .2 seconds and slot 5 after .12 +
            // .25 = .37.
            var delay = (slot - remaining) * slotTime + slot * m_advanceStagger;
            // The place behind the last slot counts as slot 6, so a card for slot 4 rides through
            // slot 5 first.
            Walk(view, from: m_slots.Count, to: slot, slotTime).SetDelay(delay);
            view.Transform.TweenScale(1, slotTime).SetDelay(delay).SetEase(m_enterEase);
        }
    }

    /// <summary>Moves a card along the belt, through every slot on its way.</summary>
    private Tween Walk(EndlessSaleStepItem view, int from, int to, float slotTime)
    {
        // One slot or none needs a single eased move; longer rides run at an even speed, so they
        // do not slow down at each slot.
        if (from - to <= 1) return view.Transform.TweenLocalMove(m_slots[to], slotTime).SetEase(m_advanceEase);
        var ride = Sequence.Create();
        for (var slot = from - 1; slot >= to; slot--)
            ride.Append(view.Transform.TweenLocalMove(m_slots[slot], slotTime).SetEase(Ease.Linear));
        // Ties the sequence to the card's owner, the object that KillAnimations and ObtainView
        // pass to Tween.KillAll.
        return ride.SetTarget(view.Owner);
    }
}
