using static LiveOps.Data.LeagueData;

namespace LiveOps.Data;

/// <summary>The league that runs from Monday to Thursday. Every win counts the same, and a hard level double.</summary>
public sealed partial class DeliveryChampModel : LeagueModel<DeliveryChampData>
{
    public const int WINDOW_DAYS = 4;
    public const int WINDOW_DAYS_ALL_WEEK = 7;
    public const int POINTS_NORMAL = 2;
    public const int POINTS_HARD = 4;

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
}
