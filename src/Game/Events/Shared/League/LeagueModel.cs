using Analytics;
using Vantle.Data.JObject;
using static Analytics.Feature_EVENTS_TRACK;
using static LiveOps.Data.LeagueData;

namespace LiveOps.Data;

/// <summary>
/// A scheduled contest for points against 49 bots. The player joins by winning a level, and claims the prize of the final rank.
/// A league adds its schedule, its points and the pace of its bots.
/// </summary>
public abstract partial class LeagueModel<TData> : JObjectModel<TData>, ILeagueModel where TData : LeagueData
{
    public const int INF_LIVES_DURATION = 1800;

    [Inject] protected IPlayerModelProfile m_playerProfile = null!;
    [Inject] protected IPlayerModelProgress m_playerProgress = null!;
    [Inject] protected ISessionModel m_sessionModel = null!;
    [Inject] protected IRewardModel m_rewardModel = null!;
    [Inject] protected PastRoundsModel m_pastRounds = null!;
    private float m_elapsedTime;

    public event Action? Changed;

    public LeagueData Saved => data;
    public EventLeaderboardData<State_> Round => data.Round;
    public abstract LiveOpsOperationConfig Operation { get; }
    /// <summary>The league's name in reports and in the keys of its switches.</summary>
    public string EventName => Feature.ToString();

    public bool Enabled => Operation.enabled || ToggleTestMode;
    public int UnlockLevel => Enabled ? Operation.unlockLevel : LiveOpsOperationConfig.ClosedLevel;
    public int TeaseLevel => Enabled ? Operation.teaseLevel : LiveOpsOperationConfig.ClosedLevel;
    public bool IsUnlocked => m_playerProgress.Level >= UnlockLevel;
    /// <summary>A round is open, or waits for its claim.</summary>
    public bool IsActivated => IsUnlocked && (Round.GetEndCountdown() > 0 || Round.State == State_.Finished);
    public bool IsInProgress => IsActivated && (Round.State is State_.Competing or State_.Finished);
    public bool Joined => Round.startAt >= 1 && data.joinAt >= Round.startAt;
    /// <summary>A round that has been settled stays over when the clock is set back.</summary>
    public bool HasEnded => Now >= Round.endAt || Round.State is State_.Finished or State_.Rewarded;

    /// <summary>Real seconds to the round's end, which counts the hour that a change of summer time adds or takes.</summary>
    public float SecondsLeft => HasEnded || Now < Round.startAt ? 0 : Round.GetSecondsLeft();

    protected abstract LiveOpsFeature Feature { get; }
    protected bool IsActive => IsUnlocked && (Round.State == State_.Competing || (Round.State == State_.Finished && Now < Round.endAt));
    /// <summary>The round's length in seconds; at least 1.</summary>
    protected int Length => Math.Max(Round.endAt - Round.startAt, 1);

    protected static DataManager Manager => DataManager.Instance;
    protected static DataConfigCollection Sheets => DataConfigCollection.Instance;
    protected static int Now => TimeHelper.GetNowTimestamp(utcTime: false);
    protected static DateTime LocalNow => TimeHelper.UnixTimestampToDateTime(Now);

    public abstract bool IsScheduleDay();

    public override void OnPostLoad(int utcNowTimestamp, int offlineSeconds)
    {
        FollowClock();
        Load();
    }

    public override void OnRemoteConfigFetched() => Load();

    public override void OnPause(bool pause, int utcNowTimestamp, int offlineSeconds) => UpdateTimers(offlineSeconds, realTime: false);

    public override void OnUpdate(float deltaTime)
    {
        m_elapsedTime += deltaTime;
        if (m_elapsedTime < 1) return;
        m_elapsedTime -= 1;
        UpdateTimers(1, realTime: true);
    }

    /// <summary>
    /// Finishes a joined round whose time is over. It stays until its prize is claimed; one that nobody joined, or whose prize is claimed,
    /// gives way to the next at once, and so does one that a clock ahead has opened too early. While the league is switched off nobody can
    /// claim, so home pays.
    /// </summary>
    public void UpdateTimers(int elapsedSeconds, bool realTime)
    {
        if (!IsUnlocked) OweRewards();
        if (Round.State is State_.None or State_.Rewarded || Now < Round.startAt) StartNextRoundAfterEnd();
        if (Round.State != State_.Competing) return;
        if (realTime) data.onlineSeconds += elapsedSeconds;
        TryFinish();
    }

    public void StartNextRoundAfterEnd()
    {
        if (Round.GetEndCountdown() <= 0) OpenRound(force: false);
    }

    /// <summary>Has the record written before the frame is drawn, and tells the screens.</summary>
    public void RaiseChanged()
    {
        Manager.SaveThisFrame();
        DispatchChangedEvent();
    }

    protected override void Init()
    {
        m_activeTestMode ??= new(EventName + "TestMode");
        m_activeFromMonToSun ??= new(EventName + "FromMonToSun");
        EventDispatcher.AddListener<LevelChangedEvent>(_ => Load());
        EventDispatcher.AddListener<LevelWonEvent>(OnLevelWon);
    }

    /// <summary>Lets <see cref="Changed"/> follow the league's event, which a transaction holds back until it has saved.</summary>
    protected void RelayChanges<TEvent>() where TEvent : BaseEvent => EventDispatcher.AddListener<TEvent>(_ => Changed?.Invoke());

    protected abstract void DispatchChangedEvent();

    /// <summary>Settles a round that has ended, or opens the next one.</summary>
    protected abstract void Load();

    /// <summary>Opens the round that the schedule has now, if any; with <paramref name="force"/> also when it is the stored one.</summary>
    protected abstract void OpenRound(bool force);

    /// <summary>True when a joined round was found to be over; its rank is final then.</summary>
    protected bool TryFinish()
    {
        if (Round.State != State_.Competing || Now < Round.endAt) return false;
        Round.State = State_.Finished;
        Rank();
        RaiseChanged();
        return true;
    }

    /// <summary>
    /// Leaves the round for the one that the schedule has now; what it gave and the player has not taken is owed. False when no new one is
    /// to be made: the clock has come back to a round that goes on, or to a time before all of them.
    /// </summary>
    protected bool TryTurnTo(DateTime start)
    {
        var startAt = start.ToUnixTimestampInt();
        OweRewards();
        if (m_pastRounds.Turn(Feature, data, Round.OpenedAt, startAt) is not { } saved) return false;
        if (saved.Length == 0) return true;
        data.Load(saved);
        FollowClock();
        RaiseChanged();
        return false;
    }

    /// <summary>
    /// Puts right what a clock that was ahead has done to the open round: it goes on if it was finished and has paid no prize, and a player
    /// who joined it later than now is no late starter.
    /// </summary>
    private void FollowClock()
    {
        if (Round.GetEndCountdown() <= 0) return;
        if (Round.State == State_.Finished || (Round.State == State_.Rewarded && GetRankRewards() == null))
        {
            Round.State = State_.Competing;
            RaiseChanged();
        }
        if (Round.State == State_.Competing) data.joinAt = Math.Min(data.joinAt, Now);
    }

    /// <summary>
    /// Owes the prize of a finished round, and the lives for joining to a player who has not been at home since. A round without a prize
    /// goes on if the clock comes back to it.
    /// </summary>
    protected virtual void OweRewards()
    {
        if (Joined && !data.hasGivenInfLives)
        {
            m_pastRounds.Owe(Feature, JoinPlacement, RewardConfig.UnlimitedLives(INF_LIVES_DURATION));
            data.hasGivenInfLives = true;
        }
        if (Round.State != State_.Finished || GetRankRewards() is not { } prize) return;
        m_pastRounds.Owe(Feature, RankPlacement, prize);
        Round.State = State_.Rewarded;
    }

    /// <summary>Replaces the round by one that the player has not joined.</summary>
    protected void BeginRound(DateTime start, int days, int configId, int maxPoint)
    {
        data.lastConfigId = data.configId;
        data.configId = configId;
        data.maxPoint = maxPoint;
        data.onlineSeconds = 0;
        data.joinAt = 0;
        data.reachedAt = 0;
        data.hasSpurted = false;
        data.Round = new()
        {
            randomSeed = BotRecords.DrawSeed(),
            country = Manager.MiscModel.Country,
            startAt = start.ToUnixTimestampInt(),
            endAt = start.AddDays(days).ToUnixTimestampInt(),
        };
    }

    private void OnLevelWon(LevelWonEvent e) => AddScore(DifficultyNames.IsHard(e.difficult));

    // Joining, scoring and claiming, and what the analytics service hears of them.

    /// <summary>What reports call the league's points.</summary>
    protected abstract string PointType { get; }
    protected abstract string RankPlacement { get; }
    protected abstract string JoinPlacement { get; }
    protected abstract IEnumerable<CompetitiveRewardConfig> Prizes { get; }

    /// <summary>Counts a won level in the round that is due, which the first win joins. None is due while a prize waits.</summary>
    public void AddScore(bool isHard)
    {
        TryFinish(); // loading opens the next round only if it did not have to finish this one itself
        Load();
        if (Round.GetEndCountdown() <= 0) return;
        FollowClock();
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

    public RewardConfig[]? GetRankRewards(int rank) => Prizes.FirstOrDefault(row => row.rank == rank)?.GetPrize();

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
