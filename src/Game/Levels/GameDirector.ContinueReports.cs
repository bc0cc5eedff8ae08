/*
 * Sends analytics for a continue: one call reports the continue itself, another the gift that came
 * with it. Both read the director's current state when called, so the continue's type and source
 * must be set beforehand and still be unchanged.
 */
using Analytics;
using Runtime.Definition;

namespace Runtime.Gameplay.Manager;

public sealed partial class GameDirector
{
    private void ReportContinue()
    {
        // Read once so that both events carry the same duration; unlike SecondsPlayed, it is not
        // cast to whole seconds.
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
        // Progress and required moves are taken from the board as it stands now, so calling this
        // after the gift has acted would report a different board.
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
        // The two records differ only in their action name, and each has the value 1, so the gift
        // adds one and takes one away.
        Tracker.LogEvent(CreateTracking(gift, Feature_BOOSTER_TRACK.ACTION_NAME._in));
        Tracker.LogEvent(CreateTracking(gift, Feature_BOOSTER_TRACK.ACTION_NAME._out));
    }

    /// <summary>
    /// The gift's name goes in unchanged, while the placement is the name of whatever source
    /// SetContinueSource stored last.
    /// </summary>
    private Feature_BOOSTER_TRACK CreateTracking(string type, Feature_BOOSTER_TRACK.ACTION_NAME actionName) => new()
    {
        value = "1",
        action_type = Feature_BOOSTER_TRACK.ACTION_TYPE._action,
        booster_name = type,
        action_name = actionName,
        placement = $"{CurrentContinueSource}",
        group_placement = Constant.PLACEMENT_GROUP_REVIVE,
    };
}
