using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>What is saved of the race, the win-streak race and the weekly contest.</summary>
public sealed class CompetitionData : JObjectData
{
    public RaceData race = new();
    /// <summary>The player has ended a round of the race; later rounds have faster bots.</summary>
    public bool playedRaceEver;
    public WinStreakRaceData winStreakRace = new();
    /// <summary>The world rank that the ranking page showed last.</summary>
    public int prevWorldRank;
    public WeeklyContestData weeklyContest = new();
}
