namespace LiveOps.Data;

/// <summary>An avatar or frame that may be taken back by the clock.</summary>
public sealed class TimedItem
{
    public const int Never = -1;

    public int id;
    /// <summary>A local time.</summary>
    public int endTime;

    public bool IsExpired => endTime >= 0 && TimeHelper.GetNowTimestamp(false) >= endTime;
}
