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

/// <summary>What is saved of one round of the race. The score counts the levels won in it.</summary>
public sealed class RaceRoundData : EventLeaderboardData<RaceRoundData.State_>
{
    public enum State_
    {
        None = 0,
        Racing = 1,
        /// <summary>Over, but the player has not seen the result or taken the prize.</summary>
        Finished = 2,
        /// <summary>Closed, with or without a prize.</summary>
        Rewarded = 3,
    }

    /// <summary>1 to 3; 0 before the week's first round.</summary>
    public int id;
    public int goal;
    /// <summary>When somebody reached the goal; 0 while nobody has.</summary>
    public int finishAt;
    /// <summary>The player's usual seconds for a level when the round began.</summary>
    public int avrTimePerLvl;
    /// <summary>The latest moment that the round has seen, so that a clock set back does not drive the bots backwards.</summary>
    public int reachedAt;

    /// <summary>The round's start as a UTC timestamp; 0 in rounds saved by earlier versions.</summary>
    public int startAtUtc;
    /// <summary>How experienced the player was when the round began; the bots keep that pace to the end.</summary>
    public RaceBots.Experience experience;

    /// <summary>Running, or waiting for the player to see its result.</summary>
    public bool IsInProgress => State is State_.Racing or State_.Finished;
}
