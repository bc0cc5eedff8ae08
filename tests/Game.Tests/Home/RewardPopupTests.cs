/*
 * Checks the popups that present rewards, mainly by comparing the coins the player owns with those
 * the counter at home shows. The constructor grants 100 coins before each test, so a popup
 * normally only displays what is already owned and lets it fly to the counter. A test therefore
 * usually ends with Settle and a look at Gain, where both numbers must agree. Only a video that
 * was watched to its end grants the same amount again.
 */
using LiveOps;
using LiveOps.Config;
using LiveOps.UI;
using Runtime;

namespace GameTests;

public sealed class RewardPopupTests : HomeSession
{
    private readonly RewardConfig[] _coins = [new(IDs.RwType.r_Currency, IDs.c_Coin, 100)];
    private readonly int _before;

    /// <summary>
    /// The balance is noted before the claim, so Gain includes these 100 coins from the start.
    /// </summary>
    public RewardPopupTests()
    {
        App.Step();
        StartServices();
        Arrive(9);
        App.Run(2); // the first video loads
        _before = Data.PlayerData.coins;
        Data.RewardModel.ClaimRewards("", "", _coins);
    }

    /// <summary>
    /// Owned rises with the claim, Shown only when the coins have flown: (100, 0) while a popup
    /// still holds them, (100, 100) afterwards.
    /// </summary>
    private (int Owned, int Shown) Gain => (Data.PlayerData.coins - _before, ShownCoins - _before);

    /// <summary>
    /// Six seconds are enough for the whole video, which makes 100 + 100 coins; two seconds break
    /// it off and leave 100.
    /// </summary>
    [Theory]
    [InlineData(6, 200), InlineData(2, 100)]
    public void OnlyAWholeVideoDoublesAChest(float watched, int gain)
    {
        Panels.ShowPopupRewardGift(_coins, ChestType.LevelChest);
        App.Run(5); // it opens by itself
        App.Tap("PopupRewardChest/Continue/Video");
        WatchVideo(watched);
        App.PressKey(Key.Escape);
        Settle();
        Assert.Equal((gain, gain), Gain);
        // The doubling must not write into the caller's reward, which would be worth 200 the next
        // time it is used.
        Assert.Equal(100, _coins[0].value);
    }

    /// <summary>Whoever taps to open a chest faster has not read yet that a video would double it.</summary>
    [Theory]
    [InlineData(ChestType.LevelChest, 30), InlineData(ChestType.DefaultGift, 0)]
    public void ATapClosesAnOpenChestOnceItsVideoCouldBeSeen(ChestType type, int frames)
    {
        // Tries the tap 0 to 39 frames after the chest has unlocked. A level chest must ignore it
        // up to frame 29 and close from frame 30 on; a default gift closes at once, on frame 0
        // too.
        for (var frame = 0; frame < 40; frame++)
        {
            var popup = Panels.ShowPopupRewardGift(_coins, type)!;
            App.Run(.1f);
            // Opens the chest early, as an impatient tap would.
            popup.Back();
            App.RunUntil(() => !popup.IsLocked);
            for (var i = 0; i < frame; i++) App.Step();
            App.Tap(new Vector2(100, 300));
            Assert.Equal((frame, frame < frames), (frame, popup.Displayed));
            App.Run(.6f);
            App.PressKey(Key.Escape);
            Settle();
        }
    }

    [Fact]
    public void APopupStaysUntilItsRewardsWereSeenAndThoseThatItReplacedStillFly()
    {
        // The first popup adds 1 and the second 10, so the sum tells who has called back: 1 is the
        // first alone, 11 is both, once each.
        var claims = 0;
        Panels.ShowPopupReward(_coins, () => claims++);
        App.Run(.2f);
        Panels.ShowPopupReward([new(IDs.RwType.r_NoAds, 0, 1)], () => claims += 10);
        App.Run(1);
        App.PressKey(Key.Escape);
        // Escape after one second was too early for the second popup, which stays. The replaced
        // one has already called back, but its coins are yet to fly.
        Assert.Equal(new { IsBusy = true, Claims = 1, Gain = (100, 0) }, new { IsBusy = Panels.IsBusy(), Claims = claims, Gain });
        Assert.Single(Panels.TopPanel!.Owner.GetAllInChildren<RewardView>());

        App.Run(1);
        App.Tap(new Vector2(540, 300));
        Settle();
        Assert.Equal(new { IsBusy = false, Claims = 11, Gain = (100, 100) }, new { IsBusy = Panels.IsBusy(), Claims = claims, Gain });
    }

    /// <summary>The counter behind a popup keeps its old time, and what the popup showed stays until it flies there.</summary>
    [Fact]
    public void UnlimitedLivesFlyIntoTheirCounterWhenThePopupHasClosed()
    {
        RewardConfig[] lives = [new(IDs.RwType.r_InfDuration, IDs.inf_Live, 1800)];
        Data.RewardModel.ClaimRewards("", "", lives);
        Panels.ShowPopupRewardGift(lives, ChestType.DefaultGift);
        App.Run(7);
        var counter = Home.TweenFXManager.LiveModule.LiveView!;
        // The lives are already claimed, but the counter may not give that away while the popup is
        // open.
        Assert.Equal(0, counter.CurInfLiveDuration);
        App.PressKey(Key.Escape);
        App.Run(.3f);
        Assert.Equal((true, 0), (Home.TweenFXManager.Processing, counter.CurInfLiveDuration));
        Settle();
        // The time has been running since the claim, so a few of the 1800 seconds are gone when
        // the counter takes it over.
        Assert.InRange(counter.CurInfLiveDuration, 1780, 1800);
        Assert.Null(Home.TweenFXManager.Owner.Find("Face"));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void RewardsThatComeWhileThePopupClosesAreShownNext(bool flyIn)
    {
        Show();
        App.Run(3);
        App.PressKey(Key.Escape);
        App.Step();
        // Comes one frame after Escape, while the first popup is still closing; it must be neither
        // lost nor closed along with it.
        Show();
        App.Run(4);
        Assert.True(Panels.IsBusy());
        App.PressKey(Key.Escape);
        Settle();
        // Two popups showed the same coins, which were claimed only once, so the gain is 100 and
        // not 200.
        Assert.Equal((false, (100, 100)), (Panels.IsBusy(), Gain));

        void Show()
        {
            if (flyIn) Panels.ShowPopupRewardFlyIn(_coins, Home.PageMain.PlayButton, "");
            else Panels.ShowPopupReward(_coins);
        }
    }

    [Fact]
    public void ADoubleClickOnAPopupOverAPanelLeavesThePanelAlone()
    {
        Panels.ShowPanelSetting();
        App.Run(1);
        var settings = Panels.TopPanel!;
        // Noted while the panel is still on top, to hit the very spot of its close button later.
        // The first tap there meets the popup, and the second, .1 seconds after, must not get
        // through to the panel.
        var close = WorldPoint.ToScreen(settings.btnBack!.Transform);
        Panels.ShowPopupReward(_coins);
        App.Run(4);
        App.Tap(close);
        App.Run(.1f);
        App.Tap(close);
        App.Run(1);
        Assert.Same(settings, Panels.TopPanel);
    }

    /// <summary>
    /// Rank 3 of the blitz still has a chest of its own while rank 4 gets the plain popup; in the
    /// deliveries rank 9 still has a chest.
    /// </summary>
    [Theory]
    [InlineData(true, 3, typeof(PopupRewardBlitzChest))]
    [InlineData(true, 4, typeof(PopupReward))]
    [InlineData(false, 9, typeof(PopupRewardDeliveryChampChest))]
    public void ThePrizeOfARankIsShownAloneAndNoPrizeClosesNothing(bool isBlitz, int rank, Type popup)
    {
        Action<int, RewardConfig[]?> show = isBlitz ? Panels.ShowPopupBlitzChest : Panels.ShowPopupDeliveryChampChest;
        Panels.ShowPanelSetting();
        App.Run(1);
        var settings = Panels.TopPanel!;
        // Neither an empty nor a missing prize may open a popup or disturb the panel that is
        // there.
        show(rank, []);
        show(rank, null);
        Assert.Same(settings, Panels.TopPanel);

        show(rank, _coins);
        App.Run(1);
        Assert.IsType(popup, Panels.TopPanel);
        Assert.False(settings.Displayed);
    }

    [Fact]
    public void EveryKindOfChestOpensOnceAndCanBeClosedAndUsedAgain()
    {
        Func<PopupRewardChest?>[] kinds =
        [
            () => Panels.ShowPopupRewardGift(_coins),
            () => Panels.ShowChest<PopupRewardBlitzChest>(_coins, ChestType.ChiliRank2, ""),
            () => Panels.ShowChest<PopupRewardChestGrillRush>(_coins, ChestType.GrillRushStage3, ""),
            () => Panels.ShowChest<PopupRewardDeliveryChampChest>(_coins, ChestType.DeliveryRank4, ""),
            () =>
            {
                var broken = Panels.ShowChest<PopupRewardDeliveryChampChest>(_coins, ChestType.DeliveryRank1, "")!;
                // A chest whose animation cannot be found must still unlock within the same two
                // seconds.
                broken.m_animOpen = "no such animation";
                return broken;
            },
        ];
        // Going through the kinds twice shows that each can be used again after it was closed.
        foreach (var show in kinds.Concat(kinds))
        {
            var popup = show()!;
            App.Run(.1f);
            popup.Back();
            // The second press comes while the chest is opening and must not open it again, which
            // would show its reward twice.
            popup.Back();
            App.RunUntil(() => !popup.IsLocked, limit: 2);
            Assert.Single(popup.Owner.GetAllInChildren<RewardView>());
            Assert.Same(popup.btnBack, Assert.Single(popup.Owner.GetAllInChildren<Button>())); // no video is offered
            App.PressKey(Key.Escape);
            Settle();
            Assert.False(Panels.IsBusy());
        }
        // The ten popups showed the same claim, so it counts once.
        Assert.Equal((100, 100), Gain);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void RewardsFlyInFromTheirSourceAndAMissingOneBorrowsItsNeighbours(bool clones)
    {
        var source = Home.PageMain.BtnStarChest!.TweenVFXMoveTo;
        var popup = Panels.Open<PopupRewardFlyIn>()!;
        popup.m_cloneSourceIcon = clones;
        // Three rewards meet two sources, the first of them missing. Cloned icons fly once per
        // source, which makes 2; otherwise the 3 reward views fly themselves. Either way they must
        // start at the one real source.
        popup.Init([.. _coins, .. _coins, .. _coins], [null, source], "");
        var flyers = clones
            ? popup.Owner.Find("FlyRoot")!.Children
            : popup.Owner.GetAllInChildren<RewardView>().ConvertAll(static view => view.Owner);
        Assert.Equal(clones ? 2 : 3, flyers.Count);
        Assert.All(flyers, flyer => Assert.True(Vector3.Distance(flyer.Transform.Position, source.Position) < .01f));

        App.Run(1.8f);
        App.PressKey(Key.Escape);
        Settle();
        Assert.Equal((false, (100, 100)), (Panels.IsBusy(), Gain));
    }

    [Theory]
    [InlineData(6, 200), InlineData(2, 100)]
    public void TheDoublingPopupBringsItsCounterToWhatWasGranted(float watched, int gain)
    {
        var picture = Home.PageMain.Owner.Add(RewardView.Build().At(300, 500));
        var completions = 0;
        picture.Init(_coins[0]);
        Home.TweenFXManager.ShowPopupTweenReward(_coins[0], picture.Owner, () => completions++, pCanX2: true, "collection");
        App.Run(1);
        App.Tap("PopupTweenReward/Video");
        WatchVideo(watched);
        App.Run(1.2f);
        // After a broken video the popup is still there and has to be skipped; after a whole one
        // it goes by itself.
        if (gain == 100) App.Tap("PopupTweenReward/Skip");
        Settle();
        Assert.Equal((1, (gain, gain)), (completions, Gain));
    }

    [Fact]
    public void APanelThatComesUnaskedWaitsForTheDoublingPopup()
    {
        var picture = Home.PageMain.Owner.Add(RewardView.Build());
        picture.Init(_coins[0]);
        Home.TweenFXManager.ShowPopupTweenReward(_coins[0], picture.Owner, null, pCanX2: true, "collection");
        Panels.AddPanelToQueue(PopupSetting.Build());
        App.Run(3.5f);
        // The queued panel has had 3.5 seconds to appear and must still be waiting.
        Assert.Null(Panels.TopPanel);

        App.Tap("PopupTweenReward/Skip");
        App.RunUntil(static () => Panels.TopPanel is PopupSetting, limit: 3);
    }

    [Fact]
    public void ABubbleOutlastsThePressThatShowedItButNotTheNextOne()
    {
        var bubble = Home.PageMain.Owner.Add(BubbleReward.Build());
        bubble.SetData([.. _coins, .. _coins, .. _coins]);
        // The second call replaces the first, so two rewards are shown and not three or five.
        bubble.SetData([.. _coins, .. _coins]);
        int ShownAfter(float seconds)
        {
            App.Run(seconds);
            return bubble.Owner.GetAllInChildren<RewardView>().Count;
        }

        bubble.Show();
        // The calls run one after the other, so the second count is taken 1.7 + .4 = 2.1 seconds
        // after the bubble appeared.
        Assert.Equal([2, 0], new[] { ShownAfter(1.7f), ShownAfter(.4f) });
        bubble.Show();
        Assert.Equal(2, ShownAfter(.4f));
        // At .4 seconds the bubble would have stayed much longer, so it is this press that removes
        // it.
        App.Tap("Keeper");
        Assert.Equal(0, ShownAfter(.3f));
    }
}
