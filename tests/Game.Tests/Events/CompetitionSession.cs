/*
 * Sets up a player of level 40 at nine on a Monday morning, local time, and gives the contest
 * tests short ways to win, lose, wait and restart. Win, Lose and Wait end with one step of the
 * app, so that it can respond before the test goes on.
 */
using LiveOps.Config;
using LiveOps.Data;
using Vantle;

namespace GameTests;

/// <summary>A player to whom the race, the win-streak race and the weekly contest are open, on a Monday morning.</summary>
public abstract class CompetitionSession : PlayerSession
{
    protected CompetitionSession()
    {
        KillAndRestart((new DateTime(2026, 3, 2, 9, 0, 0, DateTimeKind.Local).ToUniversalTime() - Time.UtcNow).TotalSeconds);
        Data.PlayerModel.SetLevel(40);
        Data.SaveNow();
        // The level has just been saved, and this second restart makes the game begin with it.
        KillAndRestart();
        Data.Init();
    }

    /// <summary>
    /// These properties look the data up at each use, so a test that puts a new round in place sees
    /// that one.
    /// </summary>
    protected static CompetitionModel Model => Data.CompetitionModel;
    protected static RaceRoundData Round => Model.data.race.round;
    protected static WinStreakRaceData Streak => Model.data.winStreakRace;
    protected static WeeklyContestData Contest => Model.data.weeklyContest;

    protected static string[] Describe(IEnumerable<LeaderboardRecordData>? records) =>
        [.. records!.Select(r => $"{r.Id} {r.Name} {r.Avatar} {r.AvatarFrame} {r.Score}")];

    protected void RestartAt(string localTime, int secondsEarlier = 0)
    {
        var moment = DateTime.Parse(localTime, System.Globalization.CultureInfo.InvariantCulture).ToUniversalTime();
        KillAndRestart((moment - Time.UtcNow).TotalSeconds - secondsEarlier);
    }

    protected void Win(int levels = 1)
    {
        Data.Init();
        // However many wins are asked for, they are raised together before a single step.
        for (var i = 0; i < levels; i++) EventDispatcher.Raise(new LevelWonEvent("Normal"));
        App.Step();
    }

    protected void Lose()
    {
        EventDispatcher.Raise(new LevelLostEvent(false));
        App.Step();
    }

    protected void Wait(double seconds)
    {
        App.Skip(seconds);
        App.Step();
    }
}
