/*
 * Plays the home screen as a player would, through taps, drags, Escape and passing time, and reads
 * the result from labels, panels and events. Each test first sets up the player data it needs and
 * then calls Open, because home is built from that data. Tests about arrivals change the data
 * while home stands and call ComeBack, which builds home anew so that it has to show the
 * difference. The waits between steps count: several checks look at a moment in the middle of an
 * animation.
 */
using System.Text.RegularExpressions;
using LiveOps;
using LiveOps.UI;
using Runtime;
using Tab = LiveOps.UI.SnapScrollPage.Tab;

namespace GameTests;

public sealed class HomeScreenTests : PlayerSession
{
    private static HomeUIRoot Home => HomeUIRoot.Instance!;

    private void Open()
    {
        GameScenes.Define();
        HomeScene.Build(Scenes.Active);
        App.Run(.1f);
    }

    /// <summary>
    /// Names the parts of the header that can be seen, in this fixed order, so that a page's whole
    /// header compares as one string. A page that hides them all gives an empty string.
    /// </summary>
    private string Header => string.Join(" ", new[] { "Avatar", "icon-coin", "icon-heart", "Settings" }
        .Where(static name => Scenes.FindFirst<HomeUIRoot>()!.Owner.Find("Menu/Screen/Header/" + name)!.ActiveInHierarchy));

    [Fact]
    public void PagesTurnByTabsAndSwipes()
    {
        Open();
        var turns = new List<Tab>();
        Home.onCurrentPageChanged += turns.Add;
        Assert.Equal((Tab.Main, "Avatar icon-coin icon-heart Settings"), (Home.CurrentPage, Header));
        App.Drag(new(300, 1000), new(800, 1000));
        App.Run(.5f);
        Assert.Equal((Tab.Leaderboard, ""), (Home.CurrentPage, Header));
        App.Tap("Tabs/tab-shop");
        App.Run(.5f);
        // The shop keeps only the coin counter, and without its plus, which on the main page is
        // the way to the shop.
        Assert.Equal(
            new { CurrentPage = Tab.Shop, Header = "icon-coin", ActiveSelf = false },
            new { Home.CurrentPage, Header, App.Find("Header/icon-coin").Find("Plus")!.ActiveSelf });
        App.Tap("Tabs/tab-cards"); // has no page yet
        App.Run(.5f);
        Assert.Equal(Tab.Shop, Home.CurrentPage);
        App.Tap("Tabs/tab-home");
        App.Run(.5f);
        App.Tap("icon-coin/Plus");
        App.Run(.5f);
        // The tap on tab-cards left no turn behind, and the shop is there twice: once by its tab
        // and once by the plus of the coins. The first Main is the return between the two.
        Assert.Equal([Tab.Leaderboard, Tab.Shop, Tab.Main, Tab.Shop], turns);
        Assert.Equal(Tab.Shop, Assert.Single(Scenes.FindAll<SnapScrollPage>(), static p => p.accessFromCurrencyIcon).page);
    }

    [Fact]
    public void TheHeadComesBackToItsPlaceHoweverFastPagesTurn()
    {
        Open();
        App.Run(.2f);
        var avatar = Home.Owner.Find("Menu/Screen/Header/Avatar")!.Rect;
        var place = avatar.AnchoredPosition;
        foreach (var tab in new[] { "tab-rank", "tab-home", "tab-rank", "tab-home" })
        {
            App.Tap("Tabs/" + tab);
            App.Run(.2f); // tabs wait for each other
            // The avatar is away from its place after each of the four taps, so every next tap
            // comes before the head has settled. A place remembered in mid-move would show as a
            // shift at the end.
            Assert.NotEqual(place, avatar.AnchoredPosition);
        }
        App.Run(.6f);
        Assert.Equal((place, "Avatar icon-coin icon-heart Settings"), (avatar.AnchoredPosition, Header));
    }

    [Fact]
    public void HomeIsReadyOnceWhenTheLastPopupIsGone()
    {
        Open();
        var heard = new List<string>();
        Home.onHomeUIIsReady += () => heard.Add("ready");
        HomeUIRoot.PanelHome!.OnAllChildPanelsCleared += () => heard.Add("cleared");
        for (var i = 0; i < 2; i++)
        {
            App.Tap("Settings");
            App.Run(2);
            // False in the first round, since the popup opened before home was ever ready; true in
            // the second, because closing the first popup made it ready and a later popup does not
            // take that back.
            Assert.Equal(i > 0, Home.AllowTutorialSequences);
            App.PressKey(Key.Escape);
            App.Run(1);
        }
        // Two popups were closed, yet each event came once. Sorting leaves open which of the two
        // comes first.
        Assert.Equal(["cleared", "ready"], heard.Order());
    }

    private sealed class Plain : Vantle.UI.PanelController;

    [Fact]
    public void HomeIsClearedWhenNoQueuedPanelFollows()
    {
        Open();
        var home = HomeUIRoot.PanelHome!;
        var cleared = 0;
        home.OnAllChildPanelsCleared += () => cleared++;
        Plain[] panels = [new(), new()];
        foreach (var panel in panels) home.AddPanelToQueue(Ui.Box("Plain").With(panel).Get<Plain>());
        foreach (var _ in panels)
        {
            App.Run(.2f);
            // Checked before each Back. In the second round the first panel is already gone, and
            // home still must not count as cleared because the other one has followed from the
            // queue.
            Assert.Equal(0, cleared);
            home.TopPanel!.Back();
        }
        App.Run(.2f);
        Assert.Equal(1, cleared);
    }

    [Fact]
    public void AnAvatarKeepsItsFrameOrGivesItBackToThePool()
    {
        Open();
        var view = Ui.Box(new AvatarView { m_poolable = true }, 156, 130);
        Home.Owner.Add(view.Owner);
        AvatarFrame Show(int frame, int avatar)
        {
            view.Init(frame, avatar, score: 7);
            return Assert.Single(view.Owner.GetAllInChildren<AvatarFrame>());
        }

        var first = Show(1, 0);
        // The tuple is evaluated from left to right, so the scale is read after the second Show.
        // The same frame with another avatar must keep its object and its scale of one half.
        Assert.Equal((first, .5f), (Show(1, 999), first.Transform.LocalScale.X));
        Assert.NotSame(first, Show(2, 0));
        // Frame 2 took the place of the first object, which went to the pool; asking for frame 1
        // again has to bring back that very object.
        Assert.Same(first, Show(1, 0));
    }

    [Theory]
    [InlineData(1080, 1920), InlineData(1080, 2340), InlineData(768, 1024), InlineData(1280, 800)]
    public void EverythingCanBeTappedInAnyWindow(int width, int height)
    {
        // Comes before Open, so that home is laid out for this window from the start.
        App.Resize(width, height);
        Open();
        foreach (var name in new[] { "Avatar", "icon-heart", "Settings", "Keeper", "tab-cards", "Play", "icon-coin" })
        {
            App.Tap(name);
            App.Run(.5f);
            // Closes whatever the tap has opened, or it would cover the next name in the list.
            App.PressKey(Key.Escape);
            App.Run(.5f);
        }
    }

    [Fact]
    public void PlayAsksForALifeAndLeadsIntoTheLevel()
    {
        Data.PlayerData.level = 4;
        // The price of a refill and 100 more, so that exactly 100 must be left after buying.
        Data.PlayerData.coins = Data.RemoteConfig.coin_in_out_config.value.refillLivePrice + 100;
        Data.PlayerData.live = 0;
        Open();
        App.RunUntil(static () => Home.IsReady, limit: 10);
        // With no lives left, Start leads to the popup that sells them instead of into the level;
        // only the second Start, after the purchase, loads the scene.
        foreach (var name in new[] { "Play", "Start", "Buy" })
        {
            App.Tap(name);
            App.Run(.6f);
        }
        App.Run(5); // the hearts fly in
        Assert.Equal(("FULL 5", "100"), (Counter("icon-heart"), Counter("icon-coin")));
        App.Tap("Start");
        App.RunUntil(static () => Scenes.Active.Name == "GameScene", limit: 3);
    }

    [Fact]
    public void PlaySpringsBackBeforeItLeadsOnAndDoesNotWhenThePointerSlidesOff()
    {
        Open();
        App.RunUntil(static () => Home.IsReady, limit: 10);
        var play = App.Find("Play");
        // The pointer goes down on the button and is let go 300 away from it, which must not count
        // as a press.
        App.DragBy(play, new(0, 300));
        App.Run(.5f);
        Assert.Null(Panels.TopPanel);
        Assert.InRange(play.Transform.LocalScale.X, .98f, 1.05f); // the idle pulse goes on
        App.Tap(play);
        // A tenth of a second after the tap the button is still springing back and nothing may be
        // open; after two tenths the popup must be there.
        App.Run(.1f);
        Assert.Null(Panels.TopPanel);
        App.Run(.1f);
        Assert.IsType<PopupStartGame>(Panels.TopPanel);
    }

    /// <summary>
    /// Builds home a second time over the same data. The roots are copied to an array first because
    /// destroying them may change the collection that is being walked, and a frame passes before
    /// the new home is built.
    /// </summary>
    private void ComeBack()
    {
        foreach (var root in Scenes.Active.Roots.ToArray()) root.Destroy();
        App.Step();
        Open();
    }

    /// <summary>Number and plate.</summary>
    private string Counter(string name) =>
        string.Join(" ", App.Find("Header/" + name).GetAllInChildren<Label>().Select(static l => l.Text).Where(static t => t.Length > 0));

    [Fact]
    public void WhatWasWonFliesIntoItsCounterAndWhatIsSpentMeanwhileStaysSpent()
    {
        Data.PlayerModel.SetCurrency(IDs.Currency.c_Coin, 1000, "");
        Open();
        Data.AddCoins(25, "", "");
        ComeBack();
        Assert.Equal("1000", Counter("icon-coin"));
        // Of 25 coins nine flying ones bring 2 each and the last brings 7, so 1004 is the moment
        // when two have landed and eight are still in the air.
        App.RunUntil(() => Counter("icon-coin") == "1004"); // ten coins bring two each, and the last one the rest
        Data.DeductCoins(500, "", "");
        // The balance is 1000 + 25 - 500 = 525. Spending sets the counter to it at once, coins in
        // the air included, so those that land later must not add anything.
        Assert.Equal("525", Counter("icon-coin"));
        App.Run(3);
        Assert.Equal("525", Counter("icon-coin"));
    }

    [Fact]
    public void LivesCountDownToTheNextOne()
    {
        Open();
        Assert.Equal("FULL 5", Counter("icon-heart"));
        Data.DeductLife(1, "", "");
        App.Run(10);
        // Ten seconds into a wait of thirty minutes the clock stands near 29:50; the pattern
        // leaves room for a few seconds on either side.
        Assert.Matches("29:[45]. 4", Counter("icon-heart"));
        App.Run(1800);
        Assert.Equal("FULL 5", Counter("icon-heart"));
        Data.PlayerModel.AddInfDuration(IDs.InfDuration.inf_Live, 60, "");
        App.Run(20);
        // Of 60 unlimited seconds about 40 are left. Another 60 outlast them, and the plate goes
        // back to the ordinary count.
        Assert.Matches("0:[34].", Counter("icon-heart"));
        App.Run(60);
        Assert.Equal("FULL 5", Counter("icon-heart"));
    }

    [Fact]
    public void TheNextLevelsStandInARowThatMovesUpAfterAWin()
    {
        Data.PlayerData.level = 10;
        Open();
        Assert.Equal("12 11 10 10", Row());
        Data.PlayerData.level = 11;
        ComeBack();
        // Right after the return the row still shows level 10 as the current one. Only then does
        // it move, and every number ends up one higher.
        Assert.Equal("12 11 10 10", Row());
        App.Run(5);
        Assert.Equal("13 12 11 11", Row());

        // Reads the cases from right to left. The lines of a label are joined without a space, so
        // the blank between word and number is optional in the pattern; a label of another form
        // would leave a gap in the string and fail the comparison.
        static string Row() => string.Join(" ", Scenes.FindAll<LevelCase>().OrderByDescending(static c => c.Rect.AnchoredPosition.X)
            .Select(static c => Regex.Match(string.Concat(c.Owner.GetInChildren<Label>()!.Lines), @"^LEVEL ?(\d+)$").Groups[1].Value));
    }

    /// <summary>
    /// Asserts nothing by itself: the point is that home can be torn down at these moments after a
    /// win, and a new one run for a second, without an error.
    /// </summary>
    [Theory]
    [InlineData(2.3f), InlineData(2.7f), InlineData(3)]
    public void TheRowForgetsItsMoveWhenThePlayerHurriesAway(float after)
    {
        Data.PlayerData.level = 10;
        Open();
        Data.PlayerData.level = 11;
        ComeBack();
        App.Run(after);
        ComeBack();
        App.Run(1);
    }

    /// <summary>
    /// Without a tap the level decides, Hammer at 7 and Magic_Wand at 12; at 12 a tap on the hammer
    /// wins over the newest.
    /// </summary>
    [Theory]
    [InlineData(7, null, LocalizationCommon.Hammer)]
    [InlineData(12, null, LocalizationCommon.Magic_Wand)]
    [InlineData(12, "p_Hammer", LocalizationCommon.Hammer)]
    public void TheStartPopupExplainsTheNewestPowerUpOrTheTappedOne(int level, string? tapped, int name)
    {
        Stages.AtHome.Open(level);
        HomeUIRoot.PanelHome!.ShowPanelStartGame();
        App.Run(.7f);
        if (tapped != null) App.Tap(tapped);
        Assert.Equal(LocalizationCommon.Get(name), App.Find("Frame/Caption").GetInChildren<Label>()!.Text);
    }
}
