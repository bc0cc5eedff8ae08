namespace Analytics;

/// <summary>The player was counted among a kind of players: at the start, or later among another.</summary>
public struct Feature_AUDIENCE_TRACK
{
    public enum EVENT_NAME { audience_track }
    public enum ACTION_NAME { NONE, _start, _switch }

    public EVENT_NAME eventName { get; set; }
    public ACTION_NAME action_name { get; set; }
    public string? campaign_name { get; set; }
    public string? audience_name { get; set; }
}
