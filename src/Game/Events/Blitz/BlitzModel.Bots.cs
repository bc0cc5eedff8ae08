namespace LiveOps.Data;

// Which bots a player meets, and how they score over the day.
public sealed partial class BlitzModel
{
    public const int LATE_START_THRESHOLD = 18000;
    public const int TENSION_THRESHOLD = 10800;
    public const int BOOST_INTERVAL = 1800;
    /// <summary>A bot's pace reaches its target after these hours.</summary>
    public const int MAX_HOURS = 22;
    public const int DEFAULT_POOL = 2;

    private const int TicksPerHour = 3600 / TICK_INTERVAL;
    private const int UsualSecondsPerDay = 14400;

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
}
