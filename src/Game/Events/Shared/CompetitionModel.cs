using Analytics;
using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>
/// Runs the race, the win-streak race, the weekly contest and the leaderboards. This file is their common shell; the rules of
/// each lie in its own folder.
/// </summary>
public sealed partial class CompetitionModel : JObjectModel<CompetitionData>
{
    /// <summary>The id of the player's row in the two races.</summary>
    public const string MY_ID = "player";

    public const int LIMIT_GLOBAL_RECORDS = 1000;
    public const int LIMIT_REGION_RECORDS = 1000;

    private const int SECONDS_PER_SCORE = 900;
    private const int ADD_BOT_INTERVAL = 3600;
    /// <summary>A country gains one bot for this many of the world's.</summary>
    private const int WorldBotsPerCountryBot = 10;
    private const int WorldBotSeed = 1000;
    private const string WeeklyPlacement = "weekly_leaderboard";

    /// <summary>The day on which the first bot began to play.</summary>
    private static readonly DateTime m_StartDate = new(2026, 1, 1);

    [Inject] private IRewardModel m_rewardModel = null!;
    [Inject] private PastRoundsModel m_pastRounds = null!;
    [Inject] private IPlayerModelProgress m_playerProgress = null!;
    [Inject] private IPlayerModelProfile m_playerProfile = null!;
    private float m_elapsedTime;

    private readonly int m_botLevelsPerDay = 15;
    private RPlayerPrefBool m_activeLeaderboardForTest = null!;
    private List<LeaderboardRecordData>? m_worldLeaderboardBotsCache;
    private List<LeaderboardRecordData>? m_regionLeaderboardBotsCache;

    private static DataManager Manager => DataManager.Instance;
    private static RemoteConfigCollection Remote => Manager.RemoteConfig;
    private static LiveOpsOperationConfigCollection Operations => Remote.live_ops_operation.value;
    private static int Now => TimeHelper.GetNowTimestamp(utcTime: false);
    private static DateTime Today => TimeHelper.UnixTimestampToDateTime(Now).Date;

    /// <summary>Empty until the look-up of the player's address has answered.</summary>
    private static string Country => WebRequestHelper.ipInfo.country ?? "";

    protected override void Init()
    {
        m_activeLeaderboardForTest = new("leaderboard_active_for_test");
        EventDispatcher.AddListener<LevelChangedEvent>(OnLevelChanged);
        EventDispatcher.AddListener<LevelWonEvent>(OnLevelWon);
        EventDispatcher.AddListener<LevelLostEvent>(OnLevelLost);
    }

    public override void OnPostLoad(int utcNowTimestamp, int offlineSeconds)
    {
        LoadRace();
        LoadWinStreakRace();
        LoadWeeklyContest();
    }

    public override void OnUpdate(float deltaTime)
    {
        m_elapsedTime += deltaTime;
        if (m_elapsedTime <= 1) return;
        m_elapsedTime -= 1;
        PassSeconds(1);
    }

    public override void OnPause(bool pause, int utcNowTimestamp, int offlineSeconds) => PassSeconds(Math.Max(offlineSeconds, 0));

    private void PassSeconds(int seconds)
    {
        UpdateRaceTimers(seconds);
        UpdateWinStreakRaceTimers(seconds);
        UpdateWeeklyContestTimers(seconds);
    }

    private void OnLevelChanged(LevelChangedEvent e)
    {
        var level = m_playerProgress.Level;
        if (level == RaceRemoteConfig.unlockLevel) LoadRace();
        else if (level > RaceRemoteConfig.unlockLevel) GetRaceRecords();
        if (level == WinStreakRemoteCfg.unlockLevel) LoadWinStreakRace();
        LoadWeeklyContest();
    }

    private void OnLevelWon(LevelWonEvent e)
    {
        AddWinStreakRaceScore(win: true);
        AddRaceScore(1);
        AddWeeklyContestScore(1);
    }

    private void OnLevelLost(LevelLostEvent e) => AddWinStreakRaceScore(win: false);

    /// <summary>Writes the record before the frame is drawn, and tells the screens.</summary>
    private static void SaveAndRaise<TEvent>() where TEvent : BaseEvent, new()
    {
        Manager.SaveThisFrame();
        DispatchEvent(new TEvent());
    }

    private static void TakeRank<T>(EventLeaderboardData<T> round, int rank) where T : struct, Enum
    {
        if (rank == round.rank) return;
        round.preRank = round.rank;
        round.rank = rank;
    }

    private string Attempts(LiveOpsFeature feature) => m_playerProgress.GetLiveOpsAttemptNumber(feature).ToString();

    private void TrackClose(string reportName, LiveOpsFeature feature) =>
        Tracker.LogEventLiveOps(FeatureReports.Closed(reportName) with { attempt_number = Attempts(feature) });

    /// <summary>For reports: the length of a window in minutes, and the share of it that has passed.</summary>
    private static (int minutes, float progress) DurationAndProgress(EventClockData window, float secondsLeft)
    {
        var length = window.endAt - window.startAt;
        return ((int)Math.Round(length / 60.0), (length - secondsLeft) / Math.Max(length, 1));
    }

    // The world and the country leaderboard, which rank players by their level.

    /// <summary>The answer to <see cref="GetAllLeaderboardRecords"/>; all three are null while the leaderboards are locked.</summary>
    public delegate void LeaderboardsLoaded(List<LeaderboardRecordData>? world, List<LeaderboardRecordData>? country,
        LeaderboardRecordData? mine);

    public LiveOpsOperationConfig LeaderboardRemoteConfig => Operations.leaderboard;
    public bool IsLeaderboardEnabled => LeaderboardRemoteConfig.enabled || m_activeLeaderboardForTest.Value;
    public int LeaderboardUnlockLevel => IsLeaderboardEnabled ? LeaderboardRemoteConfig.unlockLevel : LiveOpsOperationConfig.ClosedLevel;
    public int LeaderboardTeaseLevel => IsLeaderboardEnabled ? LeaderboardRemoteConfig.teaseLevel : LiveOpsOperationConfig.ClosedLevel;
    public bool IsLeaderboardUnlocked => m_playerProgress?.Level >= LeaderboardUnlockLevel;

    /// <summary>For testers: opens the leaderboards whatever the remote switch says.</summary>
    public bool ToggleLeaderboardForTest
    {
        get => m_activeLeaderboardForTest.Value;
        set
        {
            m_activeLeaderboardForTest.Value = value;
            if (value) LeaderboardRemoteConfig.enabled = true;
        }
    }

    /// <summary>Calls back once, when the game server has answered or failed. Without it, the lists hold bots and the player.</summary>
    public void GetAllLeaderboardRecords(LeaderboardsLoaded callback)
    {
        if (m_playerProgress == null || m_playerProfile == null)
            Log.Error("[Leaderboard] Cannot get leaderboard records: m_playerProgress or m_playerProfile is null");
        else if (IsLeaderboardUnlocked)
        {
            GameServer.Instance.LoadLeaderboards(loaded => AnswerWithLists(callback, fromServer: loaded));
            return;
        }
        callback(null, null, null);
    }

    public List<LeaderboardRecordData> GetGlobalLeaderboardBots(int levelsPerDay, int limit) =>
        m_worldLeaderboardBotsCache ??= CreateBots(WorldBotSeed, null, ADD_BOT_INTERVAL, levelsPerDay, limit);

    /// <summary>An empty country code stands for the country of the system's language.</summary>
    public List<LeaderboardRecordData> GetCountryLeaderboardBots(string? countryCode, int levelsPerDay, int limit)
    {
        var code = string.IsNullOrEmpty(countryCode) ? RUtil.GetCountryCode(Application.Language) : countryCode;
        return m_regionLeaderboardBotsCache ??=
            CreateBots(RUtil.GetStableHashCode(code), code, ADD_BOT_INTERVAL * WorldBotsPerCountryBot, levelsPerDay, limit);
    }

    private void AnswerWithLists(LeaderboardsLoaded callback, bool fromServer)
    {
        var myId = GameServer.Instance.UserId is { Length: > 0 } idOnServer ? idOnServer : m_playerProfile.UserId;
        var mine = LeaderboardRecordData.OfPlayer(m_playerProfile, myId, m_playerProgress.Level);
        var eligible = mine.Score >= LeaderboardLists.MIN_LEVEL_IN_LEADERBOARD;
        var countryBots = GetCountryLeaderboardBots(Country, m_botLevelsPerDay, LIMIT_REGION_RECORDS);
        var worldBots = GetGlobalLeaderboardBots(m_botLevelsPerDay, LIMIT_GLOBAL_RECORDS);

        // The world comes last: the own record keeps the rank of the list that was ranked last.
        var country = Join(GameServer.Instance.CachedCountryLeaderboardRecords, countryBots, LIMIT_REGION_RECORDS);
        var world = Join(GameServer.Instance.CachedGlobalLeaderboardRecords, worldBots, LIMIT_GLOBAL_RECORDS);
        callback(world, country, mine);

        List<LeaderboardRecordData> Join(List<LeaderboardRecordData> serverRows, List<LeaderboardRecordData> bots, int limit)
        {
            if (fromServer) return LeaderboardLists.BuildMergedList(serverRows, bots, limit, ref mine, myId, eligible);
            List<LeaderboardRecordData> list = eligible ? [.. bots, mine] : [.. bots];
            LeaderboardLists.SortAndAssignRanks(list);
            return list;
        }
    }

    private static List<LeaderboardRecordData> CreateBots(int seed, string? country, int interval, int levelsPerDay, int limit)
    {
        var started = (int)((TimeHelper.GetNow(utcTime: false) - m_StartDate).TotalSeconds / interval);
        using var seeded = Dice.Seeded(seed);
        return LeaderboardBots.CreateLeaderboardBots(new()
        {
            totalBots = Math.Min(started, limit < 1 ? LIMIT_GLOBAL_RECORDS : limit),
            secondsPerScore = SECONDS_PER_SCORE,
            startDate = m_StartDate,
            playHoursPerDay = Math.Min((int)Math.Round(levelsPerDay * SECONDS_PER_SCORE / 3600.0), 24),
            addBotInterval = interval,
            countryCode = country,
        });
    }

    // The weekly contest: a table of ten from Monday to Monday, a point for every level won.

    private WeeklyContestData Contest => data.weeklyContest;
    private static int ThisMonday => TimeHelper.GetStartOfWeek(Today).ToUnixTimestampInt();

    /// <summary>Begins this week's contest, unless one runs or a prize is waiting.</summary>
    public void LoadWeeklyContest()
    {
        // A player who joined the running contest later than now, by a clock that was ahead, is no late starter.
        if (Contest.GetEndCountdown() > 0) Contest.joinAt = Math.Min(Contest.joinAt, Now);
        var awaitsClaim = Contest.HasEnded && !Contest.Rewarded && GetWeeklyContestRewards() != null;
        // One that a clock set back has begun does not hold up this week's, which had begun before.
        if (awaitsClaim && m_pastRounds.CanGoOn(LiveOpsFeature.Leaderboard, ThisMonday))
        {
            if (Contest.score > 0) OweWeeklyPrize();
            awaitsClaim = false;
        }
        if (awaitsClaim) Contest.reachedAt = Math.Max(Contest.reachedAt, Now);
        if (IsLeaderboardUnlocked && Contest.GetEndCountdown() <= 0 && !awaitsClaim) CreateWeeklyContest();
    }

    public void CreateWeeklyContest()
    {
        if (!IsLeaderboardUnlocked) return;
        var monday = ThisMonday;
        if (m_pastRounds.Turn(LiveOpsFeature.Leaderboard, Contest, Contest.OpenedAt, monday) is not { } saved) return;
        data.weeklyContest = saved.Length > 0 ? FieldJson.Read<WeeklyContestData>(saved) : new()
        {
            randomSeed = BotRecords.DrawSeed(),
            startAt = monday,
            endAt = monday + SecondsPerWeek,
            joinAt = Now > monday ? Now : 0,
        };
        SaveAndRaise<WeeklyContestChangedEvent>();
    }

    public void UpdateWeeklyContestTimers(int seconds)
    {
        if (!IsLeaderboardUnlocked && Contest.AwaitsClaim) OweWeeklyPrize();
        if (Contest.UpdateTime(seconds)) DispatchEvent(new WeeklyContestChangedEvent());
    }

    /// <summary>While the leaderboards are switched off nobody can claim, so home pays.</summary>
    private void OweWeeklyPrize()
    {
        if (Contest.rank > 0) RankWeeklyContest();
        m_pastRounds.Owe(LiveOpsFeature.Leaderboard, WeeklyPlacement, GetWeeklyContestRewards() ?? []);
        Contest.Rewarded = true;
    }

    public void AddWeeklyContestScore(int points)
    {
        LoadWeeklyContest();
        if (Contest.GetEndCountdown() <= 0) return;
        Contest.preScore = Contest.score;
        Contest.score += points;
        GetWeeklyContestRecords();
        SaveAndRaise<WeeklyContestChangedEvent>();
    }

    /// <summary>The player and the nine bots, best first; a bot wins a tie. Both are null while the leaderboards are locked.</summary>
    public (LeaderboardRecordData? mine, List<LeaderboardRecordData>? records) GetWeeklyContestRecords() =>
        IsLeaderboardUnlocked ? RankWeeklyContest() : (null, null);

    private (LeaderboardRecordData mine, List<LeaderboardRecordData> records) RankWeeklyContest()
    {
        Contest.reachedAt = Math.Max(Contest.reachedAt, Now);
        var mine = LeaderboardRecordData.OfPlayer(m_playerProfile, m_playerProfile.UserId, Contest.score);
        mine.UpdatedAt = Now; // the bots have no update time, so they come first among equals
        var records = WeeklyContestBots.CreateWeeklyContestBots(Contest, Contest.reachedAt, Country.Length > 0 ? Country : null);
        records.Add(mine);
        LeaderboardRecordData.SortAndRank(records);
        TakeRank(Contest, mine.Rank);
        if (Contest.preRank < 1) Contest.preRank = Contest.rank;
        return (mine, records);
    }

    /// <summary>The prize of the player's present place; null when it has none.</summary>
    public RewardConfig[]? GetWeeklyContestRewards() => DataConfigCollection.Instance.GetLeaderboardReward(Contest.rank)?.GetRewards();

    /// <summary>Pays an ended contest and begins this week's. Null when nothing was paid.</summary>
    public RewardConfig[]? ClaimWeeklyContestRewards()
    {
        if (!Contest.HasEnded) return null;
        if (Contest.rank > 0) GetWeeklyContestRecords();
        var prize = Contest.Rewarded ? null : GetWeeklyContestRewards();
        var granted = prize is { Length: > 0 }
            ? m_rewardModel.ClaimRewards(WeeklyPlacement, Constant.PLACEMENT_GROUP_EVENT, prize)
            : null;
        Contest.Rewarded = true;
        CreateWeeklyContest();
        Manager.SaveNow();
        return granted;
    }
}
