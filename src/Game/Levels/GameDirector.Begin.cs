using Analytics;
using LiveOps.UI;
using Pexa;
using Runtime.Manager;

namespace Runtime.Gameplay.Manager;

// How a level begins: one gives way to the next, its board is built, and what the player brought along acts.
public sealed partial class GameDirector
{
    private const int OpenHoles = 5;
    private const int RestBeforeStarters = 200, RestAfterPowerUp = 2000, RestAfterBooster = 500;
    private const int MostForStreak = 3;
    private const int BannerLevel = 3;
    private const string PowerUpPlacement = "_used_in_game";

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
            await Frames.Next(Owner.DestroyToken);
            ReinitializeManagersByLevelLoad();
            await Frames.Next(Flow);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            // Half a level is none: a new scene begins with a clean board.
            Log.Exception(error, ToString());
            TryEnter(LevelPhase.Left);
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

        DataManager.Transitioned.IsSceneReady = true;
        if (!TryEnter(LevelPhase.Playing)) return; // somebody has left it while it was built
        EventDispatcher.GameActionProceeded?.Invoke(GameActionType.LevelStarted);
        Tracker.LogScreen($"In Game Level {Player.level}-1");
        CheckStarterBoosts(token).Forget(ToString());
    }

    private async Task LoadRecord(LevelInfo? custom)
    {
        if (custom is { cells.Count: > 0 })
        {
            await LevelLoader.LoadLevel(custom);
            LevelEditor.Init(custom);
            return;
        }
        var asset = DataManager.Instance.RemoteConfig.leveling_config.GetLevel(CurrentPlayingLevel - 1);
        await LevelLoader.LoadLevel(asset?.level ?? throw new InvalidOperationException("No level to play"));
        LevelEditor.Init(asset);
    }

    private void SetupLevelJamContext(HollberdJamLevelInfo info)
    {
        if (!Enum.IsDefined(info.cacheLayoutMode)) info.cacheLayoutMode = CacheLayoutMode.DirariDefault;
        MainScreen.SetupLevelJamContext(info);
        CacheHoles.SetupCaches(OpenHoles, info);
    }

    // What acts by itself when a level begins: power-ups that the player brought along, and gifts for this start.

    /// <summary>For pictures of untouched boards: nothing acts at the start of a level.</summary>
    public bool AUTO_CAPTURE_SCREEN { get; set; }

    /// <summary>A gift leaves its list when it acts, so that a level that is left early neither loses it nor gives it twice.</summary>
    private async Task CheckStarterBoosts(CancellationToken token)
    {
        if (AUTO_CAPTURE_SCREEN) return;
        var starters = DataManager.Transitioned.LevelStarterBoosts;
        _hasToldOfPowerUp = false;
        await Frames.Milliseconds(RestBeforeStarters, token);
        foreach (var powerUp in Enum.GetValues<IDs.PowerUp>())
        {
            // The hammer takes a second to appear, so it may begin while the boxes come in.
            await Frames.Until(() => IsStartersTurn || (powerUp == IDs.PowerUp.p_Hammer && IsRowComingIn), token);
            var amount = TakePowerUp(powerUp, starters);
            if (amount < 1) continue;
            EventDispatcher.PowerUpTriggered?.Invoke(powerUp, amount);
            await Frames.Milliseconds(RestAfterPowerUp, token);
        }
        foreach (var name in starters.Distinct().ToList())
        {
            await Frames.Until(() => IsStartersTurn, token);
            starters.RemoveAll(name.Equals);
            if (!Enum.GetNames<IDs.Booster>().Contains(name))
            {
                Log.Error("Invalid content type for " + name);
                continue;
            }
            EventDispatcher.BoosterTriggered?.Invoke(Enum.Parse<IDs.Booster>(name));
            await Frames.Milliseconds(RestAfterBooster, token);
        }
    }

    /// <summary>Nothing is spent on a level that is decided.</summary>
    private bool IsStartersTurn => MayPlayerAct && !TutorialManager.Instance.IsBusy;

    /// <summary>The row of boxes is all that the level waits for: no popup, no lesson and no other tool.</summary>
    private bool IsRowComingIn =>
        BoxesContainer.IsAnimating && _holds.Count == 0 && !MainScreen.IsBusy(true) && !TutorialManager.Instance.IsBusy;

    /// <summary>How often each power-up acts at the start of a level for wins in a row.</summary>
    public static int StreakStrikes => DataManager.Instance.IsWinStreakActive ? Math.Clamp(Player.winStreak, 0, MostForStreak) : 0;

    /// <summary>One of the player's own is among those that are triggered now.</summary>
    private IDs.PowerUp? _spentPowerUp;
    /// <summary>The player has read at this start that a power-up came back.</summary>
    private bool _hasToldOfPowerUp;

    /// <summary>How often a power-up acts now: for wins in a row, for a gift, and for one of the player's own, which is spent.</summary>
    private int TakePowerUp(IDs.PowerUp type, List<string> starters)
    {
        var data = DataManager.Instance;
        var amount = StreakStrikes;
        if (starters.RemoveAll($"{type}".Equals) > 0) amount++;
        if (!DataManager.Transitioned.IsPowerUpActive(type)) return amount;
        if (data.PlayerModel.GetInfDuration(type) > 0) return amount + 1;
        if (data.PlayerModel.GetPowerUp(type) < 1) return amount; // the switch stays on from level to level
        data.PlayerModel.AddPowerUp(type, -1, PowerUpPlacement, Constant.PLACEMENT_GROUP_INGAME);
        _spentPowerUp = type;
        return amount + 1;
    }

    // The advertisement at the foot of the game scene. New players are spared it for a few levels.

    public static bool IsInGameBannerEligible
    {
        get
        {
            var data = DataManager.Instance;
            var level = data.OwnSegment?.banner_level ?? BannerLevel;
            return !Player.noAds && data.RemoteConfig.HasBanner(BannerPlacement.InGame) && Player.level >= level;
        }
    }

    /// <summary>Shows or hides the banner as the player's level says.</summary>
    public static void CheckInitBanner() => ShowBanner(IsInGameBannerEligible);

    private static void ShowBanner(bool shows)
    {
        if (!ServiceLocator.Global.TryGet<IAdService>(out var ads)) return;
        if (!shows) ads.HideBanner(); // also one that is still on its way
        else if (!ads.IsBannerShowing) ads.ShowBanner();
    }
}
