/*
 * Checks the toasts, tooltips and reward boxes of MessagesManager: how long they stay, where they
 * stand and what makes them go. The toast lives among the kept scene roots, apart from the popups,
 * so several tests open and close panels under it and follow its place on the screen. Time is
 * moved by hand with App.Run and App.Step, and the spans before each assertion are part of what is
 * tested.
 */
using LiveOps;
using LiveOps.UI;
using Runtime.Definition;
using Runtime.UI;
using Vantle.UI;

namespace GameTests;

public sealed class MessageTests : PlayerSession
{
    /// <summary>
    /// Null when no toast is showing, which the tests take as the sign that it has gone.
    /// </summary>
    private static Label? Shown => Scenes.Kept.Roots.FirstOrDefault(static r => r.Name == "Messages")?.GetInChildren<Label>();

    [Fact]
    public void TheNewestTextShowsAndFadesAlsoWhileTheGameStandsStill()
    {
        Time.Scale = 0;
        MessagesManager.Instance.ShowToast("one");
        App.Run(1);
        MessagesManager.Instance.ShowToast("two");
        // The second text still shows after three seconds and is gone after 4.5, although the time
        // scale is zero.
        App.Run(3);
        Assert.Equal("two", Shown?.Text);
        App.Run(1.5f);
        Assert.Null(Shown);
    }

    /// <summary>The English text has 14 words, which take a slow reader seven seconds.</summary>
    [Theory]
    [InlineData("en", "", 7, 9), InlineData("jp", "", 7, 9), InlineData("cn", "", 5, 7)]
    [InlineData("en", "level popup", 7, 9), InlineData("en", "level", 3, 4.5f), InlineData("en", "level popup closed", 3, 4.5f)]
    public void ATextAboutAPaymentStaysUntilItIsReadButNotOverTheGrills(string language, string place, float shortest, float longest)
    {
        LocalizationsManager.CurrentLanguage = language;
        // The words in place add up: "level popup closed" opens a level, puts the pause popup over
        // it and closes that again.
        if (place.Contains("level")) new Stages.LevelPlayer(App).Open(8);
        if (place.Contains("popup")) MainScreen.Replace<PopupPause>();
        MessagesManager.Instance.ShowToast(ShopTexts.PurchaseUnanswered.Get());
        App.Run(1);
        if (place.Contains("closed")) Director.MainScreen.PopAllPanels();
        // One second has already passed. With 7 and 9 the text must still show after 1 + 6 seconds
        // and be gone two seconds later.
        App.Run(shortest - 1);
        Assert.NotNull(Shown);
        App.Run(longest - shortest);
        Assert.Null(Shown);
    }

    [Fact]
    public void ALongTextThatLeavesWithItsPopupIsNotSeenOverTheGrills()
    {
        new Stages.LevelPlayer(App).Open(8);
        MainScreen.Replace<PopupPause>();
        MessagesManager.Instance.ShowToast(ShopTexts.PurchaseUnanswered.Get());
        App.Run(5);
        // Kept in a variable, because Shown gives null as soon as the toast has gone.
        var toast = Shown!.Owner.Parent!;
        var height = WorldPoint.ScreenArea(toast.Rect).Center.Y;
        Director.MainScreen.PopAllPanels();
        App.RunUntil(() =>
        {
            // While it can be seen at all, the toast may sink by up to 50 but never rise. Once
            // transparent it may be anywhere.
            if (toast.Get<CanvasGroup>()!.Alpha > 0) Assert.InRange(WorldPoint.ScreenArea(toast.Rect).Center.Y, height - 50, height);
            return !toast.ActiveSelf;
        }, limit: 2);
    }

    /// <summary>A purchase thanks first, and then shows its goods.</summary>
    [Fact]
    public void AToastKeepsAboveAPopupThatOpensAfterItInAnyWindow()
    {
        Stages.AtHome.Open(4);
        MessagesManager.Instance.ShowToast("one");
        App.Run(1);
        Panels.ShowPanelSetting();
        App.Run(1);

        var toast = Shown!.Owner.Parent!.Rect;
        var frame = Panels.TopPanel!.Owner.Find("Frame")!.Rect;
        // The lower bound is a toast that just touches the frame's edge, the upper one a toast
        // that just fits on a screen of 1920. A frame of 1000 and a toast of 100 give 550 to 910.
        Assert.InRange(frame.ToLocal(toast.Position).Y, (frame.Height + toast.Height) / 2, (1920 - toast.Height) / 2);

        var room = Screen.Height - WorldPoint.ScreenArea(toast).Y;
        App.Resize(1080, 2340);
        App.Step();
        Assert.Equal(room, Screen.Height - WorldPoint.ScreenArea(toast).Y, 1f);
    }

    /// <summary>Shown when the player cannot pay, so the shop opens right after it. Then they go all the way back, early or late.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void AToastNeitherJumpsNorCoversTheCoinsWhateverClosesAndOpensUnderIt(bool inALevel)
    {
        // With no tray left, a tap on the booster offers to buy one.
        Data.SetBooster(IDs.Booster.b_Tray, 0, "");
        Stages.AtHome.ReachLevel(8);
        Stages.OfferStages.KeepQuiet(Data);
        GameScenes.Define();
        Scenes.LoadAsync(inALevel ? Constant.SCENE_GAME : Constant.SCENE_HOME_MENU);
        App.Run(5);
        // Too few to pay with, so that each try to buy brings the toast.
        Data.PlayerData.coins = 10;
        Data.PlayerData.live = 2;
        PanelRoot root = inALevel ? Director.MainScreen : Panels;
        var coins = inALevel ? App.Find("Coins").Rect : HomeUIRoot.Instance!.TweenFXManager.GetCurrencyView(IDs.Currency.c_Coin)!.Rect;
        var toast = MessagesManager.Instance.Owner.Find("Toast")!;
        var group = toast.Get<CanvasGroup>()!;
        // Gives 1, 2, 4, 7, 11, 17, 26, 40, 61 and 92 frames between the steps, so that panels
        // change in early and late phases of the toast.
        for (var frames = 1; frames < 100; frames = frames * 3 / 2 + 1)
        {
            if (inALevel) App.Tap("b_Tray");
            else Panels.ShowPanelBuyLive();
            App.Run(1);
            App.Tap("Pay/Buy");
            Watch(frames);
            root.TopPanel!.Close();
            Watch(frames);
            // TopPanel is read anew, so this closes the panel that lay under the first.
            root.TopPanel!.Close();
            Watch(frames);
            if (inALevel) MainScreen.Replace<PopupPause>();
            else Panels.ShowPanelSetting();
            Watch(frames);
            root.PopAllPanels();
            // Long enough for the toast to leave, so that each round starts without one.
            Watch(300);
        }

        // Looks at each frame, since a jump or an overlap may last for only one.
        void Watch(int frames)
        {
            for (; frames > 0; frames--)
            {
                var wasShown = group.Alpha > 0;
                var last = WorldPoint.ScreenArea(toast.Rect);
                App.Step();
                if (!toast.ActiveSelf || group.Alpha == 0) continue;
                var now = WorldPoint.ScreenArea(toast.Rect);
                var counter = WorldPoint.ScreenArea(coins);
                // A toast that was not visible a frame ago may appear anywhere, so only a visible
                // one is held to 20 per frame.
                if (wasShown) Assert.InRange(now.Center.Y - last.Center.Y, -20, 20);
                if (group.Alpha < .9f || root.TopPanel is not (null or BuyWithCoinPanel)) continue; // it leaves, or they lie behind a popup
                // Two areas overlap when their centres are nearer than half the summed sizes in
                // both directions. Touching edges are allowed.
                Assert.False(
                    Vector2.LessThanAll(Vector2.Abs(now.Center - counter.Center), (now.Size + counter.Size) / 2), "It covers the coins");
            }
        }
    }

    [Fact]
    public void ATooltipGoesWithItsTargetOrAtATapBesideIt()
    {
        var target = Ui.Picture("coffer-gold", 180);
        Scenes.Active.Add(Ui.Screen("Screen").With(target));
        var tooltip = MessagesManager.Instance.ShowMessageInfoBox("words", target.Rect, upOrDown: true);
        App.Run(.5f);
        // A tap on the tooltip itself leaves it open, and only the one beside it closes it.
        App.Tap("Tooltip");
        Assert.True(tooltip.Owner.ActiveSelf);
        App.Tap(new Vector2(20, 20));
        Assert.False(tooltip.Owner.ActiveSelf);

        MessagesManager.Instance.ShowMessageInfoBox("words", target.Rect, upOrDown: false);
        // Without its target the tooltip has to go by itself, with no tap.
        target.Owner.Destroy();
        App.Run(.1f);
        Assert.False(tooltip.Owner.ActiveSelf);
    }

    /// <summary>
    /// With -1 the box chooses the columns itself: seven rewards stand as four and three. A wanted
    /// number of four keeps four rewards in one row instead of two by two.
    /// </summary>
    [Theory]
    [InlineData(3, -1, 3, 1), InlineData(4, -1, 2, 2), InlineData(6, -1, 3, 2), InlineData(7, -1, 4, 2),
        InlineData(4, 4, 4, 1), InlineData(0, -1, 0, 0)]
    public void RewardsStandAsEvenlyAsTheyCan(int count, int wantedColumns, int columns, int rows)
    {
        var coins = new LiveOps.Config.RewardConfig(LiveOps.IDs.RwType.r_Currency, LiveOps.IDs.c_Coin, 5);
        // Fills the box with eight first, so that any left over from it would be counted below.
        MessagesManager.Instance.ShowRewardsInfoBox([.. Enumerable.Repeat(coins, 8)], null, upOrDown: true);
        MessagesManager.Instance.ShowRewardsInfoBox([.. Enumerable.Repeat(coins, count)], null, upOrDown: true, pColCount: wantedColumns);
        // Rewards at the same height form a row. The first row gives the number of columns, and an
        // empty box gives zero for both.
        var lines = MessagesManager.Instance.Owner.GetAllInChildren<Vantle.UI.ImageWithTextLabel>()
            .GroupBy(static e => e.Rect.AnchoredPosition.Y).ToList();
        Assert.Equal((columns, rows), (lines.FirstOrDefault()?.Count() ?? 0, lines.Count));
    }
}
