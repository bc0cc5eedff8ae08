using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>The battle pass: a ladder with a free and a paid track, which won levels climb from the 1st to the 28th of a month.</summary>
public sealed partial class BattlePassModel : JObjectModel<BattlePassData>
{
    public const string EventName = "BattlePass";
    private const int LastDay = 28;

    [Inject] private IPlayerModelInventory m_playerInventory = null!;
    [Inject] private IPlayerModelProgress m_playerProgress = null!;
    [Inject] private IRewardModel m_rewardModel = null!;
    [Inject] private PastRoundsModel m_pastRounds = null!;
    private RPlayerPrefBool? m_activeTestMode;

    /// <summary>True once the remote values have been applied in this run. Until then the pass is neither running nor over.</summary>
    public bool Fetched { get; private set; }

    public LiveOpsOperationConfig BPRemoteCfg => DataConfigCollection.Instance.remote.live_ops_operation.value.battlePass;
    public BattlePassConfig BPConfig => DataConfigCollection.Instance.remote.battle_pass.value;

    public float StartCountdown => data.timer.GetStartCountdown();
    public float EndCountdown => data.timer.GetEndCountdown();
    public bool IsEnabled => BPRemoteCfg.enabled || ToggleTestMode || data.premiumUnlocked;
    public int UnlockLevel => IsEnabled ? BPRemoteCfg.unlockLevel : QuestsModel.Never;
    public int TeaseLevel => IsEnabled ? BPRemoteCfg.teaseLevel : QuestsModel.Never;
    public bool IsUnlocked => m_playerProgress.Level >= UnlockLevel;
    public bool IsEventActivated => Fetched && IsUnlocked && StartCountdown <= 0 && EndCountdown > 0;
    public bool IsEventEnded => Fetched && IsUnlocked && IsSeasonOver;
    public bool IsPremiumUnlocked => data.premiumUnlocked;

    /// <summary>An earlier season ended with rewards that were reached and not claimed.</summary>
    public bool OwesRewards => m_pastRounds.IsOwing(LiveOpsFeature.BattlePass);

    private bool IsSeasonOver => data.timer.endAt > 0 && Now >= data.timer.endAt;
    private static int Now => TimeHelper.GetNowTimestamp(utcTime: false);
    private static DateTime ThisMonth => TimeHelper.GetStartTimeOfMonth(TimeHelper.GetNow(utcTime: false));

    protected override void Init() => EventDispatcher.AddListener<LevelWonEvent>(OnLevelWon);

    public override void OnPostLoad(int utcNowTimestamp, int offlineSeconds)
    {
        m_activeTestMode ??= new("ToggleTestMode");
        EnsureValidState();
        UpdateTimer(offlineSeconds);
    }

    public override void OnUpdate(float deltaTime) => UpdateTimer(deltaTime);

    public override void OnPause(bool pause, int utcNowTimestamp, int offlineSeconds) => UpdateTimer(offlineSeconds);

    public override void OnRemoteConfigFetched()
    {
        EnsureValidState();
        Fetched = true;
        ActivateEvent();
        DispatchEvent(new BattlePassInitializedEvent());
    }

    /// <summary>Begins the present month's season in a game that has been running since an earlier month.</summary>
    public void CatchUpWithCalendar()
    {
        if (Fetched && !IsThisMonths(data.timer)) ActivateEvent();
    }

    /// <summary>Remembers that the player hears of the season's end.</summary>
    public void NoteEndPopup()
    {
        if (!IsEventEnded || data.showEndPopup) return;
        data.showEndPopup = true;
        DataManager.Instance.Save(now: false);
    }

    /// <summary>The season's length in seconds; 0 before the first one.</summary>
    public int GetDuration() => data.timer.startAt < 1 || data.timer.endAt < 1 ? 0 : data.timer.endAt - data.timer.startAt;

    /// <summary>The share of the season that is still to come.</summary>
    public float GetDurationProgress() => GetDuration() > 0 ? (data.timer.endAt - Now) / (float)GetDuration() : 0;

    /// <summary>Returns to the first level with nothing claimed. Raises no event.</summary>
    public void ResetProgress(bool keepPremium)
    {
        data.currentLevel = 1;
        data.totalXP = 0;
        data.claimedFreeLevels.Clear();
        data.claimedPremiumLevels.Clear();
        data.bonusBankValue = 0;
        data.bonusClaimed = false;
        data.showEndPopup = false;
        if (keepPremium) return;
        RevokeActiveRewards();
        data.premiumUnlocked = false;
    }

    /// <summary>Moves the pass to the present month.</summary>
    private void ActivateEvent()
    {
        if (IsThisMonths(data.timer)) SetWindow(ThisMonth);
        else DataManager.Instance.Transact(TurnToThisMonth);
        if (data.premiumUnlocked && IsSeasonOver) RevokeActiveRewards();
        NotifyUpdated();
    }

    /// <summary>Begins a season, or goes on with one that the clock has come back to. Returns the goods that a new one brings.</summary>
    private RewardConfig[] TurnToThisMonth()
    {
        var start = ThisMonth.ToUnixTimestampInt();
        if (start > data.timer.startAt && IsUnlocked && data.totalXP > 0)
            foreach (var (placement, rows) in TakeAll()) m_pastRounds.Owe(LiveOpsFeature.BattlePass, placement, rows);
        if (m_pastRounds.Turn(LiveOpsFeature.BattlePass, data, data.timer.startAt, start) is not { } saved) return [];

        if (saved.Length == 0)
        {
            SetWindow(ThisMonth);
            return StartSeason();
        }
        RevokeActiveRewards();
        data.Load(saved);
        if (data.premiumUnlocked && !IsSeasonOver) GrantPerks();
        return [];
    }

    private static bool IsThisMonths(EventClockData season) =>
        TimeHelper.GetStartTimeOfMonth(TimeHelper.UnixTimestampToDateTime(season.startAt)) == ThisMonth;

    private void SetWindow(DateTime firstDay)
    {
        data.timer.startAt = firstDay.ToUnixTimestampInt();
        data.timer.endAt = firstDay.AddDays(LastDay).ToUnixTimestampInt() - 1;
    }

    /// <summary>Returns the goods of a pass that was paid for after the last season.</summary>
    private RewardConfig[] StartSeason()
    {
        data.id++;
        ResetProgress(keepPremium: false);
        if (!data.premiumCarried) return [];
        data.premiumCarried = false;
        return OpenPremiumTrack(data.carriedBonusLevel);
    }

    private void UpdateTimer(float elapsedSeconds)
    {
        if (!data.timer.UpdateTime(elapsedSeconds)) return;
        if (data.premiumUnlocked && IsSeasonOver) RevokeActiveRewards();
        NotifyUpdated();
    }

    private void OnLevelWon(LevelWonEvent e)
    {
        CatchUpWithCalendar();
        AddXP(DifficultyNames.Choose(e.difficult, BPConfig.defaultPoint, BPConfig.hardPoint, BPConfig.superHardPoint));
    }

    private static void NotifyUpdated() => DispatchEvent(new BattlePassUpdatedEvent());
}
