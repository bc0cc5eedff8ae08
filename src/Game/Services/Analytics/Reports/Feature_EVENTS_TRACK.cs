/*
 * Holds one live-ops report, meant to go through Tracker.LogEventLiveOps, before FirebaseManager
 * turns its properties into parameters.
 */
namespace Analytics;

/// <summary>The player met, joined or was paid by a timed event.</summary>
public struct Feature_EVENTS_TRACK
{
    public enum EVENT_NAME { events_liveops_track }
    public enum ACTION_NAME { NONE, _claim_reward, _close, _in, _out, _impression, _completed_milestone, _joined }
    public enum VIEW_FROM { NONE, _home, _shop, _level }

    public EVENT_NAME eventName { get; set; }
    public ACTION_NAME action_name { get; set; }
    public string? event_liveops_name { get; set; }
    /// <summary>
    /// A plain int has no absent state, so it goes out even when nobody sets it, as "0".
    /// </summary>
    public int is_qualified { get; set; }
    public string? view_from { get; set; }
    /// <summary>
    /// Tracker.LogEventLiveOps overwrites this with the name of the player's segment group.
    /// </summary>
    public string? config_id { get; set; }
    public string? progress_time { get; set; }
    public string? event_duration { get; set; }
    public string? value { get; set; }
    public string? type { get; set; }
    public string? attempt_number { get; set; }
    public string? reward_amount { get; set; }
    public string? placement { get; set; }
    public string? placement_id { get; set; }
    public string? reward_name { get; set; }
    public string? reward_value { get; set; }
    public string? point { get; set; }
}
