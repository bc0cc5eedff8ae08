namespace LiveOps.Data;

/// <summary>What is saved of the win-streak race. Its window is one local day; the score counts the levels won in a row.</summary>
public sealed class WinStreakRaceData : EventLeaderboardData<WinStreakRaceData.State_>
{
    public enum State_
    {
        None = 0,
        Competing = 1,
        /// <summary>Over, but the player has not seen the result.</summary>
        Finished = 2,
        /// <summary>Closed: paid or lost.</summary>
        Rewarded = 3,
    }

    /// <summary>Seconds until the next race may start.</summary>
    public float newRoundCountdown;
    public int goal;
    /// <summary>The row up to which the track has shown the player's hops.</summary>
    public int processedScore;
    /// <summary>Levels played in this race, won or lost; at most the goal.</summary>
    public int step;
    /// <summary>Unused; part of the saved form.</summary>
    public int round;
    public bool completedTut;

    /// <summary>Running, or waiting for the player to see its result.</summary>
    public bool IsInProgress => State is State_.Competing or State_.Finished;

    public bool Won() => score >= goal;

    /// <summary>Also true when the wait for the next race has just run out.</summary>
    public override bool UpdateTime(float elapsedSeconds) => base.UpdateTime(elapsedSeconds) | ShortenWait(elapsedSeconds);

    /// <summary>Lets so many seconds of the wait for the next race pass. True when it has just run out.</summary>
    public bool ShortenWait(float seconds)
    {
        if (newRoundCountdown <= 0) return false;
        newRoundCountdown = MathF.Max(newRoundCountdown - seconds, 0);
        return newRoundCountdown == 0;
    }
}
