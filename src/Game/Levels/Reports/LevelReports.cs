using Analytics;
using Runtime.Manager;
using Analysis = Analytics.Feature_LEVEL_ANALYSIS;
using LevelTrack = Analytics.Feature_LEVEL_TRACK;

namespace Runtime.Gameplay.Manager;

/// <summary>Tells analytics how the running level goes. A report that fails is logged and never disturbs the level.</summary>
public sealed class LevelReports(GameDirector director)
{
    private static string Level => $"{DataManager.Instance.PlayerData.level}";
    private GameDifficultyManager Difficulty => director.GameDifficultyManager;
    private string Seconds => $"{(float)(Time.Now - director.LevelStartTime)}";
    private string Progress => $"{Difficulty.LevelProgress}";
    private string WholeProgress => $"{(int)Difficulty.LevelProgress}";

    public void Started() => Send(static () =>
    {
        Tracker.LogEvent(new LevelTrack
        {
            action_type = LevelTrack.ACTION_TYPE._start,
            action_name = LevelTrack.ACTION_NAME._start,
            level = Level,
        });
        Tracker.LogEventLevelAnalysis(new()
        {
            action_type = Analysis.ACTION_TYPE._start,
            action_name = Analysis.ACTION_NAME._start,
            level = Level,
        });
    });

    /// <summary>An item has set out for a box.</summary>
    public void ItemMoved() => Send(() =>
        Tracker.LogEvent(Track(LevelTrack.ACTION_TYPE._action, LevelTrack.ACTION_NAME._move_success) with { progress = WholeProgress }));

    /// <summary>The level has come to the next stretch of its difficulty curve.</summary>
    public void BreakpointReached(string point) => Send(() => Tracker.LogEventLevelAnalysis(new()
    {
        action_type = Analysis.ACTION_TYPE._action,
        action_name = Analysis.ACTION_NAME._breakpoint,
        level = Level,
        duration = Seconds,
        progression = WholeProgress,
        available_slot = $"{director.CacheHoles.FreeHolesCount}",
        difficulty_point_type = point,
    }));

    public void BoosterUsed(IDs.Booster booster) => Send(() =>
        Tracker.LogEventLevelAnalysis(Analyse(Analysis.ACTION_NAME._in_game_used_booster) with { booster_name = $"{booster}" }));

    /// <summary>A video has paid for something on the board.</summary>
    public void AdRewarded(string placement) => Send(() =>
        Tracker.LogEventLevelAnalysis(Analyse(Analysis.ACTION_NAME._ingame_ad_reward) with { placement = placement }));

    private static void Send(Action report) => Guard.Run(report, nameof(LevelReports));

    /// <summary>Something that happened in the level, with the state of the board.</summary>
    private Analysis Analyse(Analysis.ACTION_NAME action) => new()
    {
        action_type = Analysis.ACTION_TYPE._action,
        action_name = action,
        level = Level,
        duration = Seconds,
        progression = WholeProgress,
        required_moves = $"{director.BoxesContainer.RequiredMovesToCompleteAnyBox}",
        available_slot = $"{director.CacheHoles.FreeHolesCount}",
    };

    /// <summary>The level so far: how long the player has been at it, and with what help.</summary>
    private LevelTrack Track(LevelTrack.ACTION_TYPE type, LevelTrack.ACTION_NAME action)
    {
        var run = DataManager.Transitioned;
        return new()
        {
            action_type = type,
            action_name = action,
            level = Level,
            is_view_ads = run.HasWatchedRewardAdsBetweenStartEndLevel ? LevelTrack.IS_VIEW_ADS._1 : LevelTrack.IS_VIEW_ADS._0,
            is_use_booster = run.HasUsedBoosterBetweenStartEndLevel ? LevelTrack.IS_USE_BOOSTER._1 : LevelTrack.IS_USE_BOOSTER._0,
            duration = Seconds,
        };
    }

    // The reports of a level's end, and of going on after it.

    public void Won(int seconds) => Send(() =>
    {
        Tracker.LogEvent(Track(LevelTrack.ACTION_TYPE._end, LevelTrack.ACTION_NAME._end) with
        {
            result = LevelTrack.RESULT._win,
            duration = $"{seconds}",
            progress = Progress,
        });
        Tracker.LogEventLevelAnalysis(End(Analysis.RESULT._win, seconds));
    });

    /// <summary>The tray is full. The player may still buy a continue.</summary>
    public void Lost(int seconds) => Send(() => Tracker.LogEventLevelAnalysis(End(Analysis.RESULT._lose, seconds)));

    /// <summary>The player has given the level up.</summary>
    /// <param name="surrendered">It could still have been won.</param>
    /// <param name="withDifficulty">The track record names progress and difficulty.</param>
    public void GivenUp(bool surrendered, bool withDifficulty) => Send(() =>
    {
        var end = surrendered ? LevelTrack.ACTION_NAME._surrender : LevelTrack.ACTION_NAME._end;
        var track = Track(LevelTrack.ACTION_TYPE._end, end) with { result = LevelTrack.RESULT._lose };
        Tracker.LogEvent(withDifficulty ? WithDifficulty(track) : track);
        Tracker.LogEventLevelAnalysis(Analyse(surrendered ? Analysis.ACTION_NAME._surrender : Analysis.ACTION_NAME._end) with
        {
            action_type = Analysis.ACTION_TYPE._end,
            result = Analysis.RESULT._lose,
        });
    });

    public void Continued() => Send(() =>
    {
        Tracker.LogEvent(WithDifficulty(new()
        {
            action_type = LevelTrack.ACTION_TYPE._action,
            action_name = LevelTrack.ACTION_NAME._revive,
            duration = Seconds,
            level = Level,
            revive_type = $"{director.CurrentLevelContinueType}",
        }));
        Tracker.LogEventLevelAnalysis(new()
        {
            action_type = Analysis.ACTION_TYPE._action,
            action_name = Analysis.ACTION_NAME._revive,
            duration = Seconds,
            level = Level,
            progression = WholeProgress,
            required_moves = $"{director.BoxesContainer.RequiredMovesToCompleteAnyBox}",
        });
    });

    /// <summary>What a continue gives counts as a booster that was got and used at once.</summary>
    public void ContinueGave(string gift) => Send(() =>
    {
        Tracker.LogEvent(CreateTracking(gift, Feature_BOOSTER_TRACK.ACTION_NAME._in));
        Tracker.LogEvent(CreateTracking(gift, Feature_BOOSTER_TRACK.ACTION_NAME._out));
    });

    private Feature_BOOSTER_TRACK CreateTracking(string type, Feature_BOOSTER_TRACK.ACTION_NAME actionName) => new()
    {
        value = "1",
        action_type = Feature_BOOSTER_TRACK.ACTION_TYPE._action,
        booster_name = type,
        action_name = actionName,
        placement = $"{director.CurrentContinueSource}",
        group_placement = Constant.PLACEMENT_GROUP_REVIVE,
    };

    private LevelTrack WithDifficulty(LevelTrack track) => track with
    {
        progress = Progress,
        difficulty = Difficulty.CurrentDifficultyName,
        point = Difficulty.CurrentDifficultyPoint,
    };

    private Analysis End(Analysis.RESULT result, int seconds) => new()
    {
        action_type = Analysis.ACTION_TYPE._end,
        action_name = Analysis.ACTION_NAME._end,
        result = result,
        duration = $"{seconds}",
        level = Level,
        progression = WholeProgress,
    };
}
