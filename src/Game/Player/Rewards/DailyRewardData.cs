namespace LiveOps.Data;

/// <summary>How far the daily rewards have come.</summary>
public struct DailyRewardData
{
    /// <summary>The player's day of the last claim; 0 is never.</summary>
    public int dayClaimed;
    /// <summary>Rewards claimed so far.</summary>
    public int days;
    /// <summary>Of the last claimed reward.</summary>
    public int group;
    /// <summary>The local date of the last claim, as a <see cref="DateOnly.DayNumber"/>; 0 is unknown.</summary>
    public int dateClaimed;
    /// <summary>The dates of some earlier claims; null or empty before the second one.</summary>
    public int[]? earlierDates;
}
