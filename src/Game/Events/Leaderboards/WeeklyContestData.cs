namespace LiveOps.Data;

/// <summary>What is saved of the weekly contest. A new record counts as a contest that has ended without a prize.</summary>
public sealed class WeeklyContestData : EventLeaderboardData<WeeklyContestData.State_>
{
    public enum State_
    {
        None = 0,
        Rewarded = 1,
    }

    /// <summary>When the player joined; 0 for the very first second of the week.</summary>
    public int joinAt;
    /// <summary>The latest moment at which the bots were ranked, so that a clock set back takes no points from them.</summary>
    public int reachedAt;

    public bool Rewarded
    {
        get => State == State_.Rewarded;
        set => State = value ? State_.Rewarded : State_.None;
    }

    public bool HasEnded => TimeHelper.GetNowTimestamp(utcTime: false) >= endAt;
    /// <summary>While this is true, won levels count for no contest.</summary>
    public bool AwaitsClaim => endAt > 0 && HasEnded && !Rewarded;
}
