using Analytics;

namespace LiveOps.Data;

/// <summary>A league as its screens and the developers' options see it. <see cref="LeagueModel{TData}"/> describes the members.</summary>
public interface ILeagueModel
{
    /// <summary>Raised with the league's changed event, for listeners that serve any league.</summary>
    event Action? Changed;

    LeagueData Saved { get; }
    EventLeaderboardData<LeagueData.State_> Round { get; }
    LiveOpsOperationConfig Operation { get; }
    string EventName { get; }
    int TeaseLevel { get; }
    int UnlockLevel { get; }
    bool IsUnlocked { get; }
    bool IsActivated { get; }
    bool Joined { get; }
    bool HasEnded { get; }
    float SecondsLeft { get; }
    bool ToggleTestMode { get; set; }
    bool ToggleActiveFromMonToSun { get; set; }

    bool IsScheduleDay();
    (LeaderboardRecordData? mine, List<LeaderboardRecordData>? all) GetRecords();
    RewardConfig[]? GetRankRewards(int rank);
    RewardConfig[]? ClaimRankRewards();
    RewardConfig ClaimJoinReward();
    void StartNextRoundAfterEnd();
    void UpdateTimers(int elapsedSeconds, bool realTime);
    void RaiseChanged();
    Feature_EVENTS_TRACK Report(Feature_EVENTS_TRACK.ACTION_NAME action);
    Feature_EVENTS_TRACK TimedReport(Feature_EVENTS_TRACK.ACTION_NAME action);
    void Track(Feature_EVENTS_TRACK report);

    void ForceReset();
    void ResetAll();
    void ForceJoin();
    void ForceEnd();
    void SetEndTime(int secondsFromNow);
    void SetScore(int score);
    string GetStatusString();
}
