using Analytics;
using LiveOps.Config;
using LiveOps.Data;
using Runtime.Definition;
using Runtime.Gameplay.Manager;

namespace Runtime.UI;

/// <summary>What a lost level costs. Whoever gives a level up books it here, once.</summary>
internal static class LevelLoss
{
    private static DataManager Data => DataManager.Instance;

    /// <param name="surrendered">The player left, while the level could still be won.</param>
    public static void Book(bool surrendered)
    {
        if (!TakeLife(surrendered)) return;
        Data.ResetWinStreakPoint();
        EventDispatcher.Raise(new LevelLostEvent(
            GameDirector.Instance.GameDifficultyManager.CurrentDifficultyName.Contains("hard", StringComparison.OrdinalIgnoreCase)));
    }

    /// <summary>The life and the reports alone: streaks and events hear nothing of it. False outside a level.</summary>
    public static bool TakeLife(bool surrendered)
    {
        var director = GameDirector.Instance;
        if (!director.IsAlive()) return false;
        var seconds = Time.Now - director.LevelStartTime;
        Report(director, surrendered, seconds);
        Data.RecordLevelPlayResult(false, seconds);
        Data.DeductLife(1, Constant.PLACEMENT_GROUP_INGAME, surrendered ? Constant.PLACEMENT_QUIT_LEVEL : Constant.PLACEMENT_LOSE_LEVEL);
        return true;
    }

    private static void Report(GameDirector director, bool surrendered, float seconds)
    {
        var difficulty = director.GameDifficultyManager;
        var end = surrendered ? Feature_LEVEL_TRACK.ACTION_NAME._surrender : Feature_LEVEL_TRACK.ACTION_NAME._end;
        Tracker.LogEvent(GameDirector.Track(Feature_LEVEL_TRACK.ACTION_TYPE._end, end, $"{seconds}") with
        {
            result = Feature_LEVEL_TRACK.RESULT._lose,
            progress = $"{difficulty.LevelProgress}",
            difficulty = difficulty.CurrentDifficultyName,
            point = difficulty.CurrentDifficultyPoint,
        });
        var action = surrendered ? Feature_LEVEL_ANALYSIS.ACTION_NAME._surrender : Feature_LEVEL_ANALYSIS.ACTION_NAME._end;
        Tracker.LogEventLevelAnalysis(director.Analyse(action) with
        {
            action_type = Feature_LEVEL_ANALYSIS.ACTION_TYPE._end,
            result = Feature_LEVEL_ANALYSIS.RESULT._lose,
        });
    }
}
