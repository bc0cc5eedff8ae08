/*
 * Opens the game scene at a chosen level with the services running and follows what popups do to
 * it: the banner, the time scale, the coin counter and the panels left on screen. Open sets the
 * level and the banner's first level before it loads the scene. The tests then tap as a player
 * would or raise events of GameDirector themselves. Two of them start from the prepared stage
 * LevelScreenStages.QuitChain instead.
 */
using Desktop.Ads;
using LiveOps.Data;
using Pexa;
using Runtime.Definition;
using Runtime.Gameplay.Manager;
using Runtime.UI;
using Stages;

namespace GameTests;

/// <summary>What the game screen shows and hides while popups come and go.</summary>
public sealed class GameScreenTests : RoadPlayer
{
    private const int RatingLevel = 19;

    /// <summary>
    /// One edge of the dock in screen space. It is compared exactly, so any shift of the board when
    /// the banner goes shows up.
    /// </summary>
    private float DockHeight => WorldPoint.ScreenArea(App.Find("Dock").Rect).Min.Y;

    private void Open(int level)
    {
        App.Step();
        StartServices();
        App.Run(3);
        LiveOps.GameScenes.Define();
        Data.PlayerData.level = level;
        // From level 1 on there is a banner, so each level opened here has one.
        Data.UserSegmentConfig.banner_level = 1;
        Scenes.LoadAsync(Constant.SCENE_GAME);
        App.Run(3);
    }

    [Fact]
    public void PopupsHideTheBannerAndTheBoardKeepsItsPlace()
    {
        Open(RatingLevel);
        Assert.True(Sees("PopupRating") && Sees("Banner/Strip") && Sees("Banner slot"));
        var room = DockHeight;
        Tap("Close");
        Tap("Pause");
        App.Run(1);
        // Both the strip and its slot go, yet the dock must stay where it was: the room for the
        // banner is kept.
        Assert.Equal((false, false, room), (Sees("Banner/Strip"), Sees("Banner slot"), DockHeight));
        Tap("Resume");
        App.Run(1);
        Assert.Equal((true, room), (Sees("Banner/Strip"), DockHeight));

        Tap("Pause");
        Tap("Home");
        App.Run(1);
        Tap("Quit");
        App.Run(.3f);
        // The banner must not flash up again between the quit popup and the home scene.
        Assert.False(Sees("Banner/Strip"));
        WaitForHome();
        App.Step();
        // Once home is reached, the banner takes nothing from the free area any more.
        Assert.Equal(Screen.SafeArea, Vantle.UI.ScreenSafeArea.Free);
    }

    [Fact]
    public void EveryTryOfABoostersFirstLevelPresentsItAndHasOne()
    {
        Open(4);
        Tap("PopupUnlockBooster/Frame/Claim");
        App.Run(5);
        App.Tap(Vector2.One); // the lesson
        App.Run(1);
        // Takes away what the first try gave, so the booster used below can only come from the
        // second popup.
        Data.SetBooster(LiveOps.IDs.Booster.b_Tray, 0, "test");

        Scenes.LoadAsync(Constant.SCENE_GAME);
        App.Run(3);
        Tap("PopupUnlockBooster/Frame/Claim");
        App.Run(5);
        Tap("b_Tray"); // without another lesson
        App.Run(1);
        // One was given and used, so none is left, and the tray has six free holes.
        Assert.Equal((0, 6), (Data.GetBoosters(LiveOps.IDs.Booster.b_Tray), Director.CacheHoles.FreeHolesCount));
    }

    [Fact]
    public void EscapePausesALevelAndGoesOnUnlessItWasMeantForAnAdvertisement()
    {
        Open(5);
        _ = TestAdScreen.Watch(EAdFormat.Interstitial, static () => { });
        App.Run(.5f);
        // The first Escape goes to the advertisement and must not open the pause behind it. The
        // second pauses the level and the third resumes it.
        Press();
        Assert.False(Sees("PopupPause"));
        Press();
        Assert.Equal((true, 0), (Sees("PopupPause"), Time.Scale));
        Press();
        Assert.Equal((false, 1), (Sees("PopupPause"), Time.Scale));

        void Press()
        {
            App.PressKey(Key.Escape);
            App.Run(.6f);
        }
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void APauseThatIsRefusedIsForgotten(bool byKey)
    {
        // The hammer chosen before the start plays its effect as the level begins, which gives a
        // span in which a pause is refused.
        DataManager.Transitioned.LevelStarterBoosts.Add("p_Hammer");
        Open(16);
        App.RunUntil(static () => Scenes.FindAll<HammerVFXPanel>().Any(), limit: 5);
        if (byKey) App.PressKey(Key.Escape);
        else Tap("Pause");
        // The refused request must not be carried out late, when the player may act again. A new
        // tap then has to work as usual.
        App.RunUntil(static () => Director.MayPlayerAct, limit: 6);
        App.Run(1);
        Assert.False(Sees("PopupPause"));
        Tap("Pause");
        Assert.True(Sees("PopupPause"));
    }

    /// <summary>Rewards, the shop and the developers' options change them by different ways.</summary>
    [Fact]
    public void TheCoinCounterHearsOfEveryChange()
    {
        Open(5);
        // Adds just the difference, so the total is 1234 whatever the player had: from 1000 coins
        // it would add 234.
        Data.PlayerModel.AddCurrency(LiveOps.IDs.Currency.c_Coin, 1234 - Coins, "", "");
        App.Run(1);
        Assert.Equal("1234", App.Find("Head/Coins").GetInChildren<Label>()!.Text);
    }

    /// <summary>Time runs behind the question whether to quit. Left open, it would take a life for the next level.</summary>
    [Theory]
    [InlineData(true, typeof(PanelWinEffect)), InlineData(false, typeof(PopupContinue))]
    public void ALevelThatEndsTakesItsPopupsAlong(bool isWin, Type shown)
    {
        Open(5);
        Tap("Pause");
        Tap("Home");
        App.Run(1);
        // The level ends while the question whether to quit is still open. Just one panel may be
        // left, the one for the win or the loss.
        GameDirector.EventDispatcher.GameEnded!(isWin);
        Assert.IsType(shown, Assert.Single(Director.MainScreen.Panels));
    }

    /// <summary>
    /// Three stars are not stored as a rating and get no thanks; four are and do.
    /// </summary>
    [Theory]
    [InlineData(3, false), InlineData(4, true)]
    public void ManyStarsAreThankedFor(int stars, bool rated)
    {
        Open(RatingLevel);
        Tap($"Star {stars}");
        Tap("Submit");
        App.Run(1);
        Assert.Equal((rated, rated), (Data.PlayerData.rated, Sees("OK")));
    }

    [Fact]
    public void OnlyTheLastQuitPanelEndsTheLevel()
    {
        LevelScreenStages.QuitChain.Show();
        App.Run(LevelScreenStages.QuitChain.LookAfter);
        var actions = new List<GameActionType>();
        GameDirector.EventDispatcher.GameActionProceeded += actions.Add;
        // Collects the reported events in memory. It is put in place before Init and before the
        // taps that report something.
        var book = new ReportBook();
        Vantle.Service.RFirebase.Service = book;
        Analytics.FirebaseManager.Instance.Init();
        Tap("Quit");
        App.Run(1);
        // The first "Quit" only leads to the next panel: no action is raised and all five lives
        // are left.
        Assert.Equal((0, 5), (actions.Count, Data.PlayerData.live));
        Tap("Quit");
        Assert.Equal((GameActionType.ReturnHome, 4), (Assert.Single(actions), Data.PlayerData.live));
        var report = Assert.Single(book.Events, static line => line.StartsWith("level_track") && line.Contains("_surrender"));
        // These fields may appear but must be empty: "point=5" would match the pattern, "point="
        // followed by a space does not.
        Assert.DoesNotMatch(@"(progress|difficulty|point)=\S", report);
    }

    /// <summary>The win streak goes on, so it is no part of the question.</summary>
    [Fact]
    public void AQuitPanelShowsWhatTheLevelHasEarnedAndNothingElse()
    {
        Data.PlayerData.winStreak = 3;
        LevelScreenStages.QuitChain.Show();
        App.Run(LevelScreenStages.QuitChain.LookAfter);
        var items = App.Find("Cost").GetAllInChildren<Vantle.UI.ImageWithTextLabel>();
        // Exactly two entries are expected, so a third one for the win streak would fail.
        Assert.Equal("18 3", string.Join(' ', items.Select(static item => item.label.Text)));
        // With the collection off and no stars earned there is nothing left to lose, so the next
        // panel comes without its cost row.
        Data.RemoteConfig.live_ops_operation.value.collection.enabled = false;
        DataManager.Transitioned.StarsEarnedInCurrentLevel = 0;
        Tap("Quit");
        App.Run(1);
        Assert.Equal((true, false), (Sees("QuitPanel"), Sees("Cost")));
    }
}
