using Analytics;
using LiveOps.Data;

namespace Runtime.Gameplay.Manager;

public sealed partial class GameDirector
{
    private int WholeProgress => (int)GameDifficultyManager.LevelProgress;

    private static void ReportStart()
    {
        Tracker.LogEvent(new Feature_LEVEL_TRACK
        {
            action_type = Feature_LEVEL_TRACK.ACTION_TYPE._start,
            action_name = Feature_LEVEL_TRACK.ACTION_NAME._start,
            level = $"{Player.level}",
        });
        Tracker.LogEventLevelAnalysis(new()
        {
            action_type = Feature_LEVEL_ANALYSIS.ACTION_TYPE._start,
            action_name = Feature_LEVEL_ANALYSIS.ACTION_NAME._start,
            level = $"{Player.level}",
        });
    }

    private void ReportWin(int seconds)
    {
        Tracker.LogEvent(new Feature_LEVEL_TRACK
        {
            action_type = Feature_LEVEL_TRACK.ACTION_TYPE._end,
            action_name = Feature_LEVEL_TRACK.ACTION_NAME._end,
            result = Feature_LEVEL_TRACK.RESULT._win,
            level = $"{Player.level}",
            is_view_ads = DataManager.Transitioned.HasWatchedRewardAdsBetweenStartEndLevel
                ? Feature_LEVEL_TRACK.IS_VIEW_ADS._1 : Feature_LEVEL_TRACK.IS_VIEW_ADS._0,
            is_use_booster = DataManager.Transitioned.HasUsedBoosterBetweenStartEndLevel
                ? Feature_LEVEL_TRACK.IS_USE_BOOSTER._1 : Feature_LEVEL_TRACK.IS_USE_BOOSTER._0,
            duration = $"{seconds}",
            progress = $"{GameDifficultyManager.LevelProgress}",
        });
        ReportEnd(Feature_LEVEL_ANALYSIS.RESULT._win, seconds);
    }

    private void ReportLoss(int seconds) => ReportEnd(Feature_LEVEL_ANALYSIS.RESULT._lose, seconds);

    private void ReportEnd(Feature_LEVEL_ANALYSIS.RESULT result, int seconds) => Tracker.LogEventLevelAnalysis(new()
    {
        action_type = Feature_LEVEL_ANALYSIS.ACTION_TYPE._end,
        action_name = Feature_LEVEL_ANALYSIS.ACTION_NAME._end,
        result = result,
        duration = $"{seconds}",
        level = $"{Player.level}",
        progression = $"{WholeProgress}",
    });

    /// <summary>A video opened something on the board.</summary>
    public void ReportAdReward(string placement)
    {
        DataManager.Transitioned.HasWatchedRewardAdsBetweenStartEndLevel = true;
        Tracker.LogEventLevelAnalysis(new()
        {
            action_type = Feature_LEVEL_ANALYSIS.ACTION_TYPE._action,
            action_name = Feature_LEVEL_ANALYSIS.ACTION_NAME._ingame_ad_reward,
            level = $"{Player.level}",
            duration = $"{Time.Now - LevelStartTime}",
            progression = $"{WholeProgress}",
            required_moves = $"{BoxesContainer.RequiredMovesToCompleteAnyBox}",
            available_slot = $"{CacheHoles.FreeHolesCount}",
            placement = placement,
        });
    }
}
