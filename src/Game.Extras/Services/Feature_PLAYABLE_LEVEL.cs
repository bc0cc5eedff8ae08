namespace Analytics;

/// <summary>A level was played inside an ad. The game does not send it.</summary>
public struct Feature_PLAYABLE_LEVEL
{
    public enum EVENT_NAME { playable_level }

    public EVENT_NAME eventName { get; set; }
}
