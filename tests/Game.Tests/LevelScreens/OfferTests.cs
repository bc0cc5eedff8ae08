/*
 * Plays the moments around a level where something is sold, given or picked: boosters, locked box
 * slots, power-ups and lives. Tests go through Open, which fixes the progress and the purse and
 * loads the level or home scene; then they tap objects by name, let game time run and compare
 * coins, stock and the panel on top. Stock and segment settings live in the shared Data, so their
 * place before or after Open decides which screen gets to see them.
 */
using Desktop.Ads;
using LiveOps;
using LiveOps.Data;
using Pexa;
using Pexa.Advertisement.Max;
using Runtime.Definition;
using Runtime.Gameplay;
using Runtime.Gameplay.Manager;
using Runtime.UI;

namespace GameTests;

/// <summary>What players buy or pick around a level.</summary>
public sealed class OfferTests : PlayerSession
{
    /// <summary>
    /// Expected balances are written as this purse minus a price, so it has to cover the prices
    /// paid here, such as 320 for a box.
    /// </summary>
    private const int StartCoins = 1000, VideoLevel = 20;

    private void Open(string scene, int level)
    {
        App.Step();
        GameScenes.Define();
        Stages.AtHome.ReachLevel(level);
        Stages.OfferStages.KeepQuiet(Data);
        // Set after the level is reached, so whatever that leaves in the purse is overwritten, and
        // before the scene loads, so it starts with this sum.
        Data.PlayerData.coins = StartCoins;
        Scenes.LoadAsync(scene);
        App.Run(3);
    }

    /// <summary>Only its own button leads on to the booster; any other tap ends the lesson as well.</summary>
    [Theory]
    [InlineData("b_Magnet", 3)]
    [InlineData("Lesson/Shade", 0)]
    public void ANewBoosterIsPresentedAndTried(string tapped, int served)
    {
        Open(Constant.SCENE_GAME, 6);
        // The lesson comes only after this panel is claimed, and the board takes no input while
        // the booster is being presented.
        TapAndWait("Claim");
        Assert.NotNull(App.Find("New booster/Flash"));
        Assert.False(Director.HasAllowLevelInteraction);
        App.Run(2);
        Assert.Equal(LocalizationCommon.Get(LocalizationCommon.Tutorial_Shovel), App.Find("Lesson").GetInChildren<Label>()!.Text);
        App.Tap(tapped, allowOthers: true);
        App.Run(4);
        // Tapping b_Magnet runs the booster, which moves three items; a tap on the shade moves
        // none. Both record the tutorial as done. Find throws when nothing matches, so the
        // exception below proves that the lesson is gone.
        Assert.Equal(served, Director.GameDifficultyManager.ScrewMoved);
        Assert.Contains(IDs.Booster.b_Magnet, Data.PlayerData.hasDoneBoosterTutorials);
        Assert.Throws<InvalidOperationException>(() => App.Find("Lesson"));
    }

    [Fact]
    public void ABoosterThatIsBoughtGetsToWork()
    {
        // With none in stock, a tap on the booster opens its offer instead of using it.
        Data.SetBooster(IDs.Booster.b_Tray, 0, "test");
        Open(Constant.SCENE_GAME, 8);
        TapAndWait("b_Tray");
        TapAndWait("Buy");
        App.Run(3);
        // The bought booster is spent at once: 1000 - 280 leaves 720 coins, the stock is back at
        // 0, and the effect shows as six free holes. Both anonymous objects need the same property
        // names in the same order to be equal.
        Assert.Equal(
            new { Coins = StartCoins - 280, Boosters = 0, FreeHolesCount = 6 },
            new { Coins = Data.PlayerData.coins, Boosters = Data.GetBoosters(IDs.Booster.b_Tray), Director.CacheHoles.FreeHolesCount });
    }

    [Theory]
    [InlineData(8, true), InlineData(9, false)]
    public void AVideoGivesHelpFromItsLevelOn(int from, bool offered)
    {
        Data.SetBooster(IDs.Booster.b_Tray, 0, "test");
        Open(Constant.SCENE_GAME, 8);
        // One value sets both thresholds, for the booster and for the box. The level is 8, so 8 is
        // reached and offers the video, while 9 is one level short.
        Data.UserSegmentConfig.reward_booster_lv = Data.UserSegmentConfig.can_open_box_by_ads = from;
        TapAndWait("b_Tray");
        Assert.Equal(offered, Sees("Pay/Video"));
        TapAndWait("Close");
        App.Tap(Scenes.FindAll<BoxSlot>()[^1]);
        App.Run(1);
        Assert.Equal(offered, Sees("Pay/Video"));
    }

    [Fact]
    public void ALockedSlotSellsABox()
    {
        Open(Constant.SCENE_GAME, 8);
        App.Tap(Scenes.FindAll<BoxSlot>()[^1]);
        App.Run(1);
        TapAndWait("Buy");
        App.Run(2);
        // The box costs 320, which leaves 680 coins, and it joins the others as the third active
        // one.
        Assert.Equal((StartCoins - 320, 3), (Data.PlayerData.coins, Director.BoxesContainer.ActiveBoxes.Count));
    }

    [Fact]
    public void ABoxThatWouldNotComeIsNotSold()
    {
        Open(Constant.SCENE_GAME, 8);
        // Three kinds with three foods each fill three boxes in all, so once the board has its
        // first boxes, a single kind is left for the one on offer.
        Director.ReplaceLevel(ThreeKinds());
        App.Run(3);
        App.Tap(Scenes.FindAll<BoxSlot>()[^1]);
        App.Run(1);
        Director.BoxesContainer.AddMoreBox(); // as one that was still on its way would, it takes the last food that has none
        App.Run(1);
        TapAndWait("Buy");
        // The offer was already open when the last kind was taken, so Buy itself has to notice: no
        // coin is spent, the panel closes, and the slots stay visible.
        Assert.Equal((StartCoins, null), (Data.PlayerData.coins, Director.MainScreen.TopPanel));
        Assert.All(Director.BoxesContainer.Owner.Children, static slot => Assert.True(slot.ActiveSelf));

        App.Tap(Scenes.FindAll<BoxSlot>()[^1]); // its offer stays, and only says that there is nothing to get
        App.Run(.5f);
        Assert.Equal((LocalizationCommon.Get(LocalizationCommon.No_Ads_Available), null),
            (App.Find("Toast").GetInChildren<Label>()!.Text, Director.MainScreen.TopPanel));
    }

    /// <summary>It takes a second to appear, while a box may close and leave its place to the last food.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void AVideoForABoxBringsOneInWhateverFrameItIsAskedFor(bool byPopup)
    {
        // The ad service must exist before its showing time can be set, so the services start
        // here, ahead of Open.
        App.Step();
        StartServices();
        ((TestAds)IGlobalService<IAdMediation>.Global!).Market.ShowSeconds = 1;
        Open(Constant.SCENE_GAME, 8);
        Data.UserSegmentConfig.show_ads_box_popup = byPopup;
        Data.UserSegmentConfig.can_open_box_by_ads = 1;
        var boxes = 0;
        // Every round builds a fresh level and asks for the video one frame later than the round
        // before, counted from the moment the first box gets its foods. The loop has no condition
        // of its own; the first round without an ad ends it.
        for (var frame = 0; ; frame++)
        {
            Director.ReplaceLevel(ThreeKinds());
            App.Run(3);
            var slot = Scenes.FindAll<BoxSlot>().First(static slot => !slot.IsUnlocked);
            // The popup is opened before the box starts to fill, so only the tap on Video falls
            // into the frame under test.
            if (byPopup) App.Tap(slot);
            App.Run(1);
            var color = Director.BoxesContainer.ActiveBoxes[0].ID;
            // Sends off the foods that match the first box, so that it fills and closes while the
            // video is being asked for.
            foreach (var item in Director.EntitiesManager.FrontLayerItems.Where(item => item.ID == color)) item.CheckMove();
            for (var i = 0; i < frame; i++) App.Step();
            if (byPopup) App.Tap("Video");
            else App.Tap(slot);
            // This outlasts the one second an ad needs to appear, so a missing close button means
            // that none was started.
            App.Run(1.5f);
            if (!Sees("Ad/Close")) break; // the box has closed, and its place is free for the last food
            App.Run(5);
            TapAndWait("Ad/Close");
            // Once a video has been watched, the slot must hold a box, however far the closing had
            // got when it was requested.
            Assert.True(slot.Box != null, $"No box for the video of frame {frame}");
            boxes++;
        }
        // A loop that ended in its first round would prove nothing, so at least 20 frames must
        // have brought a box.
        Assert.InRange(boxes, 20, 100);
    }

    /// <summary>The last food has left its grill, and the win is a moment away.</summary>
    [Fact]
    public void ADecidedLevelSellsNothing()
    {
        Open(Constant.SCENE_GAME, 8);
        Director.ReplaceLevel(new() { cells = [new() { itemsLayer = [new() { items = [1, 1, 1] }] }] });
        App.Run(3);
        foreach (var item in Director.EntitiesManager.FrontLayerItems) App.Tap(item);
        // Short enough to stay in the phase between the last food leaving and the win.
        App.Run(.1f);
        // Input is still allowed here, so it is not a general lock that keeps the panels below
        // from opening.
        Assert.Equal((LevelPhase.Emptied, true), (Director.Phase, Director.HasAllowLevelInteraction));
        foreach (var target in new[] { Scenes.FindAll<BoxSlot>()[^1].Owner, App.Find("b_Magnet"), App.Find("Pause") })
        {
            App.Tap(target, allowOthers: true);
            Assert.Null(Director.MainScreen.TopPanel);
        }
    }

    [Fact]
    public void PlayAsksForPowerUpsAndStarts()
    {
        Open(Constant.SCENE_HOME_MENU, 8);
        TapAndWait("Play");
        TapAndWait("p_Hammer");
        Assert.Equal("Lv. 10", App.Find("p_Wand/Locked").GetInChildren<Label>()!.Text);
        // Clicks the button component directly instead of tapping the screen; at level 8 the
        // power-up is locked until level 10, and even this must not take it.
        App.Find("p_Wand").Get<Button>()!.Click();
        Assert.Equal((true, false), (IsTaken(IDs.PowerUp.p_Hammer), IsTaken(IDs.PowerUp.p_Wand)));
        App.Tap("Start");
        App.RunUntil(static () => Scenes.Active.Name == Constant.SCENE_GAME, what: "the level");

        // A power-up without an entry counts as not taken.
        static bool IsTaken(IDs.PowerUp powerUp) => DataManager.Transitioned.PowerUpActiveStatus.GetValueOrDefault(powerUp);
    }

    [Theory]
    [InlineData("en")]
    [InlineData("jp")]
    public void TheVideoButtonNamesItsGiftsInTheOrderOfTheLanguage(string language)
    {
        Open(Constant.SCENE_HOME_MENU, VideoLevel);
        // Set before the panel opens, so that it is laid out in this language.
        LocalizationsManager.CurrentLanguage = language;
        TapAndWait("Play");
        var face = App.Find("Play with ads/Face");
        var caption = face.GetInChildren<Label>()!.Rect.AnchoredPosition.X;
        var gift = face.Find("Boosts")!.Rect.AnchoredPosition.X;
        // Japanese puts the caption to the right of the gifts, English to the left. The language
        // is read back because the requested one may not have been accepted.
        Assert.Equal(LocalizationsManager.CurrentLanguage == "jp", caption > gift); // without a Japanese font it stays English
    }

    [Fact]
    public void APowerUpThatRanOutIsNotSoldAfterALostLevel()
    {
        Open(Constant.SCENE_GAME, 8);
        Data.PlayerModel.SetPowerUp(IDs.PowerUp.p_Hammer, 0, "test");
        MainScreen.Replace<PopupLevelFailed>();
        App.Run(1);
        TapAndWait("p_Hammer");
        // The failed panel is still on top, so no offer opened over it, and the empty power-up was
        // not activated either.
        Assert.IsType<PopupLevelFailed>(Director.MainScreen.TopPanel);
        Assert.False(DataManager.Transitioned.IsPowerUpActive(IDs.PowerUp.p_Hammer));
    }

    [Fact]
    public void APowerUpThatRanOutIsSoldAtHome()
    {
        Open(Constant.SCENE_HOME_MENU, 8);
        Data.PlayerModel.SetPowerUp(IDs.PowerUp.p_Hammer, 0, "test");
        TapAndWait("Play");
        TapAndWait("p_Hammer");
        TapAndWait("Buy");
        // The price comes from the configuration, so the test holds when prices change.
        var price = Data.RemoteConfig.coin_in_out_config.value.GetPowerUpPrice(IDs.PowerUp.p_Hammer);
        Assert.Equal((1, StartCoins - price), (Data.PlayerModel.GetPowerUp(IDs.PowerUp.p_Hammer), Data.PlayerData.coins));
        // Buying only raises the stock to 1; it takes a second tap to activate the power-up for
        // the level.
        TapAndWait("p_Hammer");
        Assert.True(DataManager.Transitioned.PowerUpActiveStatus[IDs.PowerUp.p_Hammer]);
    }

    [Fact]
    public void WithoutLivesPlaySellsThem()
    {
        Open(Constant.SCENE_HOME_MENU, 8);
        // Takes all five lives, so Start leads to the offer. Buying refills all five for 240,
        // leaving 760 coins, and Start has to be tapped again to enter the level.
        Data.DeductLife(5, "test", "test");
        TapAndWait("Play");
        TapAndWait("Start");
        TapAndWait("Buy");
        Assert.Equal((5, StartCoins - 240), (Data.PlayerData.live, Data.PlayerData.coins));
        TapAndWait("Start");
        App.RunUntil(static () => Scenes.Active.Name == Constant.SCENE_GAME, what: "the level");
    }

    /// <summary>Three grills, each with a kind of food of its own.</summary>
    private static LevelInfo ThreeKinds() => new()
    {
        cells = [.. new[] { 1, 2, 3 }.Select(static id => new CellInfo { posX = id * 7, itemsLayer = [new() { items = [id, id, id] }] })],
    };
}
