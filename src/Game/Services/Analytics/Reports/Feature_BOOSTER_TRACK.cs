/*
 * Holds one booster or power-up report, whose properties FirebaseManager.LogEvent reads by
 * reflection in declaration order, leaving out nulls and NONE.
 */
namespace Analytics;

/// <summary>Boosters or power-ups were given or used.</summary>
public struct Feature_BOOSTER_TRACK
{
    public enum EVENT_NAME { booster_track }
    public enum ACTION_TYPE { NONE, _action }
    public enum ACTION_NAME { NONE, _in, _out }

    /// <summary>
    /// Has to stay first, as the first property names the event.
    /// </summary>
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
