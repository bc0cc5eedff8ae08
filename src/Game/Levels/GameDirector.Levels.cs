/*
 * Takes one level down and builds the next. ReplaceLevel ends the old flow, begins a new one and
 * hands over to StartLevel, where BuildLevel loads a record, sets up the tray, spawns the boxes
 * and only then lets the level be played. The flow's token runs through the build, so a level that
 * is replaced midway stops at a wait on it. An error leads to a new scene or to the home menu,
 * while a cancellation passes both catches.
 */
using Analytics;
using LiveOps.UI;

namespace Runtime.Gameplay.Manager;

/// <summary>From one level to the next.</summary>
public sealed partial class GameDirector
{
    private const int OpenHoles = 5;

    /// <summary>The loading screen covers everything: now the board can be changed.</summary>
    public void OnMiddleLoadLevelAppeared()
    {
        ReplaceLevel(TakeLevelToTest());
        CheckInitBanner();
    }

    /// <summary>Takes the running level down and plays a record, or the player's current level.</summary>
    public void ReplaceLevel(LevelInfo? customLevelData = null) => RunLoadLevelAsync(customLevelData).Forget(ToString());

    private async Task RunLoadLevelAsync(LevelInfo? custom)
    {
        try
        {
            DisposeManagers();
            // DisposeManagers has ended the flow, and Flow reads as cancelled until the next one
            // begins, so this wait takes the owner's token.
            await Frames.Next(Owner.DestroyToken);
            ReinitializeManagersByLevelLoad();
            await Frames.Next(Flow);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            // Half a level is none: a new scene begins with a clean board.
            Log.Exception(error, ToString());
            Phase = LevelPhase.Left;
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
        // Flow is read once: the build keeps the token of its own level even if another begins
        // meanwhile.
        try { await BuildLevel(custom, Flow); }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            // Without a board there is nothing to do here, and the loading screen waits for an answer.
            Log.Exception(error, "Level " + Player.level);
            DataManager.Transitioned.IsSceneReady = true;
            // Building may lead to Left, so the director's own handler accepts this and opens the
            // home menu.
            EventDispatcher.GameActionProceeded?.Invoke(GameActionType.ReturnHome);
        }
    }

    private async Task BuildLevel(LevelInfo? custom, CancellationToken token)
    {
        DataManager.Instance.SendCrashlyticsLog();
        GameDifficultyManager.InitLevelData();
        if (Player.level < 1) PlayerModel.SetLevel(1);
        CurrentPlayingLevel = DataManager.Instance.DataCurrentLevel;
        ItemSpriteManager.Initialize(DataManager.Instance.RemoteConfig.enable_halloween_event);

        await LoadRecord(custom);
        var layout = LevelLoader.CurrentLevelInfo.hollberdJamLevelInfo;
        SetupLevelJamContext(layout);
        await GameDifficultyManager.SetLevelDataAsync();
        await Frames.Next(token);
        LevelLoader.GenerateColorOnItems();
        await Frames.Next(token);
        await BoxesContainer.StartSpawnBox(layout);
        await Frames.Next(token);

        // Must precede the event: while the phase is Building, LevelLoaded and
        // HasAllowLevelInteraction read false for whoever listens.
        Phase = LevelPhase.Playing;
        EventDispatcher.GameActionProceeded?.Invoke(GameActionType.LevelStarted);
        DataManager.Transitioned.IsSceneReady = true;
        Tracker.LogScreen($"In Game Level {Player.level}-1");
        // Not awaited, because the starters themselves wait until the player may act.
        CheckStarterBoosts(token).Forget(ToString());
    }

    private async Task LoadRecord(LevelInfo? custom)
    {
        // A record without cells counts as none, and the player's current level is loaded instead.
        if (custom is { cells.Count: > 0 })
        {
            await LevelLoader.LoadLevel(custom);
            LevelEditor.Init(custom);
            return;
        }
        // Levels count from 1 here and from 0 in the lookup: level 7 asks for 6. A missing record
        // throws, and StartLevelAsync then leads home.
        var asset = DataManager.Instance.RemoteConfig.leveling_config.GetLevel(CurrentPlayingLevel - 1);
        await LevelLoader.LoadLevel(asset?.level ?? throw new InvalidOperationException("No level to play"));
        LevelEditor.Init(asset);
    }

    private void SetupLevelJamContext(HollberdJamLevelInfo info)
    {
        // A value that the enum does not define is replaced before the screen and the tray read
        // it.
        if (!Enum.IsDefined(info.cacheLayoutMode)) info.cacheLayoutMode = CacheLayoutMode.DirariDefault;
        MainScreen.SetupLevelJamContext(info);
        CacheHoles.SetupCaches(OpenHoles, info);
    }
}
