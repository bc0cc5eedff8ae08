/*
 * Drives the race, the win-streak race, the weekly contest and the ranking page through taps, key
 * presses and skipped time, and checks what is shown, paid and stored. A typical test sets up the
 * contest through Model, calls GoHome, opens a panel or page, and compares Coins and the contest
 * data before and after. Several tests repeat one scene while moving an interruption by a few
 * frames, to meet it in different phases of an animation. Model data changed before GoHome is what
 * the home screen finds when it opens.
 */
using LiveOps;
using LiveOps.Data;
using LiveOps.UI;
using Stages;
using Vantle.UI;

namespace GameTests;

/// <summary>The three contests as a player taps through them.</summary>
public sealed class ContestScreenTests : CompetitionSession
{
    private static PanelController? Top => HomeUIRoot.PanelHome!.TopPanel;

    /// <summary>
    /// Opens home at the given level, which replaces the level set by the base class, keeps offers
    /// quiet and runs the app until home is ready. Pass online as false when a test sets up the
    /// network itself or wants none.
    /// </summary>
    private void GoHome(bool online = true, int level = 34)
    {
        if (online) Contests.GoOnline();
        Data.PlayerData.userName = "Pepper";
        var home = AtHome.Open(level, OfferStages.KeepQuiet);
        App.RunUntil(() => home.IsReady);
    }

    /// <summary>
    /// The whole text must match, and labels that are inactive or disabled do not count.
    /// </summary>
    private static bool Shows(string text) => Scenes.FindAll<Label>().Exists(label => label.IsActiveAndEnabled && label.Text == text);

    /// <summary>It says that before it names its level, and asks again when it is next turned to.</summary>
    [Theory]
    [InlineData(12), InlineData(34)]
    public void WithoutNetworkTheRankingSaysSoAndFetchesNothing(int level)
    {
        GoHome(online: false, level);
        App.Tap("tab-rank");
        App.Run(1);
        Assert.True(Shows(LocalizationCommon.Get(LocalizationCommon.Require_internet_connection)));
        // A remembered rank of 0 shows that no list was fetched, for a fetched one leaves a
        // positive rank, as the end of this test checks.
        Assert.Equal(0, Model.data.prevWorldRank);

        Contests.GoOnline();
        // The page is left and turned to again, because coming back is what makes it ask a second
        // time. Level 12 then gets the notice about level 20, and level 34 gets a rank.
        App.Tap("tab-home");
        App.Run(1);
        App.Tap("tab-rank");
        App.Run(2);
        Assert.Equal(level < 20, Shows("Opens at level 20"));
        Assert.Equal(level >= 20, Model.data.prevWorldRank > 0);
    }

    /// <summary>
    /// It may go before the invitation opens, while that is open, or while opponents are searched. A press on "Join" then does not close
    /// the invitation.
    /// </summary>
    [Theory]
    [InlineData("RaceButton", "Frame/Join"), InlineData("WinStreakRaceButton", "Ready/Join")]
    public void WhoeverCannotJoinARaceBecauseTheNetworkHasGoneIsToldSo(string button, string join)
    {
        // Forty passes lose the network at frame 0, 7, 14 and so on up to 273, which covers the
        // time before the tap, the open invitation and the search.
        for (var frame = 0; frame < 280; frame += 7)
        {
            // The pass before ended without network and perhaps with a joined race. Both are reset
            // so that each pass starts with an invitation that can be opened.
            Http.Reachability = Reachability.ReachableViaLocalAreaNetwork;
            Model.data.race.round = new();
            Model.data.winStreakRace = new();
            GoHome();
            var (isTold, hasPressed) = (false, false);
            for (var now = 0; now < 420; now++)
            {
                // The network goes before the tap of the same frame, so a loss at frame 7 already
                // counts as before the invitation.
                if (now == frame) Http.Reachability = Reachability.NotReachable;
                if (now == 7) App.Tap(button + "/Face");
                else if (now >= 70 && !hasPressed) hasPressed = TryTap(join);
                else App.Step();
                // The message may vanish before the pass is over, so having seen it once is
                // enough.
                isTold |= Shows(LocalizationCommon.Get(LocalizationCommon.Require_internet_connection));
            }
            var hasJoined = Top is PanelRace or PopupWinStreakRaceReady;
            // Exactly one of the two must hold: a player who is told has not joined, and one who
            // has joined is not told.
            Assert.True(isTold != hasJoined, $"The network has gone after {frame} frames. Told: {isTold}, joined: {hasJoined}");
            // When the network goes at frame 0 or 7 the invitation must not be on top at the end.
            // From 14 to 70 it opened in time and must still be there, although Join was pressed.
            if (frame <= 70) Assert.Equal(frame > 7, Top is ContestStartPopup);
            AtHome.Leave();
            App.Run(4);
        }
    }

    [Fact]
    public void TheWorldsListSaysThatAPrizeWaitsOnTheOtherTab()
    {
        Model.GetWeeklyContestRecords();
        Model.AddWeeklyContestScore(70);
        Wait(7 * Day);
        Model.data.prevWorldRank = 900;
        GoHome();
        App.Tap("tab-rank");
        App.Run(2);
        // The badge belongs on the weekly tab only while another tab is open, so it is looked for
        // before and after the switch.
        Assert.True(Sees("Tabs/Weekly/Badge"));
        App.Tap("Tabs/Weekly");
        App.Run(1);
        Assert.False(Sees("Tabs/Weekly/Badge"));
        App.Tap("Claim bar/Claim");
        Await<PopupRewardChest>();
        Assert.False(Model.data.weeklyContest.AwaitsClaim);
    }

    [Fact]
    public void ARaceIsJoinedWonAndClaimedOnceAndLeadsToTheNextInvitation()
    {
        GoHome();
        App.Tap("RaceButton/Face");
        Await<PopupRaceStart>();
        App.Tap("Frame/Join");
        Await<PanelRace>();
        Win(3);
        App.Run(3.5f);

        var before = Coins;
        var claim = App.Find("Reward/Claim").Get<Button>()!;
        App.Tap(claim);
        // Clicks the button directly after the tap has already claimed. The 160 coins must come
        // once.
        claim.Click();
        Assert.Equal(before + 160, Coins);
        Await<PopupRewardChest>();
        // Taps through the reward until the next invitation is on top. The limit of twenty ends
        // the loop if it never comes, and the Await below then decides.
        for (var taps = 0; taps < 20 && Top is not PopupRaceStart; taps++)
        {
            App.Tap(new Vector2(540, 120));
            App.Run(1);
        }
        Await<PopupRaceStart>();
        Assert.True(Shows("Be the first to win 5 levels!"));

        App.Tap("Frame/Join");
        Await<PanelRace>();
        // The id 2 shows that joining began a second round, and the unchanged coins that joining
        // paid nothing more.
        Assert.Equal((2, before + 160), (Round.id, Coins));
    }

    /// <summary>The event is switched off while its result is open. Some frames later the player claims, or leaves.</summary>
    [Theory]
    [InlineData(LiveOpsFeature.Race, 160), InlineData(LiveOpsFeature.DeliveryChamp, 240), InlineData(LiveOpsFeature.Blitz, 120)]
    public void AnOpenResultPaysOnceAndInvitesToNothingWhenItsEventIsSwitchedOff(LiveOpsFeature won, int coins)
    {
        // Covers 26 cases, claiming or leaving at 13 moments from frame 12 to 72. The faults are
        // collected instead of asserted one by one, so a failure lists each bad moment.
        var faults =
            from claims in (bool[])[true, false]
            from frame in Enumerable.Range(0, 13).Select(static i => 12 + 5 * i)
            let seen = PlayResult(won, claims, frame)
            where seen != (coins, "")
            select $"claims: {claims}, after {frame} frames: {seen}";
        Assert.Equal("", string.Join('\n', faults));
    }

    /// <summary>
    /// Plays one contest to a win, opens its result, switches the event off and claims or leaves
    /// after the given number of frames. Returns the coins gained from then on and the name of the
    /// last invitation seen, or an empty text if there was none.
    /// </summary>
    private (int Coins, string Invitation) PlayResult(LiveOpsFeature won, bool claims, int frame)
    {
        // Blitz is played from a Friday, the other two from a Monday. The fresh start keeps the
        // cases independent of each other.
        StartAnew(new DateTime(2026, 3, won == LiveOpsFeature.Blitz ? 6 : 2, 9, 0, 0, DateTimeKind.Local).ToUniversalTime());
        Data.PlayerModel.SetLevel(48);
        Data.OnRemoteConfigFetched();
        Data.DataCollection.battlePass.BPRemoteCfg.enabled = false; // its invitation would come between
        Data.BlitzModel.data.hasGivenInfLives = Data.DeliveryChampModel.data.hasGivenInfLives = true;
        if (won == LiveOpsFeature.Race) Model.StartNewRound();
        Win(3);
        // For the race this picks the delivery contest as well. It gets a score but its time is
        // not skipped, so only the race is over.
        ILeagueModel league = won == LiveOpsFeature.Blitz ? Data.BlitzModel : Data.DeliveryChampModel;
        league.SetScore(100_000);
        if (won != LiveOpsFeature.Race) App.Skip(league.SecondsLeft);
        App.Run(1.1f);
        GoHome(level: 48);
        App.Run(1);
        if (won == LiveOpsFeature.Race) Panels.ShowPanelRace(queue: false);
        else if (won == LiveOpsFeature.Blitz) Panels.ShowPanelBlitz(queue: false);
        else Panels.ShowPanelDeliveryChamp(queue: false);
        App.Run(4);

        var before = Coins;
        // The button is looked up while the event is still on, so the clicks below reach it
        // whatever happens to the panel in between.
        var claim = App.Find(won == LiveOpsFeature.Race ? "Reward/Claim" : "End view/End").Get<Button>()!;
        HomeFeatures.Get(won).Operation!.enabled = false;
        for (; frame > 0; frame--) App.Step();
        // Leaving with Escape must pay as much as claiming, because both are compared with the
        // same sum.
        if (!claims) App.PressKey(Key.Escape);
        else
        {
            claim.Click();
            // The second click must add nothing.
            claim.Click();
        }
        var invitation = "";
        // Twelve seconds leave time for a late payment or invitation to appear, while rewards on
        // top are tapped away so that they do not hold it back.
        for (var seconds = 0; seconds < 12; seconds++)
        {
            App.Run(1);
            App.Wheel(new(540, 100 + seconds), turns: 0); // home pays only somebody who is there
            if (Top is ContestStartPopup) invitation = Top.Name;
            if (Top is PopupRewardChest or PopupReward) App.Tap(new Vector2(540, 120));
        }
        return (Coins - before, invitation);
    }

    /// <summary>
    /// The player wins no level here. After an hour the round is lost and settled as Rewarded, and
    /// after seven days a new week has left no round at all. Neither may pay.
    /// </summary>
    [Theory]
    [InlineData(Hour, RaceRoundData.State_.Rewarded)]
    [InlineData(7 * Day, RaceRoundData.State_.None)]
    public void ARaceThatEndsOnItsOpenPanelIsLostThere(int secondsLater, RaceRoundData.State_ afterwards)
    {
        GoHome();
        Model.TryClaimRaceFirstPlayReward();
        HomeUIRoot.PanelHome!.ShowPanelRace(queue: false);
        Await<PanelRace>();
        // Counted after the first-play reward, so that those coins are not mistaken for a prize.
        var before = Coins;
        Wait(secondsLater);
        App.Run(3);
        Assert.Equal((afterwards, before), (Round.State, Coins));
        // The panel may already have closed by itself, so it is closed only if it is still on top.
        if (Top is PanelRace) App.Tap("PanelRace/Content/Close");
        Await<PopupRaceStart>();
    }

    /// <summary>Home stays open over the night to Monday.</summary>
    [Fact]
    public void WhoeverWonNothingInAWeekHasNothingToClaimBeforeWinsCountInTheNext()
    {
        GoHome();
        App.Run(2);
        App.Skip(Contest.GetSecondsLeft());
        App.Run(2);
        Win(3);
        // The week that ended had no score and leaves no claim, so the three wins count at once in
        // the new one.
        Assert.Equal((false, 3), (Contest.AwaitsClaim, Contest.score));
    }

    [Fact]
    public void ATapOnTheClaimOfAWeekThatHasJustEndedPaysAndInvitesToNothing()
    {
        Model.StartNewRound();
        Win(3);
        GoHome();
        var before = Coins;
        // The end of the race is kept in local time, hence utcTime is false. Time is skipped
        // without a step, so the tap below comes before home has run a frame in the new week.
        App.Skip(Model.data.race.endAt - Vantle.TimeHelper.GetNowTimestamp(utcTime: false));
        App.Tap("RaceButton/Face");
        Await<PopupReward>();
        // One panel on the stack means that the reward stands alone, with no invitation under it.
        Assert.Equal((before + 160, 1), (Coins, Panels.StackCount));
    }

    /// <summary>
    /// On the Monday of a week in which no country changes its clocks. It may end while the popup is open, and then the next one is told.
    /// </summary>
    [Theory]
    [InlineData(RaceRoundData.State_.None, "6d 14h")]
    [InlineData(RaceRoundData.State_.Racing, "3h 59m")]
    [InlineData(RaceRoundData.State_.Finished, "6d 14h")]
    [InlineData(RaceRoundData.State_.Rewarded, "6d 14h")]
    public void TheRaceInSmallTellsWhatIsLeftOfItsRoundOrElseOfItsWeek(RaceRoundData.State_ state, string timeLeft)
    {
        RestartAt("2026-06-01 09:00");
        Data.Init();
        // Each state is reached by the steps that lead to it in play. The comparison in the next
        // line relies on Finished and Rewarded coming after Racing in the enum.
        if (state != RaceRoundData.State_.None) Model.StartNewRound();
        if (state > RaceRoundData.State_.Racing) Win(3);
        if (state == RaceRoundData.State_.Rewarded) Model.EndRound();
        GoHome();
        Panels.ShowPanelStartGame();
        App.Run(1);
        var clock = App.Find("Race/Plate").GetAllInChildren<Label>()[^1];
        // A few seconds after nine on Monday, a little less than 6 days and 15 hours are left of
        // the week, so 6d 14h is shown. A running round shows its own shorter time instead.
        Assert.Equal((state, timeLeft), (Round.State, clock.Text));

        // Stops two seconds before the end, so that the four seconds watched below contain the
        // last countdown and the start of the next week.
        App.Skip(Model.data.race.endAt - Vantle.TimeHelper.GetNowTimestamp(utcTime: false) - 2);
        HashSet<string> shown = [];
        for (var end = Time.Now + 4; Time.Now < end; App.Step()) shown.Add(clock.Text);
        // The text from before the skip may still stand for a moment and is left out. A full week
        // reads 7d at first and 6d 23h a second later.
        Assert.Equal(["1s", "2s", "6d 23h", "7d"], shown.Except([timeLeft]).Order());
        Assert.True(Sees("Race/Plate/Invitation"));
    }

    /// <summary>
    /// Three wins finish the race for the player, who opens the panel twice. With one win, five
    /// hours give the race to a rival, and the panel is opened once.
    /// </summary>
    [Theory]
    [InlineData(3, 2), InlineData(1, 1)]
    public void AFinishedRaceShowsEachScoreFromTheFirstFrameAndItsPlateBesideTheWinnersCart(int wins, int openings)
    {
        Model.StartNewRound();
        Win(wins);
        Wait(5 * Hour);
        GoHome();
        while (openings-- > 0)
        {
            Panels.ShowPanelRace(queue: false);
            // The bubbles are gathered before the app takes a step, so an empty score in the very
            // first frame is caught too.
            var bubbles = Scenes.FindAll<Image>().FindAll(static image => image.Sprite?.Name == "race-bubble");
            Assert.NotEmpty(bubbles);
            for (var end = Time.Now + 3; Time.Now < end; App.Step())
                Assert.DoesNotContain(bubbles,
                    static bubble => bubble.Owner.GetInChildren<Label>() is { IsActiveAndEnabled: true, Text: "" });
            var plate = Scenes.FindAll<RaceLaneUI_Reward>().Single(static plate => plate.IsActiveAndEnabled);
            var cart = plate.Owner.Parent!.GetInChildren<RaceCart>()!;
            // On the screen, the plate's right edge may touch the cart's left edge but not pass
            // it.
            Assert.True(WorldPoint.ScreenArea(plate.Rect).Max.X <= WorldPoint.ScreenArea(cart.Rect).X);
            App.PressKey(Key.Escape);
            App.Run(1);
        }
    }

    /// <summary>The player leaves in any moment of the winner's drive, and looks again.</summary>
    [Theory]
    [InlineData("Close"), InlineData("Info")]
    public void AWinnerIsCelebratedOnceAndOnlyOnTheOpenPanel(string way)
    {
        GoHome();
        // Subscribed before the query below runs, since the query does its work only when the
        // faults are joined.
        App.SoundStarted += clip => m_wins += clip.Name == "sfx_hf_win" ? 1 : 0;
        var faults =
            from frame in Enumerable.Range(0, 36).Select(static i => 3 * i)
            let heard = LeaveAndLookAgain(way, frame)
            where heard != (0, 1, 1)
            select $"{frame} frames after it has opened: {heard}";
        Assert.Equal("", string.Join('\n', faults));
    }

    /// <summary>
    /// Raised by the sound handler of the test above and set back by LeaveAndLookAgain, which is
    /// why it is a field and not a local.
    /// </summary>
    private int m_wins;

    /// <summary>How often the win was heard away from the panel and in all, and how many plates stand there in the end.</summary>
    private (int Away, int Wins, int Plates) LeaveAndLookAgain(string way, int frame)
    {
        Model.data.race.round = new();
        Panels.ShowPanelRace(queue: false); // the carts are at the start
        App.Run(1);
        App.PressKey(Key.Escape);
        App.Run(1);
        Win(3);
        // Counting begins here, so sounds from the first look, with the carts at the start, do not
        // matter.
        m_wins = 0;
        Panels.ShowPanelRace(queue: false);
        var panel = Panels.TopPanel!;
        for (; frame > 0; frame--) App.Step();
        // The button is pressed only after the panel has stopped moving, so the smallest frame
        // numbers may share the same moment of leaving.
        App.RunUntil(() => !panel.Transiting);
        App.Find("PanelRace/Content/" + way).Get<Button>()!.Click();
        var before = m_wins;
        App.Run(3);
        var away = m_wins - before;
        // Info opens on top of the panel, so Escape leads back to it. After Close the panel has to
        // be opened anew.
        if (way == "Info") App.PressKey(Key.Escape);
        else Panels.ShowPanelRace(queue: false);
        App.Run(3);
        var plates = Scenes.FindAll<RaceLaneUI_Reward>().Count(static plate => plate.IsActiveAndEnabled);
        App.PressKey(Key.Escape);
        App.Run(1);
        // Clears what is left on the stack, or it would disturb the next of the 36 passes.
        Panels.PopAllPanels();
        App.Run(1);
        return (away, m_wins, plates);
    }

    [Fact]
    public void TheStreaksTrackIsOnlyCalledReadyWhenItCanBeShown()
    {
        // The error must be announced beforehand, because the bare object registered below has no
        // panel on it and the preload fails.
        ExpectError(nameof(PanelWinStreakRace));
        GoHome();
        Assets.Register(nameof(PanelWinStreakRace), static () => new SceneObject());
        Assert.False(App.Await(Panels.PreloadWinStreakRace()));
        Assets.Register(nameof(PanelWinStreakRace), PanelWinStreakRace.Build);
        // A failed preload must not be remembered, and two at the same time must both succeed.
        Assert.Equal([true, true], App.Await(Task.WhenAll(Panels.PreloadWinStreakRace(), Panels.PreloadWinStreakRace())));
    }

    [Fact]
    public void AWinStreakRaceTeachesHopsAndPaysAtTheTop()
    {
        GoHome();
        App.Tap("WinStreakRaceButton/Face");
        Await<PopupWinStreakRaceStart>();
        App.Tap("Ready/Join");
        Await<PopupWinStreakRaceReady>();
        App.Tap("PopupWinStreakRaceReady/Continue");
        Await<PanelWinStreakRace>();
        // The lesson has three steps, each ended by a tap. The second before each tap lets the
        // step appear.
        for (var step = 0; step < 3; step++)
        {
            App.Run(1);
            App.Tap("PanelWinStreakRace/Tutorial");
        }
        App.Run(.2f);
        Assert.True(Streak.completedTut);
        App.Tap("PanelWinStreakRace/Content/Close");
        App.Run(1);

        Win(7);
        var before = Coins;
        App.Tap("WinStreakRaceButton/Face");
        Await<PopupWinStreakRaceReward>();
        // The prize is not a fixed sum, so a range is checked.
        Assert.InRange(Coins - before, 230, 333);
        // The coins are there as soon as the popup is. The tap on Claim must not add to them,
        // which the last line compares.
        var paid = Coins;
        App.Run(1);
        App.Tap("PopupWinStreakRaceReward/Claim");
        App.Run(4);
        Assert.Equal((null, paid), (Top, Coins));
    }

    [Fact]
    public void ATrackWhoseLessonEndsDuringTheHopsCanBeLeftInMidAir()
    {
        Model.StartNewWinStreakRace();
        Win(6);
        GoHome();
        App.Tap("WinStreakRaceButton/Face");
        Await<PanelWinStreakRace>();
        // Taps quickly through the lesson while the six wins are waiting to be shown as hops.
        while (!Streak.completedTut)
        {
            App.Tap("PanelWinStreakRace/Tutorial");
            App.Run(.2f);
        }
        // Waits first for a moment without a whirling avatar and then for the next whirl, so that
        // Escape falls at its beginning and not at some unknown point of one already running.
        App.RunUntil(static () => !IsWhirling());
        App.RunUntil(IsWhirling);
        App.PressKey(Key.Escape);
        App.Run(2);

        App.Tap("WinStreakRaceButton/Face");
        // The second visit must carry on after the interrupted one until all six points have been
        // shown.
        App.RunUntil(static () => Streak.processedScore == 6);

        static bool IsWhirling() => Scenes.FindAll<LiveOps.SinkAvatar>().Exists(static whirl => whirl.IsActiveAndEnabled);
    }

    /// <summary>Escape is the cross's key. It is pressed all the time, also while the panel opens and while the avatars hop.</summary>
    [Theory]
    [InlineData("WinStreakRaceButton", "LavaQuest"), InlineData("RaceButton", "Race"), InlineData("DailyRewardButton", "DailyRewards")]
    public void AVisitIsReportedAsClosedOnceHoweverOftenThePanelRefuses(string button, string name)
    {
        // With both races running and the lesson done, the buttons lead to the panels themselves
        // and not to invitations or the tutorial.
        Model.StartNewRound();
        Model.StartNewWinStreakRace();
        Streak.completedTut = true;
        Win(3);
        GoHome();
        var book = new ReportBook();
        // The book has to be in place before Init, so that the reports go to it.
        Vantle.Service.RFirebase.Service = book;
        Analytics.FirebaseManager.Instance.Init();
        App.Tap(button + "/Face");
        App.RunUntil(static () => Top != null);
        // Escape is the only thing that happens in this loop, which ends when the panel is no
        // longer displayed.
        for (var panel = Top!; panel.Displayed;) App.PressKey(Key.Escape);
        App.Run(1);
        Assert.Single(book.Events, line => line.Contains("action_name=_close") && line.Contains($"event_liveops_name={name}"));
    }

    [Fact]
    public void AfterAFallTheNextWinStreakRaceOpensWhileThePlayerWaitsForIt()
    {
        Model.StartNewWinStreakRace();
        Streak.completedTut = true;
        Win(1);
        Lose();
        GoHome();
        App.Tap("WinStreakRaceButton/Face");
        // Watching the fall on the panel is what settles the race. Closing it earlier would leave
        // the next tap at the old race.
        App.RunUntil(static () => Streak.State == WinStreakRaceData.State_.Rewarded);
        App.Run(1);
        App.Tap("PanelWinStreakRace/Content/Close");
        App.Run(1);
        App.Tap("WinStreakRaceButton/Face");
        Await<PopupWinStreakRaceStart>();
        Assert.True(Shows("You slipped this time. The next race starts soon!"));
        // The popup stays open for the hour, and its Join must become usable without opening it
        // again.
        Wait(Hour);
        App.Run(1);
        App.Tap("Ready/Join");
        Await<PopupWinStreakRaceReady>();
    }

    /// <summary>The shop has switched them off meanwhile.</summary>
    [Fact]
    public void AfterAVisitToTheShopTheButtonsKnowWhatHasHappenedAndFollowTheRaceAgain()
    {
        Model.StartNewWinStreakRace();
        Lose();
        // Closes the lost race, so that the wait for the next one begins.
        Model.LoseWinStreakRaceReward();
        GoHome();
        App.Tap("tab-shop");
        App.Run(1);
        // Half an hour is enough for the next race to be ready, and it passes while the button is
        // out of sight.
        Wait(Hour / 2);
        App.Run(1);
        App.Tap("tab-home");
        App.Run(1);
        Assert.Equal("JOIN", App.Find("WinStreakRaceButton/Face/Label").GetInChildren<Label>()!.Text);

        Model.StartNewRound();
        App.Run(1);
        // The score goes straight to the model, without a level being won, so the button has to
        // notice the new rank by itself within the eleven seconds below.
        Model.AddRaceScore(1);
        App.Run(11);
        Assert.Equal("1", App.Find("RaceButton/Face/Rank").GetInChildren<Label>()!.Text);
    }

    [Fact]
    public void TheRankingPageWorksWithoutCountryAndPaysTheWeekOnce()
    {
        Contests.GoOnline(country: "");
        Win(200);
        // The network is already set up with an empty country. Going online again here would
        // replace that with the default.
        GoHome(online: false);
        App.Tap("tab-rank");
        App.Run(2);
        App.Tap("Tabs/Players");
        App.Run(.5f);
        App.Tap("Tabs/Country");
        App.Run(.5f);
        Assert.True(Shows("Region"));
        // The player's own record must be in a row that is visible, not merely somewhere in the
        // list.
        Assert.Contains(Scenes.FindAll<LeaderboardRecordScrollItem>(), row => row is { visible: true, Record.IsMyRecord: true });

        App.Tap("Tabs/Weekly");
        // The week ends while its tab is open, and the claim bar has to appear there.
        Wait(7 * Day);
        App.Run(1);
        var before = Coins;
        var claim = App.Find("Claim bar/Claim").Get<Button>()!;
        App.Tap(claim);
        claim.Click();
        Await<PopupRewardChest>();
        Assert.Equal("gift-coral-lid", App.Find("Chest/Lid").Get<Image>()!.Sprite!.Name);
        // The score of 0 shows that the claim also began a new week, and the second click has paid
        // nothing more.
        Assert.Equal((before + 480, 0), (Coins, Contest.score));
    }

    [Fact]
    public void TheRulesSendThePlayerToAPrizeOnlyWhileOneWaitsAlsoAtMidnight()
    {
        Win(200);
        GoHome();
        App.Tap("tab-rank");
        App.Run(2);
        // The four checks follow one prize: before the week ends, while it ends with the rules
        // open, while the prize waits, and after it is claimed.
        Check(CompetitionTexts.PointForEachWin, static () => { });
        Check(CompetitionTexts.PointAfterClaim, () => Wait(7 * Day)); // the week ends while they are open
        Check(CompetitionTexts.PointAfterClaim, static () => { });
        Model.ClaimWeeklyContestRewards();
        Check(CompetitionTexts.PointForEachWin, static () => { });

        // Opens the rules, lets something happen while they are open, and expects the given rule
        // afterwards. It closes them again, so that the next check can start from the page.
        void Check(Phrase rule, Action meanwhile)
        {
            App.Tap("Info");
            App.Run(2);
            meanwhile();
            App.Run(1);
            Assert.True(Shows(rule.Get()));
            Top!.Back();
            App.Run(1);
        }
    }

    /// <summary>
    /// With no wait the week is still running, and after seven days its prize waits. In both cases
    /// the remembered rank of 16 must open the page on the world's list.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(7 * Day)]
    public void ANewWorldRankIsShownAlsoWhileTheWeeksPrizeWaits(int secondsLater)
    {
        Win(20);
        Wait(secondsLater);
        Data.CompetitionData.prevWorldRank = 16;
        GoHome();
        App.Tap("tab-rank");
        App.Run(3);
        Assert.True(App.Find("Tabs/Players").Get<Toggle>()!.IsOn);
    }

    /// <summary>The pages glide past it to the shop, the player comes for a moment, and then stays.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void AClimbInTheRankingIsShownOnceToWhoeverStays(bool isWeekly)
    {
        Model.AddWeeklyContestScore(22);
        GoHome(level: isWeekly ? 34 : 498);
        var sounds = 0;
        App.SoundStarted += clip => sounds += clip.Name == "sfx_hf_order_complete" ? 1 : 0;
        // Twelve passes leave the page again after 0, 9, 18 and up to 99 frames, none of which may
        // be enough to show the climb.
        for (var frame = 0; frame < 100; frame += 9)
        {
            // The remembered rank is set back in each pass, or there would be no climb left to
            // show after the first.
            if (isWeekly) Contest.preRank = 10;
            else Model.data.prevWorldRank = 16;
            TapAndWait("tab-shop", 3);
            TapAndWait("tab-home", 3);
            App.Tap("tab-rank");
            for (var i = 0; i < frame; i++) App.Step();
            HomeUIRoot.Instance!.SetPage(SnapScrollPage.Tab.Main); // the tabs would let a tap wait
            App.Run(3);
            Assert.True(sounds == 0, $"{frame} frames after the page was turned to");

            // The page is turned to by dragging this time. Eight seconds let the climb play to its
            // end, with one sound.
            App.DragBy(HomeUIRoot.Instance.PageMain.Owner, new(700, 0));
            App.Run(8);
            Assert.Equal((SnapScrollPage.Tab.Leaderboard, 1), (HomeUIRoot.Instance.CurrentPage, sounds));
            TapAndWait("tab-home", 3);
            // A second long visit must stay silent, because the climb has been shown.
            TapAndWait("tab-rank", 8);
            TapAndWait("tab-home", 3);
            Assert.Equal(1, sounds);
            sounds = 0;
        }
    }

    /// <summary>The player's record is in both lists, and has the rank of the one that was shown last.</summary>
    [Fact]
    public void ALookAtTheCountrysListIsNoMoveInTheWorlds()
    {
        GoHome();
        TapAndWait("tab-rank", 3);
        // The first visit has stored the world rank, which is compared after the country's list
        // has been seen.
        var rank = Model.data.prevWorldRank;
        TapAndWait("Tabs/Players", 1);
        TapAndWait("Tabs/Country", 1);
        TapAndWait("tab-home", 3);
        App.DragBy(HomeUIRoot.Instance!.PageMain.Owner, new(700, 0));
        App.Run(3);
        // Had the page taken the country rank for a move in the world, it would have switched to
        // the other tab.
        Assert.True(App.Find("Tabs/Country").Get<Toggle>()!.IsOn);
        Assert.Equal(rank, Model.data.prevWorldRank);
    }

    [Fact]
    public void RowsOfStrangersAreDrawnHarmlessly()
    {
        var row = LeaderboardRecordScrollItem.Build(new() { Chests = ["coffer-gold"] });
        Scenes.Active.Add(Ui.Screen("Screen").With([row]));
        const string name = "<size=900><color=red>Mallory";
        // The row first shows a winner and is then used again for a stranger, whose record has no
        // rank. The wreath and the coffer of the first must be gone.
        row.SetData(new() { Rank = 1 });
        // The markup in the name must be shown as plain text on a single line, the impossible
        // avatar numbers must not stop the drawing, and 12.9 is cut to 12, not rounded to 13.
        row.SetData(new() { Name = name, Avatar = -7, AvatarFrame = int.MaxValue, Score = 12.9f });
        App.Step();
        // Draws the whole screen once, since some faults would show only when drawing.
        App.Picture().Dispose();
        Assert.Equal([name], App.Find("Face/Name").Get<Label>()!.Lines);
        Assert.True(Shows("12"));
        Assert.DoesNotContain(row.Owner.GetAllInChildren<Image>(), image => image.Name is "wreath-gold" or "coffer-gold");
    }

    /// <summary>On a Sunday in summer, and before and after California changes its clocks at two in the morning.</summary>
    [Theory]
    [InlineData("Asia/Tokyo", "2026-07-05 11:29:30", "12h 30m")]
    [InlineData("America/Los_Angeles", "2026-03-08 00:29:30", "22h 30m")]
    [InlineData("America/Los_Angeles", "2026-03-08 11:29:30", "12h 30m")]
    [InlineData("America/Los_Angeles", "2026-11-01 00:29:30", "1d 0h")]
    [InlineData("America/Los_Angeles", "2026-11-01 11:29:30", "12h 30m")]
    public void CountdownsEndAtTheLocalMidnight(string zone, string localTime, string timeLeft)
    {
        // The zone has to be set before RestartAt, which reads the given text as local time.
        using var local = new LocalZone(zone);
        // The contest is created a day early and loaded again at the tested moment, so its end was
        // stored before the clocks changed. On the spring night, 00:29:30 leaves 23:30:30 by the
        // clock, less the lost hour, which is shown as 22h 30m.
        RestartAt(localTime, secondsEarlier: Day);
        Model.CreateWeeklyContest();
        Data.SaveNow();
        KillAndRestart(Day);
        GoHome();
        var home = HomeUIRoot.PanelHome!;
        home.ShowPopupRaceStart(queue: false);
        home.ShowPopupWinStreakRaceStart(queue: false).Forget();
        HomeUIRoot.Instance!.SetPage(SnapScrollPage.Tab.Leaderboard);
        App.Run(2);
        // The race, the win-streak race and the ranking page must agree, so the same text is
        // expected three times.
        Assert.Equal(3, Scenes.FindAll<Label>().Count(label => label.IsActiveAndEnabled && label.Text == timeLeft));
    }

    /// <summary>On the evening before a night in which the clocks change.</summary>
    [Theory]
    [InlineData("Europe/Berlin", "2026-03-28", 4, 27)]
    [InlineData("Europe/Berlin", "2026-10-24", 4, 29)]
    [InlineData("America/Santiago", "2026-09-05", 4, 27)]
    [InlineData("America/Santiago", "2026-04-04", 5, 29)]
    public void OffersAndGiftsCountTheHourThatTheNightTakesOrGives(string zone, string date, int tillSunday, int tillMonday)
    {
        // The last two numbers of each case are the real hours from eight in the evening to Sunday
        // and to Monday. In Berlin in spring these are 4 and 4 + 23 = 27. In Santiago in autumn
        // the extra hour comes before midnight, which makes them 5 and 29.
        using var local = new LocalZone(zone);
        RestartAt($"{date} 20:00:20");
        Data.RemoteConfig.special_offers.value = [Data.RemoteConfig.GetOffer(IDs.Offer.offer_Weekend)!];
        // Today's gift is taken first, so that the button counts down to the next one.
        Data.Transact(() => Data.RewardModel.ClaimDailyReward(Data.RewardModel.GetDailyRewards().Today!));
        GoHome();
        // Twenty seconds past eight cost each countdown its last full minute. Of 27 hours, 26 and
        // 59 minutes are left, shown as 1d 2h, and 27 - 25 gives that 2.
        var (sunday, monday) = ($"{tillSunday - 1}h 59m", $"1d {tillMonday - 25}h");
        Assert.StartsWith($"{tillSunday - 1}:59:", ClockOn("DailyRewardButton"));
        Assert.Equal((monday, monday), (ClockOn("Button offer_Weekend"), ClockOn("EndlessSaleButton")));
        App.Tap("Button offer_Weekend/Face");
        Await<PopupWeekendOffer>();
        Assert.Equal(monday, ClockOn("Clock"));
        App.PressKey(Key.Escape);
        App.Run(1);
        App.Tap("DailyRewardButton/Face");
        Await<PanelDailyReward>();
        Assert.Equal($"Next gift in {sunday}", ClockOn("Clock"));

        // Takes the first active label under the path, so the clock must come before any other
        // visible text there.
        string ClockOn(string path) => App.Find(path).GetAllInChildren<Label>().First(static label => label.IsActiveAndEnabled).Text;
    }
}
