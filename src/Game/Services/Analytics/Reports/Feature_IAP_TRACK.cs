/*
 * Holds one purchase step, which FirebaseManager.LogEvent flattens into an event name and text
 * parameters.
 */
namespace Analytics;

/// <summary>A step of a purchase for money.</summary>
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
    /// <summary>
    /// Sent as the member's name with its underscore, such as "_shop"; left at NONE, the parameter
    /// is dropped. Another place needs a new member in PLACEMENT.
    /// </summary>
    public PLACEMENT placement { get; set; }
    public string? product_id { get; set; }
    public string? error_message { get; set; }
    public string? view_from { get; set; }
    public string? progress { get; set; }
    public string? difficulty { get; set; }
    public string? point { get; set; }
}
