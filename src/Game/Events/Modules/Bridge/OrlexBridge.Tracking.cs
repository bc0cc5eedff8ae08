/*
 * Turns the reports of live-ops modules into the game's analytics records and hands them to the
 * Tracker. Most reports start from a Record overload: the short one sets action, event name and
 * attempt, and the longer one adds placement and times from an EventMoment. Reports without a
 * matching game action have empty bodies.
 */
using Analytics;
using GameAction = Analytics.Feature_EVENTS_TRACK.ACTION_NAME;

namespace Orlexia.Shared;

// The modules' reports as the game's own analytics record. The tracker fills in config_id.
public sealed partial class OrlexBridge : ILiveOpsEventTracking
{
    public void ViewEvent(EventRun run, int pQualified, EventLiveOps.VIEW_FROM pViewFrom) =>
        Tracker.LogEventLiveOps(Record(GameAction._impression, run) with { is_qualified = pQualified, view_from = $"{pViewFrom}" });

    /// <summary>
    /// Built without Record, so a join carries no attempt number.
    /// </summary>
    public void JoinEvent(EventRun run) =>
        Tracker.LogEventLiveOps(new() { action_name = GameAction._joined, event_liveops_name = run.pNameLiveOps });

    public void ClaimRewardEvent(EventRun run, EventMoment moment) =>
        Tracker.LogEventLiveOps(Record(GameAction._claim_reward, run, moment));

    /// <summary>
    /// The record is built inside the callback, so Guard.Run covers the building as well as the
    /// logging.
    /// </summary>
    public void CompletedMilestoneEvent(EventRun run, EventMoment moment, int pMilestone) =>
        Guard.Run(() => Tracker.LogEventLiveOps(Record(GameAction._completed_milestone, run, moment) with { value = $"{pMilestone}" }));

    public void InOutPointEvent(EventRun run, EventLiveOps.ACTION_NAME pActionName, string pPlacement, int pEventDuration,
        int pProgressTime, string pType, int pValue)
    {
        // Only points gained or spent are logged; another action returns before a record is made.
        // The line below can therefore treat whatever is not _in as _out.
        if (pActionName is not (EventLiveOps.ACTION_NAME._in or EventLiveOps.ACTION_NAME._out)) return;
        var action = pActionName == EventLiveOps.ACTION_NAME._in ? GameAction._in : GameAction._out;
        Guard.Run(() => Tracker.LogEventLiveOps(Record(action, run) with
        {
            placement = pPlacement,
            type = pType,
            value = $"{pValue}",
            event_duration = $"{pEventDuration}",
            progress_time = $"{pProgressTime}",
        }));
    }

    // The game's analytics have no actions for these.
    public void EligibleForRewardEvent(EventRun run, EventMoment moment) { }
    public void CompletedTaskEvent(EventRun run, EventMoment moment) { }
    public void OnChangeRankEvent(EventRun run, EventMoment moment) { }

    private static Feature_EVENTS_TRACK Record(GameAction action, EventRun run) =>
        new() { action_name = action, event_liveops_name = run.pNameLiveOps, attempt_number = $"{run.pAttemptNum}" };

    /// <summary>
    /// The placement id falls back to the name when it is empty: id "" with name "shop" is logged
    /// as "shop". The id must not be null, since its Length is read.
    /// </summary>
    private static Feature_EVENTS_TRACK Record(GameAction action, EventRun run, EventMoment moment) => Record(action, run) with
    {
        placement = $"{moment.pPlacement}",
        placement_id = moment.pPlacementId.Length > 0 ? moment.pPlacementId : moment.pPlacementName,
        event_duration = $"{moment.pEventDuration}",
        progress_time = $"{moment.pProgressTime}",
    };
}
