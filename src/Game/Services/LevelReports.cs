/*
 * Shapes four analytics events about levels, boosters and screens. A caller sets the properties
 * that apply to the moment, and FirebaseManager.LogEvent names the event after the first property
 * and passes on those of the rest that have a value. So one struct serves several moments, such as
 * _start, _revive and _end, with different parameters each time.
 */
namespace Analytics;

// The reports of the level flow. Names, order and member names are what the analytics service receives; an absent text
// and a member NONE are left out.

public struct Feature_LEVEL_TRACK
{
    public enum EVENT_NAME { level_track }
    /// <summary>
    /// Has three states: unset is left out, while a no has to be said with _0. The digits are
    /// names, not values: _1 is 1 but _0 is 2, so casting the number 0 gives NONE and the parameter
    /// disappears.
    /// </summary>
    public enum IS_VIEW_ADS { NONE, _1, _0 }
    public enum ACTION_TYPE { NONE, _action, _start, _end }
    public enum IS_USE_BOOSTER { NONE, _1, _0 }
    public enum RESULT { NONE, _win, _lose }
    public enum ACTION_NAME { NONE, _revive, _start, _end, _surrender, _show_screen, _move_success }

    public EVENT_NAME eventName { get; set; }
    public string? progress { get; set; }
    public string? difficulty { get; set; }
    public string? point { get; set; }
    /// <summary>
    /// Null leaves the parameter out, but "0" and even an empty text are sent, for LogEvent drops
    /// only null and NONE.
    /// </summary>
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

public struct Feature_LEVEL_ANALYSIS
{
    public enum EVENT_NAME { level_analysis }
    public enum ACTION_TYPE { NONE, _start, _action, _end }
    public enum ACTION_NAME { NONE, _start, _in_game_used_booster, _ingame_ad_reward, _end, _breakpoint, _revive, _surrender }
    /// <summary>
    /// The order differs from Feature_LEVEL_TRACK.RESULT: _lose is 1 here and 2 there. A cast from
    /// one to the other would turn a win into a loss, so convert by name.
    /// </summary>
    public enum RESULT { NONE, _lose, _win }

    public EVENT_NAME eventName { get; set; }
    public ACTION_TYPE action_type { get; set; }
    public ACTION_NAME action_name { get; set; }
    public string? level { get; set; }
    public string? booster_name { get; set; }
    public string? duration { get; set; }
    public string? progression { get; set; }
    public string? required_moves { get; set; }
    public string? available_slot { get; set; }
    public string? placement { get; set; }
    public RESULT result { get; set; }
    public string? difficulty_point_type { get; set; }
}

public struct Feature_BOOSTER_TRACK
{
    public enum EVENT_NAME { booster_track }
    public enum ACTION_TYPE { NONE, _action }
    public enum ACTION_NAME { NONE, _in, _out }

    public EVENT_NAME eventName { get; set; }
    public string? value { get; set; }
    public ACTION_TYPE action_type { get; set; }
    public string? booster_name { get; set; }
    public ACTION_NAME action_name { get; set; }
    public string? placement { get; set; }
    public string? group_placement { get; set; }
    public string? progress { get; set; }
    public string? difficulty { get; set; }
    public string? point { get; set; }
}

public struct Feature_SCREEN_TRACK
{
    public enum EVENT_NAME { screen_track }

    public EVENT_NAME eventName { get; set; }
    /// <summary>
    /// If this is null the event still goes out, with an empty parameter list.
    /// </summary>
    public string? screen_name { get; set; }
}
