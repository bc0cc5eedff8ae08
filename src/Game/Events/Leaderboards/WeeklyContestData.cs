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
    /// <summary>The latest moment that the contest has seen, so that a clock set back takes no points from the bots.</summary>
    public int reachedAt;

    public bool Rewarded
    {
        get => State == State_.Rewarded;
        set => State = value ? State_.Rewarded : State_.None;
    }

    /// <summary>A contest that was seen to be over stays so when the clock is set back to a time before it.</summary>
    public bool HasEnded => Now >= endAt || (Now < startAt && reachedAt >= endAt);
    /// <summary>While this is true, won levels count for no contest. Without a prize, the next win begins a new one.</summary>
    public bool AwaitsClaim => endAt > 0 && HasEnded && !Rewarded;
}
