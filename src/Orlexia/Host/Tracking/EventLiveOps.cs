/*
 * Builds one analytics record for a happening in an event, such as a join, a claimed reward or
 * points earned. A static factory picks the action and passes the run to Of, which copies the
 * run's fields; the overload that takes a moment adds what was reached and when. Factories with
 * more to tell set it through a with expression on that result. Building sends nothing: the caller
 * has to call the inherited Track, which hands the record to IFirebaseService if one is found and
 * logs a warning otherwise.
 */
namespace Orlexia.Shared;

/// <summary>The package's analytics record, for hosts without one of their own. The enumerations are sent by their names.</summary>
public sealed record EventLiveOps : EventTrackingBase
{
    private const string WeeklyContest = "weekly_contest";

    public enum VIEW_FROM { NONE, _home, _force_popup, _popup, click_leaderboard }
    public enum PLACEMENT_NAME { NONE, _progression, _rank, _task }
    public enum EVENT_NAME { NONE, events_liveops_track }

    public enum ACTION_NAME
    {
        /// <summary>
        /// These names are part of the report, so renaming a member, even to correct its spelling,
        /// changes what the analytics service receives.
        /// </summary>
        NONE, _impression, _joined, _completed_milestone, _claim_reward, _completed_task, _in, _out, _action, _invite_frineds, _click,
    }

    public EVENT_NAME eventName { get; init; } = EVENT_NAME.events_liveops_track;
    public ACTION_NAME action_name { get; init; }
    public string event_liveops_name { get; init; } = "";
    public int attempt_number { get; init; }
    public int is_qualified { get; init; }
    public VIEW_FROM view_from { get; init; }
    public int config_id { get; init; }
    public int pool_id { get; init; }
    public string placement { get; init; } = "";
    public string placement_id { get; init; } = "";
    public string placement_name { get; init; } = "";
    public int event_duration { get; init; }
    public int progress_time { get; init; }
    public int rank { get; init; }
    public string type { get; init; } = "";
    public int value { get; init; }

    public static EventLiveOps ViewEvent(EventRun run, int pQualified, VIEW_FROM pViewFrom) =>
        Of(ACTION_NAME._impression, run) with { is_qualified = pQualified, view_from = pViewFrom };

    public static EventLiveOps JoinEvent(EventRun run) => Of(ACTION_NAME._joined, run);
    /// <summary>
    /// Reported as _completed_milestone, since no action is named after eligibility. The placement
    /// in the moment tells what was reached.
    /// </summary>
    public static EventLiveOps EligibleForRewardEvent(EventRun run, EventMoment moment) =>
        Of(ACTION_NAME._completed_milestone, run, moment);
    public static EventLiveOps ClaimRewardEvent(EventRun run, EventMoment moment) => Of(ACTION_NAME._claim_reward, run, moment);
    public static EventLiveOps CompletedTaskEvent(EventRun run, EventMoment moment) => Of(ACTION_NAME._completed_task, run, moment);
    /// <summary>
    /// A change of rank goes out under the general _action, so the moment's placement has to tell
    /// it apart from other actions.
    /// </summary>
    public static EventLiveOps OnChangeRankEvent(EventRun run, EventMoment moment) => Of(ACTION_NAME._action, run, moment);

    /// <summary>
    /// The caller chooses the action, _in or _out for points earned or spent. Placement is free
    /// text here and is trimmed but keeps its case, while the type is also lowered: " Shop " stays
    /// "Shop" as a placement and becomes "shop" as a type.
    /// </summary>
    public static EventLiveOps InOutPointEvent(
        EventRun run, ACTION_NAME pActionName, string pPlacement, int pEventDuration, int pProgressTime, string pType, int pValue) =>
        Of(pActionName, run) with
        {
            placement = pPlacement.Trim(),
            event_duration = pEventDuration,
            progress_time = pProgressTime,
            type = Normalize(pType),
            value = pValue,
        };

    /// <summary>
    /// The contest's name is fixed here and the pool is 0, because the caller passes a
    /// configuration and an attempt but no pool.
    /// </summary>
    public static EventLiveOps WeeklyContestGetFriends(int pConfigId, int attemptNumber) =>
        Of(ACTION_NAME._invite_frineds, new(WeeklyContest, attemptNumber, pConfigId, 0));

    public static EventLiveOps Clickleaderboard(int pConfigId, int attemptNumber, string placementId) =>
        Of(ACTION_NAME._click, new(WeeklyContest, attemptNumber, pConfigId, 0)) with
        {
            placement_id = Normalize(placementId),
            placement_name = "rank",
            view_from = VIEW_FROM.click_leaderboard,
        };

    private static EventLiveOps Of(ACTION_NAME action, EventRun run) => new()
    {
        action_name = action,
        event_liveops_name = Normalize(run.pNameLiveOps),
        attempt_number = run.pAttemptNum,
        config_id = run.pConfigId,
        pool_id = run.pPoolId,
    };

    /// <summary>
    /// Starts from the shorter overload, so the run is copied in one place. Fields that the moment
    /// lacks keep their defaults, such as NONE for view_from and 0 for value.
    /// </summary>
    private static EventLiveOps Of(ACTION_NAME action, EventRun run, EventMoment moment) => Of(action, run) with
    {
        placement = moment.pPlacement.ToString(),
        placement_id = Normalize(moment.pPlacementId),
        placement_name = Normalize(moment.pPlacementName),
        event_duration = moment.pEventDuration,
        progress_time = moment.pProgressTime,
    };

    /// <summary>
    /// Makes spellings of one name count as one: " King_Cup " becomes "king_cup". The invariant
    /// culture keeps the result independent of the device's language. Null throws, so the names and
    /// ids of a run or moment must be set.
    /// </summary>
    private static string Normalize(string text) => text.ToLowerInvariant().Trim();
}

/// <summary>What the player reached in a run, with the event's length in hours and the percent of it that has passed.</summary>
public readonly record struct EventMoment(
    EventLiveOps.PLACEMENT_NAME pPlacement, string pPlacementId, string pPlacementName, int pEventDuration, int pProgressTime);

/// <summary>The run of an event that a report is about.</summary>
public readonly record struct EventRun(string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId);
