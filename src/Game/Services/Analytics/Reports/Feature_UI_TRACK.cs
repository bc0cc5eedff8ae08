/*
 * Holds one button report and builds the one for the home screen, ready for Tracker.LogEvent.
 */
namespace Analytics;

/// <summary>The report of a button press.</summary>
public struct Feature_UI_TRACK
{
    public enum EVENT_NAME { ui_track }
    public enum ACTION_TYPE { NONE, _action }
    public enum ACTION_NAME { NONE, _click }

    /// <summary>
    /// ClickAtHome does not set this, as the enum's only member is also its default, so the event
    /// is named ui_track.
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
