using Analytics;
using LiveOps;
using LiveOps.Data;
using Runtime.Definition;
using Runtime.UI;

namespace Runtime.Gameplay.Manager;

/// <summary>Going on after a lost level.</summary>
public sealed partial class GameDirector
{
    /// <summary>Time for the new box to arrive and fetch what it can from the tray, before the tray may lose the level again.</summary>
    private const int RestAfterContinue = 1250;

    /// <summary>What the next continue gives.</summary>
    public ContinueType CurrentLevelContinueType { get; private set; }
    public ContinueSource CurrentContinueSource { get; private set; }

    /// <summary>The screen that sold the continue says how it was paid.</summary>
    public void SetContinueSource(ContinueSource pSource) => CurrentContinueSource = pSource;

    private void UpdateLevelContinueType() => CurrentLevelContinueType =
        BoxesContainer.IsFullSlot ? ContinueType.ClearTrays
        : DataManager.Instance.RemoteConfig.EnableClear3ItemsAfterRevive.Enabled ? ContinueType.AddBoxAndClear3
        : ContinueType.AddBox;

    private async Task ContinueLevel()
    {
        var token = Flow;
        foreach (var manager in _managers) manager.HandleLevelContinued();
        DataManager.Transitioned.AmountAddBoxOrRetryUsedInLevel++;
        ReportContinue();
        if (CurrentLevelContinueType == ContinueType.ClearTrays)
        {
            TrackContinue($"{(int)IDs.Booster.b_ShoppingCart}");
            await OnBoosterTriggered(IDs.Booster.b_ShoppingCart);
        }
        else
        {
            TrackContinue(Constant.PLACEMENT_ADD_BOX);
            BoxesContainer.AddMoreBox();
        }
        await Frames.Milliseconds(RestAfterContinue, token);
        await Frames.Until(() => !AnimatingSystem.IsAnimating(), token);
        var (_, kept) = DataManager.Instance.RemoteConfig.EnableClear3ItemsAfterRevive;
        if (CurrentLevelContinueType == ContinueType.AddBoxAndClear3 && CacheHoles.OccupiedHolesCount > kept)
        {
            HasAllowLevelInteraction = false;
            await LetPlayOnAfter(CacheHoles.HandleShoppingCartBoosterTriggered(CacheHoles.OccupiedHolesCount - kept), token);
        }
        DataManager.Instance.AddReviveCount();
        IsGameEnded = _isWinPending; // quick players have emptied the board by now
    }

    private void ReportContinue()
    {
        var seconds = Time.Now - LevelStartTime;
        Tracker.LogEvent(new Feature_LEVEL_TRACK
        {
            action_type = Feature_LEVEL_TRACK.ACTION_TYPE._action,
            action_name = Feature_LEVEL_TRACK.ACTION_NAME._revive,
            duration = $"{seconds}",
            level = $"{Player.level}",
            revive_type = $"{CurrentLevelContinueType}",
            progress = $"{GameDifficultyManager.LevelProgress}",
            difficulty = GameDifficultyManager.CurrentDifficultyName,
            point = GameDifficultyManager.CurrentDifficultyPoint,
        });
        Tracker.LogEventLevelAnalysis(new()
        {
            action_type = Feature_LEVEL_ANALYSIS.ACTION_TYPE._action,
            action_name = Feature_LEVEL_ANALYSIS.ACTION_NAME._revive,
            duration = $"{seconds}",
            level = $"{Player.level}",
            progression = $"{WholeProgress}",
            required_moves = $"{BoxesContainer.RequiredMovesToCompleteAnyBox}",
        });
    }

    /// <summary>Reports count the gift as something that was got and used at once.</summary>
    private void TrackContinue(string gift)
    {
        TrackContinue(gift, Feature_BOOSTER_TRACK.ACTION_NAME._in);
        TrackContinue(gift, Feature_BOOSTER_TRACK.ACTION_NAME._out);
    }

    private void TrackContinue(string gift, Feature_BOOSTER_TRACK.ACTION_NAME actionName) => Tracker.LogEvent(new Feature_BOOSTER_TRACK
    {
        value = "1",
        action_type = Feature_BOOSTER_TRACK.ACTION_TYPE._action,
        booster_name = gift,
        action_name = actionName,
        placement = $"{CurrentContinueSource}",
        group_placement = Constant.PLACEMENT_GROUP_REVIVE,
    });
}
