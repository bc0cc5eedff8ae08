/*
 * Shapes four analytics events as plain structs, which a caller fills and hands to
 * FirebaseManager.LogEvent. That method reads the public properties by reflection: the first gives
 * the event's name, the others become parameters under their own property names, with values
 * turned to text. Renaming, moving or adding a property therefore changes what is sent, and the
 * compiler does not warn of it.
 */
namespace Analytics;

// The reports of coins, lives, purchases and events. Names, order and member names are what the analytics service
// receives; an absent text and a member NONE are left out.

public struct Feature_HARD_CURRENCY
{
    public enum EVENT_NAME { hard_currency }
    /// <summary>
    /// NONE stands first so that its value is 0, the default: a report that sets no action_name
    /// sends no such parameter. Other members are passed on by name, underscore included, so _in
    /// becomes the text "_in".
    /// </summary>
    public enum ACTION_NAME { NONE, _in, _out }
    public enum ACTION_TYPE { NONE, _action }

    /// <summary>
    /// Has to stay the first property, since LogEvent takes the event's name from it. Its single
    /// member has the value 0, so a report that leaves it unset is still named hard_currency.
    /// </summary>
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

public struct Feature_IAP_TRACK
{
    public enum EVENT_NAME { iap_track }
    public enum ACTION_TYPE { NONE, _action, _end, _start }
    public enum ACTION_NAME { NONE, _show, _click_button_iap, _purchase_error, _end, _click_more, _purchase_success, _claim }
    public enum PLACEMENT { NONE, _home, _shop, _endless_sale }

    public EVENT_NAME eventName { get; set; }
    public string? type_shop { get; set; }
    public ACTION_TYPE action_type { get; set; }
    public ACTION_NAME action_name { get; set; }
    public string? duration { get; set; }
    public PLACEMENT placement { get; set; }
    public string? product_id { get; set; }
    public string? error_message { get; set; }
    public string? view_from { get; set; }
    public string? progress { get; set; }
    public string? difficulty { get; set; }
    public string? point { get; set; }
}

public struct Feature_EVENTS_TRACK
{
    public enum EVENT_NAME { events_liveops_track }
    public enum ACTION_NAME { NONE, _claim_reward, _close, _in, _out, _impression, _completed_milestone, _joined }

    public EVENT_NAME eventName { get; set; }
    public ACTION_NAME action_name { get; set; }
    public string? event_liveops_name { get; set; }
    /// <summary>
    /// An int is never absent: 0 is passed on as "0", so this parameter goes out with each such
    /// report, whether it was set or not.
    /// </summary>
    public int is_qualified { get; set; }
    public string? view_from { get; set; }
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
