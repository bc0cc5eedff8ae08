namespace Analytics;

/// <summary>The cover between two scenes or levels closes, and opens again.</summary>
public struct Feature_LOADING_SCREEN
{
    public enum EVENT_NAME { loading_screen }
    public enum ACTION_NAME { NONE, _start, _end }

    public EVENT_NAME eventName { get; set; }
    public ACTION_NAME action_name { get; set; }
    public string? duration { get; set; }
}
