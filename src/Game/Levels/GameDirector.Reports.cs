/*
 * Builds and sends the analytics events of a level in two families, LEVEL_TRACK and
 * LEVEL_ANALYSIS. Track and Analyse only fill a record from the present state and return it, so
 * that a caller can add fields using a with expression before it is sent. The start and the win go
 * to both families, the loss reported here to LEVEL_ANALYSIS alone. Whether ads or boosters helped
 * is read from flags in DataManager.Transitioned at the moment Track is called.
 */
using Analytics;
using LiveOps.Data;

namespace Runtime.Gameplay.Manager;

public sealed partial class GameDirector
{
    /// <summary>
    /// The cast cuts the fraction and does not round: 99.9 is reported as 99.
    /// </summary>
    private int WholeProgress => (int)GameDifficultyManager.LevelProgress;

    /// <summary>A report of something that happened in the level, with how the level stands.</summary>
    public Feature_LEVEL_ANALYSIS Analyse(Feature_LEVEL_ANALYSIS.ACTION_NAME action) => new()
    {
        action_type = Feature_LEVEL_ANALYSIS.ACTION_TYPE._action,
        action_name = action,
        level = $"{Player.level}",
        duration = $"{Time.Now - LevelStartTime}",
        progression = $"{WholeProgress}",
        required_moves = $"{BoxesContainer.RequiredMovesToCompleteAnyBox}",
        available_slot = $"{CacheHoles.FreeHolesCount}",
    };

    /// <summary>A report of the level so far: how long the player has been at it, and with what help.</summary>
    public static Feature_LEVEL_TRACK Track(Feature_LEVEL_TRACK.ACTION_TYPE type, Feature_LEVEL_TRACK.ACTION_NAME action, string seconds) =>
        new()
        {
            action_type = type,
            action_name = action,
            level = $"{Player.level}",
            is_view_ads = DataManager.Transitioned.HasWatchedRewardAdsBetweenStartEndLevel
            ? Feature_LEVEL_TRACK.IS_VIEW_ADS._1 : Feature_LEVEL_TRACK.IS_VIEW_ADS._0,
            is_use_booster = DataManager.Transitioned.HasUsedBoosterBetweenStartEndLevel
            ? Feature_LEVEL_TRACK.IS_USE_BOOSTER._1 : Feature_LEVEL_TRACK.IS_USE_BOOSTER._0,
            duration = seconds,
        };

    /// <summary>
    /// Fills both records by hand, since Track and Analyse would add a duration and other details
    /// of a level under way.
    /// </summary>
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
        // The progress keeps its fraction here, unlike the whole number that ReportEnd sends.
        Tracker.LogEvent(Track(Feature_LEVEL_TRACK.ACTION_TYPE._end, Feature_LEVEL_TRACK.ACTION_NAME._end, $"{seconds}") with
        {
            result = Feature_LEVEL_TRACK.RESULT._win,
            progress = $"{GameDifficultyManager.LevelProgress}",
        });
        ReportEnd(Feature_LEVEL_ANALYSIS.RESULT._win, seconds);
    }

    private void ReportLoss(int seconds) => ReportEnd(Feature_LEVEL_ANALYSIS.RESULT._lose, seconds);

    /// <summary>
    /// The duration comes from the caller in whole seconds, whereas Analyse measures it from
    /// LevelStartTime. The board's required moves and free slots are left out.
    /// </summary>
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
        // Set for the rest of the level's reports: each later Track call says that an ad was
        // viewed, as long as the flag stands. Analyse does not read it.
        DataManager.Transitioned.HasWatchedRewardAdsBetweenStartEndLevel = true;
        Tracker.LogEventLevelAnalysis(Analyse(Feature_LEVEL_ANALYSIS.ACTION_NAME._ingame_ad_reward) with { placement = placement });
    }
}
