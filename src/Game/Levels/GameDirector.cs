using Quilmark._Game;
using Runtime.Manager;
using Runtime.UI;

namespace Runtime.Gameplay.Manager;

/// <summary>
/// Leads the game scene: it loads a level, lets its managers play it, ends it, and goes on to the next. It tells
/// everybody whether the player may act.
/// </summary>
[HookOrder(-10000)] // whoever listens to the hub starts later
public sealed partial class GameDirector : OnlyOne<GameDirector>
{
    private BaseManager[] _managers = [];

    /// <summary>For code that runs inside a level. Elsewhere it is null or destroyed: ask <c>Current</c> there.</summary>
    public static GameDirector Instance => Latest!;

    /// <summary>The hub of the running game scene.</summary>
    public static GameEventDispatcher EventDispatcher { get; private set; } = new();

    public required MainScreen MainScreen { get; init; }
    public required LevelLoader LevelLoader { get; init; }
    public required GameDifficultyManager GameDifficultyManager { get; init; }
    public required BoxesContainer BoxesContainer { get; init; }
    public required CacheHoles CacheHoles { get; init; }
    public required AnimatingSystem AnimatingSystem { get; init; }
    public required EntitiesManager EntitiesManager { get; init; }
    public required StarController StarController { get; init; }
    /// <summary>Teaches the first level, and is gone after it.</summary>
    public required TutorialController Tutorial { get; init; }

    public int CurrentPlayingLevel { get; private set; } = -1;
    /// <summary>Game time at which the level began.</summary>
    public double LevelStartTime { get; private set; }
    /// <summary>A booster or power-up is on its way: the level cannot be lost, and travelling shelves stand.</summary>
    public bool IsBoosterBeingUsed { get; set; }
    public bool IsAnimationInProgress => AnimatingSystem.IsAnimating();

    public LevelReports Reports => field ??= new(this);
    public PlayerModel PlayerModel => DataManager.Instance.PlayerModel;
    private static PlayerData Player => DataManager.Instance.PlayerData;

    protected override void OnStart()
    {
        if (IsAccepted) Init();
    }

    private void Init()
    {
        AddManagersToList();
        RegisterEvents();
        InitializeManagers();
        PartialInitializeComboSystem();
        PartialInitializeAutoPlay();
        AudioPlayer.Instance.PlayMusicById(MusicIDs.Music.music_bg, pLoop: true, pFadeDuration: 5, pVolume: 1);
    }

    private void AddManagersToList() =>
        _managers = [GameDifficultyManager, LevelLoader, BoxesContainer, CacheHoles, AnimatingSystem, EntitiesManager, StarController];

    /// <summary>Replaces the hub, so that listeners of this scene get no events of the next.</summary>
    protected override void OnDestroyed()
    {
        if (!IsAccepted) return;
        EndFlow();
        ShowBanner(false); // it belongs to this scene
        EventDispatcher = new();
    }

    /// <summary>A video has paid for something on the board.</summary>
    public void ReportAdReward(string placement)
    {
        DataManager.Transitioned.HasWatchedRewardAdsBetweenStartEndLevel = true;
        Reports.AdRewarded(placement);
    }

    /// <summary>Lifts the coin counter above a popup that asks for coins, or puts it back.</summary>
    public void ToggleCoinView(bool enable) => MainScreen.ToggleCoinView(enable);

    /// <summary>Closes every panel over the board but the locked ones.</summary>
    public void ClearAllInGamePanels() => MainScreen.PopAllPanels();
}
