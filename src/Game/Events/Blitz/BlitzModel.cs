using static Analytics.Feature_EVENTS_TRACK;
using static LiveOps.Data.LeagueData;

namespace LiveOps.Data;

/// <summary>The one-day league of Fridays, Saturdays and Sundays, in which every win in a row multiplies the next one.</summary>
public sealed class BlitzModel : LeagueModel<BlitzData>
{
    public static readonly int[] MULTIPLIERS = [1, 5, 10, 20, 100];

    private const int LeastMaxPoint = 100;

    public const int LATE_START_THRESHOLD = 18000;
    public const int TENSION_THRESHOLD = 10800;
    public const int BOOST_INTERVAL = 1800;
    /// <summary>A bot's pace reaches its target after these hours.</summary>
    public const int MAX_HOURS = 22;
    public const int DEFAULT_POOL = 2;

    private const int TicksPerHour = 3600 / TICK_INTERVAL;
    private const int UsualSecondsPerDay = 14400;

    public BlitzOperationConfig RemoteConfig => Manager.RemoteConfig.live_ops_operation.value.blitz;
    public override LiveOpsOperationConfig Operation => RemoteConfig;

    protected override LiveOpsFeature Feature => LiveOpsFeature.Blitz;
    protected override string PointType => "_chili";
    protected override string RankPlacement => Constant.PLACEMENT_BLITZ_RANKED;
    protected override string JoinPlacement => Constant.PLACEMENT_BLITZ_START;
    protected override IEnumerable<CompetitiveRewardConfig> Prizes => Sheets.GetBlitzRewards();

    /// <summary>An index outside the table gives its nearest end.</summary>
    public static int MultiplierAt(int index) => MULTIPLIERS[Math.Clamp(index, 0, MULTIPLIERS.Length - 1)];

    public override bool IsScheduleDay() => IsScheduleDay(LocalNow);

    public bool IsScheduleDay(DateTime day) =>
        ToggleActiveFromMonToSun || day.DayOfWeek is DayOfWeek.Friday or DayOfWeek.Saturday or DayOfWeek.Sunday;

    public bool IsBlitzActive() => IsActive;

    public int GetBlitzMultiplier() => MultiplierAt(data.multiplierIndex);

    public int GetBlitzCurrentLevelPoints(bool isHard) => (isHard ? 2 : 1) * GetBlitzMultiplier();

    public void JoinBlitz() => Join();

    /// <summary>Settles a round that has ended, or opens today's. A prize that has not been claimed holds the next round back.</summary>
    public void LoadBlitz()
    {
        if (!IsUnlocked || Round.GetEndCountdown() > 0) return;
        var hasEnded = Now >= Round.endAt;
        var hasJustEnded = TryFinish();
        if (hasEnded) OweMilestones();
        if (!hasJustEnded && !(hasEnded && Round.State == State_.Finished && GetRankRewards() != null)) TryCreateRound();
    }

    /// <summary>Opens a round over the whole of today, if today has one.</summary>
    public void TryCreateRound()
    {
        var today = LocalNow.Date;
        if (!IsUnlocked || !IsScheduleDay(today) || !TryTurnTo(today)) return;
        var daysSinceMonday = TimeHelper.DayInWeek(today.DayOfWeek);
        var dayIndex = ToggleActiveFromMonToSun ? daysSinceMonday : daysSinceMonday - 4;
        var weekOfLastRound = TimeHelper.GetStartOfWeek(TimeHelper.UnixTimestampToDateTime(Round.startAt));
        data.hasGivenInfLives &= data.dayIndex < dayIndex && weekOfLastRound == TimeHelper.GetStartOfWeek(today); // one gift a weekend
        data.dayIndex = dayIndex;
        data.pool = DeterminePool();
        data.poolStrategy = PoolStrategy;

        var configId = PickConfig(data.pool, except: data.configId);
        var top = GetBotConfigScores(configId) is [var first, ..] ? first : DefaultTopScore;
        var spread = Dice.Range(100, 301);
        BeginRound(today, days: 1, configId, Math.Max(Dice.Value > .5f ? top + spread : top - spread, LeastMaxPoint));
        ClearStreakAndMilestones();
        RaiseChanged();
    }

    public void OnLevelLost()
    {
        if (Round.State != State_.Competing) return;
        data.streak = 0;
        data.multiplierIndex = 0;
        RaiseChanged();
    }

    protected override void Init()
    {
        base.Init();
        RelayChanges<BlitzChangedEvent>();
        EventDispatcher.AddListener<LevelLostEvent>(_ => OnLevelLost());
    }

    protected override void Load() => LoadBlitz();

    protected override void OpenRound(bool force) => TryCreateRound();

    protected override void DispatchChangedEvent() => DispatchEvent(new BlitzChangedEvent());

    protected override int TakePointsOfWin(bool isHard)
    {
        var points = GetBlitzCurrentLevelPoints(isHard);
        data.milestoneProgress += points;
        data.streak++;
        data.multiplierIndex = Math.Min(data.multiplierIndex + 1, MULTIPLIERS.Length - 1);
        return points;
    }

    private void ClearStreakAndMilestones()
    {
        data.streak = data.multiplierIndex = 0;
        data.milestoneStep = data.milestoneProgress = 0;
        data.displayedStep = data.displayedProgress = 0;
    }

    // Which bots a player meets, and how they score over the day.

    public int PoolStrategy => RemoteConfig.botPoolStrategy;

    protected override int[]? BotScores => GetBotConfigScores(data.configId);
    protected override float LateStartSeconds => LATE_START_THRESHOLD;
    protected override float FinalPhaseSeconds => TENSION_THRESHOLD;

    /// <summary>The class of the next round's bots, from 1 to 4.</summary>
    public int DeterminePool() => PoolStrategy switch
    {
        1 => DeterminePool_BySpeed(),
        2 => DeterminePool_ByDayActive(),
        _ => DeterminePool_ByIAP(),
    };

    /// <summary>By the levels that the player could finish in a week.</summary>
    public int DeterminePool_BySpeed()
    {
        var secondsPerLevel = m_playerProgress.GetAvrLevelFinishTime();
        if (secondsPerLevel < 1) return DEFAULT_POOL;
        var hasHistory = m_sessionModel is { Days: >= 2, ActiveTime: > 0 };
        var secondsPerDay = hasHistory ? MathF.Round(m_sessionModel.ActiveTime / m_sessionModel.Days) : UsualSecondsPerDay;
        return (MathF.Max(secondsPerDay / secondsPerLevel, 1) * 7) switch
        {
            <= 60 => 1,
            <= 105 => 2,
            <= 165 => 3,
            _ => 4,
        };
    }

    public int DeterminePool_ByDayActive() => m_sessionModel.Days < 1 ? 4 : ClassByLevelsPerDay(week: m_sessionModel.Days / 7);

    /// <summary>By what the player has spent; never below the stored pool. Newcomers all meet the same.</summary>
    public int DeterminePool_ByIAP()
    {
        if (!data.hasEverJoined) return DEFAULT_POOL;
        var firstWeekPool = m_playerProgress.TotalIAPRevenue switch
        {
            >= 50 => 1,
            >= 20 => 2,
            >= 5 => 3,
            _ => 4,
        };
        return Math.Max(m_sessionModel.Days < 7 ? firstWeekPool : Math.Min(firstWeekPool + 1, 4), data.pool);
    }

    /// <summary>A pool without a row has the configurations 1 to 3.</summary>
    public BlitzPoolConfig GetPoolConfig(int pool) =>
        Sheets.GetBotPools().FirstOrDefault(row => row.pool == pool) ?? new() { pool = pool, configs = [1, 2, 3] };

    /// <summary>Null when the sheet has no such row.</summary>
    public int[]? GetBotConfigScores(int configId) => Sheets.GetBotConfigs().FirstOrDefault(row => row.config == configId)?.scores;

    protected override int ScoreOf(LeagueBot bot, int secondsPassed)
    {
        var ticks = secondsPassed / TICK_INTERVAL;
        var pace = RoundToInt(MathF.Max(bot.Target / (float)(MAX_HOURS * TicksPerHour), 1) * ticks);
        var score = RoundToInt((.85f + .3f * bot.Luck) * (pace + SumBoosts(bot, secondsPassed / BOOST_INTERVAL))) + bot.HeadStart;
        return Math.Min(score, bot.Target);
    }

    /// <summary>Only the ten strongest bots get boosts.</summary>
    private static int SumBoosts(LeagueBot bot, int count)
    {
        if (bot.Index >= 10) return 0;
        using var seeded = Dice.Seeded(bot.Seed + 5000);
        var sum = 0;
        for (var i = 0; i < count; i++) sum += bot.Index <= 2 ? Dice.Range(25, 51) : Dice.Range(5, 26);
        return sum;
    }

    /// <summary>One of a pool's configurations; the present one when the pool has no other.</summary>
    private int PickConfig(int pool, int? except)
    {
        var choices = Array.FindAll(GetPoolConfig(pool).configs, config => config != except);
        return choices.Length > 0 ? choices[Dice.Range(0, choices.Length)] : data.configId;
    }

    // What the developers' options do to the blitz.

    protected override string LogName => "BBLeague";

    public override void ResetAll()
    {
        data.pool = data.poolStrategy = data.dayIndex = 0;
        ClearStreakAndMilestones();
        base.ResetAll();
    }

    public void SetPool(int pool)
    {
        data.pool = Math.Clamp(pool, 1, 4);
        data.configId = PickConfig(data.pool, except: null);
        RaiseChanged();
    }

    public override string GetStatusString()
    {
        var count = GetBlitzMilestones().Count;
        var milestone = GetCurrentBlitzMilestone() is { } row
            ? $"Step {data.milestoneStep + 1}/{count}, Progress: {data.milestoneProgress}/{row.pointRequired}"
            : $"All {count} milestones completed";
        return $"State: {Round.State} | Day: {data.dayIndex} (Fri=0, Sat=1, Sun=2)\n"
            + $"Pool: {data.pool} | Config: {data.configId} | MaxPoint: {data.maxPoint}\n"
            + $"Score: {Round.score} | Rank: {Round.rank} | Streak: {data.streak} | Multiplier: x{GetBlitzMultiplier()}\n"
            + $"Remaining: {TimeHelper.FormatDHMs(SecondsToEnd, 2)}\nMilestone: {milestone}{DescribeLeadingBots()}";
    }

    public string GetBlitzBotScoresString(int topN) => DescribeStandings(topN);

    // The ladder of gifts that a round's points climb.

    public IReadOnlyList<BlitzMilestoneConfig> GetBlitzMilestones() => Sheets.GetBlitzMilestones();

    /// <summary>The next milestone to pay; null after the last.</summary>
    public BlitzMilestoneConfig? GetCurrentBlitzMilestone() => GetBlitzMilestones().ElementAtOrDefault(data.milestoneStep);

    /// <summary>How many milestones the points cover, and the number of the first one that they do not (or of the last).</summary>
    public (int step, int count) GetClaimableBlitzMilestoneCount()
    {
        var rows = GetBlitzMilestones();
        if (rows.Count == 0) return (0, 0);
        var index = data.milestoneStep;
        var points = data.milestoneProgress;
        while (index < rows.Count && points >= rows[index].pointRequired) points -= rows[index++].pointRequired;
        return (rows[Math.Min(index, rows.Count - 1)].step, index - data.milestoneStep);
    }

    /// <summary>Grants and saves the next milestone; null when the points do not cover it. Surplus points stay.</summary>
    public RewardConfig[]? ClaimNextBlitzMilestone()
    {
        if (GetClaimableBlitzMilestoneCount().count == 0) return null;
        return Manager.Transact(() =>
        {
            var row = TakeMilestone()!;
            var granted = Grant(Constant.PLACEMENT_BLITZ_MILESTONE + row.step, row);
            RaiseChanged();
            return granted;
        });
    }

    /// <summary>Returns how many were paid.</summary>
    public int ClaimAllBlitzMilestones()
    {
        var count = 0;
        while (ClaimNextBlitzMilestone() != null) count++;
        return count;
    }

    protected override void OweRewards()
    {
        base.OweRewards();
        OweMilestones();
    }

    private void OweMilestones()
    {
        while (TakeMilestone() is { } row) m_pastRounds.Owe(Feature, Constant.PLACEMENT_BLITZ_MILESTONE + row.step, row);
    }

    /// <summary>Moves on to the next milestone; null when the points do not cover the present one.</summary>
    private BlitzMilestoneConfig? TakeMilestone()
    {
        if (GetCurrentBlitzMilestone() is not { } row || data.milestoneProgress < row.pointRequired) return null;
        data.milestoneStep++;
        data.milestoneProgress -= row.pointRequired;
        return row;
    }

    public void TrackMilestoneClaim(BlitzMilestoneConfig row)
    {
        Track(TimedReport(ACTION_NAME._completed_milestone) with { value = $"{row.step}" });
        Track(TimedReport(ACTION_NAME._claim_reward) with { placement = "_milestone", placement_id = $"{row.step}" });
        Track(TimedReport(ACTION_NAME._out) with { placement = "_milestone", type = PointType, value = $"{row.pointRequired}" });
    }
}
