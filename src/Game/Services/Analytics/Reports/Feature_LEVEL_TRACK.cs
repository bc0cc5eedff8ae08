/*
 * Holds one report on a level's course, whose set properties FirebaseManager.LogEvent sends as
 * parameters in the order declared here.
 */
namespace Analytics;

/// <summary>A level began, went on or ended.</summary>
public struct Feature_LEVEL_TRACK
{
    public enum EVENT_NAME { level_track }
    /// <summary>
    /// NONE means not stated, which differs from _0. Numerically _1 is 1 and _0 is 2, so casting
    /// the int 0 gives NONE and the parameter disappears.
    /// </summary>
    public enum IS_VIEW_ADS { NONE, _1, _0 }
    public enum ACTION_TYPE { NONE, _action, _start, _end }
    public enum IS_USE_BOOSTER { NONE, _1, _0 }
    /// <summary>
    /// _win comes before _lose, unlike in Feature_LEVEL_ANALYSIS; only the names are sent, so the
    /// numbers must not be exchanged between the two.
    /// </summary>
    public enum RESULT { NONE, _win, _lose }
    public enum ACTION_NAME { NONE, _revive, _start, _end, _surrender, _show_screen, _move_success }

    public EVENT_NAME eventName { get; set; }
    public string? progress { get; set; }
    public string? difficulty { get; set; }
    public string? point { get; set; }
    public string? time_remaining { get; set; }
    public string? mode { get; set; }
    public IS_VIEW_ADS is_view_ads { get; set; }
    public string? step { get; set; }
    public string? revive_type { get; set; }
    public string? duration { get; set; }
    public ACTION_TYPE action_type { get; set; }
    public IS_USE_BOOSTER is_use_booster { get; set; }
    public string? revive_reason { get; set; }
    public RESULT result { get; set; }
    public ACTION_NAME action_name { get; set; }
    public string? lose_reason { get; set; }
    public string? level { get; set; }
    public string? score { get; set; }
    public string? ranking { get; set; }
    public string? player_ranking { get; set; }
    public string? level_ranking { get; set; }
    public string? screen_name { get; set; }
}
