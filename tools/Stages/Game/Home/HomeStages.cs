/*
 * Stages the home screen, the panels opened from it and the return from a level. The private Open
 * builds home in one go, and several stages open a panel right after it. The stages of a return
 * run a task across frames: home is built, destroyed, and built again with changed player data.
 */
using LiveOps.Data;
using LiveOps.UI;

namespace Stages;

/// <summary>The home screen and its parts.</summary>
[Stages]
public static class HomeStages
{
    /// <summary>
    /// Does not wait for the main page to be initialized, as AtHome.Stage does, so callers that
    /// need finished parts must wait themselves.
    /// </summary>
    private static void Open(int level, int coins = 2450) => AtHome.Open(level, data => data.PlayerData.coins = coins);

    public static Stage Home => new(() => Open(4)) { LookAfter = 1 };

    /// <summary>A page that is still being built.</summary>
    public static Stage Pages => new(() =>
    {
        Open(4);
        // The delay is kept short so that the page is switched to while it is still being built.
        HomeUIRoot.Instance!.After(.1f, static () => HomeUIRoot.Instance.SetPage(SnapScrollPage.Tab.Leaderboard));
    })
    { LookAfter = 1 };

    /// <summary>The player takes part in every event of the day.</summary>
    public static Stage FullMarket => AtHome.Stage(Contests.Level, arrange: SteadyScreens.OpenEverything, lookAfter: 4);

    /// <summary>Back there from a win that counts in every event.</summary>
    public static Stage BackToTheFullMarket => new(static () =>
    {
        Win(AtHome.Open(Contests.Level, SteadyScreens.OpenEverything)).Forget();

        static async Task Win(HomeUIRoot home)
        {
            // The first home must be complete and stand for a second, so that it has shown the old
            // values before it goes.
            await Frames.Until(() => home.PageMain.initialized);
            await Frames.Seconds(1);
            AtHome.Leave();
            // Home may be opened again only in a later frame than the one in which its objects
            // were destroyed.
            await Frames.Next();
            var data = DataManager.Instance;
            // The win is booked between the two homes: level 48 becomes 49, stars and coins grow,
            // and the event is raised before the second build.
            data.PlayerModel.SetLevel(Contests.Level + 1);
            data.AddStars(40);
            data.AddCoins(40, "", "");
            Vantle.EventDispatcher.Raise(new LiveOps.Config.LevelWonEvent("Normal"));
            HomeScene.Build(Scenes.Active);
        }
    })
    { LookAfter = 3 };

    public static Stage HardLevel => AtHome.Stage(17, arrange: OfferStages.KeepQuiet);
    public static Stage SuperHardLevel => AtHome.Stage(20, arrange: OfferStages.KeepQuiet);

    public static Stage BeforeALevel => new(() =>
    {
        Open(12);
        HomeUIRoot.PanelHome!.ShowPanelStartGame();
    })
    { LookAfter = 1 };

    public static Stage WinStreak => new(() =>
    {
        Open(16);
        // Set after home is built but before the start panel is shown, which is the part that is
        // to show the streak.
        DataManager.Instance.RemoteConfig.live_ops_operation.value.winStreak.enabled = true;
        DataManager.Instance.PlayerData.winStreak = 2;
        HomeUIRoot.PanelHome!.ShowPanelStartGame();
    })
    { LookAfter = 1.5f };

    public static Stage WinStreakExplained => new(() =>
    {
        // Plays the whole WinStreak stage first, then clicks the info button in its popup after
        // .6, when that popup can be found.
        WinStreak.Show();
        HomeUIRoot.Instance!.After(.6f,
            static () => Scenes.FindFirst<PopupStartGame>()!.Owner.Find("Frame/Win streak/Info")!.Get<Button>()!.Click());
    })
    { LookAfter = 1.5f };

    public static Stage MoreLives => new(() =>
    {
        Open(12);
        // Lowers the lives to 2 before the panel for buying them opens.
        DataManager.Instance.PlayerModel.SetCurrency(LiveOps.IDs.Currency.c_Live, 2, "");
        HomeUIRoot.PanelHome!.ShowPanelBuyLive();
    })
    { LookAfter = 1 };

    public static Stage Settings => new(() =>
    {
        Open(4);
        HomeUIRoot.PanelHome!.ShowPanelSetting();
    })
    { LookAfter = 1 };

    public static Stage Languages => new(() =>
    {
        Open(4);
        HomeUIRoot.PanelHome!.ShowPanelSetting();
        // TopPanel is read after the settings have been shown, and the language popup is pushed
        // onto it.
        HomeUIRoot.PanelHome.TopPanel!.PushPanelToTop(Runtime.PopupLanguage.Build());
    })
    { LookAfter = 1 };

    /// <summary>Back from a won hard level: its coins fly in, and the next oven is lit.</summary>
    public static Stage BackFromALevel => new(() =>
    {
        // Level 11 with the default 2450 coins comes first; the second Open has level 12 and 2530,
        // a gain of 80 coins.
        Open(11);
        GoAndComeBack().Forget();

        static async Task GoAndComeBack()
        {
            await Frames.Next();
            AtHome.Leave();
            await Frames.Next();
            Open(12, 2530);
        }
    })
    { LookAfter = 2.1f };

    /// <summary>The same when all has come to rest.</summary>
    public static Stage NextOvenLit => new(BackFromALevel.Show) { LookAfter = 4 };
}
