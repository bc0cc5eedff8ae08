namespace Analytics;

/// <summary>A session began, as the analytics service records it by itself. The game does not send it.</summary>
public struct Feature_SESSION_START
{
    public enum EVENT_NAME { session_start }

    public EVENT_NAME eventName { get; set; }
}
