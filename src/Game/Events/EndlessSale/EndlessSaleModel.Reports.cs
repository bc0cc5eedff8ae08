/*
 * Turns the saved state of the sale into tracking events and gives developers ways to move it
 * along. The reports read the step and the week at the moment of the call, so they depend on when
 * the ladder moves. The cheats mostly go through the same claiming, buying and week-opening
 * methods as real play, so their steps are granted, reported and saved alike.
 */
using Analytics;

namespace LiveOps.Data;

// Reports, and what developers change. A report that fails is logged and never stops the sale.
public sealed partial class EndlessSaleModel
{
    public const string EventName = "EndlessSale";
    private const string PLACEMENT_BUY = "buy";
    private const string PLACEMENT_EXPIRED = "expired";
    private const string PLACEMENT_COMPLETED = "completed";

    public int AttemptNumber => m_playerProgress.GetLiveOpsAttemptNumber(LiveOpsFeature.EndlessSale);

    /// <summary>
    /// Stays at 0 when the clock has been set back before the week's start.
    /// </summary>
    private int SecondsSinceWeekStart => Math.Max(Now - data.weekStartAt, 0);
    /// <summary>
    /// Index 2 of 8 steps gives 25, and a completed ladder gives 100; the test avoids dividing by
    /// zero on an empty sheet.
    /// </summary>
    private float ProgressPercent => TotalSteps > 0 ? data.stepIndex * 100f / TotalSteps : 0;

    /// <summary>
    /// Call it while stepIndex still points at the step meant: a purchase is reported before
    /// AdvanceStep moves on, a completion after it, with progress at 100 and no product.
    /// </summary>
    public void TrackEvent(string placement, int value) => Guard.Run(() => Tracker.LogEventLiveOps(new()
    {
        action_name = Feature_EVENTS_TRACK.ACTION_NAME._in,
        event_liveops_name = EventName,
        attempt_number = $"{AttemptNumber}",
        config_id = $"{data.weekIndex}",
        placement = placement,
        type = CurrentIapId ?? "",
        value = $"{value}",
        event_duration = $"{SecondsSinceWeekStart}",
        progress_time = $"{(int)MathF.Round(ProgressPercent)}",
    }));

    private void TrackIapClaim(EndlessSaleConfig? step) => Guard.Run(() => Tracker.LogEvent(new Feature_IAP_TRACK
    {
        action_type = Feature_IAP_TRACK.ACTION_TYPE._action,
        action_name = Feature_IAP_TRACK.ACTION_NAME._claim,
        placement = Feature_IAP_TRACK.PLACEMENT._endless_sale,
        product_id = $"endless_sale_free_{step?.order ?? StepNumber}",
    }));

    /// <summary>
    /// A step that granted nothing is still reported, with an empty list.
    /// </summary>
    private void TrackRewards(RewardConfig[]? rows, EndlessSaleConfig? step) => Guard.Run(() => Tracker.LogEventLiveOpsRewards(
        rows ?? [], EventName, "_milestone", $"{step?.order ?? StepNumber}", AttemptNumber, SecondsSinceWeekStart, ProgressPercent));

    // What the developers' options do.

    public bool TestMode => m_activeTestMode?.Value == true;

    /// <summary>Switches the sale on, whatever the remote values say. The switch is stored.</summary>
    public bool ToggleTestMode
    {
        get => TestMode;
        set
        {
            // Until Init has created the stored switch, a change is ignored.
            if (m_activeTestMode == null || value == TestMode) return;
            m_activeTestMode.Value = value;
            if (!value) return;
            Schedule.enabled = true;
            LoadEndlessSale();
        }
    }

    public void ForceStartWeek()
    {
        if (RestartWeek()) return;
        Log.Warning("[EndlessSale] Could not open the window"
            + " — check enabled/unlockLevel/schedule in remote config and the EndlessSale sheet.");
    }

    public void CheatConsumeCurrentStep()
    {
        // A paid step is treated as bought without a payment, and so counts towards totalBuy and
        // the weekly limit.
        if (!IsActivated) Log.Warning("[EndlessSale] No step on offer.");
        else if (CurrentIapId is { } iapId) OnStepPurchased(iapId);
        else ClaimFreeStep();
    }

    public void CheatSkipToNextPaidStep()
    {
        // The bound ends the loop even when a claim leaves the ladder where it is, as with a step
        // frozen by the buying limit.
        for (var i = 0; i < TotalSteps && IsActivated && !IsCurrentStepPaid; i++) CheatConsumeCurrentStep();
    }

    public void CheatEndWeek(int secondsFromNow)
    {
        if (!data.running) return;
        // Lets the same week open again after its early end, now or at a later tick.
        m_mayRepeatWeek = true;
        data.weekEndAt = Now + secondsFromNow;
        // The step may not outlast the week: with 3600 seconds left and the week ending in 60, it
        // is cut to 60. With equal ends the week closes, and the step does not expire separately.
        if (data.step.endAt < 1 || data.step.endAt > data.weekEndAt) data.step.endAt = data.weekEndAt;
        if (secondsFromNow < 1) RestartWeek();
        else NotifyChanged();
    }

    public void CheatResetLadder()
    {
        ReturnToFirstStep();
        data.totalBuy = 0;
        data.lastBuyAt = 0;
        data.forceShownAt = 0;
        // ShouldForceShow checks this flag as well as the stored time, so both must go.
        m_forceShownThisSession = false;
        if (data.running)
        {
            // The clock may stand at 0 after a completed ladder or a reached limit, and a step
            // without a clock cannot be claimed.
            StartStepClock(Now);
            NotifyChanged();
        }
        else if (!RestartWeek())
        {
            Log.Warning("[EndlessSale] Progress cleared but the window stays closed — check enabled/unlockLevel/schedule.");
        }
    }

    public void ResetAll()
    {
        // Only the time of the last forced opening is kept, so a reset does not bring the panel up
        // again the same day.
        data.Load(new EndlessSaleData { forceShownAt = data.forceShownAt }.ToJson());
        data.step = new();
        LoadEndlessSale();
        NotifyChanged();
    }

    public string GetStatusString()
    {
        if (RemoteConfig is not { } config) return "[EndlessSale] No remote config.";
        // Whole days only: a window of 36 hours shows as 1d.
        var days = config.WindowDurationSeconds / Constant.TIME_OF_A_DAY_IN_SECONDS;
        var week = data.weekStartAt < 1 ? "not opened" : $"{Describe(data.weekStartAt)} → {Describe(data.weekEndAt)}";
        return $"Enabled: {config.enabled} (test {TestMode}) | Unlock: {config.unlockLevel} | Steps: {TotalSteps}\n"
            + $"Schedule: {config.StartDay} + {days}d | Week #{data.weekIndex}: {week}\n"
            + $"Running: {data.running} | Step: {StepNumber}/{TotalSteps}\n"
            + $"Offer: {DescribeOffer()}\n"
            + $"Week ends in: {TimeHelper.FormatDHMs(WeekCountdown, 2)} | Step countdown: {TimeHelper.FormatDHMs(StepCountdown, 2)}\n"
            + $"Consumed this week: {data.consumedSteps.Count} | IAP bought: {data.buyInWeek} this week / {data.totalBuy} total";

        static string Describe(int time) => $"{TimeHelper.UnixTimestampToDateTime(time):ddd dd/MM HH:mm}";
    }

    private string DescribeOffer()
    {
        // Tested first, because a completed ladder has no current step either and would read
        // "none".
        if (IsLadderCompleted) return "ladder completed — waiting for the weekly reset";
        if (CurrentStep is not { } step) return "none";
        if (!IsPaidStep(step))
            return "FREE " + string.Join(", ", step.GetRewards().Select(static row => $"{row.type} #{row.id} {row.GetRewardStrValue()}"));
        return $"PAID '{step.iap_id}'" + (GetStepShopItem(data.stepIndex) is { } item ? $" (${item.price})" : " (not in ShopItems sheet)");
    }

    private bool RestartWeek()
    {
        // TryStartWeek refuses while a week is running, so that one is closed first. The flag is
        // cleared only when a week opens; after a refusal it stays set for the next attempt.
        if (data.running) CloseWeek();
        m_mayRepeatWeek = true;
        return TryStartWeek();
    }
}
