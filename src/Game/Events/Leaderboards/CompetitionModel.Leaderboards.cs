namespace LiveOps.Data;

// The world and the country leaderboard, which rank players by their level.
public sealed partial class CompetitionModel
{
    public const int LIMIT_GLOBAL_RECORDS = 1000;
    public const int LIMIT_REGION_RECORDS = 1000;

    private const int SECONDS_PER_SCORE = 900;
    private const int ADD_BOT_INTERVAL = 3600;
    /// <summary>A country gains one bot for this many of the world's.</summary>
    private const int WorldBotsPerCountryBot = 10;
    private const int WorldBotSeed = 1000;

    /// <summary>The day on which the first bot began to play.</summary>
    private static readonly DateTime m_StartDate = new(2026, 1, 1);

    private readonly int m_botLevelsPerDay = 15;
    private RPlayerPrefBool m_activeLeaderboardForTest = null!;
    private List<LeaderboardRecordData>? m_worldLeaderboardBotsCache;
    private List<LeaderboardRecordData>? m_regionLeaderboardBotsCache;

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
}
