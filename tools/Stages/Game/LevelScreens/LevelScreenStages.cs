using LiveOps;
using LiveOps.Data;
using LiveOps.UI;
using Runtime.Definition;
using Runtime.Gameplay.Manager;
using Runtime.UI;
using Toolkit;
using Vantle.UI;

namespace Stages;

/// <summary>The screens around a level, over the level itself.</summary>
[Stages]
public static class LevelScreenStages
{
    private const float LevelStart = 3;

    /// <summary>A player with a purse to spend from, at a level that has just begun.</summary>
    internal static Stage At(int level, Action<GameEventDispatcher>? begin = null, float lookAfter = 1) => new(() =>
    {
        GameScenes.Define();
        var data = DataManager.Instance;
        data.PlayerData.level = level;
        data.PlayerData.coins = 2450;
        Scenes.LoadAsync(Constant.SCENE_GAME);
        if (begin != null) data.After(LevelStart, () => begin(GameDirector.EventDispatcher));
    })
    { LookAfter = LevelStart + lookAfter };

    /// <summary>A win that has brought the player to a level.</summary>
    private static Stage Won(int nextLevel, float lookAfter = 5) =>
        At(nextLevel - 1, static hub => hub.GameEnded!(true), lookAfter);

    public static Stage Hud => At(14);
    /// <summary>A hand shows how to look behind the front row.</summary>
    public static Stage BackRowHint => At(3);
    /// <summary>Presses leave light behind.</summary>
    public static Stage Touches => At(14, static hub => TouchEffectController.Open());
    public static Stage WinEffect => Won(48, 1.4f);
    /// <summary>Each food in front is of another kind. The box takes one of the five that wait, so the cart comes too.</summary>
    public static Stage Continue => At(48, lookAfter: 6, begin: static hub =>
    {
        GameDirector.Instance.ReplaceLevel(SketchBook.Sketch("pgfsamcrv", "4: pgf/pgf/pgf sam/sam/sam crv/crv/crv").Build());
        DataManager.Instance.After(2, static () => GameDirector.Instance.FillTray(5));
    });
    public static Stage ContinueWithTheBoxAlone => At(48, static hub => hub.GameEnded!(false));
    public static Stage LevelFailed => At(48, static hub => MainScreen.Replace<PopupLevelFailed>());
    /// <summary>The video brings all that there is.</summary>
    public static Stage LevelFailedWithEveryBoost => At(48, static hub =>
    {
        DataManager.Instance.RemoteConfig.play_width_ad_boosters.value = new()
        {
            enabled = true,
            boosters = [.. Enum.GetValues<IDs.Booster>()],
            powerUps = [.. Enum.GetValues<IDs.PowerUp>()],
        };
        MainScreen.Replace<PopupLevelFailed>();
    });
    /// <summary>No power-up is open yet.</summary>
    public static Stage EarlyLevelFailed => At(4, static hub => MainScreen.Replace<PopupLevelFailed>());
    public static Stage LoseWarning => At(48, static hub =>
    {
        DataManager.Transitioned.GoldenItemsEarnedInCurrentLevel = 3;
        DataManager.Transitioned.StarsEarnedInCurrentLevel = 18;
        AskToGiveUp();
    });
    public static Stage LoseEverything => At(48, static hub =>
    {
        DataManager.Transitioned.GoldenItemsEarnedInCurrentLevel = 3;
        DataManager.Transitioned.StarsEarnedInCurrentLevel = 18;
        DataManager.Instance.PlayerData.winStreak = 3;
        AskToGiveUp();
    });
    public static Stage LoseALife => At(48, static hub =>
        MainScreen.Replace<PopupLoseWarning>()!.Init(LocalizationCommon.Are_you_sure, static () => { }, static () => { }));
    public static Stage OutOfLives => At(48, static hub =>
    {
        DataManager.Instance.PlayerModel.SetCurrency(IDs.Currency.c_Live, 0, "");
        MainScreen.Replace<PopupOutOfLive>();
    });
    public static Stage AddBox => At(48, static hub => MainScreen.Replace<PopupAddBox>());
    public static Stage BuyBooster => At(48, static hub => MainScreen.Replace<PopupBooster>()!.SetBoosterType(IDs.Booster.b_Magnet));
    public static Stage Pause => At(48, static hub => MainScreen.Replace<PopupPause>());
    /// <summary>The banner has given way to a popup, and left its room.</summary>
    public static Stage PauseOverABanner => At(48, static hub =>
    {
        ScreenSafeArea.SetBottomOffsetForBannerAd(168 * Canvas.ScaleFactor);
        MainScreen.Replace<PopupPause>();
        ScreenSafeArea.SetBottomOffsetForBannerAd(0);
    });
    public static Stage Rating => At(19);
    public static Stage UnlockBooster => At(6);
    public static Stage StartGame => At(48, static hub => MainScreen.Replace<PopupStartGame>());
    public static Stage EarlyStartGame => At(4, static hub => MainScreen.Replace<PopupStartGame>());
    public static Stage WinReward => Won(48);
    /// <summary>Chained grills come with the level after the next.</summary>
    public static Stage WinBeforeSomethingNew => Won(14);
    /// <summary>They come with the next level.</summary>
    public static Stage LastWinBeforeSomethingNew => Won(15);
    public static Stage FirstWin => Won(2);

    /// <summary>The free one is used up, and every box is open.</summary>
    public static Stage ContinueWithTheCart => At(48, static hub =>
    {
        DataManager.Instance.PlayerData.reviveCount = 1;
        while (GameDirector.Instance.BoxesContainer.AddMoreBox()) { }
        hub.GameEnded!(false);
    });

    /// <summary>Lives are unlimited, so nothing else is lost.</summary>
    public static Stage WinStreakWarning => At(48, lookAfter: .5f, begin: static hub =>
    {
        DataManager.Instance.PlayerData.winStreak = 3;
        DataManager.Instance.PlayerModel.SetInfDuration(IDs.InfDuration.inf_Live, 600, "");
        AskToGiveUp();
    });

    /// <summary>A warning in the place of what the question offers.</summary>
    public static Stage ContinueWarning => At(48, lookAfter: 1.5f, begin: static hub =>
    {
        DataManager.Instance.PlayerData.winStreak = 3;
        hub.GameEnded!(false);
        Scenes.FindFirst<MainScreen>()!.After(1, static () => Scenes.FindFirst<PopupContinue>()!.btnBack!.Click());
    });

    /// <summary>Shows what weighs most of all that would be lost.</summary>
    internal static void AskToGiveUp() =>
        MainScreen.Replace<PopupLoseWarning>()!.Init(LocalizationCommon.Are_you_sure, static () => { }, static () => { });

    /// <summary>Goes on to the second page, which shows what the events would take.</summary>
    internal static void AskToGiveUpTwice()
    {
        AskToGiveUp();
        Scenes.FindFirst<MainScreen>()!.After(1, static () =>
            Scenes.FindFirst<PopupLoseWarning>()!.Owner.Find("Frame/Buttons/Quit")!.Get<Button>()!.Click());
    }

    public static Stage QuitChainWithoutEarnings => At(48, static hub =>
        PanelRoot.PushOuterPanel(typeof(MainScreen), QuitPanel.Build()));

    public static Stage QuitChain => At(48, static hub =>
    {
        DataManager.Transitioned.GoldenItemsEarnedInCurrentLevel = 3;
        DataManager.Transitioned.StarsEarnedInCurrentLevel = 18;
        PanelRoot.PushOuterPanel(typeof(MainScreen), QuitPanel.Build(nextQuitPanel: QuitPanel.Build(LocalizationCommon.Are_you_sure)));
    });

    public static Stage RatingThanks =>
        At(19, static hub => Scenes.FindFirst<Runtime.UI.PopupRating>()!.Owner.Find("Frame/Before/Submit")!.Get<Button>()!.Click());

    public static Stage Widgets => new(() =>
    {
        var progress = StarProgressDisplay.Build();
        var toggle = SwitchToggle.Build(Ui.Picture("toggle-on").Owner, Ui.Picture("toggle-off").Owner);
        var clock = new TimeRemainElement { _changeColorOnTimeAlmostRunOut = true };
        var plate = Theme.Plate("");
        plate.label.Owner.Add(clock);
        Backdrop.Plain(Ui.Column("Widgets", 60).With([progress, toggle, plate]));
        toggle.Initialize(on => progress.UpdateFillPercent(on ? 75 : 20, withTween: true));
        toggle.SetOn(true);
        clock.SetTimeRemain(90, Runtime.Utilities.TimeFormatType.Mmss, relativeToNow: true);
    })
    { LookAfter = 1 };
}
