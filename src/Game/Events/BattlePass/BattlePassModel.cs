using Newtonsoft.Json;
using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>The battle pass: a ladder with a free and a paid track, which won levels climb from the 1st to the 28th of a month.</summary>
public sealed partial class BattlePassModel : JObjectModel<BattlePassData>
{
    public const string EventName = "BattlePass";
    private const int LastDay = 28;

    public const int BankCapacity = MAX_BONUS_MILESTONES * BONUS_COIN_PER_MILESTONE;
    private const int BONUS_MILESTONE_POINT = 5;
    private const int BONUS_COIN_PER_MILESTONE = 50;
    private const int MAX_BONUS_MILESTONES = 20;
    private const string BankPlacement = "battle_pass_bonus_bank";
    private const int MostBonusXP = MAX_BONUS_MILESTONES * BONUS_MILESTONE_POINT;

    [Inject] private IPlayerModelInventory m_playerInventory = null!;
    [Inject] private IPlayerModelProgress m_playerProgress = null!;
    [Inject] private IRewardModel m_rewardModel = null!;
    [Inject] private PastRoundsModel m_pastRounds = null!;
    private RPlayerPrefBool? m_activeTestMode;
    /// <summary>What the clock showed a frame ago.</summary>
    private int m_shown;

    /// <summary>True once the remote values have been applied in this run. Until then the pass is neither running nor over.</summary>
    public bool Fetched { get; private set; }

    public LiveOpsOperationConfig BPRemoteCfg => DataConfigCollection.Instance.remote.live_ops_operation.value.battlePass;
    public BattlePassConfig BPConfig => DataConfigCollection.Instance.remote.battle_pass.value;

    public float StartCountdown => data.timer.GetStartCountdown();
    public float EndCountdown => data.timer.GetEndCountdown();
    public bool IsEnabled => BPRemoteCfg.enabled || ToggleTestMode || data.premiumUnlocked;
    public int UnlockLevel => IsEnabled ? BPRemoteCfg.unlockLevel : LiveOpsOperationConfig.ClosedLevel;
    public int TeaseLevel => IsEnabled ? BPRemoteCfg.teaseLevel : LiveOpsOperationConfig.ClosedLevel;
    public bool IsUnlocked => m_playerProgress.Level >= UnlockLevel;
    public bool IsEventActivated => Fetched && IsUnlocked && StartCountdown <= 0 && EndCountdown > 0;
    public bool IsEventEnded => Fetched && IsUnlocked && IsSeasonOver;
    public bool IsPremiumUnlocked => data.premiumUnlocked;

    /// <summary>An earlier season ended with rewards that were reached and not claimed.</summary>
    public bool OwesRewards => m_pastRounds.IsOwing(LiveOpsFeature.BattlePass);

    /// <summary>The player has claimed something in this season or a recent one. Others may never have heard of the pass.</summary>
    public bool IsKnown => data.HasClaims || LeftSeasons.Any(static season => Read(season).HasClaims);

    private bool IsSeasonOver => data.timer.endAt > 0 && Now >= data.timer.endAt;
    private static int Now => TimeHelper.GetNowTimestamp(utcTime: false);
    private static DateTime ThisMonth => TimeHelper.GetStartTimeOfMonth(TimeHelper.GetNow(utcTime: false));

    protected override void Init() => EventDispatcher.AddListener<LevelWonEvent>(OnLevelWon);

    public override void OnPostLoad(int utcNowTimestamp, int offlineSeconds)
    {
        m_activeTestMode ??= new("ToggleTestMode");
        TakeOverLatePayment();
        EnsureValidState();
        if (Fetched && !IsThisMonths(data.timer))
        {
            // A small correction at a month's end changes nothing about the month before, nor does a wrong clock that had begun no season.
            var correction = Math.Abs(Now - m_shown - offlineSeconds);
            var hadSeason = MonthOf(m_shown) == MonthOf(data.timer.startAt);
            ActivateEvent(isClockSet: hadSeason && correction > Constant.TIME_OF_A_DAY_IN_SECONDS);
        }
        UpdateTimer(offlineSeconds);
    }

    public override void OnUpdate(float deltaTime) => UpdateTimer(deltaTime);

    public override void OnPause(bool pause, int utcNowTimestamp, int offlineSeconds) => UpdateTimer(offlineSeconds);

    public override void OnPreSave(int utcNowTimestamp)
    {
        if (IsThisMonths(data.timer)) data.lastSeen = Now;
    }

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

    /// <summary>Returns to the first level with nothing claimed. Only the perks that it takes back raise events.</summary>
    public void ResetProgress(bool keepPremium)
    {
        data.currentLevel = 1;
        data.totalXP = 0;
        data.claimedFreeLevels.Clear();
        data.claimedPremiumLevels.Clear();
        data.bonusBankValue = 0;
        data.bonusClaimed = false;
        data.showEndPopup = false;
        data.claimsUnasked = 0;
        if (keepPremium) return;
        RevokeActiveRewards();
        data.premiumUnlocked = false;
        data.paidLate = false;
    }

    /// <summary>Moves the pass to the present month.</summary>
    /// <param name="isClockSet">The clock was set while the game runs, and had shown the month of the season that is left.</param>
    private void ActivateEvent(bool isClockSet = false)
    {
        if (IsThisMonths(data.timer)) SetWindow(ThisMonth);
        else DataManager.Instance.Transact(() => TurnToThisMonth(isClockSet));
        OpenWaitingPass();
        KeepPerks();
        NotifyUpdated();
    }

    private static bool IsThisMonths(EventClockData season) => MonthOf(season.startAt) == ThisMonth;

    private static DateTime MonthOf(int time) => TimeHelper.GetStartTimeOfMonth(TimeHelper.UnixTimestampToDateTime(time));

    private void SetWindow(DateTime firstDay)
    {
        data.timer.startAt = firstDay.ToUnixTimestampInt();
        data.timer.endAt = firstDay.AddDays(LastDay).ToUnixTimestampInt() - 1;
    }

    private void UpdateTimer(float elapsedSeconds)
    {
        m_shown = Now;
        if (!data.timer.UpdateTime(elapsedSeconds)) return;
        KeepPerks();
        NotifyUpdated();
    }

    private void OnLevelWon(LevelWonEvent e)
    {
        CatchUpWithCalendar();
        AddXP(DifficultyNames.Choose(e.difficult, BPConfig.defaultPoint, BPConfig.hardPoint, BPConfig.superHardPoint));
    }

    private static void NotifyUpdated() => DispatchEvent(new BattlePassUpdatedEvent());

    // XP, levels, and the bonus bank beyond the last one.

    public int MaxBPLevel => BPConfig.levels.Length;

    public bool IsMaxLevel() => data.currentLevel >= MaxBPLevel;

    /// <summary>The steps that the player has yet to reach.</summary>
    public int StepsLeft => Math.Max(0, MaxBPLevel - data.currentLevel);

    /// <summary>The total XP that opens a level.</summary>
    public int GetXPThreshold(int level)
    {
        if (level < 2) return 0;
        var sum = 0;
        foreach (var row in BPConfig.levels)
        {
            if (row.level > level) break;
            sum += row.point;
        }
        return Math.Max(sum, 0);
    }

    public int GetXPCap() => int.CreateSaturating(BPConfig.levels.Sum(static row => (long)row.point));

    public int ComputeLevelFromXP(int xp) => BPConfig.levels.TakeWhile(row => GetXPThreshold(row.level) <= xp).LastOrDefault()?.level ?? 1;

    /// <summary>Null when the ladder has no such level.</summary>
    public BattlePassLevelConfig? GetLevelConfig(int level) =>
        Array.Find(BPConfig.levels, row => row.level == level) ?? BPConfig.levels.ElementAtOrDefault(level - 1);

    /// <summary>Both amounts are 0 at the last level.</summary>
    public (int xpIntoLevel, int levelSpan, int currentLevel) GetProgress()
    {
        var level = ClampLevel(data.currentLevel);
        var start = GetXPThreshold(level);
        var span = level < MaxBPLevel ? Math.Max(0, GetXPThreshold(level + 1) - start) : 0;
        return (Math.Clamp(data.totalXP - start, 0, span), span, data.currentLevel);
    }

    /// <summary>What a bar shows of one level at this total XP. The span is at least 1, and 1 at the last level.</summary>
    public (int Filled, int Span) GetBar(int level, int totalXP)
    {
        var start = GetXPThreshold(level);
        var span = level >= MaxBPLevel ? 1 : Math.Max(1, GetXPThreshold(level + 1) - start);
        return (Math.Clamp(totalXP - start, 0, span), span);
    }

    /// <summary>Returns the number of levels gained. XP counts whenever the pass is unlocked, also after the season's end.</summary>
    public int AddXP(int amount)
    {
        if (amount <= 0 || MaxBPLevel == 0 || !IsUnlocked) return 0;
        var before = data.currentLevel >= 1 ? data.currentLevel : Math.Max(1, ComputeLevelFromXP(data.totalXP));
        SetXP(Math.Max(data.totalXP, (int)Math.Min((long)data.totalXP + amount, GetXPCap() + MostBonusXP)));
        DataManager.Instance.Save(now: false);
        var gained = Math.Max(data.currentLevel - before, 0);
        if (gained > 0 || data.totalXP > GetXPCap()) NotifyUpdated();
        return gained;
    }

    /// <summary>
    /// Fits the level to the ladder, which remote values may have changed. The XP stays, for a longer ladder may be on its way. A record
    /// with a level alone gets its XP.
    /// </summary>
    private void EnsureValidState()
    {
        data.currentLevel = Math.Max(data.currentLevel, 1);
        if (MaxBPLevel == 0) return;
        SetXP(data.totalXP > 0 ? data.totalXP : GetXPThreshold(data.currentLevel));
    }

    private void SetXP(int xp)
    {
        data.totalXP = Math.Max(xp, 0);
        data.currentLevel = ClampLevel(ComputeLevelFromXP(data.totalXP));
        var milestones = Math.Clamp((data.totalXP - GetXPCap()) / BONUS_MILESTONE_POINT, 0, MAX_BONUS_MILESTONES);
        data.bonusBankValue = milestones * BONUS_COIN_PER_MILESTONE;
    }

    private int ClampLevel(int level) => Math.Clamp(level, 1, Math.Max(1, MaxBPLevel));

    // Claiming rungs and the bank. The reward and the note that it was claimed reach the disk in one write.

    public bool CanClaimFree(int level) => IsReached(level) && !data.claimedFreeLevels.Contains(level);
    public bool CanClaimPremium(int level) => data.premiumUnlocked && IsReached(level) && !data.claimedPremiumLevels.Contains(level);
    public bool IsBonusBankFull() => data.bonusBankValue >= BankCapacity;
    public bool CanClaimBonusBank() => data.premiumUnlocked && IsBonusBankFull() && !data.bonusClaimed;

    /// <summary>Null when the ladder has no such level.</summary>
    public RewardConfig[]? GetRewardsForLevel(int level, bool premium) =>
        premium ? GetLevelConfig(level)?.GetPremiumRewards() : GetLevelConfig(level)?.GetFreeRewards();

    /// <summary>The cells of both tracks that wait, and the bank.</summary>
    public int GetClaimableRewardCount()
    {
        if (!IsUnlocked) return 0;
        var levels = Enumerable.Range(1, Math.Max(0, data.currentLevel)).ToArray();
        return levels.Count(level => Waits(level, premium: false)) + levels.Count(level => Waits(level, premium: true))
            + (CanClaimBonusBank() ? 1 : 0);
    }

    /// <summary>Returns what was granted; null when the cell cannot be claimed. A cell without rewards stays unclaimed.</summary>
    public RewardConfig[]? ClaimLevel(int level, bool premium) =>
        CanClaim(level, premium) ? DataManager.Instance.Transact(() => Grant(TakeLevel(level, premium))) : null;

    /// <summary>Returns the coins granted; 0 when the bank cannot be claimed.</summary>
    public int ClaimBonusBank() =>
        CanClaimBonusBank() ? (int)DataManager.Instance.Transact(() => Grant(TakeBank())).Sum(static row => row.value) : 0;

    /// <summary>Whether <see cref="ClaimLeftovers"/> has nothing to give but full banks.</summary>
    public bool IsBankAllThatIsLeft => (!IsEventEnded || GetClaimableRewardCount() == (CanClaimBonusBank() ? 1 : 0))
        && !m_pastRounds.data.owed.Exists(static owed => owed is { feature: LiveOpsFeature.BattlePass, placement: not BankPlacement });

    /// <summary>Claims everything that waits, in an ended season and from earlier ones. Rewards of one kind become one row.</summary>
    public RewardConfig[] ClaimLeftovers() => DataManager.Instance.Transact(() => RewardConfig.Sum(
        [.. IsEventEnded ? ClaimAllAvailableRewards() : [], .. m_pastRounds.Pay(static feature => feature == LiveOpsFeature.BattlePass)]));

    /// <summary>Claims everything that waits in this season. Rewards of one kind become one row.</summary>
    public RewardConfig[] ClaimAllAvailableRewards() =>
        DataManager.Instance.Transact(() => RewardConfig.Sum([.. TakeAll().SelectMany(Grant)]));

    /// <summary>Marks everything that waits as claimed, and tells what it is.</summary>
    private List<(string Placement, RewardConfig[] Rows)> TakeAll()
    {
        var taken = new List<(string, RewardConfig[])>();
        for (var level = 1; level <= data.currentLevel; level++)
        {
            taken.Add(TakeLevel(level, premium: false));
            taken.Add(TakeLevel(level, premium: true));
        }
        taken.Add(TakeBank());
        return taken;
    }

    private (string Placement, RewardConfig[] Rows) TakeLevel(int level, bool premium)
    {
        var rows = (CanClaim(level, premium) ? GetRewardsForLevel(level, premium) : null) ?? [];
        if (rows.Length > 0) (premium ? data.claimedPremiumLevels : data.claimedFreeLevels).Add(level);
        return (premium ? "battle_pass_premium" : "battle_pass_free", rows);
    }

    private (string Placement, RewardConfig[] Rows) TakeBank()
    {
        var isReady = CanClaimBonusBank();
        data.bonusClaimed |= isReady;
        return (BankPlacement, isReady ? [RewardConfig.Coins(data.bonusBankValue)] : []);
    }

    private RewardConfig[] Grant((string Placement, RewardConfig[] Rows) taken) =>
        taken.Rows.Length == 0 ? [] : m_rewardModel.ClaimRewards(taken.Placement, Constant.PLACEMENT_GROUP_EVENT, taken.Rows);

    private bool CanClaim(int level, bool premium) => premium ? CanClaimPremium(level) : CanClaimFree(level);

    /// <summary>A cell without rewards can be claimed for ever, and gives nothing.</summary>
    private bool Waits(int level, bool premium) => CanClaim(level, premium) && GetRewardsForLevel(level, premium) is { Length: > 0 };

    private bool IsReached(int level) => level > 0 && data.currentLevel >= level;
}

/// <summary>What is saved of the battle pass. A new season wipes the progress.</summary>
public sealed class BattlePassData : JObjectData
{
    /// <summary>The number of the season.</summary>
    public int id = 1;
    public int currentLevel = 1;
    public int totalXP;
    public bool premiumUnlocked;
    public List<int> claimedFreeLevels = [];
    public List<int> claimedPremiumLevels = [];
    public EventClockData timer = new();
    /// <summary>Coins, earned beyond the last level.</summary>
    public int bonusBankValue;
    public bool bonusClaimed;
    /// <summary>The player has been told of this season's end.</summary>
    public bool showEndPopup;
    /// <summary>The start of the local day on which the panel last opened unasked.</summary>
    public int lastTimeAutoShowed;
    /// <summary>Where older saves note a late payment and its bonus levels; loading moves them to the player.</summary>
    public bool premiumCarried;
    public int carriedBonusLevel;
    /// <summary>The pass was paid for after the season's end: it gives what was reached here, and opens another season.</summary>
    public bool paidLate;
    /// <summary>Claims that were made for a player who had made none, when the season was over.</summary>
    public int claimsUnasked;
    /// <summary>What the clock last showed in this season.</summary>
    public int lastSeen;
    /// <summary>Seconds from the last earlier time that the clock had shown to its arrival in this season.</summary>
    public int awayBefore = int.MaxValue;

    [JsonIgnore] public int ClaimCount => claimedFreeLevels.Count + claimedPremiumLevels.Count;
    /// <summary>The player has claimed something, or bought the pass.</summary>
    [JsonIgnore] public bool HasClaims => ClaimCount > claimsUnasked;
    [JsonIgnore] public bool Active => HasClaims || totalXP > 0 || premiumUnlocked;
}
