using Analytics;

namespace LiveOps.Data;

// Analytics. A report that fails is logged and never stops the sale.
public sealed partial class EndlessSaleModel
{
    public const string EventName = "EndlessSale";
    private const string PLACEMENT_BUY = "buy";
    private const string PLACEMENT_EXPIRED = "expired";
    private const string PLACEMENT_COMPLETED = "completed";

    public int AttemptNumber => m_playerProgress.GetLiveOpsAttemptNumber(LiveOpsFeature.EndlessSale);

    private int SecondsSinceWeekStart => Math.Max(Now - data.weekStartAt, 0);
    private float ProgressPercent => TotalSteps > 0 ? data.stepIndex * 100f / TotalSteps : 0;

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

    private void TrackRewards(RewardConfig[]? rows, EndlessSaleConfig? step) => Guard.Run(() => Tracker.LogEventLiveOpsRewards(
        rows ?? [], EventName, "_milestone", $"{step?.order ?? StepNumber}", AttemptNumber, SecondsSinceWeekStart, ProgressPercent));
}
