/*
 * Plays the battle pass as a user would, by taps, Escape and passing time, and checks both what
 * stands on screen and what the model holds. A test first sets up the player, either with an
 * arrival on a prepared stage or with repeated homecomings, then acts. App.Run lets the game play
 * on for some seconds, while App.Skip and clock changes move it across the season's days. The
 * pass, its panel and the lesson's state are looked up at each use, so a test can restart the game
 * midway and go on reading them.
 */
using Desktop.Store;
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using LiveOps.UI;
using Runtime.UI;
using SkiaSharp;
using Stages;
using Vantle;

namespace GameTests;

public sealed class BattlePassScreenTests : HomeSession
{
    private static BattlePassModel Pass => Data.DataCollection.battlePass;
    /// <summary>
    /// Searches inactive objects too, so a test can reach the panel while it is hidden.
    /// </summary>
    private static PanelBattlePass Panel => Scenes.FindFirst<PanelBattlePass>(includeInactive: true)!;
    private static bool IsTeaching => TutorialsManager.Instance!.Running;

    /// <summary>
    /// Puts the player on a given rung with a store that answers every purchase with payment. The
    /// test store has to be in place before InitIAP, and Data is read once before the ledger starts
    /// so that its getter has run by then.
    /// </summary>
    private void ArriveAt(int rung)
    {
        Vantle.Service.GameServices.Store = new TestStore { Answer = TestStoreAnswer.Pay };
        GameBoostrap.InitIAP();
        _ = Data;
        GameBoostrap.StartLedger();
        Arrive(BattlePassStages.Level, data => BattlePassStages.Reach(data, rung));
    }

    /// <summary>
    /// Goes on from the open rules to the moment at which the first free cell waits for its tap.
    /// The six seconds cover the ride up the ladder, so a shorter wait would tap while the list
    /// still moves.
    /// </summary>
    private void TourToTheFirstClaim()
    {
        TourToTheRules();
        Panel.PopupIntroduction.Back();
        App.Run(6);
    }

    /// <summary>
    /// Accepts the invitation with "Go" and stops with the rules still open. Callers must close
    /// PopupIntroduction themselves to let the lesson go on.
    /// </summary>
    private void TourToTheRules()
    {
        Arrive(BattlePassStages.Level, BattlePassStages.Start);
        App.Run(3);
        TapAndWait("Go", 3);
    }

    [Fact]
    public void TheTutorialLeadsToTheFirstClaimAndTheOffer()
    {
        TourToTheFirstClaim();
        TapAndWait("Rung 1/Free/Claim");
        // Neither Escape nor a tap elsewhere may end the lesson or close the panel while it waits
        // for the paid cell.
        App.PressKey(Key.Escape);
        App.Tap(new Vector2(300, 60));
        App.Run(1);
        Assert.Equal((true, true), (IsTeaching, Panels.TopPanel == Panel));
        TapAndWait("Rung 1/Premium");
        Assert.True(IsTeaching);
        TapAndWait("PopupBattlePassSale/Content/Close");
        // Anonymous objects compare by value and name each member in a failure. CanClaimFree is
        // false here because the tap on the first rung's claim has really been booked.
        Assert.Equal(
            new { IsTeaching = false, Enabled = true, CanClaimFree = false },
            new { IsTeaching, Panel.ScrollRect.Enabled, CanClaimFree = Pass.CanClaimFree(1) });
        TapAndWait("PanelBattlePass/Content/Close");
        Assert.False(Panels.IsBusy());
    }

    /// <summary>The first rung then answers the last tap with what its chest holds, and no sale opens.</summary>
    [Fact]
    public void TheTutorialEndsAlsoOnALadderWhoseFirstRungNobodyReaches()
    {
        // Puts the first rung out of reach, so the lesson has no free claim to wait for. The
        // rung's name follows its level, which is why the tap below looks for int.MaxValue instead
        // of 1.
        Pass.BPConfig.levels[0].level = int.MaxValue;
        TourToTheFirstClaim();
        Assert.True(IsTeaching);
        TapAndWait($"Rung {int.MaxValue}/Premium");
        Assert.Equal((false, true, true), (IsTeaching, Sees("RewardsTooltip"), Panel.ScrollRect.Enabled));
        TapAndWait("PanelBattlePass/Content/Close");
        Assert.False(Panels.IsBusy());
    }

    [Fact]
    public void GoodsThatComeDuringTheTutorialFlyIntoTheirCounters()
    {
        TourToTheFirstClaim();
        var goods = Data.RewardModel.ClaimRewards("", "", LiveOps.Config.RewardConfig.Coins(500));
        // Null means that no popup was opened for the goods, which would have covered the lesson.
        // The counter must still arrive at the saved amount by itself.
        Assert.Null(Panels.ShowPopupReward(goods));
        Settle();
        Assert.Equal((true, Coins), (IsTeaching, ShownCoins));
    }

    [Fact]
    public void TheInvitationComesAtEveryArrivalUntilSomethingIsClaimed()
    {
        Arrive(BattlePassStages.Level, BattlePassStages.Start);
        // Two absences without a claim must each be followed by a new invitation, which the next
        // round waits for. The third absence claims rung 1, and the six seconds after the loop
        // show that no further invitation comes.
        foreach (var claims in (bool[])[false, false, true])
        {
            App.RunUntil(static () => Panels.TopPanel is PopupBattlePassStart { Transiting: false }, limit: 10);
            App.PressKey(Key.Escape);
            App.Run(1);
            Assert.Equal((null, false), (Panels.TopPanel, IsTeaching));
            ComeBackAfter(() =>
            {
                if (claims) Pass.ClaimLevel(1, premium: false);
            });
        }
        App.Run(6);
        Assert.Equal((null, false), (Panels.TopPanel, IsTeaching));
    }

    /// <summary>
    /// Leaves the invitation almost as soon as it has opened, and again after two seconds of
    /// reading. The page can only change to the shop if the tap gets through, so the check on
    /// CurrentPage proves that nothing of the lesson still catches input.
    /// </summary>
    [Theory]
    [InlineData(.1f)]
    [InlineData(2)]
    public void ATutorialThatIsLeftByEscapeSwallowsNoMoreTaps(float secondsRead)
    {
        Arrive(BattlePassStages.Level, BattlePassStages.Start);
        App.RunUntil(static () => Panels.TopPanel is PopupBattlePassStart { Transiting: false });
        App.Run(secondsRead);
        App.PressKey(Key.Escape);
        App.Run(.5f);
        App.Tap("tab-shop", allowOthers: true);
        Assert.Equal((false, SnapScrollPage.Tab.Shop), (IsTeaching, Home.CurrentPage));
    }

    [Fact]
    public void TheTutorialShutsNoPopupOutWhileItWaitsForFlights()
    {
        AtHome.Open(BattlePassStages.Level, BattlePassStages.Start);
        // Presents the gift once home allows tutorials but before it reports itself ready, so the
        // lesson has a flight to wait for.
        App.RunUntil(static () => Home.AllowTutorialSequences);
        var coins = new LiveOps.Config.RewardConfig(IDs.RwType.r_Currency, IDs.c_Coin, 50);
        Panels.ShowPopupReward(Data.RewardModel.ClaimRewards("gift", "_gift", coins));
        App.Run(3);
        App.PressKey(Key.Escape);
        App.RunUntil(static () => Home.IsReady);
        // Settings are tapped shortly after home is ready, in the gap before the invitation. The
        // popup has to open and stay on top, and the invitation follows only after it is closed.
        App.Run(.4f);
        TapAndWait("Header/Settings", 4);
        Assert.IsType<PopupSetting>(Panels.TopPanel);

        App.PressKey(Key.Escape);
        App.Run(2);
        Assert.IsType<PopupBattlePassStart>(Panels.TopPanel);
    }

    /// <summary>While the rules are open, during the ride up the ladder, and before the first claim.</summary>
    [Theory]
    [InlineData(0), InlineData(2), InlineData(6)]
    public void ATutorialWhoseSeasonRunsOutEndsAndLeavesHomeWorking(float secondsAfterTheRules)
    {
        TourToTheRules();
        // With 0 the rules stay open and the season ends underneath them; with 2 or 6 they are
        // closed first.
        if (secondsAfterTheRules > 0) Panel.PopupIntroduction.Back();
        App.Run(secondsAfterTheRules);
        Pass.EndBattlePassNow();
        App.Run(1);
        // Rules that are being read keep the panel displayed after the season has ended. Only
        // closing them lets everything go.
        if (secondsAfterTheRules == 0)
        {
            Assert.True(Panel.Displayed);
            Panel.PopupIntroduction.Back();
        }
        App.Run(1);
        // An aborted lesson must leave saving switched on and no panel counted as busy, or home
        // would be stuck. The tap on Settings then proves that it takes input.
        Assert.Equal(
            new { IsTeaching = false, EnableAutoSave = true, IsBusy = false },
            new { IsTeaching, EnableAutoSave = Data.m_enableAutoSave, IsBusy = Panels.IsBusy() });
        TapAndWait("Header/Settings");
        Assert.IsType<PopupSetting>(Panels.TopPanel);
    }

    /// <summary>Midnight comes before the first claim, or while the hand points at the paid cell.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void ATutorialThatReachesTheLastDayLeadsToNoSale(bool hasClaimed)
    {
        // Sets the clock to one minute before local midnight; the target is turned into UTC
        // because Time.UtcNow is. The tour takes at least 3 + 3 + 6 seconds, so it ends before
        // midnight, and the skip of 60 seconds below lands after it.
        App.Skip((new DateTime(2025, 3, 27, 23, 59, 0, DateTimeKind.Local).ToUniversalTime() - Time.UtcNow).TotalSeconds);
        TourToTheFirstClaim();
        if (hasClaimed) TapAndWait("Rung 1/Free/Claim");
        Assert.True(IsTeaching);
        App.Skip(60);
        App.Run(1);
        // In the case without a claim, the free reward can still be taken on the last day, but the
        // lesson ends with it and does not go on to the paid cell.
        if (!hasClaimed) TapAndWait("Rung 1/Free/Claim");
        Assert.Equal((false, true), (IsTeaching, Panels.TopPanel == Panel));
        // The sale itself is still open on the last day through its own button; only the lesson
        // stops leading there.
        TapAndWait("Activate");
        Assert.IsType<PopupBattlePassSale>(Panels.TopPanel);
    }

    /// <summary>The clock is put right before the first claim, and a season comes back whose pass has gone to another month.</summary>
    [Fact]
    public void TheTutorialLeavesOutAPaidCellThatIsClaimedAlready()
    {
        StartAnew(new(2026, 6, 10, 12, 0, 0, DateTimeKind.Utc));
        Data.PlayerModel.SetLevel(BattlePassStages.Level);
        BattlePassStages.Start(Data);
        Pass.UnlockPremium(0);
        // Day shifts are relative and add up to zero over the test: -31 - 62 + 31 + 62. The last
        // one therefore returns to the month in which the pass was bought.
        foreach (var days in (int[])[-31, -62]) TurnClock(days * Day);
        Data.SaveNow();
        KillAndRestart(31 * Day);
        TourToTheFirstClaim();
        TurnClock(62 * Day);
        // Single throws unless exactly one premium level is claimed, so this pins down the odd
        // state that the test needs: rung 1's paid reward is gone although the pass is on sale.
        Assert.Equal((1, true), (Pass.data.claimedPremiumLevels.Single(), Pass.IsOnSale));

        // With the paid cell already claimed there is nothing left to point at, so the free claim
        // is the lesson's last step.
        TapAndWait("Rung 1/Free/Claim");
        Assert.False(IsTeaching);
        TapAndWait("PanelBattlePass/Content/Close");
        Assert.False(Panels.IsBusy());
    }

    [Fact]
    public void AGameLeftOpenIntoTheNextMonthBeginsTheNewSeasonAndPaysTheOld()
    {
        ArriveAt(5);
        var (season, coins) = (Pass.data.id, Coins);
        ComeBackAfter(() => App.Skip(TimeSpan.FromDays(32).TotalSeconds));
        // Escape closes whatever opens first, and the loop stops at the end popup because that one
        // must be answered with "Ok".
        while (Panels.TopPanel is not PopupBattlePassEnd)
        {
            App.PressKey(Key.Escape);
            App.Run(1);
        }
        App.Run(1);
        TapAndWait("Ok");
        // The season's id moves on by exactly one, and the button on the main page stays for the
        // new season.
        Assert.Equal(
            new { Id = season + 1, IsEventActivated = true, ActiveSelf = true },
            new { Id = Pass.data.id, Pass.IsEventActivated, Home.PageMain.BtnBattlePass!.Owner.ActiveSelf });
        Assert.True(Coins > coins);
    }

    [Fact]
    public void TheEndPopupComesAgainWhileARewardWaits()
    {
        ArriveAt(5);
        Pass.GetLevelConfig(4)!.freeRwTypes = []; // a step that only leads on
        // Stops at the popup without closing it, so the rewards remain unclaimed and the next
        // return has to show it again.
        Assert.True(SaysThatItIsOver(away: () => App.Skip(25 * Day), closes: false));
        Assert.True(SaysThatItIsOver(away: static () => { }));
        Assert.Equal(0, Pass.GetClaimableRewardCount());
        Assert.False(SaysThatItIsOver(away: static () => { }));
        var coins = Coins;
        // XP that arrives after the season's end can still earn a reward, and that alone brings
        // the popup back.
        Assert.True(SaysThatItIsOver(away: static () => Pass.AddXP(50)));
        Assert.Equal((0, true), (Pass.GetClaimableRewardCount(), Coins > coins));
        // Now 30 days have passed in all, which reaches the next season. Nothing waits from the
        // old one, so no end popup comes.
        Assert.False(SaysThatItIsOver(away: () => App.Skip(5 * Day)));

        // Returns whether the end popup opened after an absence. Without closes, the loop ends as
        // soon as the popup is seen and no Escape reaches it; otherwise ten Escapes, a second
        // apart, close it and all that follows.
        bool SaysThatItIsOver(Action away, bool closes = true)
        {
            ComeBackAfter(away);
            var isOver = false;
            // Handlers of earlier calls stay subscribed but write only to the flag of their own
            // call, so they cannot disturb this result.
            Panels.onAnyPanelShow += panel => isOver |= panel is PopupBattlePassEnd;
            for (var i = 0; i < 10 && (closes || !isOver); i++, App.Run(1)) App.PressKey(Key.Escape);
            return isOver;
        }
    }

    /// <param name="bank">Coins in the bank of a bought pass.</param>
    /// <param name="rung">Coins of a rung that was left.</param>
    /// <param name="days">Until the player comes back: still between the seasons, or in the next one.</param>
    [Theory]
    [InlineData(0, 40, 25), InlineData(0, 40, 31)]
    [InlineData(1000, 0, 25), InlineData(1000, 0, 31)]
    [InlineData(1000, 40, 25), InlineData(1000, 40, 31)]
    public void OnlyAFullBankIsPresentedAsOne(int bank, int rung, int days)
    {
        ArriveAt(30);
        if (bank > 0) Pass.UnlockPremium(0);
        Pass.AddXP(100);
        // Marks all free rungs as claimed except the third when a rung is to be left over. Its
        // reward is the 40 coins of the test data.
        Pass.data.claimedFreeLevels = [.. Enumerable.Range(1, 30).Where(level => level != 3 || rung == 0)];
        // A bought pass has all its premium rungs claimed as well, so that only the bank and
        // perhaps rung 3 remain to be paid.
        Pass.data.claimedPremiumLevels = [.. Enumerable.Range(1, bank > 0 ? 30 : 0)];
        var coins = Coins;
        ComeBackAfter(() => App.Skip(days * Day));
        App.RunUntil(static () => Panels.TopPanel is PopupBattlePassEnd { Transiting: false }, limit: 20);
        TapAndWait("Ok", 2);
        var isBank = Panels.TopPanel is Runtime.PopupBattleBonusBankReward;
        // With 1000 and 40 the player gains 1040 coins and sees the ordinary reward popup; with
        // 1000 and 0 the bank has its own popup. Every case without a bank has a rung left, so
        // rung == 0 is enough to tell which popup is due.
        Assert.Equal((bank + rung, rung == 0), (Coins - coins, isBank));
        if (!isBank) Assert.IsType<PopupReward>(Panels.TopPanel);
    }

    [Fact]
    public void ANewSeasonPaysForTheLastOneAndThenBeginsWithItsTutorial()
    {
        Arrive(BattlePassStages.Level, BattlePassStages.Start);
        App.Run(2);
        App.PressKey(Key.Escape);
        App.Run(1);
        ComeBackAfter(() =>
        {
            // The claim would end the invitations for this season. The skip of 30 days then shows
            // that the next season invites again, after the old one has been paid.
            Pass.AddXP(50);
            Pass.ClaimLevel(1, premium: false);
            App.Skip(30 * Day);
        });
        App.RunUntil(static () => Panels.TopPanel is PopupBattlePassEnd { Transiting: false }, limit: 20);
        TapAndWait("Ok", 4);
        App.PressKey(Key.Escape);
        App.RunUntil(static () => Panels.TopPanel is PopupBattlePassStart, limit: 20);
    }

    /// <summary>Comes home, and goes on past all popups until nothing more opens. Returns which of the pass's opened.</summary>
    private string ComeHome()
    {
        AtHome.Open(Data.PlayerData.level, BattlePassStages.Start);
        var opened = new List<string>();
        Panels.onAnyPanelShow += panel =>
        {
            if (panel is PopupBattlePassEnd or PopupBattlePassStart) opened.Add(panel is PopupBattlePassEnd ? "end" : "lesson");
        };
        // Twelve Escapes, a second apart, also cover popups that open only after an earlier one
        // has closed.
        for (var i = 0; i < 12; i++, App.Run(1)) App.PressKey(Key.Escape);
        AtHome.Leave();
        App.Step();
        // Names stand in the order of opening, as in "end, lesson"; an empty string means that
        // neither opened.
        return string.Join(", ", opened);
    }

    /// <summary>
    /// Stands in for a played level: it sets the player's level directly and raises the event that
    /// a win would raise.
    /// </summary>
    private void Win(int level)
    {
        Data.PlayerModel.SetLevel(level);
        EventDispatcher.Raise(new LevelWonEvent("Normal"));
    }

    /// <param name="day">From the 28th on; that is the season's last day.</param>
    [Theory]
    [InlineData(28), InlineData(29)]
    public void WhoReachesThePassAtTheEndOfASeasonHearsOfItWithTheNext(int day)
    {
        // Skips 23 days for 28 and 24 for 29, which counts from a clock that starts on the 5th.
        App.Skip((day - 5) * Day);
        Data.PlayerModel.SetLevel(BattlePassStages.Level - 1);
        Assert.Equal("", ComeHome());
        // Wins four levels and comes home after each, so points gather in a pass that the player
        // has not been told about.
        for (var level = BattlePassStages.Level; level < BattlePassStages.Level + 4; level++)
        {
            Win(level);
            Assert.Equal("", ComeHome());
        }
        var coins = Coins;
        App.Skip(4 * Day);
        Assert.Equal("lesson", ComeHome());
        // What those wins earned is paid although ComeHome reported no end popup, only the lesson
        // of the new season.
        Assert.True(Coins > coins);
        Assert.Equal("lesson", ComeHome());
    }

    [Fact]
    public void WhoHasClaimedInAnEarlierSeasonIsPaidFromTheEndOfThisOneOn()
    {
        Data.PlayerModel.SetLevel(BattlePassStages.Level);
        ComeHome();
        Win(BattlePassStages.Level + 1);
        // This one claim is what separates the player from the test above: from now on a season's
        // end is announced, even a season in which nothing was claimed.
        Pass.ClaimLevel(1, premium: false);
        App.Skip(31 * Day);
        ComeHome();
        Win(BattlePassStages.Level + 2);
        // After 31 and 24 days the second season is over but the third has not begun, so "end"
        // comes without a lesson. Its rewards are then paid, and the next homecoming is quiet.
        App.Skip(24 * Day);
        var coins = Coins;
        Assert.Equal("end", ComeHome());
        Assert.True(Coins > coins);
        Assert.Equal("", ComeHome());
    }

    /// <summary>The game is started once with the clock in another month.</summary>
    [Theory]
    [InlineData(-31), InlineData(31)]
    public void ThePassIsStillTaughtWhenAWrongClockIsPutRight(int days)
    {
        Data.PlayerModel.SetLevel(BattlePassStages.Level);
        Assert.Equal("lesson", ComeHome());
        Win(BattlePassStages.Level + 1);
        Data.SaveNow();
        KillAndRestart(days * Day);
        Assert.Equal("lesson", ComeHome());
        // Saves under the wrong clock too, so the corrected start has to cope with the state which
        // that month left behind.
        Data.SaveNow();
        KillAndRestart(-days * Day);
        Assert.Equal("lesson", ComeHome());
    }

    [Fact]
    public void ACardThatIsSeenWhenTheSeasonEndsStaysAndSellsNothing()
    {
        ArriveAt(5);
        Panels.Open<PanelShop>();
        App.Run(1);
        var offer = Scenes.FindFirst<BattlePassOffer>()!;
        Assert.True(Sees("Get pass"));
        Pass.EndBattlePassNow();
        App.Run(1);
        // The card keeps its place in the open shop, while its button to buy goes with the season.
        Assert.Equal((true, false), (offer.Owner.ActiveInHierarchy, Sees("Get pass")));
    }

    [Theory]
    [InlineData("panel", 1)]
    [InlineData("panel", 30)]
    [InlineData("shop", 5)]
    [InlineData("lives", 5)]
    public void ThePassIsBoughtAndItsPanelOpensWithoutLocks(string place, int rung)
    {
        ArriveAt(rung);
        if (place == "panel") TapAndWait("BattlePassButton");
        else if (place == "shop") Panels.Open<PanelShop>();
        else Panels.Open<PopupBuyLive>();
        App.Run(1);
        TapAndWait(place == "panel" ? "Activate" : "Get pass");
        TapAndWait("Buy market pass", 2);
        TapAndWait("Content/Continue", 4);

        Assert.Equal((true, false, 8), (Panels.TopPanel == Panel, Panel.ShowsLocks, Data.PlayerData.MaxLive));
        // On the first rung there is no rung 0 below it to claim. For 30 the test goes on to claim
        // rung 29's paid reward without another purchase.
        if (rung == 1) return;
        TapAndWait($"Rung {rung - 1}/Premium/Claim");
        Assert.Contains(rung - 1, Pass.data.claimedPremiumLevels);
    }

    /// <summary>The popup stands open while the player's step changes, as by a won level that arrives, or a new ladder.</summary>
    [Fact]
    public void TheUltimatePassIsSoldOnlyWhileItSkipsBothSteps()
    {
        ArriveAt(5);
        Panels.ShowPopupBattlePassSale(addToQueue: false, null).Forget();
        App.Run(1);
        var popup = Scenes.FindFirst<PopupBattlePassSale>()!;
        // The ultimate pass adds two steps to a ladder of 30, so it fits at 28 but not at 29 or
        // 30. The fitting rung comes last because the purchase below needs the offer to stand.
        foreach (var (rung, isOffered) in new[] { (29, false), (30, false), (28, true) })
        {
            Pass.SetBattlePassToLevel(rung);
            Assert.Equal((isOffered, true), (Sees("Buy ultimate pass"), Sees("Buy market pass")));
            if (isOffered) continue;
            popup.BtnBuyUltiPass_Pressed(); // a click of the frame in which the step was reached
            App.Run(1);
            Assert.False(Pass.IsPremiumUnlocked);
        }

        popup.BtnBuyUltiPass_Pressed();
        // The purchase was valid when it began, so it is still granted; the level stops at 30
        // instead of going to 31.
        Pass.SetBattlePassToLevel(29); // while the store is busy
        App.Run(1);
        Assert.Equal((true, 30), (Pass.IsPremiumUnlocked, Pass.data.currentLevel));
    }

    [Fact]
    public void APassThatIsBoughtOnTheShopsPageOpensOnceItsGoodsHaveLanded()
    {
        ArriveAt(5);
        Home.SetPage(SnapScrollPage.Tab.Shop);
        App.Run(1);
        TapAndWait("Get pass");
        TapAndWait("Buy market pass", 2);
        // Uses a plain tap and then RunUntil, to look at the first moment in which the panel is on
        // top. A fixed wait could let late flights land unnoticed.
        App.Tap("Content/Continue");
        App.RunUntil(static () => Panels.TopPanel is PanelBattlePass);
        Assert.False(HomeTurns.IsAnythingFlying);
    }

    /// <summary>The payment was on its way when the game was closed, so no popup shows what came with the pass.</summary>
    [Fact]
    public void APassThatIsPaidForLaterShowsItsLivesAtOnce()
    {
        ArriveAt(5);
        // The order must be pending before the grant. It carries the placement, which the grant
        // itself passes as null.
        Data.PlayerData.BeginIapOrder(PendingIapOrder.For(LiveOps.Config.DataConfigCollection.Instance.GetShopItem("battle_pass")!,
            IapGrantKind.BattlePass, BattlePassModel.Placement));
        IapDeliveryService.Instance.Grant("t1", "battle_pass", placement: null);
        App.Run(1);
        Assert.Equal((8, 8), (Data.PlayerData.live, Home.TweenFXManager.GetCurrencyView(IDs.Currency.c_Live)!.CurrentValue));
    }

    [Theory]
    [InlineData(3)]
    [InlineData(17)]
    [InlineData(30)]
    public void TheListOpensWithAWholeRungAtItsTop(int rung)
    {
        ArriveAt(rung);
        TapAndWait("BattlePassButton", 3);
        var list = WorldPoint.ScreenArea(Panel.ScrollRect.Viewport);
        var foot = list.Max.Y - 24; // of the bar above the list, which lies over it
        var rungs = Enumerable.Range(1, 30)
            .Select(static level => WorldPoint.ScreenArea(Panel.GetLevelView(level)!.FreeCell.Rect)).ToList();
        // No free cell may straddle the lower edge of the bar: one that begins below it and ends
        // above it would be cut. Y grows upwards here, so Max.Y is the top.
        Assert.DoesNotContain(rungs, cell => cell.Min.Y < foot && cell.Max.Y > foot);
        Assert.True(list.Contains(rungs[rung - 1].Center));
    }

    [Fact]
    public void ARungWithoutARewardOffersNone()
    {
        ArriveAt(5);
        Pass.GetLevelConfig(4)!.freeRwTypes = [];
        TapAndWait("BattlePassButton", 3);
        // Rung 5's button shows that the list is ready, so the missing one on rung 4 comes from
        // its empty reward.
        Assert.Equal((false, true), (Sees("Rung 4/Free/Claim"), Sees("Rung 5/Free/Claim")));
    }

    [Fact]
    public void ARungCanBeClaimedOnlyWhenTheGoldHasReachedIt()
    {
        ArriveAt(2);
        TapAndWait("BattlePassButton");
        Pass.SetBattlePassToLevel(12);
        App.Run(1);
        // One second after the jump from 2 to 12 the gold is still rising. The panel refuses the
        // claim and holds the list still until it arrives.
        Assert.Equal((false, false), (Panel.CanClaimFree(Pass.GetLevelConfig(12)!), Panel.ScrollRect.Enabled));
        App.Run(4);
        TapAndWait("Rung 12/Free/Claim");
        // The model says no here because rung 12 has just been claimed.
        Assert.Equal((false, true), (Pass.CanClaimFree(12), Panel.ScrollRect.Enabled));
    }

    /// <summary>The first letter of ÖFFNEN stands right below the bar's step.</summary>
    [Fact]
    public void TheButtonsBarHidesNothingOfItsWord()
    {
        // The language has to be set before the arrival, so that the button is built with the
        // German word.
        LocalizationsManager.Init("de");
        ArriveAt(3);
        var word = WorldPoint.ScreenArea(App.Find("BattlePassButton/Face/Label/Text").Rect);
        var shown = Look();
        App.Find("BattlePassButton/Face/XP").SetActive(false);
        // Equal pixels with and without the XP bar mean that the bar covers no part of the word.
        Assert.Equal(Look(), shown);

        SKColor[] Look()
        {
            using var picture = App.Picture();
            // Screen areas count Y from the bottom but picture rows run from the top, so the first
            // row is the height less the word's upper edge.
            return [.. from y in Enumerable.Range((int)(Screen.Height - word.Max.Y), (int)word.Height)
                       from x in Enumerable.Range((int)word.X, (int)word.Width)
                       select picture.GetPixel(x, y)];
        }
    }

    [Fact]
    public void XPWonInALevelFliesIntoTheButtonAndStopsAtTheSavedAmount()
    {
        ArriveAt(2);
        var before = Pass.data.totalXP;
        ComeBackAfter(static () => Pass.AddXP(6));
        App.Run(.5f);
        // Half a second after the return the button still shows the old amount, though the model
        // already holds the six points more.
        Assert.Equal((before, true), (Home.PageMain.BtnBattlePass!.CurrentValue, Sees("XP")));
        App.Run(9);
        Assert.Equal((before + 6, true), (Home.PageMain.BtnBattlePass.CurrentValue, Sees("XP")));
    }

    [Fact]
    public void TheSeasonsEndClosesThePanelAndHandsOutWhatWasLeft()
    {
        ArriveAt(3);
        TapAndWait("BattlePassButton");
        Pass.EndBattlePassIn1Minute();
        App.Skip(60);
        App.Run(2);
        TapAndWait("Ok");
        Assert.IsType<PopupReward>(Panels.TopPanel);
        // Nothing may be left to claim between the seasons, and the button is hidden until the
        // next one.
        Assert.Equal((0, false), (Pass.GetClaimableRewardCount(), Home.PageMain.BtnBattlePass!.Owner.ActiveSelf));
    }
}
