namespace LiveOps.Data;

// The ranking page: the leaderboards and the weekly contest.
public sealed partial class CompetitionModel
{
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

    private readonly int m_botLevelsPerDay = 15;
    private RPlayerPrefBool m_activeLeaderboardForTest = null!;
    private List<LeaderboardRecordData>? m_worldLeaderboardBotsCache;
    private List<LeaderboardRecordData>? m_regionLeaderboardBotsCache;
    private string m_regionLeaderboardBotsMadeFor = "";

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
        if (m_regionLeaderboardBotsMadeFor != code) m_regionLeaderboardBotsCache = null; // a look-up has answered since, from abroad
        m_regionLeaderboardBotsMadeFor = code;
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

        var country = Join(GameServer.Instance.CachedCountryLeaderboardRecords, countryBots, LIMIT_REGION_RECORDS);
        mine = mine.Copy(); // the country's list keeps its own, for the player has a rank in each
        var world = Join(GameServer.Instance.CachedGlobalLeaderboardRecords, worldBots, LIMIT_GLOBAL_RECORDS);
        callback(world, country, mine);

        List<LeaderboardRecordData> Join(List<LeaderboardRecordData> serverRows, List<LeaderboardRecordData> cachedBots, int limit)
        {
            var bots = cachedBots.Select(static bot => bot.Copy());
            if (fromServer)
            {
                var others = serverRows.Select(static row => row.Copy());
                return LeaderboardLists.BuildMergedList(others, bots, limit, ref mine, myId, eligible);
            }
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
        if (!m_pastRounds.Turn(LiveOpsFeature.Leaderboard, Contest, Contest.OpenedAt, monday, out var week)) return;
        data.weeklyContest = week ?? new()
        {
            randomSeed = BotRecords.DrawSeed(),
            country = Country,
            startAt = monday,
            endAt = monday + SecondsPerWeek,
            joinAt = Now > monday ? Now : 0,
        };
        SaveAndRaise<WeeklyContestChangedEvent>();
    }

    public void UpdateWeeklyContestTimers(int seconds)
    {
        if (!IsLeaderboardUnlocked && Contest.AwaitsClaim) OweWeeklyPrize();
        if (!Contest.UpdateTime(seconds)) return;
        // A screen would rank also a player who took no part, and wins would then wait for the claim of the last place.
        if (Contest.rank < 1) LoadWeeklyContest();
        DispatchEvent(new WeeklyContestChangedEvent());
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
        var country = Contest.KeepCountry();
        var records = WeeklyContestBots.CreateWeeklyContestBots(Contest, Contest.reachedAt, country.Length > 0 ? country : null);
        records.Add(mine);
        LeaderboardRecordData.SortAndRank(records);
        TakeRank(Contest, mine.Rank);
        if (Contest.preRank < 1) Contest.preRank = Contest.rank;
        return (mine, records);
    }

    /// <summary>The prize of the player's present place; null when it has none.</summary>
    public RewardConfig[]? GetWeeklyContestRewards() => DataConfigCollection.Instance.GetLeaderboardReward(Contest.rank)?.GetPrize();

    /// <summary>Pays an ended contest and begins this week's. Null when nothing was paid.</summary>
    public RewardConfig[]? ClaimWeeklyContestRewards()
    {
        if (!Contest.HasEnded) return null;
        return Manager.Transact(() =>
        {
            if (Contest.rank > 0) GetWeeklyContestRecords();
            var prize = Contest.Rewarded ? null : GetWeeklyContestRewards();
            var granted = prize is { Length: > 0 }
                ? m_rewardModel.ClaimRewards(WeeklyPlacement, Constant.PLACEMENT_GROUP_EVENT, prize)
                : null;
            Contest.Rewarded = true;
            CreateWeeklyContest();
            return granted;
        });
    }
}
