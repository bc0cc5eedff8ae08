/*
 * Reports how a level ends or goes on: won, lost, given up or continued. Each public method hands
 * its work to Send, so the director's state is read only when the report runs, and an exception in
 * the first record keeps the second from being sent. Track, Analyse and End build records with the
 * common fields filled in, and callers replace single fields through a with expression. Wins,
 * give-ups and continues send both a track and an analysis record; a loss sends only the latter.
 */
using Analytics;
using Analysis = Analytics.Feature_LEVEL_ANALYSIS;
using LevelTrack = Analytics.Feature_LEVEL_TRACK;

namespace Runtime.Gameplay.Manager;

// The reports of a level's end, and of going on after it.
public sealed partial class LevelReports
{
    public void Won(int seconds) => Send(() =>
    {
        // Track fills duration with the time since LevelStartTime; replacing it with the caller's
        // whole seconds makes both records of a win agree.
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
        // The flag changes only the action name; the result is a loss either way.
        var end = surrendered ? LevelTrack.ACTION_NAME._surrender : LevelTrack.ACTION_NAME._end;
        var track = Track(LevelTrack.ACTION_TYPE._end, end) with { result = LevelTrack.RESULT._lose };
        // Track leaves progress unset, so without difficulty this record carries neither.
        Tracker.LogEvent(withDifficulty ? WithDifficulty(track) : track);
        // Analyse adds the required moves and free slots that End leaves out, but it marks its
        // record as an action, so the type must be replaced here.
        Tracker.LogEventLevelAnalysis(Analyse(surrendered ? Analysis.ACTION_NAME._surrender : Analysis.ACTION_NAME._end) with
        {
            action_type = Analysis.ACTION_TYPE._end,
            result = Analysis.RESULT._lose,
        });
    });

    public void Continued() => Send(() =>
    {
        // Built without Track, so the ad and booster flags stay unset.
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
        // Both records carry the value 1, so the gift adds nothing to a sum of ins and outs.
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

    /// <summary>
    /// Returns a changed copy; progress already in the track is replaced.
    /// </summary>
    private LevelTrack WithDifficulty(LevelTrack track) => track with
    {
        progress = Progress,
        difficulty = Difficulty.CurrentDifficultyName,
        point = Difficulty.CurrentDifficultyPoint,
    };

    /// <summary>
    /// WholeProgress drops the fraction, so a progress of 57.9 goes out as 57 here, while Progress
    /// in the track record keeps it.
    /// </summary>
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
