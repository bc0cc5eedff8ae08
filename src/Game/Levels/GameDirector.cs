using LiveOps.Data;
using Quilmark._Game;
using Runtime.Manager;
using Runtime.UI;

namespace Runtime.Gameplay.Manager;

/// <summary>
/// Leads the game scene: it loads a level, lets its managers play it, ends it, and goes on to the next. Its flags tell
/// everybody whether the player may act.
/// </summary>
[HookOrder(-10000)] // whoever listens to the hub starts later
public sealed partial class GameDirector : Component
{
    private BaseManager[] _managers = [];
    private CancellationTokenSource? _flowCancellationTokenSource;

    public static GameDirector Instance { get; private set; } = null!;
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

    /// <summary>The level has been built and begun.</summary>
    public bool LevelLoaded { get; private set; }
    public int CurrentPlayingLevel { get; private set; } = -1;
    /// <summary>Game time at which the level began.</summary>
    public float LevelStartTime { get; private set; }
    /// <summary>The level is decided: nothing can lose it any more.</summary>
    public bool IsGameEnded { get; private set; }
    /// <summary>The player may tap the board and use boosters. Whoever plays a longer animation takes it and gives it back.</summary>
    public bool HasAllowLevelInteraction { get; set; }
    public bool IsBoosterBeingUsed { get; set; }
    public bool IsAnimationInProgress => AnimatingSystem.IsAnimating();

    private static PlayerData Player => DataManager.Instance.PlayerData;

    protected override void OnCreated()
    {
        if (Instance.IsAlive()) Owner.Destroy();
        else Instance = this;
    }

    protected override void OnStart()
    {
        if (Instance != this) return;
        _managers = [GameDifficultyManager, LevelLoader, BoxesContainer, CacheHoles, AnimatingSystem, EntitiesManager, StarController];
        RegisterEvents();
        var token = BeginFlow();
        foreach (var manager in _managers) manager.Initialize(token);
        AudioPlayer.Instance.PlayMusicById(MusicIDs.Music.music_bg, pLoop: true, pFadeDuration: 5, pVolume: 1);
        ResumeAutoPlay();
    }

    private void RegisterEvents()
    {
        var hub = EventDispatcher = new();
        hub.BoosterTriggered += TriggerBoosterManual;
        hub.PowerUpTriggered += (type, amount) => OnPowerUpTriggered(type, amount).Forget(ToString());
        hub.AddMoreBox += () => BoxesContainer.AddMoreBox();
        hub.NewBoxAppear += () => CacheHoles.HandleOnNewBoxAppear().Forget();
        hub.ItemPicked += OnItemPicked;
        hub.ItemCompleted += OnItemCompleted;
        hub.ItemMoveOnBox += GameDifficultyManager.HandleItemMoveOnBox;
        hub.ShelfCleared += () => CheckLevelComplete().Forget();
        hub.GameActionProceeded += OnGameActionProceeded;
        hub.GameEnded += OnGameEnded;
        hub.GameActionProceeded += OnGameActionProceededComboSystem;
        hub.BoxCompleted += AddComboPoint;
    }

    /// <summary>Callbacks of a scene that has ended must not hear what comes after it.</summary>
    protected override void OnDestroyed()
    {
        if (Instance != this) return;
        EndFlow();
        ShowBanner(false); // it belongs to this scene
        EventDispatcher = new();
    }

    /// <summary>One pick loosens the first chained shelf; covered ones hear of every pick.</summary>
    private void OnItemPicked(GoodsItem item)
    {
        var chained = 0;
        foreach (var shelf in EntitiesManager.Shelves)
        {
            if (!shelf.IsLocked) continue;
            if (shelf.ShelfMechanicType.HasFlag(eShelfMechanicType.ChainLock) && ++chained > 1) continue;
            shelf.HandleAnyItemPicked();
        }
        GameDifficultyManager.HandleAnyItemPicked();
    }

    private void OnItemCompleted(GoodsItem item)
    {
        foreach (var manager in _managers) manager.HandleItemCompleted(item);
    }
}
