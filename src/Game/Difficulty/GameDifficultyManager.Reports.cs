/*
 * Reports a level in play to analytics: moves that succeed, and the change to another stretch of
 * the difficulty curve. The second is checked each time a box target is calculated, with
 * _currentProgressConfigInfo holding the stretch last seen.
 */
using Analytics;
using LiveOps.Data;
using Runtime.Gameplay.Manager;

namespace Runtime.Manager;

public sealed partial class GameDifficultyManager
{
    private static string LevelSeconds => $"{Time.Now - GameDirector.Instance.LevelStartTime}";

    /// <summary>
    /// The cast drops the fraction, so a progress of 41.9 is sent as 41.
    /// </summary>
    private void ReportMove() => Tracker.LogEvent(
        GameDirector.Track(Feature_LEVEL_TRACK.ACTION_TYPE._action, Feature_LEVEL_TRACK.ACTION_NAME._move_success, LevelSeconds) with
        {
            progress = $"{(int)LevelProgress}",
        });

    /// <summary>The level has come to the next stretch of its curve.</summary>
    private void TrackLevelProgressChange()
    {
        var now = _levelDifficultConfigProvider.GetCurrentConfigBase(LevelProgress);
        // Only lppValue tells stretches apart, so neighbours with an equal value count as one.
        if (now.lppValue == _currentProgressConfigInfo.lppValue) return;
        _currentProgressConfigInfo = now;
        Tracker.LogEventLevelAnalysis(new()
        {
            action_type = Feature_LEVEL_ANALYSIS.ACTION_TYPE._action,
            action_name = Feature_LEVEL_ANALYSIS.ACTION_NAME._breakpoint,
            level = $"{DataManager.Instance.PlayerData.level}",
            duration = LevelSeconds,
            progression = $"{(int)LevelProgress}",
            available_slot = $"{Cache.FreeHolesCount}",
            difficulty_point_type = now.TrackingString,
        });
    }
}
