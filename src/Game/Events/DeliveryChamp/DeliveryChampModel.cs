using static LiveOps.Data.LeagueData;

namespace LiveOps.Data;

/// <summary>The league that runs from Monday to Thursday. Every win counts the same, and a hard level double.</summary>
public sealed class DeliveryChampModel : LeagueModel<DeliveryChampData>
{
    public const int WINDOW_DAYS = 4;
    public const int WINDOW_DAYS_ALL_WEEK = 7;
    public const int POINTS_NORMAL = 2;
    public const int POINTS_HARD = 4;

    public const float LATE_START_FRACTION = .2f;
    public const float TENSION_FRACTION = .125f;
    public const float TOP_CURVE_EXPONENT = .7f;
    public const float MID_CURVE_EXPONENT = .85f;
    public const float TAIL_CURVE_EXPONENT = 1;
    public const float MAX_POINT_VARIATION = .15f;
    public const int CONFIGS_PER_GROUP = 3;
    public const int TOTAL_GROUPS = 4;
    public const int TOTAL_CONFIGS = CONFIGS_PER_GROUP * TOTAL_GROUPS;
    public const int DEFAULT_GROUP = 3;

    public DeliveryChampOperationConfig RemoteConfig => Manager.RemoteConfig.live_ops_operation.value.deliveryChamp;
    public override LiveOpsOperationConfig Operation => RemoteConfig;
    public int WindowDays => ToggleActiveFromMonToSun ? WINDOW_DAYS_ALL_WEEK : WINDOW_DAYS;

    protected override LiveOpsFeature Feature => LiveOpsFeature.DeliveryChamp;
    protected override string PointType => "_delivery";
    protected override string RankPlacement => "delivery_champ";
    protected override string JoinPlacement => "delivery_champ_start";
    protected override IEnumerable<CompetitiveRewardConfig> Prizes => Sheets.GetDeliveryChampRewards();

    public static DateTime GetWindowStart(DateTime now) => TimeHelper.GetStartOfWeek(now);

    public bool IsInWindow(DateTime now) => now < GetWindowStart(now).AddDays(WindowDays);

    public override bool IsScheduleDay() => IsInWindow(LocalNow);

    public bool IsDeliveryChampActive() => IsActive;

    public int GetDeliveryChampCurrentLevelPoints(bool isHard) => isHard ? POINTS_HARD : POINTS_NORMAL;

    public void JoinDeliveryChamp() => Join();

    /// <summary>Settles a round that has ended, or opens this week's. A finished round waits for its claim.</summary>
    public void LoadDeliveryChamp()
    {
        if (!IsUnlocked || Round.GetEndCountdown() > 0 || TryFinish()) return;
        if (Round.State != State_.Finished || Now < Round.startAt) TryCreateRound(pForce: false);
    }

    /// <summary>Opens the round of the present window. Without force, a round of this window is kept and only its end is moved.</summary>
    public void TryCreateRound(bool pForce)
    {
        var now = LocalNow;
        if (!IsUnlocked || !IsInWindow(now)) return;
        var start = GetWindowStart(now);
        var endAt = start.AddDays(WindowDays).ToUnixTimestampInt();
        if (pForce || start.ToUnixTimestampInt() != Round.startAt)
        {
            if (!TryTurnTo(start)) return;
            CreateRound(start);
        }
        else if (Round.State is State_.Finished or State_.Rewarded || Round.endAt == endAt) return;
        else Round.endAt = endAt;
        RaiseChanged();
    }

    public override void ResetAll()
    {
        data.botGroup = 0;
        base.ResetAll();
    }

    public void SetBotGroup(int group)
    {
        data.botGroup = Math.Clamp(group, 1, TOTAL_GROUPS);
        data.configId = PickConfigInGroup(group, -1);
        RaiseChanged();
    }

    public override string GetStatusString()
    {
        var percent = Math.Clamp(RoundToInt((Length - SecondsToEnd) * 100f / Length), 0, 100);
        return $"State: {Round.State} | Round: {percent}% of {Length / 3600}h\n"
            + $"Group: {data.botGroup} | Config: {data.configId} | MaxPoint: {data.maxPoint}\n"
            + $"Score: {Round.score} | Rank: {Round.rank}\n"
            + $"Remaining: {TimeHelper.FormatDHMs(SecondsToEnd, 2)}\n{DescribeLeadingBots()}";
    }

    public string GetDeliveryChampBotScoresString(int topN) => DescribeStandings(topN);

    protected override void Init()
    {
        base.Init();
        RelayChanges<DeliveryChampChangedEvent>();
    }

    protected override void Load() => LoadDeliveryChamp();

    protected override void OpenRound(bool force) => TryCreateRound(force);

    protected override void DispatchChangedEvent() => DispatchEvent(new DeliveryChampChangedEvent());

    protected override int TakePointsOfWin(bool isHard) => GetDeliveryChampCurrentLevelPoints(isHard);

    private void CreateRound(DateTime start)
    {
        data.botGroup = DetermineBotGroup();
        data.hasGivenInfLives = false;
        var configId = PickConfigInGroup(data.botGroup, data.configId);
        var top = GetBotConfigScores(configId) is [var first, ..] ? first : DefaultTopScore;
        var maxPoint = RoundToInt(top * (1 + Dice.Range(-MAX_POINT_VARIATION, MAX_POINT_VARIATION)));
        BeginRound(start, WindowDays, configId, Math.Max(maxPoint, 1));
    }

    // Which bots a player meets, and how they score over the window.

    protected override int[]? BotScores => GetBotConfigScores(data.configId);
    protected override float LateStartSeconds => LATE_START_FRACTION * Length;
    protected override float FinalPhaseSeconds => TENSION_FRACTION * Length;

    /// <summary>The class of the next round's bots, from 1 (hardest) to 4.</summary>
    public int DetermineBotGroup() => m_sessionModel.Days < 1 ? DEFAULT_GROUP : ClassByLevelsPerDay(week: (m_sessionModel.Days - 1) / 7);

    /// <summary>The sheet's rows by their keys; null when it is empty.</summary>
    public static DeliveryChampBotConfig[]? GetSortedBotConfigs() =>
        Sheets.GetDeliveryChampBotConfigs() is { Count: > 0 } rows ? [.. rows.OrderBy(static row => row.config)] : null;

    /// <summary>A key from the group's quarter of the sheet; another than the excluded one if the quarter has several.</summary>
    public static int PickConfigInGroup(int group, int pExcludeConfigId)
    {
        if (GetSortedBotConfigs() is not { } sorted)
        {
            Log.Warning("[DeliveryChamp] DeliveryChampBotConfigs is empty; keeping the previous config.");
            return pExcludeConfigId;
        }
        var perGroup = Math.Max(sorted.Length / TOTAL_GROUPS, 1);
        var offset = perGroup * (Math.Clamp(group, 1, TOTAL_GROUPS) - 1);
        var slice = offset < sorted.Length ? sorted[offset..(offset + perGroup)] : sorted;
        var choices = Array.FindAll(slice, row => row.config != pExcludeConfigId);
        return choices.Length > 0 ? choices[Dice.Range(0, choices.Length)].config : pExcludeConfigId;
    }

    /// <summary>A missing key takes the nearest row, with a warning. Null when the sheet is empty.</summary>
    public static int[]? GetBotConfigScores(int configId)
    {
        var nearest = Sheets.GetDeliveryChampBotConfigs().MinBy(row => Math.Abs((long)row.config - configId));
        if (nearest != null && nearest.config != configId)
        {
            Log.Warning($"[DeliveryChamp] Bot config {configId} missing from DeliveryChampBotConfigs "
                + $"(sheet needs {TOTAL_CONFIGS} rows); using config {nearest.config}.");
        }
        return nearest?.scores;
    }

    /// <summary>The strongest bots rise fastest at first. Luck fades as the window passes, so that every bot ends on its target.</summary>
    protected override int ScoreOf(LeagueBot bot, int secondsPassed)
    {
        var totalTicks = Math.Max(Length / TICK_INTERVAL, 1);
        var passed = Math.Min(secondsPassed / TICK_INTERVAL, totalTicks) / (float)totalTicks;
        var exponent = bot.Index switch
        {
            <= 2 => TOP_CURVE_EXPONENT,
            <= 9 => MID_CURVE_EXPONENT,
            _ => TAIL_CURVE_EXPONENT,
        };
        var noise = 1 + (1 - passed) * MAX_POINT_VARIATION * (2 * bot.Luck - 1);
        var share = Math.Clamp(MathF.Pow(passed, exponent) * noise, 0, 1);
        return bot.HeadStart + RoundToInt(share * Math.Max(bot.Target - bot.HeadStart, 0));
    }
}

/// <summary>What is saved of the delivery championship.</summary>
public sealed class DeliveryChampData : LeagueData
{
    public EventLeaderboardData<State_> deliveryChamp = new();
    /// <summary>The class of the round's bots, from 1 (hardest) to 4.</summary>
    public int botGroup;

    public override EventLeaderboardData<State_> Round { get => deliveryChamp; set => deliveryChamp = value; }
}
