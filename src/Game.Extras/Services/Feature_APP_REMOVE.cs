namespace Analytics;

/// <summary>The game was uninstalled, as the analytics service records it by itself. The game does not send it.</summary>
public struct Feature_APP_REMOVE
{
    public enum EVENT_NAME { app_remove }

    public EVENT_NAME eventName { get; set; }
}
