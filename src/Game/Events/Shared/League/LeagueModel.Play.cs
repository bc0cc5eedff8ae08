using Analytics;
using static Analytics.Feature_EVENTS_TRACK;
using static LiveOps.Data.LeagueData;

namespace LiveOps.Data;

// Joining, scoring and claiming, and what the analytics service hears of them.
public abstract partial class LeagueModel<TData>
{
    public const int INF_LIVES_DURATION = 1800;

    /// <summary>What reports call the league's points.</summary>
    protected abstract string PointType { get; }
    protected abstract string RankPlacement { get; }
    protected abstract string JoinPlacement { get; }
    protected abstract IEnumerable<CompetitiveRewardConfig> Prizes { get; }

    /// <summary>Counts a won level. The first win in an open round joins it; one after its end counts nowhere.</summary>
    public void AddScore(bool isHard)
    {
        if (Round.GetEndCountdown() <= 0) return;
        if (IsActivated && !Joined) Join();
        if (Round.State != State_.Competing) return;

        var points = TakePointsOfWin(isHard);
        Round.preScore = Round.score;
        Round.score += points;
        GetRecords();
        Track(TimedReport(ACTION_NAME._in) with
        {
            config_id = $"{data.configId}",
            placement = "win",
            type = PointType,
            value = $"{points}",
        });
        RaiseChanged();
    }

    /// <summary>The prize of the stored rank; null when it wins nothing.</summary>
    public RewardConfig[]? GetRankRewards() => GetRankRewards(Round.rank);

    public RewardConfig[]? GetRankRewards(int rank) => Prizes.FirstOrDefault(row => row.rank == rank)?.GetRewards();

    /// <summary>Grants and saves the prize of a round that is over, once. Null when nothing was granted.</summary>
    public RewardConfig[]? ClaimRankRewards()
    {
        TryFinish(); // the timer may not have seen the end yet
        if (Round.State != State_.Finished) return null;
        return Manager.Transact(() =>
        {
            var granted = GetRankRewards() is { Length: > 0 } prize ? Grant(RankPlacement, prize) : null;
            Round.State = State_.Rewarded;
            RaiseChanged();
            return granted;
        });
    }

    /// <summary>Grants and saves the unlimited lives for joining. The caller tests <see cref="LeagueData.hasGivenInfLives"/>.</summary>
    public RewardConfig ClaimJoinReward() => Manager.Transact(() =>
    {
        var gift = RewardConfig.UnlimitedLives(INF_LIVES_DURATION);
        data.hasGivenInfLives = true;
        Grant(JoinPlacement, gift);
        return gift;
    });

    /// <summary>A report with the league's name and the number of rounds that the player has joined.</summary>
    public Feature_EVENTS_TRACK Report(ACTION_NAME action) => new()
    {
        action_name = action,
        event_liveops_name = EventName,
        attempt_number = $"{m_playerProgress.GetLiveOpsAttemptNumber(Feature)}",
    };

    /// <summary>The same, with the seconds since the round began and the percentage of it that the player has taken part in.</summary>
    public Feature_EVENTS_TRACK TimedReport(ACTION_NAME action) => Report(action) with
    {
        event_duration = $"{Math.Max(Now - Round.startAt, 0)}",
        progress_time = $"{Math.Round(Math.Clamp(Now - data.joinAt, 0, Length) * 100.0 / Length)}",
    };

    /// <summary>Sends a report; a failure is only logged.</summary>
    public void Track(Feature_EVENTS_TRACK report) => Guard.Run(() => Tracker.LogEventLiveOps(report), EventName);

    /// <summary>The points of a win. A league with a streak advances it here.</summary>
    protected abstract int TakePointsOfWin(bool isHard);

    protected void Join()
    {
        if (Round.State != State_.None) return;
        Round.State = State_.Competing;
        data.joinAt = Now;
        data.hasEverJoined = true;
        m_playerProgress.AddLiveOpsAttemptNumber(Feature);
        RaiseChanged();
    }

    protected RewardConfig[] Grant(string placement, params RewardConfig[] rewards) =>
        m_rewardModel.ClaimRewards(placement, Constant.PLACEMENT_GROUP_EVENT, rewards);
}
