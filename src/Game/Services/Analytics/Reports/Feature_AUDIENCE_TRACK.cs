namespace Analytics;

/// <summary>The report that the player was put into a segment, at the start or later.</summary>
public struct Feature_AUDIENCE_TRACK
{
    public enum EVENT_NAME { audience_track }
    public enum ACTION_NAME { NONE, _start, _switch }

    public EVENT_NAME eventName { get; set; }
    public ACTION_NAME action_name { get; set; }
    public string? campaign_name { get; set; }
    public string? audience_name { get; set; }
}
