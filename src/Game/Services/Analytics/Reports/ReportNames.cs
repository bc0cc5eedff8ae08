/*
 * Defines analytics reports as plain structs, one for each kind of event, and the user properties.
 * A caller fills one in and passes it to Tracker, from where FirebaseManager.LogEvent reads the
 * properties by reflection in declaration order. The first gives the event's name, and the others
 * become parameters under their own names. Null texts and enum values printed as NONE are dropped,
 * so a caller sets only what it knows. Names and order are read at run time, so renaming a
 * property or an enum member changes what the service receives, although the code may still
 * compile.
 */
namespace Analytics;

/// <summary>The report that the player was put into a segment, at the start or later.</summary>
public struct Feature_AUDIENCE_TRACK
{
    /// <summary>
    /// A single member with the value zero, so a new report carries its event name without anyone
    /// setting it.
    /// </summary>
    public enum EVENT_NAME { audience_track }
    /// <summary>
    /// NONE has to stay first: as the zero value it marks an action nobody set, and Members
    /// recognises it by this exact spelling.
    /// </summary>
    public enum ACTION_NAME { NONE, _start, _switch }

    /// <summary>
    /// Has to stay the first property declared, as LogEvent takes the first member of the list for
    /// the event's name.
    /// </summary>
    public EVENT_NAME eventName { get; set; }
    public ACTION_NAME action_name { get; set; }
    public string? campaign_name { get; set; }
    public string? audience_name { get; set; }
}

/// <summary>Boosters or power-ups were given or used.</summary>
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

/// <summary>The player met, joined or was paid by a timed event.</summary>
public struct Feature_EVENTS_TRACK
{
    public enum EVENT_NAME { events_liveops_track }
    /// <summary>
    /// Sent by name, so _claim_reward arrives with its leading underscore; the numbers behind the
    /// members do not reach the service.
    /// </summary>
    public enum ACTION_NAME { NONE, _claim_reward, _close, _in, _out, _impression, _completed_milestone, _joined }
    public enum VIEW_FROM { NONE, _home, _shop, _level }

    public EVENT_NAME eventName { get; set; }
    public ACTION_NAME action_name { get; set; }
    public string? event_liveops_name { get; set; }
    /// <summary>
    /// An int is never null or NONE, so this parameter goes out even when unset, as "0".
    /// </summary>
    public int is_qualified { get; set; }
    public string? view_from { get; set; }
    /// <summary>
    /// Tracker.LogEventLiveOps replaces whatever stands here with the name of the player's segment
    /// group.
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
    /// <summary>
    /// Tracker.LogEventLiveOpsRewards joins the reward's type and its member's name here, and puts
    /// the rounded coin worth in reward_value.
    /// </summary>
    public string? reward_name { get; set; }
    public string? reward_value { get; set; }
    public string? point { get; set; }
}

/// <summary>Coins were won or spent.</summary>
public struct Feature_HARD_CURRENCY
{
    public enum EVENT_NAME { hard_currency }
    public enum ACTION_NAME { NONE, _in, _out }
    public enum ACTION_TYPE { NONE, _action }

    public EVENT_NAME eventName { get; set; }
    public string? progress { get; set; }
    public string? difficulty { get; set; }
    public string? point { get; set; }
    public string? placement { get; set; }
    public string? currency { get; set; }
    public ACTION_NAME action_name { get; set; }
    public ACTION_TYPE action_type { get; set; }
    public string? group_placement { get; set; }
    public string? value { get; set; }
}

/// <summary>A step of a purchase for money.</summary>
public struct Feature_IAP_TRACK
{
    public enum EVENT_NAME { iap_track }
    /// <summary>
    /// The order differs between the ACTION_TYPE enums: _start is 3 here but 1 in
    /// Feature_LEVEL_ANALYSIS, so translate by name, not by cast.
    /// </summary>
    public enum ACTION_TYPE { NONE, _action, _end, _start }
    public enum ACTION_NAME { NONE, _show, _click_button_iap, _purchase_error, _end, _click_more, _purchase_success, _claim }
    public enum PLACEMENT { NONE, _home, _shop, _endless_sale }

    public EVENT_NAME eventName { get; set; }
    public string? type_shop { get; set; }
    public ACTION_TYPE action_type { get; set; }
    public ACTION_NAME action_name { get; set; }
    public string? duration { get; set; }
    /// <summary>
    /// Typed as an enum, unlike the text placement of Feature_BOOSTER_TRACK, so another place needs
    /// a new member in PLACEMENT.
    /// </summary>
    public PLACEMENT placement { get; set; }
    public string? product_id { get; set; }
    public string? error_message { get; set; }
    public string? view_from { get; set; }
    public string? progress { get; set; }
    public string? difficulty { get; set; }
    public string? point { get; set; }
}

/// <summary>A moment in a level, for those who study its difficulty.</summary>
public struct Feature_LEVEL_ANALYSIS
{
    public enum EVENT_NAME { level_analysis }
    public enum ACTION_TYPE { NONE, _start, _action, _end }
    public enum ACTION_NAME { NONE, _start, _in_game_used_booster, _ingame_ad_reward, _end, _breakpoint, _revive, _surrender }
    /// <summary>
    /// Here _lose is 1 and _win is 2, while Feature_LEVEL_TRACK.RESULT has them the other way
    /// round; a cast between the two would turn a win into a loss.
    /// </summary>
    public enum RESULT { NONE, _lose, _win }
    public enum PROGRESSION { NONE, _100 }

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

/// <summary>A level began, went on or ended.</summary>
public struct Feature_LEVEL_TRACK
{
    public enum EVENT_NAME { level_track }
    /// <summary>
    /// Three states, as unset differs from no. The underscore is there because a C# name cannot
    /// begin with a digit, and it is sent along. Numerically _1 is 1 and _0 is 2, so casting the
    /// int 0 gives NONE and the parameter vanishes.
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

/// <summary>The cover between two scenes or levels closes, and opens again.</summary>
public struct Feature_LOADING_SCREEN
{
    public enum EVENT_NAME { loading_screen }
    public enum ACTION_NAME { NONE, _start, _end }

    public EVENT_NAME eventName { get; set; }
    public ACTION_NAME action_name { get; set; }
    /// <summary>
    /// A text, so whoever fills it in also chooses the unit and the format.
    /// </summary>
    public string? duration { get; set; }
}

/// <summary>Lives were given or lost.</summary>
public struct Feature_SOFT_CURRENCY
{
    public enum EVENT_NAME { soft_currency }
    public enum ACTION_TYPE { NONE, _action }
    public enum ACTION_NAME { NONE, _in, _out }

    public EVENT_NAME eventName { get; set; }
    public ACTION_TYPE action_type { get; set; }
    public ACTION_NAME action_name { get; set; }
    public string? group_placement { get; set; }
    public string? value { get; set; }
    public string? placement { get; set; }
    public string? currency { get; set; }
}

/// <summary>The report of a button press.</summary>
public struct Feature_UI_TRACK
{
    public enum EVENT_NAME { ui_track }
    public enum ACTION_TYPE { NONE, _action }
    public enum ACTION_NAME { NONE, _click }

    /// <summary>
    /// ClickAtHome leaves this alone, as the default value is already ui_track.
    /// </summary>
    public EVENT_NAME eventName { get; set; }
    public ACTION_TYPE action_type { get; set; }
    public ACTION_NAME action_name { get; set; }
    public string? placement { get; set; }
    public string? button_name { get; set; }

    /// <summary>On the home screen.</summary>
    public static Feature_UI_TRACK ClickAtHome(string button) => new()
    {
        action_type = ACTION_TYPE._action,
        action_name = ACTION_NAME._click,
        placement = "_home",
        button_name = button,
    };
}

/// <summary>A user property, which the analytics service keeps until it is set again.</summary>
public readonly record struct USER_PROPERTIES(USER_PROPERTIES_TYPE user_properties, string value);

/// <summary>The facts, by the names that the service receives.</summary>
public enum USER_PROPERTIES_TYPE
{
    /// <summary>
    /// FirebaseManager.SetUserProperties sends the member's own name through ToString, so renaming
    /// one starts a different property at the service. The order is free, as the numbers are not
    /// sent.
    /// </summary>
    unlock_level, hard_currency_current, soft_currency_current, status_internet,
    monet_iap, monet_reward_impression, monet_inter_impression, monet_iap_value,
    device_ram, device_chip, device_capacity, device_dpi, user_public_ip,
}
