/*
 * Checks the rules of both leagues on their models, without opening screens: points, multipliers,
 * bots, prizes and the beginning and end of rounds. Enter returns a function instead of a model,
 * so a test that restarts the game reads the model current at that moment. Much here depends on
 * how time moves: App.Skip passes time without running frames, Relaunch saves and closes the game
 * in between, and TurnClock changes the clock of the running game. After such a jump the tests
 * read the league, win or claim, and compare the round's state, score and prize.
 */
using System.ComponentModel;
using System.Reflection;
using System.Text.RegularExpressions;
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using Vantle;
using static LiveOps.Data.LeagueData;

namespace GameTests;

/// <summary>The rules of the blitz and the delivery championship.</summary>
public sealed class LeagueTests : LeagueSession
{
    /// <summary>
    /// Sorted by Id and not by rank, so the same index means the same bot in two calls even after
    /// places have changed. The player's own row is left out.
    /// </summary>
    private static float[] BotScores(ILeagueModel league) =>
        [.. league.GetRecords().all!.Where(static row => !row.IsMyRecord).OrderBy(static row => row.Id).Select(static row => row.Score)];

    [Fact]
    public void NoTwoRivalsHaveTheSameName()
    {
        for (var seed = 0; seed < 300; seed++)
        {
            // The bots' names follow from these seeds, so one pass sets them for all four
            // competitions and then checks each list for itself.
            Round.randomSeed = Contest.randomSeed = Delivery.Round.randomSeed = Streak.randomSeed = seed;
            Assert.Distinct(Model.CreateRaceBotRecords().Select(static bot => bot.Name));
            Assert.Distinct(WeeklyContestBots.CreateWeeklyContestBots(Contest, Contest.startAt, "GB").Select(static bot => bot.Name));
            if (seed < 10) Assert.Distinct(Delivery.CreateBotRecords().Select(static bot => bot.Name));
            if (seed < 10) Assert.Distinct(Model.GetWinStreakRaceRecords().records!.Select(static bot => bot.Name));
        }
    }

    [Fact]
    public void EachLeagueKeepsItsDaysAndCountsWinsItsOwnWay()
    {
        Win();
        Lose();
        EventDispatcher.Raise(new LevelWonEvent("SuperHard"));
        // On a Monday the deliveries alone are open. The plain win gives 2 and the SuperHard one
        // 4, and the loss between them takes nothing away.
        Assert.Equal(
            new { Score = 6, EndAtGained = 4 * Day, IsActivated = false },
            new { Score = Delivery.Round.score, EndAtGained = Delivery.Round.endAt - Delivery.Round.startAt, Blitz.IsActivated });

        Relaunch(4 * Day);
        Win(6);
        Lose();
        EventDispatcher.Raise(new LevelWonEvent("Hard"));
        // Five wins in a row make 136 and the sixth adds 100, which gives 236. The loss drops the
        // multiplier to x1, so the Hard win counts 2. The day began at midnight and it is morning,
        // about nine, so 15 hours are left after rounding.
        Assert.Equal((236 + 2, 15 * Hour), (Blitz.Round.score, (int)MathF.Round(Blitz.SecondsLeft / Hour) * Hour));
        // The blitz wins have added nothing to the deliveries, whose four days are over.
        Assert.Equal((6, State_.Finished), (Delivery.Round.score, Delivery.Round.State));

        Assert.Equal((7, 6), Blitz.GetClaimableBlitzMilestoneCount());
        Assert.Equal(6, Blitz.ClaimAllBlitzMilestones());
        KillAndRestart();
        // The six milestones used up 190 of the 238 points, so 48 remain as progress. The claim
        // must have been stored by itself, as the test does not save before the restart, and a
        // second claim finds nothing.
        Assert.Equal((238 - 190, 0), (Blitz.data.milestoneProgress, Blitz.ClaimAllBlitzMilestones()));
    }

    [Fact]
    public void TheDevelopersOptionsDoWhatTheirWordsSay()
    {
        // Joins the round first, so that the options below have one to act on.
        Win();
        foreach (var option in typeof(DeliveryChampOptions).GetMethods())
        {
            // The wording is the expectation: a text with "+5 point" must add exactly 5 to the
            // score, and one with "config 4-6" must choose a configuration from 4 to 6. A method
            // without a display name matches neither pattern and is not invoked.
            var words = option.GetCustomAttribute<DisplayNameAttribute>()?.DisplayName ?? "";
            var points = Regex.Match(words, @"\+(\d+) point");
            var configs = Regex.Match(words, @"config (\d+)-(\d+)");
            if (!points.Success && !configs.Success) continue;
            var before = Delivery.Round.score;
            option.Invoke(new DeliveryChampOptions(), null);
            if (points.Success) Assert.Equal(Number(points, 1), Delivery.Round.score - before);
            else Assert.InRange(Delivery.data.configId, Number(configs, 1), Number(configs, 2));
        }

        static int Number(Match match, int group) => int.Parse(match.Groups[group].Value);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void BotsSurviveARestartNeverLosePointsAndLeaveChanceAlone(bool blitz)
    {
        var league = Enter(blitz);
        Win();
        league().SetScore(100_000); // a leader is chased in the final phase
        // Building the table must not draw from the game's own random numbers, or looking at the
        // standings would change later chances. The state is compared around the call.
        var chance = Dice.State;
        var rows = Describe(league().GetRecords().all);
        Assert.Equal(chance, Dice.State);
        // No time passes in this restart, so the rows must come out identical, which shows that
        // they follow from saved data.
        Relaunch(0);
        Assert.Equal(rows, Describe(league().GetRecords().all));

        var first = BotScores(league());
        var before = first;
        for (var step = 1; league().Round.State == State_.Competing; step++)
        {
            App.Skip(Hour);
            // Sets the clock back three hours through a restart. The scores are compared with
            // those from before it, so bots must keep points that they earned at a later hour.
            if (step == 5) Relaunch(-3 * Hour);
            // Once the rivals have spurted, the player stops being the leader. The points won in
            // the chase must stay although its cause is gone.
            if (league().Saved.hasSpurted) league().SetScore(1);
            league().UpdateTimers(0, realTime: false);
            if (league().Round.State != State_.Competing) break; // the spurt does not count in the end
            var now = BotScores(league());
            Assert.All(now.Zip(before), static pair => Assert.True(pair.First >= pair.Second));
            before = now;
        }
        // Guards the loop above: without a spurt and some growth, the comparisons would have
        // proved little.
        Assert.True(league().Saved.hasSpurted && before.Sum() > first.Sum());
        league().ClaimRankRewards();
        Relaunch(blitz ? 7 * Day : 4 * Day); // into the next round
        // The flag belongs to one round. If it were carried over, the new round would begin as
        // though its chase had already happened.
        Assert.False(league().Saved.hasSpurted);
    }

    /// <summary>Rivals chase a leader while time is left. Whoever happens to look then loses nothing by it.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void AGlanceAtTheTableInTheLastHourDoesNotCostTheFirstPlace(bool blitz)
    {
        var league = Enter(blitz);
        Win();
        // One point above maxPoint is out of reach for rivals who do not chase, so a lost first
        // place below can come only from the spurt.
        league().SetScore(league().Saved.maxPoint + 1); // no rival gets so far without the chase
        App.Skip(league().SecondsLeft - Hour);
        // Reading the table with an hour left shows the chase in progress, with the player
        // overtaken. The final rank below must be 1 all the same, because the spurt is dropped
        // when the round ends.
        Assert.True(league().GetRecords().mine!.Rank > 1);
        Wait(Hour + 1);
        league().UpdateTimers(0, realTime: false);
        Assert.Equal((State_.Finished, 1), (league().Round.State, league().Round.rank));
    }

    /// <summary>When the player takes another, only who wears that gives way, and who had given way may have the old one.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void ARivalKeepsHisAnimalForTheWholeRound(bool blitz)
    {
        var league = Enter(blitz);
        Win();
        var first = Animals();
        while (league().Round.State == State_.Competing)
        {
            Assert.Equal(first, Animals());
            Wait(Hour);
            league().UpdateTimers(0, realTime: false);
        }
        Assert.Equal(first, Animals());
        var old = Data.PlayerData.avatar;
        Data.PlayerData.avatar = first[20];
        // Compares avatars by rival. A change is allowed in two cases: the rival wore the one that
        // the player has just taken, or he now wears the one that the player gave up.
        Assert.All(first.Zip(Animals()), pair => Assert.True(pair.First == pair.Second || pair.First == first[20] || pair.Second == old));

        int[] Animals()
        {
            var rivals = league().GetRecords().all!.Where(static row => row.IsBotRecord());
            return [.. rivals.OrderBy(static row => row.Id).Select(static row => row.Avatar)];
        }
    }

    [Theory, InlineData(true, true), InlineData(true, false), InlineData(false, true), InlineData(false, false)]
    public void ARoundPaysOnceWhetherItEndsInTheGameOrOutsideIt(bool blitz, bool closed)
    {
        var league = Enter(blitz);
        Win();
        league().SetScore(100_000);
        var left = league().SecondsLeft + 5;
        // Both ways lead five seconds past the end. Closed, the game finds the finished round at
        // its start; open, the claim itself has to notice that time is up.
        if (closed) Relaunch(left);
        else App.Skip(left); // no frame has run, so the timer has not seen the end

        var coins = Coins;
        var prize = (int)league().ClaimRankRewards()![0].value;
        // Puts the clock back to before the end, without saving first. The paid round must not
        // reopen, so after another win and three more hours there is no second prize.
        KillAndRestart(-2 * Hour);
        Win();
        Wait(3 * Hour);
        Assert.Null(league().ClaimRankRewards());
        Assert.Equal(coins + prize, Coins);
    }

    [Theory, InlineData(true, 1, false), InlineData(true, 1, true), InlineData(false, 7, false), InlineData(false, 7, true)]
    public void AFinishedRoundStaysUntilItsPrizeIsClaimedAndOneThatNobodyJoinedGivesWay(bool blitz, int days, bool hasJoined)
    {
        var league = Enter(blitz);
        if (hasJoined)
        {
            Win();
            league().SetScore(100_000);
        }
        var before = league().Round;
        // One day leads from Friday to Saturday's blitz, and seven days lead from Monday to the
        // next week's deliveries.
        Wait(days * Day);
        Assert.Equal(hasJoined, league().Round == before); // a button invites to the new round, or shows the old one's result
        if (hasJoined)
        {
            // This win falls into the time of a new round, but the old prize is unclaimed. It must
            // neither change the score of 100,000 nor begin another round.
            Win();
            Relaunch(0);
            Assert.Equal(
                new { State = State_.Finished, Score = 100_000, Rank = 1 },
                new { league().Round.State, Score = league().Round.score, Rank = league().Round.rank });
            Assert.NotNull(league().ClaimRankRewards());
            league().StartNextRoundAfterEnd();
        }
        Win();
        Assert.Equal((State_.Competing, blitz ? 1 : 2), (league().Round.State, league().Round.score));
    }

    /// <summary>The player joins with the last win of an evening, and comes home only when the next round has begun.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void ARoundThatWasOnlyJoinedOwesTheLivesForItAndNoPrize(bool blitz)
    {
        var league = Enter(blitz);
        league().ForceJoin();
        Relaunch(7 * Day);
        league().ClaimRankRewards();
        league().StartNextRoundAfterEnd();
        // Joining owes the player 1800 seconds of lives. They are kept among the past rounds, as
        // the new round has replaced the one they came from, and no rank prize stands beside them.
        var owed = Assert.Single(Data.DataCollection.pastRounds.data.owed);
        Assert.Equal((State_.None, 1800), (league().Round.State, owed.reward.value));
    }

    /// <summary>On a Saturday, after a Friday without a prize.</summary>
    [Theory]
    [InlineData("open"), InlineData("asleep"), InlineData("closed"), InlineData("in its first frame")]
    public void TheFirstWinAfterMidnightCountsAndRaisesTheMultiplier(string game)
    {
        Enter(blitz: true);
        Win(3);
        // "Closed" restarts a day later. "Open" stops a second before midnight and lets frames run
        // across it, "asleep" jumps the whole day and then runs, and the last case wins before any
        // frame has run.
        if (game == "closed") Relaunch(Day);
        else App.Skip(game == "open" ? Blitz.SecondsLeft - 1 : Day);
        if (game is "open" or "asleep") App.Run(2.5f);
        Win(5);
        // Five wins from a fresh start make 136 and raise the multiplier to 100. Friday's three
        // wins therefore add neither points nor steps.
        Assert.Equal((136, 100), (Blitz.Round.score, Blitz.GetBlitzMultiplier()));
    }

    /// <summary>The clock is put right in the running game, on a day without a round.</summary>
    [Theory]
    [InlineData(true, 2, 30, false), InlineData(true, 2, 30, true), InlineData(false, 5, 23, false), InlineData(false, 5, 23, true)]
    public void ARoundThatAClockAheadHasOpenedHidesNoneBeforeIt(bool blitz, int day, int daysAhead, bool joins)
    {
        Relaunch(day * Day);
        ILeagueModel league = blitz ? Blitz : Delivery;
        // From Wednesday, 30 days ahead is a Friday with a blitz; from Saturday, 23 days ahead is
        // a Monday with deliveries. A round therefore opens in the future, joined or not.
        TurnClock(daysAhead * Day);
        if (joins) Win();
        TurnClock(-daysAhead * Day);
        App.Skip(2 * Day);
        App.Run(1.1f);
        // Two days after the corrected date the proper round is due. It must be open and unjoined,
        // not blocked by the later one already seen.
        Assert.Equal((true, State_.None), (league.IsActivated, league.Round.State));
        Win();
        Assert.Equal(blitz ? 1 : 2, league.Round.score);
    }

    [Theory, InlineData(1, true), InlineData(7, false), InlineData(8, false)]
    public void TheBlitzGivesItsLivesOnceAWeekendAndChangesItsBots(int daysLater, bool keepsFlag)
    {
        Enter(blitz: true);
        Blitz.ClaimJoinReward();
        var config = Blitz.data.configId;
        Relaunch(daysLater * Day);
        Assert.True(Blitz.IsActivated);
        // Saturday belongs to the same weekend as Friday, so the gift counts as given. After 7 or
        // 8 days a new weekend has begun and it may be given again.
        Assert.Equal(keepsFlag, Blitz.data.hasGivenInfLives);
        Assert.NotEqual(config, Blitz.data.configId);
    }

    [Theory, InlineData(true, 4, true), InlineData(true, 6, false), InlineData(false, 19, true), InlineData(false, 20, false)]
    public void ALateStarterMeetsWeakerBots(bool blitz, int hoursLeft, bool isLate)
    {
        var league = Enter(blitz);
        App.Skip(league().SecondsLeft - hoursLeft * Hour);
        var before = BotScores(league()).Sum();
        league().ForceJoin();
        // No time passes between the two sums, so the ratio shows the effect of joining alone:
        // exactly 1 in time, and roughly half for a late starter.
        Assert.InRange(BotScores(league()).Sum() / before, isLate ? .35 : 1, isLate ? .65 : 1);
    }

    /// <summary>The player wins once with the clock in the round's last hour, and puts it back.</summary>
    [Theory, InlineData(true, true), InlineData(true, false), InlineData(false, true), InlineData(false, false)]
    public void NobodyStaysALateStarterWhenTheClockIsPutBack(bool blitz, bool restarts)
    {
        var league = Enter(blitz);
        // Whole minutes, leaving a little over an hour. With 53,990 seconds left this gives 53,940
        // - 3,600 = 50,340.
        var turn = (int)league().SecondsLeft / 60 * 60 - Hour;
        Turn(turn);
        Win();
        Turn(-turn);
        Win();
        var rivals = BotScores(league());
        // Pretends that the player joined at the very start, who is not late by any measure. Equal
        // scores before and after show that the late start has been forgotten.
        league().Saved.joinAt = league().Round.startAt;
        Assert.Equal(BotScores(league()), rivals);

        void Turn(int seconds)
        {
            if (restarts) Relaunch(seconds);
            else TurnClock(seconds);
        }
    }

    /// <summary>The game stays open while its clock is a day or more ahead, and then right again.</summary>
    [Theory, InlineData(true, 1), InlineData(false, 4)]
    public void ARoundGoesOnWhenTheClockIsPutRightInARunningGame(bool blitz, int days)
    {
        var league = Enter(blitz);
        Win();
        TurnClock(days * Day);
        Assert.Equal(State_.Finished, league().Round.State);
        TurnClock(-days * Day);
        Win();
        // The first win still counts, so the second gets x5 in the blitz, 1 + 5 = 6, and the
        // deliveries have 2 + 2 = 4.
        Assert.Equal((State_.Competing, blitz ? 6 : 4), (league().Round.State, league().Round.score));
    }

    /// <summary>With the game open. The round's day is over in Tokyo, and the next one may have begun there.</summary>
    [Theory]
    [InlineData("2026-03-01 20:00", 1, 1 + 5), InlineData("2026-03-06 20:00", 0, 1), InlineData("2026-03-05 20:00", 1, 2 + 2)]
    public void WinsCountAfterAFlightBackOverMidnight(string start, int winsBefore, int score)
    {
        using var local = new LocalZone("Asia/Tokyo");
        RestartAt(start);
        Win(winsBefore);
        // Five hours after 20:00 it is 01:00 in Tokyo, on the next day. In Los Angeles it is still
        // the morning of the day before, so the earlier round must be running again.
        App.Skip(5 * Hour);
        App.Run(2);
        LocalZone.Travel("America/Los_Angeles");
        App.Skip(100);
        Win();
        // Only one league has a round on the day in question, so the sum is that league's score.
        Assert.Equal(score, Blitz.Round.score + Delivery.Round.score);
    }

    [Theory]
    [InlineData("America/Los_Angeles", "2026-03-08 00:00", 23)]
    [InlineData("America/Los_Angeles", "2026-11-01 00:00", 25)]
    [InlineData("Asia/Tokyo", "2026-03-08 00:00", 24)]
    public void TheCountdownHasTheHoursOfTheLocalDay(string zone, string localTime, int hours)
    {
        using var local = new LocalZone(zone);
        RestartAt(localTime);
        Data.Init();
        // In Los Angeles the first date loses an hour and the second gains one, while Tokyo keeps
        // 24. Up to five seconds may have passed since midnight.
        Assert.InRange(Blitz.SecondsLeft, hours * Hour - 5, hours * Hour);
    }
}
