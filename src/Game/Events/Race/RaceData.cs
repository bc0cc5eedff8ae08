namespace LiveOps.Data;

/// <summary>What is saved of one week of the race.</summary>
public sealed class RaceData
{
    /// <summary>The local midnight that ends the week's Sunday.</summary>
    public int endAt;
    /// <summary>The week's gift of unlimited lives was given.</summary>
    public bool giftedWeeklyHeart;
    public bool shownRewardTooltip;
    public RaceRoundData round = new();
}
