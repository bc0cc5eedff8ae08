using Desktop.Services;
using LiveOps;
using LiveOps.Data;
using LiveOps.UI;
using Runtime.Definition;
using Runtime.Gameplay.Manager;
using Vantle.UI;

namespace Stages;

/// <summary>
/// Starts the game from its splash screen and opens its screens one after the other, in one sitting, with or without a window.
/// </summary>
public sealed partial class ScreenTour
{
    private const float ClosingTime = .3f;
    private const int MostTries = 20;

    /// <summary>The screen that is opening; null between two, while the last one closes and the next one's data is arranged.</summary>
    public string? Opening { get; private set; }

    private static PanelRoot Root => HomeUIRoot.Instance.IsAlive() ? Panels : GameDirector.Instance.MainScreen;

    /// <summary>Call it in a fresh app. The task ends after the last screen, and fails when one does not open.</summary>
    public async Task Run()
    {
        OutsideServices.Plug();
        GameScenes.Open();
        await Frames.Until(static () => GameBoostrap.Instance is { Initialized: true });
        AtHome.ReachLevel(Contests.Level);
        SteadyScreens.OpenEverything(DataManager.Instance);

        await Frames.Until(static () => MasterUIRoot.Instance.IsLoading);
        await Watch("Home", seconds: 4);
        await VisitHome();

        await EnterLevel("Level", Contests.Level);
        await VisitLevel();
        await VisitLessons();
    }

    private async Task EnterLevel(string name, int level)
    {
        var last = GameDirector.Current;
        await Frames.Next();
        Opening = name;
        MasterUIRoot.Instance.StartLoadingScreenForNewScene(
            Constant.SCENE_GAME, () => DataManager.Instance.PlayerData.level = level, nameof(ScreenTour), level);
        await Frames.Until(() => GameDirector.Current is { LevelLoaded: true } director && director != last);
        await Watch(name, seconds: 3);
    }

    private static void ExpectLesson(string name)
    {
        if (!Runtime.Manager.TutorialManager.Instance.IsBusy) throw new InvalidOperationException($"\"{name}\" has not begun");
    }

    private async Task Visit(string name, Action open, float seconds = 1)
    {
        await CloseAll();
        Opening = name;
        open();
        await Watch(name, seconds);
        if (Root.GetHighestPanel() == null) throw new InvalidOperationException($"\"{name}\" has not opened");
    }

    private async Task VisitPage(string name, SnapScrollPage.Tab page)
    {
        await CloseAll();
        Opening = name;
        Home.SetPage(page);
        await Watch(name, seconds: 1);
        if (Home.CurrentPage != page) throw new InvalidOperationException($"\"{name}\" has not opened");
    }

    private async Task Watch(string name, float seconds)
    {
        Opening = name;
        await Frames.UnscaledSeconds(seconds);
        Opening = null;
        await Frames.Next();
    }

    private static async Task CloseAll()
    {
        var root = Root;
        for (var tries = 0; root.IsBusy(queueInvolved: true); tries++)
        {
            if (tries == MostTries) throw new InvalidOperationException($"{root.GetHighestPanel()} does not close");
            foreach (var panel in root.Owner.GetAllInChildren<PanelController>(includeInactive: true)) panel.Lock(false);
            root.PopAllPanels();
            await Frames.UnscaledSeconds(ClosingTime);
        }
        await Frames.Until(() => !root.Owner.GetAllInChildren<PanelController>().Exists(static panel => panel.Transiting));
        await Frames.Next();
    }
}
