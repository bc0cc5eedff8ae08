using LiveOps.UI;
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
    private static readonly PerRun<GameEventDispatcher> s_hub = new(() => new());

    private BaseManager[] _managers = [];

    private CancellationTokenSource? _flowCancellationTokenSource;

    /// <summary>For code that runs inside a level. Elsewhere it is null or destroyed: ask <c>Current</c> there.</summary>
    public static GameDirector Instance => Latest!;

    /// <summary>The hub of the running game scene.</summary>
    public static GameEventDispatcher EventDispatcher { get => s_hub.Value; private set => s_hub.Value = value; }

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

    /// <summary>The place in the order of levels. The player's level is higher once they start over; −1 before the first one.</summary>
    public int CurrentPlayingLevel { get; private set; } = -1;
    /// <summary>Game time at which the level began.</summary>
    public double LevelStartTime { get; private set; }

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

    /// <summary>Lifts the coin counter above a popup that asks for coins, or puts it back.</summary>
    public void ToggleCoinView(bool enable) => MainScreen.ToggleCoinView(enable);

    /// <summary>Closes every panel over the board but the locked ones.</summary>
    public void ClearAllInGamePanels() => MainScreen.PopAllPanels();

    // The director's subscriptions to the hub.

    private void RegisterEvents()
    {
        var hub = EventDispatcher = new();
        hub.BoosterTriggered += TriggerBoosterManual;
        hub.PowerUpTriggered += (type, amount) => OnPowerUpTriggered(type, amount).Forget(ToString());
        hub.AddMoreBox += OnAddMoreBox;
        hub.NewBoxAppear += OnNewBoxAppear;
        hub.ItemPicked += OnItemPicked;
        hub.ItemCompleted += OnItemCompleted;
        hub.ItemMoveOnBox += OnItemMoveOnBox;
        hub.ShelfCleared += OnShelfCleared;
        hub.GameActionProceeded += OnGameActionProceeded;
        hub.GameEnded += OnGameEnded;
    }

    private void OnAddMoreBox() => BoxesContainer.AddMoreBox();
    private void OnNewBoxAppear() => CacheHoles.HandleOnNewBoxAppear().Forget(ToString());
    private void OnItemMoveOnBox(GoodsItem item) => GameDifficultyManager.HandleItemMoveOnBox(item);
    private void OnShelfCleared() => CheckLevelComplete().Forget(ToString());

    /// <summary>One pick loosens the first chained shelf.</summary>
    private void OnItemPicked(GoodsItem item)
    {
        EntitiesManager.Shelves.Find(static shelf => shelf.ShelfMechanicType.HasFlag(eShelfMechanicType.ChainLock))?.HandleAnyItemPicked();
        GameDifficultyManager.HandleAnyItemPicked();
    }

    private void OnItemCompleted(GoodsItem item)
    {
        foreach (var manager in _managers) manager.HandleItemCompleted(item);
    }

    // What follows when something is decided about the level: it begins, goes on, gives way to another, or is left.

    private void OnGameActionProceeded(GameActionType levelActionType)
    {
        switch (levelActionType)
        {
            case GameActionType.LevelStarted:
                TutorialManager.Instance.StopAllTutorials();
                OnLevelStarted().Forget(ToString());
                break;
            case GameActionType.LevelContinued:
                if (TryEnter(LevelPhase.Continuing)) ContinueLevel().Forget(ToString());
                break;
            case GameActionType.LevelReplayed or GameActionType.LevelNext:
                if (!TryEnter(LevelPhase.Left)) return;
                MasterUIRoot.Instance.StartLoadingScreenForNewLevel(OnMiddleLoadLevelAppeared,
                    $"Loading Level {Player.level}", CurrentPlayingLevel);
                break;
            case GameActionType.ReturnHome:
                if (!TryEnter(LevelPhase.Left)) return;
                MasterUIRoot.Instance.StartLoadingScreenForNewScene(
                    Constant.SCENE_HOME_MENU, DisposeManagers, $"Loading Menu {Player.level}", CurrentPlayingLevel);
                break;
        }
    }

    private async Task OnLevelStarted()
    {
        Reports.Started();
        LevelStartTime = Time.Now;
        foreach (var manager in _managers) manager.HandleLevelStarted();
        // The box row belongs to the scene, the animating system to the level: only the scene's first level waits for the row.
        var token = Flow;
        await Frames.Until(() => !AnimatingSystem.IsAnimating(), token);
        if (CurrentPlayingLevel != 1 || !Tutorial.IsAlive() || IsInAutoPlayMode)
        {
            HasAllowLevelInteraction = true;
            return;
        }
        await Frames.Until(() => !BoxesContainer.IsAnimating && IsBoardFree, token); // the lesson fills a box, at a tap anywhere
        Tutorial.StartTutorial(LevelLoader.LevelParent, token);
    }

    // Developers step through the levels with these.
    public void NextLevel() => StepLevel(1);
    public void PreviousLevel() => StepLevel(-1);
    public void ResetLevel() => StepLevel(0);

    private void StepLevel(int levels)
    {
        if (Phase == LevelPhase.Left || MasterUIRoot.Instance.IsLoading) return;
        if (levels != 0) PlayerModel.SetLevel(Math.Max(1, Player.level + levels));
        EventDispatcher.GameActionProceeded?.Invoke(GameActionType.LevelNext);
    }

    // The life of one level: it begins for all managers together, and ends for all of them.

    /// <summary>Cancelled when the running level is taken down, and between two levels.</summary>
    public CancellationToken Flow => _flowCancellationTokenSource?.Token ?? new(canceled: true);

    private void InitializeManagers()
    {
        BeginFlow();
        foreach (var manager in _managers) manager.Initialize(Flow);
    }

    private void ReinitializeManagersByLevelLoad()
    {
        BeginFlow();
        foreach (var manager in _managers) manager.ReinitializeByLevelLoad(Flow);
    }

    /// <summary>Takes the level down; every piece of the board goes back to its pool.</summary>
    public void DisposeManagers()
    {
        if (_flowCancellationTokenSource == null) return;
        TryEnter(LevelPhase.Left);
        EndFlow(); // first: whatever waits for a tween that a manager kills would go on as if that had ended
        foreach (var manager in _managers)
            if (manager.IsAlive()) manager.HandleLevelDisposed();
    }

    private void BeginFlow()
    {
        EndFlow(); // of two levels that were asked for at once, the later one is played
        _flowCancellationTokenSource = new();
        _holds.Clear();
        DataManager.Transitioned.ResetAtStartLevel();
        HasAllowLevelInteraction = IsBoosterBeingUsed = false;
        TryEnter(LevelPhase.Building);
    }

    private void EndFlow()
    {
        var flow = _flowCancellationTokenSource;
        _flowCancellationTokenSource = null;
        flow?.Cancel();
        flow?.Dispose();
    }
}
