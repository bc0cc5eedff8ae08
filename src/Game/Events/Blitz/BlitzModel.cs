using static LiveOps.Data.LeagueData;

namespace LiveOps.Data;

/// <summary>The one-day league of Fridays, Saturdays and Sundays, in which every win in a row multiplies the next one.</summary>
public sealed partial class BlitzModel : LeagueModel<BlitzData>
{
    public static readonly int[] MULTIPLIERS = [1, 5, 10, 20, 100];

    private const int LeastMaxPoint = 100;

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
}
