using Analytics;
using LiveOps.Data;
using LiveOps.UI;
using Runtime.Definition;

namespace Runtime.Gameplay.Manager;

/// <summary>From one level to the next.</summary>
public sealed partial class GameDirector
{
    private const int OpenHoles = 5;

    /// <summary>Fires when the running level is taken down.</summary>
    private CancellationToken Flow => _flowCancellationTokenSource!.Token;

    private CancellationToken BeginFlow()
    {
        _flowCancellationTokenSource = new();
        DataManager.Transitioned.ResetAtStartLevel();
        IsGameEnded = HasAllowLevelInteraction = IsBoosterBeingUsed = _isWinPending = false;
        return Flow;
    }

    private void EndFlow()
    {
        var flow = _flowCancellationTokenSource;
        _flowCancellationTokenSource = null;
        flow?.Cancel();
        flow?.Dispose();
    }

    /// <summary>Takes the level down; every piece of the board goes back to its pool.</summary>
    public void DisposeManagers()
    {
        if (_flowCancellationTokenSource == null) return;
        HasAllowLevelInteraction = false;
        foreach (var manager in _managers)
            if (manager.IsAlive()) manager.HandleLevelDisposed();
        EndFlow();
    }

    /// <summary>The loading screen covers everything: now the board can be changed.</summary>
    public void OnMiddleLoadLevelAppeared()
    {
        ReplaceLevel();
        CheckInitBanner();
    }

    /// <summary>Takes the running level down and plays a record, or the player's current level.</summary>
    public void ReplaceLevel(LevelInfo? customLevelData = null) => RunLoadLevelAsync(customLevelData).Forget(ToString());

    private async Task RunLoadLevelAsync(LevelInfo? custom)
    {
        try
        {
            DisposeManagers();
            await Frames.Next(Owner.DestroyToken);
            var token = BeginFlow();
            foreach (var manager in _managers) manager.ReinitializeByLevelLoad(token);
            await Frames.Next(token);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            // Half a level is none: a new scene begins with a clean board.
            Log.Exception(error, ToString());
            MasterUIRoot.Instance.StartLoadingScreenForNewScene(KoreaThemeConfig.GameScene, null, "", -1);
            DataManager.Transitioned.IsSceneReady = true;
            return;
        }
        StartLevel(custom);
    }

    /// <summary>Plays a level record, or the player's current level.</summary>
    public void StartLevel(LevelInfo? customLevelData = null) => StartLevelAsync(customLevelData).Forget(ToString());

    private async Task StartLevelAsync(LevelInfo? custom)
    {
        try { await BuildLevel(custom, Flow); }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            // Without a board there is nothing to do here, and the loading screen waits for an answer.
            Log.Exception(error, "Level " + Player.level);
            DataManager.Transitioned.IsSceneReady = true;
            EventDispatcher.GameActionProceeded?.Invoke(GameActionType.ReturnHome);
        }
    }

    private async Task BuildLevel(LevelInfo? custom, CancellationToken token)
    {
        LevelLoaded = false;
        DataManager.Instance.SendCrashlyticsLog();
        GameDifficultyManager.InitLevelData();
        if (Player.level < 1) DataManager.Instance.PlayerModel.SetLevel(1);
        CurrentPlayingLevel = DataManager.Instance.DataCurrentLevel;
        ItemSpriteManager.Initialize();

        var record = custom is { cells.Count: > 0 } ? custom : DataManager.Instance.RemoteConfig.leveling_config.GetLevel(CurrentPlayingLevel - 1)?.level;
        await LevelLoader.LoadLevel(record ?? throw new InvalidOperationException("No level to play"));
        var layout = LevelLoader.CurrentLevelInfo.hollberdJamLevelInfo;
        MainScreen.SetupLevelJamContext(layout);
        CacheHoles.SetupCaches(OpenHoles, layout);
        GameDifficultyManager.SetLevelData();
        await Frames.Next(token);
        LevelLoader.GenerateColorOnItems();
        await Frames.Next(token);
        await BoxesContainer.StartSpawnBox(layout);
        await Frames.Next(token);

        EventDispatcher.GameActionProceeded?.Invoke(GameActionType.LevelStarted);
        DataManager.Transitioned.IsSceneReady = true;
        Tracker.LogEventScreenTracking(new() { screen_name = $"In Game Level {Player.level}-1" });
        CheckStarterBoosts(token).Forget(ToString());
        LevelLoaded = true;
    }

    private void OnGameActionProceeded(GameActionType levelActionType)
    {
        switch (levelActionType)
        {
            case GameActionType.LevelStarted:
                OnLevelStarted().Forget(ToString());
                break;
            case GameActionType.LevelContinued:
                ContinueLevel().Forget(ToString());
                break;
            case GameActionType.LevelReplayed or GameActionType.LevelNext:
                MasterUIRoot.Instance.StartLoadingScreenForNewLevel(OnMiddleLoadLevelAppeared, $"Loading Level {Player.level}", CurrentPlayingLevel);
                break;
            case GameActionType.ReturnHome:
                MasterUIRoot.Instance.StartLoadingScreenForNewScene(
                    Constant.SCENE_HOME_MENU, DisposeManagers, $"Loading Menu {Player.level}", CurrentPlayingLevel);
                break;
        }
    }

    private async Task OnLevelStarted()
    {
        ReportStart();
        LevelStartTime = Time.Now;
        foreach (var manager in _managers) manager.HandleLevelStarted();
        // The box row tells of its entrance by itself: it belongs to the scene, the animating system to the level.
        var token = Flow;
        await Frames.Until(() => !AnimatingSystem.IsAnimating() && !BoxesContainer.IsAnimating, token);
        if (CurrentPlayingLevel == 1 && Tutorial.IsAlive() && !IsInAutoPlayMode) Tutorial.StartTutorial(LevelLoader.LevelParent, token);
        else HasAllowLevelInteraction = true;
    }
}
