namespace Pexa.GameServer;

/// <summary>One live event's values on a player card.</summary>
public sealed class EventSocalData
{
    public int EventID { get; set; } = -1;
    public int[]? IntValues { get; set; }
    public float[]? FloatValues { get; set; }
    public string[]? StringValues { get; set; }
    public DateTime EventTime { get; set; } = new(1970, 1, 1);
    /// <summary>Unix seconds. When set, it holds over <see cref="EventTime"/>.</summary>
    public long EventTimestamp { get; set; }

    public DateTime GetEventTime() => EventTimestamp >= 1 ? DateTime.UnixEpoch.AddSeconds(EventTimestamp) : EventTime;
}
