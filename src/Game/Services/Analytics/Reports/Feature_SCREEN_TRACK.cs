namespace Analytics;

/// <summary>A new player saw a screen for the first time.</summary>
public struct Feature_SCREEN_TRACK
{
    public enum EVENT_NAME { screen_track }

    public EVENT_NAME eventName { get; set; }
    public string? screen_name { get; set; }
}
