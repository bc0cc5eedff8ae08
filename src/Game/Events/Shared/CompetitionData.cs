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

    /// <summary>Numbers that the screens use as indices are brought back into range, should the text have been damaged.</summary>
    public override bool Load(string json)
    {
        if (!base.Load(json)) return false;
        race.round.id = Math.Clamp(race.round.id, 0, CompetitionModel.RaceRounds);
        winStreakRace.goal = Math.Clamp(winStreakRace.goal, 0, CompetitionModel.WIN_STREAK_RACE_GOAL);
        winStreakRace.processedScore = Math.Clamp(winStreakRace.processedScore, 0, winStreakRace.goal);
        return true;
    }
}
