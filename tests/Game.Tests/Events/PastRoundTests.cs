/*
 * Plays the events across new weeks and turned clocks, and checks that what was won is paid once
 * and that a wrong date shuts no round. GoTo saves and restarts the game on a given day, after
 * which a test wins something and moves on. ComeHome then counts the coins that the home screen's
 * popups bring, or a claim method is called directly and gives null when nothing is due. What a
 * past round still owes is kept in Data.DataCollection.pastRounds. Days count from the first
 * Monday: day 4 is a Friday, day -7 the Monday before.
 */
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using LiveOps.UI;
using Orlexia.MagicCauldron;
using Runtime.Manager;
using Stages;
using Vantle;

namespace GameTests;

/// <summary>What is left of a round when the calendar, or a clock that is turned, has moved on. All sessions begin on a Monday.</summary>
public sealed class PastRoundTests : LeagueSession
{
    /// <summary>
    /// Day 0. Nine in the morning, local time: on day 6, a Sunday, 15 hours more lead to the
    /// midnight that ends the week.
    /// </summary>
    private static readonly DateTime s_firstMonday = new(2026, 3, 2, 9, 0, 0, DateTimeKind.Local);

    private static BattlePassModel Pass => Data.DataCollection.battlePass;
    private static EndlessSaleModel Sale => Data.EndlessSaleModel;
    private static MagicCauldronService Cauldron => ServiceRegistry.Get<MagicCauldronService>();
    private static CollectionQuestData Collection => Data.QuestData.collection;

    /// <summary>
    /// The day may be negative or lie before the present one. Saving comes first, so that the next
    /// start reads what has just been won.
    /// </summary>
    private void GoTo(int day)
    {
        Data.SaveNow();
        // The restart takes a shift in seconds and not a date, so the distance from the game's
        // present time is passed. Going from day 8 back to day 1 gives about -604800.
        KillAndRestart((s_firstMonday.AddDays(day).ToUniversalTime() - Time.UtcNow).TotalSeconds);
        Sale.RemoteConfig!.enabled = true;
        Sale.RemoteConfig.stepDuration = 0; // a step that runs out starts the ladder again
        Data.OnRemoteConfigFetched();
    }

    /// <summary>A finished round stays until its prize is claimed.</summary>
    private static void ClaimPrizes()
    {
        // The prize is claimed before the next round is asked for, since a finished round does not
        // give way while its prize waits.
        foreach (var league in (ILeagueModel[])[Blitz, Delivery])
        {
            league.ClaimRankRewards();
            league.StartNextRoundAfterEnd();
        }
    }

    /// <summary>
    /// Returns the coins gained from the opening of the home screen on. Coins that came in before
    /// that, during GoTo for instance, are not counted.
    /// </summary>
    private int ComeHome()
    {
        var before = Coins;
        var home = AtHome.Open(48, OfferStages.KeepQuiet);
        App.RunUntil(() =>
        {
            Panels.PopAllPanels();
            return home.IsReady;
        }, limit: 60);
        // One reward may follow another, so popups are closed once a second for four seconds. The
        // last second lets the coins of the final one arrive.
        for (var seconds = 0; seconds < 4; seconds++)
        {
            App.Run(1);
            Panels.PopAllPanels();
        }
        App.Run(1);
        return Coins - before;
    }

    /// <summary>
    /// Wins a prize and leaves it unclaimed. Race and LavaQuest need a round that the player has
    /// started; the seven wins exceed the three that the first race asks for.
    /// </summary>
    private void Earn(LiveOpsFeature won)
    {
        if (won == LiveOpsFeature.BattlePass) Pass.AddXP(300);
        else if (won == LiveOpsFeature.Collection) Data.QuestsModel.AddCollectionItem(45); // fills three milestones, two of which pay 40 coins
        else
        {
            if (won == LiveOpsFeature.Race) Model.StartNewRound();
            if (won == LiveOpsFeature.LavaQuest) Model.StartNewWinStreakRace();
            Win(7);
        }
    }

    /// <summary>The last day is that of the arrival. Those before it are starts with a clock that was set back.</summary>
    [Theory]
    [InlineData(LiveOpsFeature.Blitz, 4, 5)]
    [InlineData(LiveOpsFeature.Blitz, 4, 7)]
    [InlineData(LiveOpsFeature.Collection, 6, 7)]
    [InlineData(LiveOpsFeature.Collection, 8, 1, 15)]
    [InlineData(LiveOpsFeature.LavaQuest, 2, 3)]
    [InlineData(LiveOpsFeature.LavaQuest, 2, 0, 3)]
    [InlineData(LiveOpsFeature.Race, 1, 8)]
    [InlineData(LiveOpsFeature.Race, 8, 1, 15)]
    [InlineData(LiveOpsFeature.BattlePass, 1, 31)]
    [InlineData(LiveOpsFeature.BattlePass, 1, -8, 31)]
    public void WhatWasWonIsPaidOnceAtTheNextArrivalWhateverDayItIs(LiveOpsFeature won, int day, params int[] laterDays)
    {
        GoTo(day);
        Earn(won);
        // Home is not opened on the days in between. In the row 8, 1, 15 the collection is filled
        // on day 8, the game is started and left on day 1, and the coins are due on day 15.
        foreach (var later in laterDays) GoTo(later);
        // The lower bound also catches half a payment: the collection owes twice 40 coins, and 40
        // alone would fail.
        Assert.InRange(ComeHome(), 60, 2000);
        GoTo(laterDays[^1]);
        Assert.Equal(0, ComeHome());
        // On the day of the win the calendar shows the paid round as current again, which must not
        // bring its prize back.
        GoTo(day);
        Assert.Equal(0, ComeHome());
    }

    /// <summary>A prize that only the round's end decides is paid after that, any other as soon as the player is home.</summary>
    [Theory]
    [InlineData(LiveOpsFeature.Collection, 1, 0)]
    [InlineData(LiveOpsFeature.BattlePass, 1, 31)]
    [InlineData(LiveOpsFeature.Race, 1, 0)]
    [InlineData(LiveOpsFeature.LavaQuest, 1, 0)]
    [InlineData(LiveOpsFeature.Blitz, 4, 0)]
    [InlineData(LiveOpsFeature.Blitz, 4, 1)]
    [InlineData(LiveOpsFeature.DeliveryChamp, 1, 7)]
    [InlineData(LiveOpsFeature.Leaderboard, 1, 7)]
    public void WhatWasWonIsPaidOnceAlsoWhenTheEventIsSwitchedOff(LiveOpsFeature won, int day, int daysLater)
    {
        GoTo(day);
        Earn(won);
        // These two pay by the final standing, so a high score is set directly instead of relying
        // on the seven wins.
        if (won == LiveOpsFeature.DeliveryChamp) Delivery.SetScore(100_000);
        if (won == LiveOpsFeature.Leaderboard) Contest.score = 1000;

        // The event goes off while its round still runs. With daysLater above 0 the round also
        // ends in that state; with 0 the prize has to come at once.
        SwitchOff();
        App.Skip(daysLater * Day);
        Data.OnRemoteConfigFetched();
        App.Run(3);
        Assert.InRange(ComeHome(), 60, 2000);
        Assert.Equal(0, ComeHome());
        GoTo(day + daysLater);
        Assert.Equal(0, ComeHome());

        void SwitchOff()
        {
            // Turns off the event under test alone. The others keep their value, so one that was
            // off already is not turned on.
            foreach (var feature in HomeFeatures.All) feature.Operation!.enabled = feature.Id != won && feature.Operation.enabled;
            Model.LeaderboardRemoteConfig.enabled = won != LiveOpsFeature.Leaderboard;
        }
    }

    /// <summary>Home stands open when a week ends, and its unlimited lives must not run out before anybody is back.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void WhatIsOwedWhileNobodyIsThereWaitsForThePlayer(bool isKilled)
    {
        const int gift = CompetitionModel.RACE_FIRST_PLAY_INF_LIVE_SECONDS;
        GoTo(6);
        // The gift for the first race of the week is not claimed here, and so becomes a debt when
        // the week ends.
        Model.StartNewRound();
        ComeHome();
        // Sunday 09:00 and 15 hours make Monday 00:00, and the seconds spent in ComeHome carry the
        // clock past it. Six more hours then go by without any input.
        App.Skip(15 * Hour);
        App.Run(5);
        App.Skip(6 * Hour);
        App.Run(1);
        Assert.Equal((null, 0), (Panels.TopPanel, Data.InfLiveTime));

        if (isKilled)
        {
            KillAndRestart();
            ComeHome();
        }
        else
        {
            // A wheel event without a turn scrolls nothing, but it shows that somebody is there.
            App.Wheel(new(540, 500), turns: 0);
            App.Run(1);
            Assert.IsType<PopupReward>(Panels.TopPanel);
        }
        // The ten seconds allow for the time that the test itself runs after the lives are given.
        Assert.InRange(Data.InfLiveTime, gift - 10, gift);
        Assert.False(Data.DataCollection.pastRounds.IsOwing(LiveOpsFeature.Race));
    }

    /// <summary>A finger is first seen when it presses.</summary>
    [Theory]
    [InlineData(0), InlineData(.2f)]
    public void ThePressThatShowsThatSomebodyIsThereOpensWhatItWasMeantFor(float seconds)
    {
        ComeHome();
        // Owed only now, because ComeHome would have collected it. The second that follows brings
        // no input, so the popup still waits when the press comes.
        Data.DataCollection.pastRounds.Owe(LiveOpsFeature.Collection, "", RewardConfig.Coins(10));
        App.Run(1);
        App.PressAndHold(App.Find("Header/Settings"), seconds);
        App.Run(1);
        Assert.IsType<PopupSetting>(Panels.TopPanel);
        App.PressKey(Key.Escape);
        App.Run(1);
        Assert.IsType<PopupReward>(Panels.TopPanel);
    }

    /// <summary>
    /// Of five debts the pass's is paid apart. Two of the other four are for the collection, so the
    /// popup shows three names, in the order in which they were first owed.
    /// </summary>
    [Fact]
    public void ThePopupNamesEachEventOnceThatItPaysFor()
    {
        LiveOpsFeature[] owing = [LiveOpsFeature.Collection, LiveOpsFeature.Blitz, LiveOpsFeature.Collection, LiveOpsFeature.Leaderboard];
        var past = Data.DataCollection.pastRounds;
        foreach (var feature in owing.Append(LiveOpsFeature.BattlePass)) past.Owe(feature, "", RewardConfig.Coins(10));
        Assert.Single(past.Pay(static feature => feature == LiveOpsFeature.BattlePass)); // its own popup does so, and leaves the others
        AtHome.Open(48, OfferStages.KeepQuiet);
        App.RunUntil(static () => Panels.TopPanel is PopupReward, limit: 20);
        Assert.Equal("COLLECTION, CHILLI CHAMP, WEEKLY CONTEST", App.Find("Occasion").Get<Label>()!.Text);
    }

    [Fact]
    public void ARoundThatNobodyHasWonOwesNothing()
    {
        GoTo(6);
        Model.StartNewRound();
        // Taken at once, since an unclaimed gift would be owed in the next week and the race would
        // rightly count as owing. The two wins after it stay below the race's goal of three.
        Model.TryClaimRaceFirstPlayReward();
        Model.StartNewWinStreakRace();
        Win(2);
        Data.QuestsModel.AddCollectionItem(1);
        GoTo(7);
        // Reading the records brings the race up to the new week, so that a debt, if there were
        // one, is noted before the check.
        Model.GetRaceRecords();
        LiveOpsFeature[] played = [LiveOpsFeature.Race, LiveOpsFeature.LavaQuest, LiveOpsFeature.Collection];
        Assert.DoesNotContain(played, Data.DataCollection.pastRounds.IsOwing);
    }

    [Fact]
    public void ASaveOfAnEarlierVersionThatWasOnceStartedWithTheClockAheadOpensEverythingAgain()
    {
        GoTo(207);
        GameModules.Start();
        Win();
        Data.RewardModel.ClaimDailyReward(Data.RewardModel.GetDailyRewards().Today!);
        // Without its past rounds the data looks like such a save. GoTo then writes it to storage
        // before the restart.
        Data.DataCollection.pastRounds.data.rounds.Clear();
        GoTo(9);
        GameModules.Start();
        Win();
        AssertAllAreOpen(9);
        Assert.Equal((true, true), (Data.RewardModel.HasDailyReward(), Cauldron.IsActive));
    }

    /// <summary>
    /// To be called after a win, as the weekly contest must have a score. Delivery has to be open
    /// from Monday to Thursday and Blitz from Friday to Sunday, each while the other is shut.
    /// </summary>
    private static void AssertAllAreOpen(int day)
    {
        var now = TimeHelper.GetNowTimestamp(utcTime: false);
        // A remainder in C# keeps the sign of the day: -52 % 7 is -3, and adding 7 gives 4, a
        // Friday. The second % brings days from 0 on back below 7.
        var isWeekend = (day % 7 + 7) % 7 >= 4;
        Assert.Equal((day, !isWeekend, isWeekend), (day, Delivery.Round.GetEndCountdown() > 0, Blitz.Round.GetEndCountdown() > 0));
        Assert.True(Contest.GetEndCountdown() > 0 && Contest.score > 0, $"The weekly contest counts nothing on day {day}");
        Assert.True(Streak.GetEndCountdown() > 0, $"No win-streak race on day {day}");
        Assert.True(Pass.IsEventActivated, $"No pass on day {day}");
        // An end more than a week away would belong to a round that was begun with the clock
        // ahead.
        foreach (var end in (int[])[Collection.endTime, Model.data.race.endAt, Sale.data.weekEndAt]) Assert.InRange(end - now, 1, 7 * Day);
    }

    /// <summary>
    /// The last two days, 1 and 5, return to a week whose rounds have been left and claimed by
    /// then.
    /// </summary>
    [Fact]
    public void AClockThatWasAheadForManyDaysShutsNoRoundOfTheDaysBefore()
    {
        foreach (var day in (int[])[0, 4, 11, 12, 13, 14, 16, 18, 19, 20, 1, 5])
        {
            GoTo(day);
            Model.ClaimWeeklyContestRewards();
            ClaimPrizes();
            Win();
            AssertAllAreOpen(day);
        }
    }

    /// <summary>A new player's clock is almost a month ahead for a week, and then put right.</summary>
    [Fact]
    public void AFirstWeekWithTheClockAheadShutsNothingAfterwards()
    {
        foreach (var day in (int[])[33, 34, 35, 36, 37, 38, 39, 40, 9, 10])
        {
            GoTo(day);
            Model.ClaimWeeklyContestRewards();
            Win();
            AssertAllAreOpen(day);
            Assert.NotNull(Data.RewardModel.ClaimDailyReward(Data.RewardModel.GetDailyRewards().Today!));
        }
        // The reward of day 36 was claimed while the clock was ahead. The days 9 and 10 in between
        // must not make it available again.
        GoTo(36);
        Assert.False(Data.RewardModel.HasDailyReward());
    }

    /// <summary>
    /// Days 44 and 51 begin two later weeks too early. The clock then comes through the weeks
    /// before them and reaches day 44 a second time.
    /// </summary>
    [Fact]
    public void AWeekThatWasBegunOnceWithTheClockFarAheadGoesOnWhenItComes()
    {
        foreach (var day in (int[])[44, 51, 0, 7, 14, 21, 30, 36, 44])
        {
            GoTo(day);
            GameModules.Start();
            Model.ClaimWeeklyContestRewards();
            ClaimPrizes();
            Win();
            AssertAllAreOpen(day);
            if (!Cauldron.IsActive) Cauldron.CheckPlayerEndEvent();
            Assert.True(Cauldron.IsActive, $"No Magic Cauldron on day {day}");
        }
    }

    /// <summary>The game is started once with the clock in another round, whose result the player may even close.</summary>
    [Theory]
    [InlineData(true, 4, 5, false), InlineData(true, 4, 5, true), InlineData(true, 5, 4, true)]
    [InlineData(false, 0, 7, false), InlineData(false, 0, 7, true), InlineData(false, 0, 4, true)]
    public void ALeaguesRoundWithoutAPrizeGoesOnWhenTheClockIsPutRight(bool blitz, int day, int wrongDay, bool closes)
    {
        GoTo(day);
        Win();
        // This is another round of the same league: the Saturday after a Friday in Blitz, the next
        // Friday or Monday in Delivery.
        GoTo(wrongDay);
        if (closes) ClaimPrizes();
        GoTo(day);
        Win();
        ILeagueModel league = blitz ? Blitz : Delivery;
        // Both wins count in one round, which makes 6 points in Blitz and 4 in Delivery. A round
        // begun afresh would hold the second win alone.
        Assert.Equal((LeagueData.State_.Competing, blitz ? 6 : 4), (league.Round.State, league.Round.score));
    }

    /// <summary>The clock is set back to a time before the round while its prize waits, and then put right.</summary>
    [Theory]
    [InlineData(true, 4, -3, 11)]
    [InlineData(false, 0, -7, 8)]
    public void ALeaguesPrizeThatWaitsSurvivesAClockThatIsSetBackAndPaysOnce(bool blitz, int won, int back, int right)
    {
        GoTo(won);
        Win();
        GoTo(won + 4);
        Assert.Equal(LeagueData.State_.Finished, League().Round.State);
        // Set by hand, so that a prize is certain whatever the rivals have scored.
        League().Round.rank = 1;
        GoTo(back);
        GoTo(right);
        Assert.InRange(ComeHome(), 100, 2000);
        GoTo(won);
        Assert.Null(League().ClaimRankRewards());

        ILeagueModel League() => blitz ? Blitz : Delivery;
    }

    /// <summary>
    /// The prize is ready on day 8 but not claimed. A contest in an earlier week is played before
    /// day 15, where the first place must still be paid.
    /// </summary>
    [Fact]
    public void TheWeeksPrizeWaitsAlsoWhileTheClockIsSetBack()
    {
        GoTo(0);
        Win(200);
        GoTo(8);
        GoTo(-7);
        Win();
        GoTo(15);
        Assert.Equal(1, Contest.rank);
        Assert.NotNull(Model.ClaimWeeklyContestRewards());
        Assert.True(Contest.GetEndCountdown() > 0);
        GoTo(0);
        Assert.Null(Model.ClaimWeeklyContestRewards());
    }

    /// <summary>
    /// The clock is right, half a year ahead, right again, two months behind, and right. Then the battery is flat twice, which shows the
    /// first day of 1970. Every round pays once at most.
    /// </summary>
    [Fact]
    public void AClockTurnedEitherWayPaysNoRoundTwiceAndShutsNone()
    {
        var paid = new List<(string Event, int Round)>();
        foreach (var day in (int[])[0, 4, 207, 210, 4, 5, 7, 9, 203, 9, -56, -52, 9, 11, 14, 18, -20514, 18, -20514, 18])
        {
            // Read before the restart, because a prize that pastRounds pays belongs to the contest
            // that was running until then.
            var contest = Contest.startAt;
            GoTo(day);
            GameModules.Start();
            Scenes.Active.Add(new("Levels") { new LevelManager() }); // a win brings elixir by the level's difficulty
            Note("weekly", contest, Data.DataCollection.pastRounds.Pay(static feature => feature == LiveOpsFeature.Leaderboard).Length > 0);
            // Arguments are evaluated from left to right, so the start is read before the claim,
            // which may begin the next contest.
            Note("weekly", Contest.startAt, Model.ClaimWeeklyContestRewards() != null);
            ClaimPrizes();
            Win();
            AssertAllAreOpen(day);

            Note("daily", DateOnly.FromDateTime(TimeHelper.GetNow(false)).DayNumber,
                Data.RewardModel.GetDailyRewards().Today is { } gift && Data.RewardModel.ClaimDailyReward(gift) != null);
            Note("pass", Pass.data.timer.startAt, Pass.ClaimLevel(1, premium: false) != null);
            Note("sale", Sale.data.weekStartAt, Sale.ClaimFreeStep() != null);
            // Empties what is left of this week. Otherwise a later visit to the same week could
            // claim it and be noted as a second payment.
            while (Sale.ClaimFreeStep() != null) { }
            Note("race", Model.data.race.endAt, Model.TryClaimRaceFirstPlayReward() != null);
            Blitz.data.milestoneProgress = 1_000_000;
            if (Blitz.Round.GetEndCountdown() > 0) Note("blitz", Blitz.Round.startAt, Blitz.ClaimAllBlitzMilestones() > 0);
            if (Delivery is { Joined: true, data.hasGivenInfLives: false })
                Note("delivery", Delivery.Round.startAt, Delivery.ClaimJoinReward() != null);
            Collection.itemCount = 1_000_000;
            Note("collection", Collection.endTime, Data.QuestsModel.ClaimCollectionReward() != null);
            while (Data.QuestsModel.ClaimCollectionReward() != null) { }
            if (!Cauldron.IsActive) Cauldron.CheckPlayerEndEvent();
            Cauldron.PoolIdx = 0; // starts the run without opening its board
            if (Cauldron is { IsActive: true, PlayerStage: 0 }) Note("cauldron", Cauldron.EndAt, Cauldron.CollectReward() != null);
        }
        // Distinct keeps the order, so the two lists are equal only if no event has paid for the
        // same round twice.
        Assert.Equal(paid.Distinct(), paid);
        // The counts show that rounds did pay. The 20 visits fall on 14 dates in 7 weeks, hence
        // daily 14 and race, sale and collection 7 each; Blitz has the days 4, 5, 11, 18, 207 and
        // -52.
        Assert.Equal(
            "blitz 6, cauldron 7, collection 7, daily 14, delivery 6, pass 4, race 7, sale 7, weekly 5",
            string.Join(", ", paid.GroupBy(static round => round.Event).Select(static rounds => $"{rounds.Key} {rounds.Count()}").Order()));

        void Note(string name, int round, bool isPaid)
        {
            if (isPaid) paid.Add((name, round));
        }
    }
}
