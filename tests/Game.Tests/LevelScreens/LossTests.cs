using LiveOps;
using Runtime.Definition;
using Runtime.Gameplay;
using Runtime.Gameplay.Manager;

namespace GameTests;

/// <summary>The ways on from a tray that is full, tapped as a player would.</summary>
public sealed class LossTests : PlayerSession
{
    private const int Level = 9, Coins = 1000;
    private readonly List<GameActionType> _actions = [];

    private void Start(int revives = 1, int lives = 5, bool ads = false)
    {
        App.Step();
        if (ads)
        {
            StartServices();
        }
        Data.PlayerData.reviveCount = revives;
        Data.PlayerData.live = lives;
        Data.PlayerData.coins = Coins;
        GameScenes.Define();
        Data.PlayerData.level = Level;
        Data.PlayerData.hasDoneBoosterTutorials.Add(IDs.Booster.b_ShoppingCart); // its lesson would fill the tray
        Scenes.LoadAsync(Constant.SCENE_GAME);
        App.Run(3);
        App.Tap("Claim"); // the booster of this level
        App.Run(3);
        GameDirector.EventDispatcher.GameActionProceeded += _actions.Add;
    }

    /// <summary>Taps nothing but food that no box wants.</summary>
    private void FillTray()
    {
        while (!Director.IsGameEnded)
        {
            var item = Director.EntitiesManager.FrontLayerItems.Find(static i =>
                i.State == eScrewState.InShelf && !Director.BoxesContainer.ActiveBoxes.Exists(box => box.ID == i.ID));
            if (item != null && !Director.CacheHoles.IsFullHoleOccupied) App.Tap(item, allowOthers: true);
            App.Run(.2f);
        }
        App.Run(1);
    }

    private void Tap(string name)
    {
        App.Tap(name);
        App.Run(1);
    }

    private bool IsOpen(string panel)
    {
        try { return App.Find(panel) != null; }
        catch (InvalidOperationException) { return false; }
    }

    [Fact]
    public void EscapeClosesTheOfferAndTheLossButMeansStayOnTheQuestion()
    {
        Start();
        FillTray();
        Escape();
        Assert.True(IsOpen("PopupLoseWarning"));
        Escape();
        Assert.True(IsOpen("PopupContinue"));
        Escape();
        Tap("Quit");
        Assert.True(IsOpen("PopupLevelFailed"));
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
        Tap("Close");
        Assert.Equal(losesLife, ShowsLostLife());
        Tap("Quit");
        Assert.True(IsOpen("PopupLevelFailed"));
        Assert.Equal(losesLife, ShowsLostLife());
        Assert.Equal(losesLife ? 4 : 5, Data.PlayerData.live);

        static bool ShowsLostLife() => Scenes.FindAll<Label>().Exists(static label => label is { Text: "-1", IsActiveAndEnabled: true });
    }

    [Fact]
    public void AutoPlayTriesAgainWhenALevelIsGivenUp()
    {
        Start();
        while (Director.BoxesContainer.AddMoreBox()) { }
        LiveOps.Data.DataManager.Transitioned.IsAutoPlayActive = true;
        GameDirector.EventDispatcher.GameEnded!(false);
        App.Run(.5f);
        Tap("Close");
        Tap("Quit");
        App.Run(4);
        Assert.Equal([GameActionType.LevelReplayed], _actions.Take(1));
    }

    [Theory]
    [InlineData(0, "Free", Coins)]
    [InlineData(1, "Buy", Coins - 240)]
    [InlineData(1, "Video", Coins)]
    public void APlayerGoesOnWithOneMoreBox(int revives, string button, int coinsLeft)
    {
        Start(revives, ads: button == "Video");
        FillTray();
        var boxes = Director.BoxesContainer.ActiveBoxes.Count;
        Tap(button);
        if (button == "Video")
        {
            App.Run(6);
            Tap("Ad/Close");
        }
        App.RunUntil(static () => !Director.IsGameEnded, what: "the level to go on");
        Assert.Equal([GameActionType.LevelContinued], _actions);
        Assert.Equal((boxes + 1, revives + 1), (Director.BoxesContainer.ActiveBoxes.Count, Data.PlayerData.reviveCount));
        Assert.Equal((coinsLeft, 5), (Data.PlayerData.coins, Data.PlayerData.live));
        Assert.False(Director.CacheHoles.IsFullHoleOccupied);
    }

    /// <summary>With every box open the cart makes room.</summary>
    [Fact]
    public void APlayerGoesOnWithTheCart()
    {
        Start();
        while (Director.BoxesContainer.AddMoreBox()) { }
        App.Run(2);
        FillTray();
        Tap("Buy");
        App.RunUntil(static () => !Director.IsGameEnded, what: "the level to go on");
        Assert.Equal((0, 5), (Director.CacheHoles.OccupiedHolesCount, Director.CacheHoles.Cart.Holes.Count(static hole => hole.IsLinked)));
    }

    [Fact]
    public void TheCartMayHelpTheNewBox()
    {
        Start();
        Data.RemoteConfig.clear_items_after_revive_feature = "1_2";
        FillTray();
        Tap("Buy");
        App.RunUntil(static () => !Director.IsGameEnded, what: "the level to go on");
        Assert.Equal((2, true), (Director.CacheHoles.OccupiedHolesCount, Director.HasAllowLevelInteraction));
    }

    /// <summary>Taps beside the popups lead nowhere; the way out costs one life, once.</summary>
    [Fact]
    public void WhoDeclinesIsWarnedAndTriesAgain()
    {
        Start();
        FillTray();
        Leave();
        Tap("Close");
        Leave();
        Assert.True(IsOpen("PopupLoseWarning"));
        Tap("Resume");
        Assert.True(IsOpen("PopupContinue"));
        Tap("Close");
        Assert.Equal(5, Data.PlayerData.live);
        Tap("Quit");
        Assert.True(IsOpen("PopupLevelFailed"));
        Leave();
        Assert.Equal(4, Data.PlayerData.live);
        App.Tap("Try again");
        Assert.Equal([GameActionType.LevelReplayed], _actions);
        App.RunUntil(static () => Director is { LevelLoaded: true, IsGameEnded: false, HasAllowLevelInteraction: true },
            what: "a new board");
        Assert.False(IsOpen("PopupLevelFailed"));
        Assert.Equal(4, Data.PlayerData.live);

        void Leave()
        {
            App.Tap(new System.Numerics.Vector2(540, 20));
            App.Run(.5f);
        }
    }

    /// <summary>The offer stays open beside the warnings.</summary>
    [Fact]
    public void WarningsMayComeInsideTheOffer()
    {
        Start();
        Data.RemoteConfig.more_offers_enabled = 2;
        Data.RemoteConfig.live_ops_operation.value.winStreak.enabled = true;
        Data.RemoteConfig.live_ops_operation.value.winStreak.unlockLevel = 1;
        Data.PlayerData.winStreak = 2;
        FillTray();
        Tap("Close");
        Assert.True(IsOpen("Warnings/Currency"));
        App.Tap("Close");
        App.Tap("Close"); // too early
        App.Run(1);
        Assert.True(IsOpen("Warnings/Win streak"));
        Tap("Close");
        Assert.Equal((true, 4, 0), (IsOpen("PopupLevelFailed"), Data.PlayerData.live, Data.PlayerData.winStreak));
    }

    [Fact]
    public void TheNextOfferBeginsWithoutWarnings()
    {
        Start();
        Data.RemoteConfig.more_offers_enabled = 2;
        FillTray();
        Tap("Close");
        Tap("Buy");
        App.RunUntil(static () => !Director.IsGameEnded, what: "the level to go on");
        GameDirector.EventDispatcher.GameEnded!(false);
        App.Run(1);
        Assert.Equal((true, false), (IsOpen("Content/Gifts"), IsOpen("Warnings/Currency")));
    }

    [Fact]
    public void AVideoThatDoesNotComeLeavesTheFailedLevelsPopupInPlace()
    {
        Start();
        FillTray();
        Tap("Close");
        Tap("Quit");
        Tap("Play with ads");
        App.Tap(Vector2.One);
        App.Run(1);
        Assert.True(IsOpen("PopupLevelFailed"));
    }

    [Theory]
    [InlineData("Buy", GameActionType.LevelReplayed, 5)]
    [InlineData("Close", GameActionType.ReturnHome, 0)]
    public void WithoutLivesThereIsARefillOrTheWayHome(string button, GameActionType action, int lives)
    {
        Start(lives: 1);
        FillTray();
        Tap("Close");
        Tap("Quit");
        Tap("Try again");
        Assert.True(IsOpen("PopupOutOfLive"));
        Assert.Equal(0, Data.PlayerData.live);
        App.Tap(button);
        Assert.Equal([action], _actions);
        Assert.Equal(lives, Data.PlayerData.live);
    }

    [Fact]
    public void LeavingFromThePauseLosesTheLevel()
    {
        Start();
        Tap("Pause");
        Assert.Equal(0, Time.Scale);
        Tap("Resume");
        Assert.Equal(1, Time.Scale);
        Tap("Pause");
        Tap("Home");
        Tap("Resume");
        Assert.False(Director.MainScreen.IsBusy());
        Tap("Pause");
        Tap("Home");
        Assert.Equal(5, Data.PlayerData.live);
        App.Tap("Quit");
        Assert.Equal([GameActionType.ReturnHome], _actions);
        Assert.Equal((4, 1), (Data.PlayerData.live, Time.Scale));
    }
}
