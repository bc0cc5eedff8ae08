/*
 * Plays the endless sale through its panel, with real taps, a test store and a running clock. Open
 * or OpenAt brings the panel up from the home screen, a test taps a card or the Action button, and
 * WaitForTheBelt takes the rewards and waits until the cards rest. Belt turns the card positions
 * into a string of step numbers, which the tests compare with the model's step. Several tests
 * repeat one action while shifting the moment of closing or paying by a few frames or seconds, to
 * hit each phase of the animations.
 */
using Desktop.Store;
using LiveOps;
using LiveOps.Data;
using LiveOps.UI;

namespace GameTests;

public sealed class EndlessSalePanelTests : Shopper
{
    private static EndlessSaleModel Sale => Data.EndlessSaleModel;
    private static PanelEndlessSale Panel => Scenes.FindFirst<PanelEndlessSale>()!;

    /// <summary>The step in each slot, along the belt.</summary>
    private static string Belt => string.Join(' ', Scenes.FindAll<EndlessSaleStepItem>()
        .OrderBy(static view => -MathF.Round(view.Transform.LocalPosition.Y))
        .ThenBy(static view => view.Transform.LocalPosition.X * (MathF.Abs(view.Transform.LocalPosition.Y) < 1 ? -1 : 1))
        .Select(static view => view.StepIndex + 1));

    private static bool ShowsItsGift(EndlessSaleStepItem card)
    {
        var rewards = new List<RewardView>();
        card.CollectRewardIcons(rewards);
        return rewards.Count > 0 || card.ChestVisual != null;
    }

    private void Open()
    {
        ArriveAtHome(30);
        Tap("EndlessSaleButton/Face");
        App.Run(1);
    }

    /// <summary>
    /// The order matters: the belt is blocked until the rewards are taken, and the extra second
    /// lets the cards come to rest before Belt reads their places.
    /// </summary>
    private void WaitForTheBelt()
    {
        TakeRewards(backAt: nameof(PanelEndlessSale));
        App.RunUntil(static () => !Panel.IsStepActionBusy);
        App.Run(1);
    }

    [Fact]
    public void TheLadderIsWalkedToItsEndByDoubleClicksAndBeginsAgainNextWeek()
    {
        Open();
        var before = Coins;
        for (var step = 1; step <= Sale.TotalSteps; step++)
        {
            // The window of six cards follows the current step until it reaches the end: step 3
            // shows 3 to 8, while step 9 still shows 7 to 12.
            Assert.Equal(string.Join(' ', Enumerable.Range(Math.Min(step, 7), 6)), Belt);
            // Read before the taps, because a claim moves the model on to the next step.
            var isPaid = Sale.IsCurrentStepPaid;
            // The point is taken once, so the second tap lands on the same spot whatever has moved
            // there. It must not take a further step, which the step number below proves.
            var button = WorldPoint.ToScreen(App.Find("Action").Transform);
            App.Tap(button);
            App.Tap(button);
            if (isPaid) Tap("PAY");
            App.Run(.5f);
            WaitForTheBelt();
            Assert.Equal(step + 1, Sale.StepNumber);
        }
        Assert.Equal((before + 5470, true, false), (Coins, Sees("Completed"), Sees("Action")));
        Assert.All(Scenes.FindAll<EndlessSaleStepItem>(), static taken => Assert.True(ShowsItsGift(taken))); // claimed ones had risen

        App.Skip(5 * Day);
        App.Run(2);
        Assert.Equal(("1 2 3 4 5 6", false, true), (Belt, Sees("Completed"), Sees("Action")));
    }

    /// <summary>Also when its card has left the belt, and after a double click. The bubble covers no card, nor the panda's face.</summary>
    [Theory]
    [InlineData(5, "x1 30m"), InlineData(9, "x1 x1 1h"), InlineData(12, "x2 x2 2h")]
    public void AClaimedChestTellsWhatItHeldUntilTheNextPress(int step, string contents)
    {
        ArriveAtHome(30);
        ClaimTwice(step);
        for (var frame = 0; frame < 240; frame++)
        {
            App.Step();
            if (!Sees("RewardsTooltip")) continue;
            var bubble = WorldPoint.ScreenArea(App.Find("RewardsTooltip").Rect);
            // Y grows upwards, so the bubble has to stay in the left 40 percent of the screen and
            // above the top edge of each card.
            Assert.InRange(bubble.Max.X, 0, .4f * Screen.Width);
            Assert.All(Scenes.FindAll<EndlessSaleStepItem>(), card => Assert.True(WorldPoint.ScreenArea(card.Rect).Max.Y <= bubble.Y));
        }
        // Find throws when nothing is there, so this also proves that the bubble is still up after
        // 240 frames.
        Assert.Equal(contents, string.Join(' ', App.Find("RewardsTooltip").GetAllInChildren<Label>().Select(static label => label.Text)));
        App.Tap(Vector2.One);
        Assert.False(Sees("RewardsTooltip"));
    }

    [Fact]
    public void WhatAChestHeldGoesWithThePanelWheneverThatIsClosed()
    {
        ArriveAtHome(30);
        // Closes the panel after 1, 4, 7 and so on up to 97 frames, before, during and after the
        // bubble's arrival.
        for (var frames = 1; frames < 100; frames += 3)
        {
            ClaimTwice(step: 5);
            App.Run(frames * HeadlessApp.FrameTime);
            var isTold = Sees("RewardsTooltip");
            App.PressKey(Key.Escape);
            App.Run(.1f);
            // A bubble that was up may take a moment to go, but one that wasn't must not appear
            // after the key press.
            Assert.True(isTold || !Sees("RewardsTooltip"));
            App.Run(1);
            Assert.Equal((null, false), (Panels.TopPanel, Sees("RewardsTooltip")));
        }
    }

    [Fact]
    public void BoughtCoinsLandOnACounterInSightWheneverThePanelIsClosed()
    {
        ArriveAtHome(30);
        // The store pays by itself here, so no PAY is tapped.
        Store.Answer = TestStoreAnswer.Pay;
        var counter = HomeUIRoot.Instance!.TweenFXManager.GetCurrencyView(IDs.Currency.c_Coin)!;
        var toast = MessagesManager.Instance.Owner.Find("Toast")!;
        for (var frames = 1; frames < 150; frames += 7)
        {
            OpenAt(step: 3);
            // Read after OpenAt, so that nothing its cheats may do to the coins counts.
            var before = Coins;
            Tap("Action");
            for (var frame = 0; frame < frames; frame++)
            {
                App.Step();
                // The coin counter must be drawn above the panel from the first frame on, with any
                // toast below it.
                Assert.True(counter.Get<Canvas>()!.OverrideSorting);
                if (toast.ActiveInHierarchy) Assert.True(WorldPoint.ScreenArea(toast.Rect).Max.Y <= WorldPoint.ScreenArea(counter.Rect).Y);
            }
            Assert.False(counter.iconAdd.ActiveSelf); // up there it takes no taps
            Panel.Close();
            App.Run(.05f);
            Assert.True(counter.Get<Canvas>()!.OverrideSorting); // or it would blink
            App.Run(3);
            // The pairs are crossed: the wallet must have grown by 500, and the counter must show
            // what the wallet holds.
            Assert.Equal((before + 500, Coins), (Coins, counter.CurrentValue));
            Assert.Equal((false, true), (counter.Get<Canvas>()!.OverrideSorting, counter.iconAdd.ActiveSelf));
        }
    }

    /// <summary>
    /// Needs the home screen in front, since it taps the sale's button there. The ladder goes back
    /// to step 1 first, so a step lower than the current one can be reached too.
    /// </summary>
    private void OpenAt(int step)
    {
        Sale.CheatResetLadder();
        while (Sale.StepNumber < step) Sale.CheatConsumeCurrentStep();
        Tap("EndlessSaleButton/Face");
        App.Run(1);
    }

    private void ClaimTwice(int step)
    {
        OpenAt(step);
        var button = WorldPoint.ToScreen(App.Find("Action").Transform);
        App.Tap(button);
        App.Tap(button);
    }

    [Fact]
    public void AStepThatIsBoughtInTheLastSecondsOfAWeekIsPaidAndTheNextWeekBeginsAnew()
    {
        Open();
        foreach (var secondsLeft in (double[])[.5, 2, 3.5])
        {
            var before = Coins;
            Tap("Step 3/Button/Pulse/Take");
            // weekEndAt is in local time. Marked as Local, it can be turned into UTC and compared
            // with the game's clock in whatever time zone the test runs.
            var end = DateTime.SpecifyKind(Vantle.TimeHelper.UnixTimestampToDateTime(Sale.data.weekEndAt), DateTimeKind.Local);
            App.Skip((end.ToUniversalTime() - Time.UtcNow).TotalSeconds - secondsLeft);
            // The purchase was begun before the clock jumped, and the week runs out while it is
            // being handled.
            Tap("PAY");
            App.Run(8);
            TakeRewards(backAt: nameof(PanelEndlessSale));
            App.Skip(5 * Day);
            App.Run(2);
            // 560 is the 60 of step 1 and the 500 of step 3. The fresh belt is also where the next
            // round starts.
            Assert.Equal((before + 560, "1 2 3 4 5 6", true), (Coins, Belt, Sees("Action")));
        }
    }

    [Fact]
    public void ALockedStepRefusesAndAPaidOneAheadSweepsTheBelt()
    {
        Open();
        Tap("Step 2/Button/Pulse/Take");
        Assert.Equal(1, Sale.StepNumber);
        Buy("Step 3/Button/Pulse/Take");
        WaitForTheBelt();
        Assert.Equal("4 5 6 7 8 9", Belt);
    }

    [Theory]
    [InlineData(TestStoreAnswer.Cancel), InlineData(TestStoreAnswer.Fail)]
    [InlineData(TestStoreAnswer.Defer), InlineData(TestStoreAnswer.Silent)]
    public void ThePanelAnswersAgainWhateverTheStoreDoes(TestStoreAnswer answer)
    {
        Open();
        Store.Answer = answer;
        Tap("Step 3/Button/Pulse/Take");
        // Long enough for the panel to give up on a store that never answers; the free step must
        // then be claimable.
        App.Run(21);
        Tap("Action");
        Assert.Equal(2, Sale.StepNumber);

        App.Run(TestStore.SecondsOfDeferral);
        // A deferred payment arrives late and still carries the ladder past step 3, to 4. The
        // other answers leave it at step 2.
        Assert.StartsWith(answer == TestStoreAnswer.Defer ? "4 5" : "2 3", Belt);
    }

    [Fact]
    public void AnOfferThatIsDueComesBeforeTheSale()
    {
        ArriveAtHome(30, quietly: false, static data => data.RemoteConfig.show_menu_iap_popup_config = "5_1");
        Assert.IsType<PopupSpecialOffer>(Panels.TopPanel);
        Tap("Close");
        App.Run(1);
        Assert.IsType<PanelEndlessSale>(Panels.TopPanel);
    }

    [Fact]
    public void APriceThatTheBeltHasJustBroughtAnswersAtOnceAndSellsOnce()
    {
        Open();
        while (!Sale.IsCurrentStepPaid)
        {
            Tap("Action");
            App.RunUntil(static () => !Panel.IsStepActionBusy);
        }
        var (before, price) = (Coins, WorldPoint.ToScreen(App.Find("Action").Transform));
        App.Tap(price);
        Assert.True(Panel.IsStepActionBusy);
        App.Tap(price);
        Tap("PAY");
        WaitForTheBelt();
        Assert.Equal((before + 500, false), (Coins, Sees("PAY")));
    }

    [Fact]
    public void AStartPopupThatThrowsLeavesHomeAlive()
    {
        ExpectError("broken panel");
        // Without special offers, none can open ahead of the sale.
        ArriveAtHome(30, arrange: static data => data.RemoteConfig.special_offers.value = []);
        Assets.Register(nameof(PanelEndlessSale), static () => throw new InvalidDataException("broken panel"));
        Data.EndlessSaleModel.CheatResetLadder();
        App.Await(Scenes.LoadAsync(Runtime.Definition.Constant.SCENE_HOME_MENU));
        App.RunUntil(static () => HomeUIRoot.Instance is { IsReady: true }, limit: 10);
        // Play must still open its popup after the sale's panel has thrown while home was loading.
        Tap("Play");
        App.Run(.2f);
        Assert.Equal("PopupStartGame", Panels.TopPanel?.GetType().Name);
    }

    [Fact]
    public void ItOpensByItselfOnceADay()
    {
        ArriveAtHome(30, quietly: false, static data => data.RemoteConfig.special_offers.value = []);
        Assert.IsType<PanelEndlessSale>(Panels.TopPanel);
        App.Run(3);
        // The clock stands still over this restart, so it is the same day and nothing may open.
        KillAndRestart();
        ArriveAtHome(30, quietly: false, static data => data.RemoteConfig.special_offers.value = []);
        Assert.Null(Panels.TopPanel);
    }
}
