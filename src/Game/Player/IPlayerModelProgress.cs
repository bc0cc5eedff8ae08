/*
 * Contract for reading and advancing the player's progress, segment and purchase totals.
 */
namespace LiveOps.Data;

/// <summary>How far the player has come.</summary>
public interface IPlayerModelProgress
{
    int Level { get; }
    int CurrentStars { get; set; }
    IDs.UserSegment UserSegmentation { get; }
    /// <summary>
    /// Computed from UserSegmentation on each read, unless an implementer supplies its own; callers
    /// need an interface-typed reference to reach the default.
    /// </summary>
    IDs.UserSegment UserSegmentGroupIndex => UserSegmentation;
    int LastIAPTimestamp { get; set; }
    double TotalIAPRevenue { get; }
    int GetLiveOpsAttemptNumber(LiveOpsFeature feature);
    void AddLiveOpsAttemptNumber(LiveOpsFeature feature);
    int GetAvrLevelFinishTime();
    void SetUserSegmentation(IDs.UserSegment value, bool start);
    void SetLevel(int value);
}
