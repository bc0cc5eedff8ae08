/*
 * Plays the win streak race through wins, losses, restarts and clock jumps, and checks its state,
 * its prize and the countdown to the next race. Each test starts a race through Model, drives it
 * with helpers of the base class, and then reads Streak or claims the prize. Time passes in a
 * running game through Wait, and in a closed one through the seconds given to KillAndRestart.
 */
using Runtime.UI;
using static LiveOps.Data.WinStreakRaceData;

namespace GameTests;

public sealed class WinStreakRaceTests : CompetitionSession
{
    [Fact]
    public void SevenWinsShareThePoolOnce()
    {
        Model.StartNewWinStreakRace();
        Win(7);
        Assert.Equal(State_.Competing, Streak.State);
        // Taken before the restart, so that the comparison an hour later shows the same rivals
        // with the same results.
        var field = Describe(Model.GetWinStreakRaceRecords().records);
        KillAndRestart(Hour);
        Assert.Equal(State_.Finished, Streak.State);
        Assert.Equal(field, Describe(Model.GetWinStreakRaceRecords().records));

        var before = Coins;
        var (share, winners) = Model.ClaimWinStreakRaceReward();
        Assert.InRange(winners!.Count, 9, 13);
        // Whole-number division drops the remainder: 9 winners get 333 coins each, 13 get 230.
        Assert.Equal(3000 / winners.Count, share);
        KillAndRestart(-Day);
        Assert.Equal((0, null), Model.ClaimWinStreakRaceReward());
        Assert.Equal(before + share, Coins);
    }

    /// <summary>A prize that is won is safe. The paused game hears of midnight only later.</summary>
    [Fact]
    public void WhoGivesUpIsWarnedOnlyWhileThatEndsTheRace()
    {
        var warning = LiveOpsLoseWarning.Build();
        Model.StartNewWinStreakRace();
        Win(6);
        Assert.True(warning.CanShow);
        App.Skip(Day);
        // The skipped day has not reached the race's state yet, so CanShow has to notice the
        // midnight by itself.
        Assert.Equal((State_.Competing, false), (Streak.State, warning.CanShow));
        App.Skip(-Day);
        Win();
        Assert.False(warning.CanShow);
        Lose();
        Assert.InRange(Model.ClaimWinStreakRaceReward().coinsEach, 200, 400);
    }

    [Fact]
    public void ALossEndsTheRaceEvenIfTheGameIsKilledAndTheNextOneWaitsHalfAnHour()
    {
        Model.StartNewWinStreakRace();
        Win(2);
        Lose();
        KillAndRestart();
        Win();
        // The loss raises the step but not the score, and the win after the restart changes
        // neither.
        Assert.Equal(new { Step = 3, Score = 2, State = State_.Finished }, new { Step = Streak.step, Score = Streak.score, Streak.State });
        Model.LoseWinStreakRaceReward();
        Wait(1700);
        Assert.InRange(Streak.newRoundCountdown, 98, 100);
        Wait(101);
        Assert.Equal(0, Streak.newRoundCountdown);
    }

    /// <summary>The player loses, and leaves in several ways one after the other.</summary>
    [Fact]
    public void TheWaitForTheNextRaceGoesOnWhileTheGameIsClosedAndNoSecondCountsTwice()
    {
        Model.StartNewWinStreakRace();
        Lose();
        Model.LoseWinStreakRaceReward();
        App.Step();
        KillAndRestart(300);
        AssertWait(1500);

        App.SetPaused(true);
        App.Skip(200);
        App.SetPaused(false);
        AssertWait(1300);
        App.SetPaused(true);
        App.Skip(200);
        App.Quit();
        // The pause and Quit cover the same 200 seconds. With 100 more while closed, 1300 becomes
        // 1000; counting the pause twice would leave 800.
        KillAndRestart(100);
        AssertWait(1000);

        Data.SaveNow();
        KillAndRestart(-Hour); // the clock was set back
        AssertWait(1000);
        Data.SaveNow();
        KillAndRestart(Hour);
        AssertWait(0);

        static void AssertWait(int seconds) => Assert.InRange(Streak.newRoundCountdown, Math.Max(0, seconds - 3), seconds);
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(7, true)]
    public void MidnightInARunningGameEndsTheRaceAndOwesTheWinnersShare(int wins, bool isWon)
    {
        Model.StartNewWinStreakRace();
        Streak.completedTut = true;
        Win(wins);
        Wait(16 * Hour);
        Assert.Equal(
            new { State = State_.None, Step = 0, Goal = 0, CompletedTut = false },
            new { Streak.State, Step = Streak.step, Goal = Streak.goal, CompletedTut = Streak.completedTut });
        // Nobody claimed before midnight, so a race with seven wins must leave a debt in
        // pastRounds, and one with three wins none.
        Assert.Equal(isWon, Data.DataCollection.pastRounds.IsOwing(LiveOps.Data.LiveOpsFeature.LavaQuest));
    }
}
