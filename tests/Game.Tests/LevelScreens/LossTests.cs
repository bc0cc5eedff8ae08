/*
 * Follows a lost level to each of its ends: going on for coins, for free or for a video, trying
 * again, refilling lives or going home. Start prepares the player's data, loads the game scene and
 * from then on records each GameActionType in _actions. A test then loses either by FillTray,
 * which taps real food, or by raising GameEnded(false), walks through the popups and compares
 * actions, lives and coins. Giving up takes two steps, the offer and then its warning, and the
 * life is lost only at the second.
 */
using Desktop.Ads;
using LiveOps;
using Pexa;
using Pexa.Advertisement.Max;
using Runtime.Definition;
using Runtime.Gameplay;
using Runtime.Gameplay.Manager;
using Runtime.UI;

namespace GameTests;

/// <summary>The ways on from a tray that is full, tapped as a player would.</summary>
public sealed class LossTests : PlayerSession
{
    private const int Level = 8, StartCoins = 1000;
    /// <summary>
    /// Filled by the event in the order of the actions, so tests can check both what happened and
    /// that it happened once.
    /// </summary>
    private readonly List<GameActionType> _actions = [];

    /// <summary>
    /// A reviveCount of 0 makes the first continue free; from 1 on it costs coins or a video.
    /// Videos come only with ads set, as that starts the services.
    /// </summary>
    private void Start(int revives = 1, int lives = 5, bool ads = false, int level = Level)
    {
        App.Step();
        if (ads)
        {
            StartServices();
        }
        // Everything about the player is set before the scene loads, so the level begins with
        // these values.
        Data.PlayerData.reviveCount = revives;
        Data.PlayerData.live = lives;
        Data.PlayerData.coins = StartCoins;
        GameScenes.Define();
        Data.PlayerData.level = level;
        Scenes.LoadAsync(Constant.SCENE_GAME);
        App.Run(3);
        // Subscribed after loading, so that the actions of the start itself are not recorded.
        GameDirector.EventDispatcher.GameActionProceeded += _actions.Add;
    }

    /// <summary>Taps nothing but food that no box wants.</summary>
    private void FillTray()
    {
        while (!Director.IsGameEnded)
        {
            // Looks for food on the shelf whose ID no active box has, because a match would go
            // into the box and leave the tray as it was.
            var item = Director.EntitiesManager.FrontLayerItems.Find(static i =>
                i.State == eScrewState.InShelf && !Director.BoxesContainer.ActiveBoxes.Exists(box => box.ID == i.ID));
            // A full tray gets no more taps. The loop then only lets time pass until the game has
            // ended.
            if (item != null && !Director.CacheHoles.IsFullHoleOccupied) App.Tap(item, allowOthers: true);
            App.Run(.2f);
        }
        App.Run(1);
    }

    /// <summary>Past the warning that a life is lost.</summary>
    private void GiveUp()
    {
        // The first tap leaves the offer for its warning, the second leaves the warning and gives
        // up the level.
        TapAndWait("Close");
        TapAndWait("Close");
    }

    [Fact]
    public void EscapeClosesTheOfferAndTheLossButMeansStayOnTheQuestion()
    {
        Start();
        // With this value the warning is a popup of its own, PopupLoseWarning, instead of a page
        // inside the offer.
        Data.RemoteConfig.more_offers_enabled = 1;
        FillTray();
        Escape();
        Assert.True(Sees("PopupLoseWarning"));
        Escape();
        Assert.True(Sees("PopupContinue"));
        // Escape on the offer leads to the warning, and on the warning back to the offer. This
        // third one brings the warning again for "Quit".
        Escape();
        TapAndWait("Quit");
        Assert.True(Sees("PopupLevelFailed"));
        Escape();
        Assert.Equal([GameActionType.ReturnHome], _actions);

        void Escape()
        {
            App.PressKey(Key.Escape);
            App.Run(1);
        }
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(600, false)]
    public void ALostLifeIsShownOnlyWhenOneIsLost(int unlimitedSeconds, bool losesLife)
    {
        Start();
        Data.PlayerModel.SetInfDuration(IDs.InfDuration.inf_Live, unlimitedSeconds, "");
        FillTray();
        TapAndWait("Close");
        Assert.Equal(losesLife, ShowsLostLife());
        // 600 minus the row's value swaps the two cases: 0 becomes 600 and 600 becomes 0. The
        // warning has to follow while it is open.
        SetUnlimited(600 - unlimitedSeconds);
        Assert.Equal(!losesLife, ShowsLostLife());
        SetUnlimited(unlimitedSeconds);
        Assert.Equal(losesLife, ShowsLostLife());
        TapAndWait("Close");
        Assert.True(Sees("PopupLevelFailed"));
        SetUnlimited(600 - unlimitedSeconds); // what has been lost stays lost
        Assert.Equal(losesLife, ShowsLostLife());
        Assert.Equal(losesLife ? 4 : 5, Data.PlayerData.live);

        // Instead of none there is a last second, which runs out.
        void SetUnlimited(int seconds)
        {
            // The wait of 2.1 seconds is long enough for that last second to run out.
            Data.PlayerModel.SetInfDuration(IDs.InfDuration.inf_Live, Math.Max(1, seconds), "");
            App.Run(2.1f);
        }

        static bool ShowsLostLife() => Scenes.FindAll<Label>().Exists(static label => label is { Text: "-1", IsActiveAndEnabled: true });
    }

    private void RunOutOfLives(bool ads = false)
    {
        // The one life is lost by giving up, so "Try again" has none to spend and asks for lives.
        Start(lives: 1, ads: ads);
        FillTray();
        GiveUp();
        TapAndWait("Try again");
        Assert.True(Sees("PopupOutOfLive"));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void WhoBuysLivesAboveThePopupTriesAgainWithoutPayingOnceMore(bool unlimited)
    {
        RunOutOfLives();
        if (unlimited) Data.Transact(static () => Data.RewardModel.ClaimRewards("", "", LiveOps.Config.RewardConfig.UnlimitedLives(600)));
        else BuyLivesInTheShop();
        App.Run(1);
        // The popup goes by itself, and the coins show that it has not charged for lives that were
        // bought elsewhere.
        Assert.Equal((false, StartCoins), (Sees("PopupOutOfLive"), Data.PlayerData.coins));
        Assert.Equal(GameActionType.LevelReplayed, _actions[0]);

        void BuyLivesInTheShop()
        {
            var shop = Director.MainScreen.Open<PanelShop>()!;
            App.Run(1);
            // The lives arrive while the shop lies above. The popup below must wait until the shop
            // is closed before it starts the level.
            Data.PlayerModel.AddLiveModifier("pass", 3, "", 600);
            Assert.True(Sees("PopupOutOfLive"));
            shop.Back();
        }
    }

    /// <summary>It only counts: whoever closes the shop has not asked for a level.</summary>
    [Fact]
    public void ALifeThatGrowsBackBelowTheShopStartsNoLevel()
    {
        RunOutOfLives();
        var shop = Director.MainScreen.Open<PanelShop>()!;
        // One second is left until a life returns, so it has grown back well before the shop
        // closes.
        Data.PlayerData.liveRegenTime = 1;
        App.Run(3);
        shop.Back();
        App.Run(1);
        Assert.Equal(
            new { Live = 1, Sees = true, ActionsCount = 0 },
            new { Live = Data.PlayerData.live, Sees = Sees("PopupOutOfLive"), ActionsCount = _actions.Count });
    }

    /// <summary>
    /// Works only after Start(ads: true), because the cast expects the test advertisements as the
    /// global service.
    /// </summary>
    private static void LetVideosTake(float seconds) => ((TestAds)IGlobalService<IAdMediation>.Global!).Market.ShowSeconds = seconds;

    /// <summary>Taps on food come a moment too late when the question opens. It is asked anew for each frame.</summary>
    [Fact]
    public void AHastyTapBuysNoContinue()
    {
        Start();
        GameDirector.EventDispatcher.GameEnded!(false);
        App.Run(1);
        // Read while the popup stands still. The later taps go to this spot whether or not the
        // button has arrived there yet.
        var price = WorldPoint.ScreenArea(App.Find("Pay/Buy").Rect).Center;
        for (var frame = 0; frame < 30; frame++)
        {
            var question = (PopupContinue)Director.MainScreen.TopPanel!;
            // Unlocks the question so that it can be closed without an answer and opened anew in
            // the next round.
            question.Lock(false);
            question.Close();
            App.Run(.5f);
            Director.MainScreen.Open<PopupContinue>();
            // Presses 0 to 29 frames after the opening, to cover the whole time in which the popup
            // comes up.
            for (var i = 0; i < frame; i++) App.Step();
            App.PressAndHold(price, .1f);
            App.Run(.5f);
            Assert.Equal((frame, StartCoins), (frame, Data.PlayerData.coins));
        }
        App.Tap(price);
        // The same spot does buy once the popup has stood for a while: 1000 - 480 leaves 520.
        // Without this, a wrong spot would pass the loop as well.
        Assert.Equal(StartCoins - 480, Data.PlayerData.coins);
    }

    /// <summary>Whoever clicks twice has not read what the first click has brought.</summary>
    [Theory]
    [InlineData("Close", 2), InlineData("Escape", 2), InlineData("Quit", 1), InlineData("Resume", 1), InlineData("Home", 1)]
    public void ADoubleClickGivesUpNoLevelAndBuysNothing(string button, int offers)
    {
        // Tries gaps of 1, 3, 5 and so on up to 27 frames between the clicks. Each gap gets a new
        // session, so that nothing carries over.
        for (var frames = 1; frames < 28; frames += 2)
        {
            StartAnew(Time.UtcNow);
            Start();
            Data.RemoteConfig.more_offers_enabled = offers;
            if (button == "Quit") Data.CompetitionModel.StartNewWinStreakRace(); // it leads to a second page
            if (button == "Home") TapAndWait("Pause");
            else GameDirector.EventDispatcher.GameEnded!(false);
            App.Run(1);
            // These two buttons are on the warning, one step behind the offer.
            if (button is "Quit" or "Resume") TapAndWait("Close");
            // Taken before the first click, since the button may be gone at the second, which has
            // to land on the same spot.
            var area = button == "Escape" ? default : WorldPoint.ScreenArea(App.Find(button).Rect);
            Press();
            for (var i = 0; i < frames; i++) App.Step();
            Press();
            App.Run(1);
            // No life, no coins and no action. The number of frames is compared only so that a
            // failure names its gap.
            Assert.Equal((frames, 5, StartCoins, 0), (frames, Data.PlayerData.live, Data.PlayerData.coins, _actions.Count));

            void Press()
            {
                if (button == "Escape") App.PressKey(Key.Escape);
                else App.Tap(new Vector2(area.X + area.Width / 4, area.Y + 12)); // there lies a button of the next popup too
            }
        }
    }

    /// <summary>Nobody watches a video for nothing: it takes a second to come, and in each frame the player taps something else.</summary>
    private void WatchVideo(string button, string other)
    {
        LetVideosTake(seconds: 1);
        App.Tap(button);
        // Time passes here only through the tap and the key themselves, so the player acts again
        // and again until the video is there. Where the other button is out of sight, Escape is
        // still pressed.
        while (!Sees("Ad/Close"))
        {
            if (Sees(other)) App.Tap(other, allowOthers: true);
            App.PressKey(Key.Escape);
        }
        WatchVideo();
    }

    private void WatchVideo()
    {
        App.RunUntil(() => Sees("Ad/Close"), what: "the video");
        // The video has to run for a while before it is closed, or it would not count as watched.
        App.Run(6);
        TapAndWait("Ad/Close");
    }

    [Theory]
    [InlineData("Buy"), InlineData("Close")]
    public void LivesWhoseVideoIsOnItsWayCostNothingAndStartOneLevel(string other)
    {
        RunOutOfLives(ads: true);
        WatchVideo("Video", other);
        App.Run(5);
        // The taps in between must not start a second level, and "Buy" must not take coins on top
        // of the video.
        Assert.Equal([GameActionType.LevelReplayed, GameActionType.LevelStarted], _actions);
        Assert.Equal(StartCoins, Data.PlayerData.coins);
    }

    [Theory]
    [InlineData("Close"), InlineData("Buy")]
    public void ALevelWhoseVideoIsOnItsWayGoesOnWhateverIsTapped(string other)
    {
        Start(ads: true);
        Data.RemoteConfig.more_offers_enabled = 1;
        GameDirector.EventDispatcher.GameEnded!(false);
        App.Run(1);
        WatchVideo("Video", other);
        // The level goes on once, no coins are spent, and none of the popups opened by the hasty
        // taps is left.
        Assert.Equal([GameActionType.LevelContinued], _actions);
        Assert.Equal((StartCoins, false), (Data.PlayerData.coins, Director.MainScreen.IsBusy()));
    }

    [Theory]
    [InlineData("Close"), InlineData("Try again")]
    public void ARetryWhoseVideoIsOnItsWayHasItsBoosters(string other)
    {
        Start(ads: true);
        // Offers the retry with boosters from the level played here.
        Data.UserSegmentConfig.reward_play_with_booster_lv = Level;
        Data.PlayerData.noAds = true; // no interstitial comes between
        FillTray();
        GiveUp();
        var boosters = new List<int>();
        // Counts the boosts at the moment of each action, because by the end of the test the new
        // level may have used them up.
        GameDirector.EventDispatcher.GameActionProceeded +=
            _ => boosters.Add(LiveOps.Data.DataManager.Transitioned.LevelStarterBoosts.Count);
        WatchVideo("Play with ads", other);
        Assert.Equal((GameActionType.LevelReplayed, true), (_actions[0], boosters[0] > 0));
    }

    [Fact]
    public void AutoPlayTriesAgainWhenALevelIsGivenUp()
    {
        Start();
        // AddMoreBox returns false once no box can be added, which ends the loop with all of them
        // open.
        while (Director.BoxesContainer.AddMoreBox()) { }
        LiveOps.Data.DataManager.Transitioned.IsAutoPlayActive = true;
        GameDirector.EventDispatcher.GameEnded!(false);
        App.Run(.5f);
        GiveUp();
        App.Run(4);
        // Only the first action is compared, as the automatic play goes on and may cause more.
        Assert.Equal([GameActionType.LevelReplayed], _actions.Take(1));
    }

    /// <summary>
    /// The first continue is free, the next costs 480 coins or a video. In each case no life is
    /// lost.
    /// </summary>
    [Theory]
    [InlineData(0, "Free", StartCoins)]
    [InlineData(1, "Buy", StartCoins - 480)]
    [InlineData(1, "Video", StartCoins)]
    public void APlayerGoesOnWithOneMoreBox(int revives, string button, int coinsLeft)
    {
        Start(revives, ads: button == "Video");
        FillTray();
        var boxes = Director.BoxesContainer.ActiveBoxes.Count;
        TapAndWait(button);
        if (button == "Video") WatchVideo();
        App.RunUntil(static () => !Director.IsGameEnded, what: "the level to go on");
        Assert.Equal([GameActionType.LevelContinued], _actions);
        // One box more than before, and the continue is counted, which decides the price of the
        // next one.
        Assert.Equal((boxes + 1, revives + 1), (Director.BoxesContainer.ActiveBoxes.Count, Data.PlayerData.reviveCount));
        Assert.Equal((coinsLeft, 5), (Data.PlayerData.coins, Data.PlayerData.live));
        Assert.False(Director.CacheHoles.IsFullHoleOccupied);
    }

    /// <summary>Three of a kind make room by themselves: they fill the new box, also when a parked cart brings one of them.</summary>
    [Theory]
    [InlineData("311", false, false)]
    [InlineData("11111", false, true)]
    [InlineData("221", false, true)]
    [InlineData("221", true, false)]
    public void TheCartIsPromisedOnlyWhenItComes(string tray, bool isOneInCart, bool comes)
    {
        Start(revives: 0, ads: true, level: 48);
        string[] rows = ["4: ppp ggg fff", "0: sss aaa", "-4: mmm ccc rrr"];
        // With fewer rows there are fewer boxes to come, which leads to the case described behind
        // this line.
        if (isOneInCart) rows = rows[..2]; // so that the box after the new one fetches food from the tray, too
        Director.ReplaceLevel(Stages.SketchBook.Sketch(rows).Build());
        App.Step();
        new Stages.LevelPlayer(App).WaitForBoard();
        // Food that could go into a box would not stay in the tray, so only the rest is sorted by
        // kind.
        var unwanted = Director.EntitiesManager.FrontLayerItems.Where(static item => !item.IsMoveableToBox);
        var kinds = unwanted.GroupBy(static item => item.ID).ToList();
        if (isOneInCart)
        {
            // Takes the last of its kind, because the tray is filled from the front of the same
            // group below. With "221" the two in the tray and this one in the cart make three.
            kinds[0].Last().CheckMove();
            App.Run(1);
            GameDirector.EventDispatcher.BoosterTriggered!(IDs.Booster.b_ShoppingCart);
            App.RunUntil(static () => Director.IsReadyForTap && CacheHoles.IsShoppingCartReady);
        }
        // Each digit is the number of foods of one kind: "221" means two of the first, two of the
        // second and one of the third, five in all. The list is complete before the first one
        // moves.
        foreach (var item in tray.SelectMany((amount, i) => kinds[i].Take(amount - '0')).ToList()) item.CheckMove();
        App.RunUntil(() => Sees("PopupContinue"), what: "the question");
        App.Run(1);
        var promise = App.Find("PopupContinue").GetAllInChildren<Label>().Exists(static label => label.Text == LevelTexts.BoxAndRoom.Get());
        // The text and the picture have to agree with each other and with what happens later.
        Assert.Equal((comes, comes), (promise, Sees("PopupContinue/Frame/Content/Gifts/icon-cart")));
        Assert.Equal((true, comes), (Sees("Pass offer"), IsCartOnCard()));
        Stages.OfferStages.PutOnSale(IDs.Offer.offer_KeepUp);
        Data.RemoteConfig.more_offers_enabled = 1;
        TapAndWait("Close");
        // Going to the warning and back shows the question anew, now without the pass offer. The
        // card to play on must still promise the same.
        TapAndWait("Resume");
        Assert.Equal((false, comes), (Sees("Pass offer"), IsCartOnCard()));

        var waiting = Director.CacheHoles.ItemsInCache;
        App.Tap("Free");
        var hasCome = false;
        // Looks at each frame for five seconds, since the cart may have come and gone by the end.
        // It counts only if it takes food that was waiting in the tray.
        for (var end = Time.Now + 5; Time.Now < end; App.Step())
            hasCome |= Director.CacheHoles.Cart.Holes.Any(hole => hole.MovingItem is { } item && waiting.Contains(item));
        Assert.Equal(comes, hasCome);

        bool IsCartOnCard() => App.Find("Play on").GetAllInChildren<Image>().Exists(static image => image.Sprite == Art.Get("icon-cart"));
    }

    /// <summary>The video comes when it has been given up, and the sale that was opened meanwhile lies above the question.</summary>
    [Fact]
    public void AVideoThatPaysBelowAnotherPopupClosesTheQuestionAndNothingElse()
    {
        Start(ads: true, level: 48);
        GameDirector.EventDispatcher.GameEnded!(false);
        App.Run(1);
        var question = Assert.IsType<PopupContinue>(Director.MainScreen.TopPanel);
        LetVideosTake(seconds: 12);
        // Waits almost as long as the video takes, then opens the sale, so that the reward arrives
        // while the question is covered.
        App.Tap("Video");
        App.Run(10.5f);
        App.Tap("Get pass");
        WatchVideo();
        Assert.Equal([GameActionType.LevelContinued], _actions);
        // The question closes from beneath, and the sale the player opened stays on top.
        Assert.Equal((false, "PopupBattlePassSale"), (question.Displayed, Director.MainScreen.TopPanel?.GetType().Name));
        var buttons = question.Owner.GetAllInChildren<Button>(includeInactive: true);
        // Calls the handler directly, as a closed popup cannot be tapped. Even then it must not
        // charge for a level that already goes on.
        buttons.Single(static b => b is { Name: "Buy", Owner.Parent.Name: "Pay" }).Clicked!();
        Assert.Equal(StartCoins, Data.PlayerData.coins);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void ThePassIsOfferedUnderTheQuestionUntilItsLastDay(bool endsSoon)
    {
        Start(ads: true, level: 48);
        // With one minute left the pass is no longer offered, but the question itself comes all
        // the same.
        if (endsSoon) Data.DataCollection.battlePass.EndBattlePassIn1Minute();
        GameDirector.EventDispatcher.GameEnded!(false);
        App.Run(1);
        Assert.Equal((true, !endsSoon), (Sees("PopupContinue"), Sees("Get pass")));
    }

    /// <summary>With every box open the cart makes room.</summary>
    [Fact]
    public void APlayerGoesOnWithTheCart()
    {
        Start();
        while (Director.BoxesContainer.AddMoreBox()) { }
        App.Run(2);
        FillTray();
        TapAndWait("Buy");
        App.RunUntil(static () => !Director.IsGameEnded, what: "the level to go on");
        // All five foods have moved from the tray into the cart.
        Assert.Equal((0, 5), (Director.CacheHoles.OccupiedHolesCount, Director.CacheHoles.Cart.Holes.Count(static hole => hole.IsLinked)));
    }

    [Fact]
    public void TheCartMayHelpTheNewBox()
    {
        // Unlike in the test before, there are still boxes to add, so the purchase can bring a box
        // and the cart together.
        Start();
        Data.RemoteConfig.clear_items_after_revive_feature = "1_2";
        FillTray();
        TapAndWait("Buy");
        App.RunUntil(static () => !Director.IsGameEnded, what: "the level to go on");
        // It leaves two foods in the tray, and a box may have fetched them since.
        Assert.InRange(Director.CacheHoles.OccupiedHolesCount, 0, 2);
        Assert.True(Director.HasAllowLevelInteraction);
    }

    /// <summary>Taps beside the popups lead nowhere; the way out costs one life, once.</summary>
    [Fact]
    public void WhoDeclinesIsWarnedAndTriesAgain()
    {
        Start();
        Data.RemoteConfig.more_offers_enabled = 1;
        FillTray();
        // A tap beside the offer does nothing, so "Close" is still there for the next line. The
        // same is tried on the warning and on the failed level.
        Leave();
        TapAndWait("Close");
        Leave();
        Assert.True(Sees("PopupLoseWarning"));
        TapAndWait("Resume");
        Assert.True(Sees("PopupContinue"));
        TapAndWait("Close");
        // Even the second visit to the warning costs nothing. The life goes with "Quit" and not
        // again with "Try again".
        Assert.Equal(5, Data.PlayerData.live);
        TapAndWait("Quit");
        Assert.True(Sees("PopupLevelFailed"));
        Leave();
        Assert.Equal(4, Data.PlayerData.live);
        App.Tap("Try again");
        Assert.Equal([GameActionType.LevelReplayed], _actions);
        App.RunUntil(static () => Director is { LevelLoaded: true, IsGameEnded: false, HasAllowLevelInteraction: true },
            what: "a new board");
        Assert.False(Sees("PopupLevelFailed"));
        Assert.Equal(4, Data.PlayerData.live);

        void Leave()
        {
            // Close to the edge of the screen, outside the popups.
            App.Tap(new System.Numerics.Vector2(540, 20));
            App.Run(.5f);
        }
    }

    /// <summary>The offer stays open beside the warnings.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void TwoWarningsInsideTheOfferNameAllThatIsLost(bool competes)
    {
        Start();
        var features = Data.RemoteConfig.live_ops_operation.value;
        foreach (var feature in new[] { features.winStreak, features.collection })
        {
            // Both features are open from level 1, so at level 8 their losses have to be named.
            feature.enabled = true;
            feature.teaseLevel = feature.unlockLevel = 1;
        }
        if (competes) Data.CompetitionModel.StartNewWinStreakRace();
        Data.PlayerData.winStreak = 2;
        FillTray();
        // Set after the tray is full, so that the tapping cannot change the numbers that are
        // expected below.
        LiveOps.Data.DataManager.Transitioned.StarsEarnedInCurrentLevel = 18;
        LiveOps.Data.DataManager.Transitioned.GoldenItemsEarnedInCurrentLevel = 3;
        TapAndWait("Close");
        var costs = Named("Currency");
        // The lost life, the stars, the golden items and the name of the win streak.
        Assert.All((string[])["-1", "18", "3", LevelTexts.WinStreak.Get()], cost => Assert.Contains(cost, costs));
        if (competes)
        {
            App.Tap("Close");
            App.Tap("Close"); // too early
            App.Run(1);
            // Only a running race adds this second page, so just here a further "Close" is needed
            // before the level is given up.
            Assert.Contains($"0/{Data.CompetitionData.winStreakRace.goal}", Named("Events"));
        }
        TapAndWait("Close");
        // The streak of 2 and the life are gone only now that the last warning has been closed.
        Assert.Equal(
            new { Sees = true, Live = 4, WinStreak = 0 },
            new { Sees = Sees("PopupLevelFailed"), Live = Data.PlayerData.live, WinStreak = Data.PlayerData.winStreak });

        List<string> Named(string warning) =>
            App.Find("Warnings/" + warning).GetAllInChildren<Label>().ConvertAll(static label => label.Text);
    }

    [Fact]
    public void TheNextOfferBeginsWithoutWarnings()
    {
        Start();
        FillTray();
        TapAndWait("Close");
        // Buys from the warning page. The next loss must open with the gifts again and not on the
        // page that was left.
        TapAndWait("Buy");
        App.RunUntil(static () => !Director.IsGameEnded, what: "the level to go on");
        GameDirector.EventDispatcher.GameEnded!(false);
        App.Run(1);
        Assert.Equal((true, false), (Sees("Content/Gifts"), Sees("Warnings/Currency")));
    }

    [Fact]
    public void AVideoThatDoesNotComeLeavesTheFailedLevelsPopupInPlace()
    {
        // Started without ads, so no video can come and the popup has to survive the attempt.
        Start();
        Data.UserSegmentConfig.reward_play_with_booster_lv = Level;
        FillTray();
        GiveUp();
        TapAndWait("Play with ads");
        App.Tap(Vector2.One);
        App.Run(1);
        Assert.True(Sees("PopupLevelFailed"));
    }

    /// <summary>
    /// "Buy" fills up to five lives and replays at once. "Close" goes home with none.
    /// </summary>
    [Theory]
    [InlineData("Buy", GameActionType.LevelReplayed, 5)]
    [InlineData("Close", GameActionType.ReturnHome, 0)]
    public void WithoutLivesThereIsARefillOrTheWayHome(string button, GameActionType action, int lives)
    {
        RunOutOfLives();
        Assert.Equal(0, Data.PlayerData.live);
        App.Tap(button);
        Assert.Equal([action], _actions);
        Assert.Equal(lives, Data.PlayerData.live);
    }

    [Fact]
    public void LeavingFromThePauseLosesTheLevel()
    {
        Start();
        TapAndWait("Pause");
        Assert.Equal(0, Time.Scale);
        TapAndWait("Resume");
        Assert.Equal(1, Time.Scale);
        TapAndWait("Pause");
        TapAndWait("Home");
        // Resuming from the question whether to quit leads straight back into the level, not to
        // the pause.
        TapAndWait("Resume");
        Assert.False(Director.MainScreen.IsBusy());
        TapAndWait("Pause");
        TapAndWait("Home");
        // Asking twice has cost nothing so far; only "Quit" takes the life.
        Assert.Equal(5, Data.PlayerData.live);
        App.Tap("Quit");
        Assert.Equal([GameActionType.ReturnHome], _actions);
        // The pause had stopped time, so leaving has to set the scale back to 1.
        Assert.Equal((4, 1), (Data.PlayerData.live, Time.Scale));
    }
}
