/*
 * Holds one report on a level's difficulty, which Tracker.LogEventLevelAnalysis passes on only
 * while the remote configuration enables it.
 */
namespace Analytics;

/// <summary>A moment in a level, for those who study its difficulty.</summary>
public struct Feature_LEVEL_ANALYSIS
{
    public enum EVENT_NAME { level_analysis }
    public enum ACTION_TYPE { NONE, _start, _action, _end }
    public enum ACTION_NAME { NONE, _start, _in_game_used_booster, _ingame_ad_reward, _end, _breakpoint, _revive, _surrender }
    /// <summary>
    /// _lose is 1 and _win is 2 here, the reverse of Feature_LEVEL_TRACK.RESULT, so carry a result
    /// across by name and not by a cast.
    /// </summary>
    public enum RESULT { NONE, _lose, _win }
    public enum PROGRESSION { NONE, _100 }

    public EVENT_NAME eventName { get; set; }
    public ACTION_TYPE action_type { get; set; }
    public ACTION_NAME action_name { get; set; }
    public string? level { get; set; }
    public string? booster_name { get; set; }
    public string? duration { get; set; }
    public string? progression { get; set; }
    public string? required_moves { get; set; }
    public string? available_slot { get; set; }
    public string? placement { get; set; }
    public RESULT result { get; set; }
    public string? difficulty_point_type { get; set; }
}
