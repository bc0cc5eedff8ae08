/*
 * Takes the race against bots through wins, restarts and turned clocks. The bots advance with the
 * time since the start, so a test starts a round, wins levels or lets time go by, and then reads
 * Round and Scores. Reading the records also brings the round up to the clock, which makes the
 * order of reads matter. A round lasts four hours, or less if the week ends before that on Sunday
 * night. Winning leads from round 1 to 2 and 3 and then to 1 again; a lost round is repeated.
 */
using LiveOps.Config;
using LiveOps.Data;
using Vantle;
using static LiveOps.Data.RaceRoundData;

namespace GameTests;

public sealed class RaceTests : CompetitionSession
{
    /// <summary>
    /// Worked out anew at each use, the player's own score included. A test that compares two
    /// moments has to keep the first array.
    /// </summary>
    private static float[] Scores => [.. Model.GetRaceRecords().records!.Select(r => r.Score)];

    [Fact]
    public void FirstPlacesLeadThroughTheRoundsAndEachPaysOnce()
    {
        foreach (var (id, goal, coins) in new[] { (1, 3, 160), (2, 5, 200), (3, 7, 240), (1, 3, 160) })
        {
            Model.StartNewRound();
            // One win more than the goal: the round is finished by then, so the score stays at the
            // goal.
            Win(goal + 1);
            KillAndRestart(Hour);
            Assert.Equal(
                new { Id = id, Score = goal, Rank = 1, State = State_.Finished },
                new { Id = Round.id, Score = Round.score, Model.GetRaceRecords().mine!.Rank, Round.State });

            var before = Coins;
            Model.ClaimRaceReward(id, 1);
            // Neither the restart nor the clock set back by an hour may make the paid round
            // claimable again.
            KillAndRestart(-Hour);
            Assert.Empty(Model.ClaimRaceReward(id, 1));
            Assert.Equal(before + coins, Coins);
        }
    }

    [Fact]
    public void ThePolledScoreSumMissesNoStepOfAnyRacerNorTheEnd()
    {
        Model.StartNewRound();
        for (var second = 0; Round.State == State_.Racing; second += 7)
        {
            Wait(7);
            if (second == 70) Win(1);
            var polled = Model.GetRaceScoreSum();
            // Kept before Scores is read, because that read updates the round too. If the state
            // changed only then, the poll would have missed the end.
            var state = Round.State;
            Assert.Equal(Scores.Sum(), polled);
            Assert.Equal(Round.State, state);
        }
    }

    [Fact]
    public void BotsDriveOnWhileTheGameIsClosedButNeverBackwardsAndLeaveTheDiceAlone()
    {
        Model.StartNewRound();
        Wait(220);
        // Compared after the records are read: the bots' progress must not use up the random
        // numbers of the game itself.
        var dice = Dice.State;
        var seen = Describe(Model.GetRaceRecords().records);
        Assert.Equal(dice, Dice.State);
        // Makes sure that somebody has moved; with zeros alone the comparisons below would prove
        // nothing.
        Assert.Contains(Scores, score => score > 0);
        Data.SaveNow();

        KillAndRestart(-Hour);
        Assert.Equal(seen, Describe(Model.GetRaceRecords().records));
        var scores = Scores;
        WebRequestHelper.ipInfo.country = "JP";
        Assert.Equal(scores, Scores);

        KillAndRestart(9 * Hour);
        Assert.Equal(State_.Finished, Round.State);
        // Just one racer stands at the goal of 3, since the first arrival ends the race for the
        // others. The player has lost, so round 1 comes again.
        Assert.Single(Scores, 3f);
        Model.EndRound();
        Assert.Equal(1, Model.GetNextRoundId());
    }

    [Fact]
    public void AWinnerStaysFirstWhenTheNextBotsWouldBeFaster()
    {
        Data.RemoteConfig.race_bot_speed_logic.value = true;
        Data.PlayerData.AddLevelFinishTime(200);
        Model.StartNewRound();
        Wait(880);
        Win(3);
        var finish = Scores;
        // The claim makes round 2 the next one. The scores of the finished round must not be
        // worked out again from the bots of that round.
        Model.ClaimRaceReward(1, 1);
        Assert.Equal(finish, Scores);
        Assert.Equal(2, Model.GetNextRoundId());
    }

    [Theory]
    [InlineData(-2, true, true)]
    [InlineData(2, true, false)]
    [InlineData(-2, false, true)]
    [InlineData(2, false, false)]
    public void WhoeverIsFirstByTheClockWinsWhetherOrNotAnybodyLooks(int secondsAfterTheRival, bool isSwitchedOn, bool isFirst)
    {
        foreach (var looks in (bool[])[false, true])
        {
            Model.StartNewRound();
            Model.RaceRemoteConfig.enabled = isSwitchedOn;
            var (id, startAt) = (Round.id, Round.startAt);
            Win(Round.goal - 1);
            // BotSpeed is the seconds a bot needs for one point, so the smallest gives the first
            // arrival. With a goal of 3 and 300 seconds a point, that is 900 seconds after the
            // start.
            var arrival = startAt + Round.goal * Model.CreateRaceBotRecords().Min(static bot => bot.BotSpeed);
            App.Skip(arrival + secondsAfterTheRival - TimeHelper.GetNowTimestamp(utcTime: false));
            // Looking before the last win lets the race notice the rival's arrival early; the
            // result has to be the same without it.
            if (looks) Assert.Equal(isFirst, Model.IsRaceOpen);
            EventDispatcher.Raise(new LevelWonEvent("Normal"));
            Model.RaceRemoteConfig.enabled = true;
            Assert.Equal((State_.Finished, isFirst), (Round.State, Model.GetRaceRecords().mine!.Rank == 1));
            // The round ends when the rival arrived, not two seconds later when the player's win
            // brought it to light.
            if (!isFirst) Assert.Equal(arrival, Round.finishAt);
            Model.ClaimRaceReward(id, 0);
        }
    }

    [Fact]
    public void TheLevelUnlocksBothRacesWhileASegmentWithoutThemSeesNoRacers()
    {
        Model.StartNewRound();
        Model.StartNewWinStreakRace();
        // The segment hides the races from what Data reports and empties the records, while the
        // model's own flags and the gift go by the level.
        Data.UserSegmentConfig.liveOpsFeatures = [];
        Assert.Equal((true, true, true), (Model.IsRaceUnlocked, Model.IsRaceActivated, Model.IsRaceInProgress));
        Assert.Equal((true, true), (Model.IsWinStreakRaceUnlocked, Model.IsWinStreakRaceActivated));
        Assert.Equal((false, false, false), (Data.IsRaceUnlocked, Data.IsRaceInProgress, Data.IsWinStreakRaceUnlocked));
        Assert.Equal((null, null), (Model.GetRaceRecords().records, Model.GetWinStreakRaceRecords().records));
        Assert.NotNull(Model.TryClaimRaceFirstPlayReward());
    }

    /// <summary>The race is switched off in the middle of a round, and on again in the next week.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(3, true)]
    public void ARoundThatEndsWhileTheRaceIsSwitchedOffPaysItsWinnerAlone(int wins, bool isWon)
    {
        Model.StartNewRound();
        // Claimed now, because an unclaimed gift would also be owed and hide whether the round
        // itself pays.
        Model.TryClaimRaceFirstPlayReward();
        Win();
        Assert.Equal(1, Round.rank);
        Model.RaceRemoteConfig.enabled = false;
        Win(wins - 1);
        // Five hours outlast the round, and eight days lead into another week. With one win the
        // player was first when the race went off, yet has not reached the goal of 3.
        Wait(5 * Hour);
        Wait(8 * Day);
        Model.RaceRemoteConfig.enabled = true;
        Model.GetRaceRecords();
        Assert.Equal(isWon, Data.DataCollection.pastRounds.IsOwing(LiveOpsFeature.Race));
    }

    /// <summary>The player joins a minute before the week ends, and puts the clock back.</summary>
    [Theory]
    [InlineData(1, true, 0), InlineData(1, false, 0), InlineData(3, true, 160), InlineData(3, false, 160)]
    public void ARoundThatTheWeeksEndCutsOffPaysOnlyWhoeverHasArrived(int wins, bool restarts, int coins)
    {
        RestartAt("2026-03-08 23:59:00");
        Model.StartNewRound();
        Win(wins);
        Data.SaveNow();
        if (restarts) KillAndRestart(-Day);
        else TurnClock(-Day);
        Data.Init();
        // The round had 60 seconds until the week's end. They have to run out on the turned clock
        // too, although its date is now a day earlier.
        Wait(61);
        Wait(2);

        var before = Coins;
        // Rank 1 is claimed in either case; what is paid depends on whether the player reached the
        // goal of 3.
        Model.ClaimRaceReward(Round.id, 1);
        Assert.Equal((coins, coins > 0 ? 2 : 1), (Coins - before, Model.GetNextRoundId()));
    }

    [Fact]
    public void TheWeekEndsOnSundayNightAndBringsOneGift()
    {
        RestartAt("2026-06-01 09:00"); // no country changes its clocks in this week
        Data.Init();
        Assert.NotNull(Model.TryClaimRaceFirstPlayReward());
        // Monday 09:00 plus 6 days and 13 hours is Sunday 22:00, which leaves a new round two
        // hours instead of four.
        KillAndRestart(6 * Day + 13 * Hour);
        Assert.Null(Model.TryClaimRaceFirstPlayReward());
        Model.StartNewRound();
        Assert.InRange(Round.Duration, 2 * Hour - 2, 2 * Hour);

        Wait(2 * Hour + 1);
        Model.GetRaceRecords();
        Assert.Equal(State_.None, Round.State);
        Assert.NotNull(Model.TryClaimRaceFirstPlayReward());
        // Back on Sunday, the gift of that week and the one of the new week have both been
        // claimed.
        KillAndRestart(-Day);
        Model.GetRaceRecords();
        Assert.Null(Model.TryClaimRaceFirstPlayReward());
    }

    /// <summary>The game is started with the clock ahead, and the clock put right at the next start or while the game runs.</summary>
    [Theory]
    [InlineData(5 * Hour, true), InlineData(5 * Hour, false), InlineData(8 * Day, true), InlineData(8 * Day, false)]
    public void ARaceThatAClockAheadHasEndedIsNotWonWhenTheClockIsRight(int ahead, bool restarts)
    {
        Model.StartNewRound();
        Win(2);
        Start(ahead);
        if (restarts) Start(-ahead);
        else TurnClock(-ahead);
        Assert.Equal((State_.Finished, false), (Round.State, Model.GetRaceRecords().mine!.Rank == 1));
        Assert.Contains(3, Scores);

        // Saves first, so that the round survives the restart, and then runs for a little over a
        // second for the race to meet the clock of this start.
        void Start(int by)
        {
            Data.SaveNow();
            KillAndRestart(by);
            Data.Init();
            App.Run(1.1f);
        }
    }

    [Theory, InlineData(Hour), InlineData(-Hour), InlineData(3 * Day)]
    public void ARoundGoesOnWhenTheClockIsSetInARunningGame(int by)
    {
        Model.StartNewRound();
        Wait(100);
        var seen = Scores;
        TurnClock(by);
        Assert.Equal((State_.Racing, seen.Sum()), (Round.State, Scores.Sum()));
        // The remaining time shrinks by the 100 seconds played and not by the turn of the clock.
        Assert.InRange(Round.Duration, 4 * Hour - 110, 4 * Hour - 100);
    }

    /// <summary>Half a minute before California puts its clocks forward, and before it puts them back.</summary>
    [Theory]
    [InlineData("2026-03-08 01:59:30", 0)]
    [InlineData("2026-11-01 00:59:30", Hour)]
    public void AChangeOfSummerTimeNeitherShortensARoundNorMovesItsBots(string localTime, int secondsLater)
    {
        using var local = new LocalZone("America/Los_Angeles");
        // On the November night 01:59:30 comes twice, so the start is given as 00:59:30 and an
        // hour.
        RestartAt(localTime, -secondsLater);
        Model.StartNewRound();
        Data.SaveNow();
        KillAndRestart(60);
        // One minute has really passed. Counting by local time would be wrong by an hour and would
        // also have moved the bots.
        Assert.InRange(Round.Duration, 4 * Hour - 65, 4 * Hour - 55);
        Assert.All(Model.GetRaceRecords().records!, static record => Assert.Equal(0, record.Score));
    }
}
