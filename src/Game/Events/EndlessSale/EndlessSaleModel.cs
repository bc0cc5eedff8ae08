using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>The endless sale: a ladder of free and paid steps that opens once a week and is walked from its first step on.</summary>
public sealed partial class EndlessSaleModel : JObjectModel<EndlessSaleData>, IEndlessSaleModel
{
    [Inject] private IPlayerModelProgress m_playerProgress = null!;
    [Inject] private IRewardModel m_rewardModel = null!;
    [Inject] private PastRoundsModel m_pastRounds = null!;
    private float m_elapsedTime;
    private bool m_forceShownThisSession;
    private EndlessSaleConfig[] m_orderedSteps = [];
    private List<EndlessSaleConfig>? m_orderedStepsSource;
    private RPlayerPrefBool? m_activeTestMode;

    /// <summary>Set by the developers' options: a week that was already played may open once more.</summary>
    private bool m_mayRepeatWeek;

    /// <summary>Null when neither the shipped nor the remote values name the sale.</summary>
    public EndlessSaleOperationConfig? RemoteConfig => DataConfigCollection.Instance.remote.live_ops_operation.value.endlessSale;

    /// <summary>The rows of the sheet in the order in which they are walked.</summary>
    public IReadOnlyList<EndlessSaleConfig> Steps
    {
        get
        {
            var rows = DataConfigCollection.Instance.endlessSales;
            if (rows == m_orderedStepsSource) return m_orderedSteps;
            m_orderedStepsSource = rows;
            return m_orderedSteps = [.. rows.OrderBy(static row => row.order)];
        }
    }

    public int TotalSteps => Steps.Count;
    public bool Enabled => RemoteConfig != null && (Schedule.enabled || TestMode) && TotalSteps > 0;
    public int UnlockLevel => Enabled ? Schedule.unlockLevel : LiveOpsOperationConfig.ClosedLevel;
    public int TeaseLevel => Enabled ? Schedule.teaseLevel : LiveOpsOperationConfig.ClosedLevel;
    public bool IsUnlocked => m_playerProgress.Level >= UnlockLevel;
    public bool IsTeased => m_playerProgress.Level >= TeaseLevel && !IsUnlocked;
    public bool IsActivated => IsUnlocked && data.running && CurrentStep != null && WeekCountdown > 0;
    public bool IsLadderCompleted => data.running && data.stepIndex >= TotalSteps;

    public EndlessSaleConfig? CurrentStep => GetStep(data.stepIndex);
    public EndlessSaleConfig? NextStep => GetStep(data.stepIndex + 1);
    public int StepNumber => data.stepIndex + 1;
    public bool IsCurrentStepPaid => IsPaidStep(CurrentStep);

    /// <summary>Null unless the current step is paid.</summary>
    public string? CurrentIapId => IsCurrentStepPaid ? CurrentStep!.iap_id : null;

    public int WeekCountdown => Math.Max(data.weekEndAt - Now, 0);
    /// <summary>For clocks on screen, which allow for summer time.</summary>
    public float WeekSecondsLeft => Math.Max(TimeHelper.GetSecondsTillLocal(data.weekEndAt), 0);
    public int StepCountdown => (int)MathF.Round(data.step.GetEndCountdown());

    /// <summary>-1 when no free step has rewards.</summary>
    public int FirstFreeStepIndex => Enumerable.Range(0, TotalSteps).FirstOrDefault(i => !IsPaidStep(Steps[i]) && HasRewards(Steps[i]), -1);

    public bool IsFirstFreeStepClaimed => FirstFreeStepIndex is >= 0 and var index && IsStepConsumed(index);

    /// <summary>The panel opens by itself once a day and once a run, until the first free reward is taken.</summary>
    public bool ShouldForceShow => IsActivated && !m_forceShownThisSession && !IsFirstFreeStepClaimed && !ForceShownToday;

    public bool ForceShownToday => data.forceShownAt >= 1 && TimeHelper.IsToday(data.forceShownAt);

    private EndlessSaleOperationConfig Schedule => RemoteConfig ?? new();
    private static int Now => TimeHelper.GetNowTimestamp(utcTime: false);

    public static bool IsPaidStep([NotNullWhen(true)] EndlessSaleConfig? step) => step is { iap_id.Length: > 0 };

    public static bool HasRewards([NotNullWhen(true)] EndlessSaleConfig? step) => step is { rwTypes.Length: > 0 };

    public static bool IsEmptyStep([NotNullWhen(false)] EndlessSaleConfig? step) => !IsPaidStep(step) && !HasRewards(step);

    protected override void Init()
    {
        m_activeTestMode ??= new("EndlessSaleTestMode");
        EventDispatcher.AddListener<LevelChangedEvent>(OnLevelChanged);
    }

    public override void OnPostLoad(int utcNowTimestamp, int offlineSeconds) => LoadEndlessSale();

    public override void OnRemoteConfigFetched() => LoadEndlessSale();

    public override void OnPause(bool pause, int utcNowTimestamp, int offlineSeconds)
    {
        if (!pause) LoadEndlessSale();
    }

    public override void OnUpdate(float deltaTime)
    {
        m_elapsedTime += deltaTime;
        if (m_elapsedTime < 1) return;
        m_elapsedTime -= 1;
        UpdateTimers(1);
    }

    /// <summary>Null out of range.</summary>
    public EndlessSaleConfig? GetStep(int index) => index >= 0 && index < TotalSteps ? Steps[index] : null;

    /// <summary>The step's own rows, without those of its shop item; null when it has none.</summary>
    public RewardConfig[]? GetStepRewards(int index) => GetStep(index) is var step && HasRewards(step) ? step.GetRewards() : null;

    /// <summary>Null for a free step.</summary>
    public ShopItemConfig? GetStepShopItem(int index) => DataConfigCollection.Instance.GetShopItem(GetStep(index)?.iap_id ?? "");

    public bool IsStepConsumed(int index) => index < data.stepIndex || data.consumedSteps.Contains(index);

    public void MarkForceShown()
    {
        m_forceShownThisSession = true;
        data.forceShownAt = Now;
        DataManager.Instance.Save(now: false);
    }

    private void OnLevelChanged(LevelChangedEvent e)
    {
        if (m_playerProgress.Level == UnlockLevel) LoadEndlessSale();
    }

    private static void NotifyChanged()
    {
        DataManager.Instance.Save(now: false);
        DispatchEvent(new EndlessSaleChangedEvent());
    }

    // Claiming and buying steps.

    /// <summary>False while the sale is closed, completed, or frozen by the weekly limit of purchases.</summary>
    private bool IsStepOnOffer => IsActivated && data.step.endAt >= 1;

    private bool IsBelowBuyLimit => Schedule.buyLimitPerWeek < 1 || data.buyInWeek < Schedule.buyLimitPerWeek;

    /// <summary>Grants the current step when it is free, and saves. Null when there is nothing to claim.</summary>
    public RewardConfig[]? ClaimFreeStep()
    {
        if (!IsStepOnOffer || IsCurrentStepPaid) return null;
        return DataManager.Instance.Transact(() =>
        {
            var granted = ConsumeCurrentStep();
            AdvanceStep(Now);
            return granted;
        });
    }

    /// <summary>The first step from the current one on that sells this product and is not consumed; -1 when there is none.</summary>
    public int FindStepIndex(string? iapId)
    {
        if (string.IsNullOrEmpty(iapId)) return -1;
        for (var i = Math.Max(data.stepIndex, 0); i < TotalSteps; i++)
            if (Steps[i].iap_id == iapId && !IsStepConsumed(i)) return i;
        return -1;
    }

    public bool CanBuyStep(int index) => IsStepOnOffer && !IsStepConsumed(index) && IsPaidStep(GetStep(index)) && IsBelowBuyLimit;

    public bool IsStepPurchasable(string iapId) => CanBuyStep(FindStepIndex(iapId));

    public string ResolveStepIapId(string productId) =>
        Steps.FirstOrDefault(step => IsPaidStep(step) && (productId == step.iap_id || productId == "sk_" + step.iap_id))?.iap_id
        ?? productId;

    public RewardConfig[]? OnStepPurchased(string iapId)
    {
        KeepWeekCurrent(); // else a payment in the week's last tick opens steps that are put away at once
        var bought = FindBoughtStep(iapId);
        if (bought < 0) return null;

        var now = Now;
        data.totalBuy++;
        data.buyInWeek++;
        data.lastBuyAt = now;

        var granted = new List<RewardConfig>();
        for (var i = data.stepIndex; i <= bought; i++)
        {
            if (IsEmptyStep(GetStep(i)) || data.consumedSteps.Contains(i)) continue;
            data.stepIndex = i;
            granted.AddRange(ConsumeCurrentStep() ?? []);
        }

        data.stepIndex = bought;
        TrackEvent(PLACEMENT_BUY, StepNumber);
        AdvanceStep(now);
        return granted.Count > 0 ? [.. granted] : null;
    }

    public void AdvanceStep(int now)
    {
        data.stepIndex++;
        SkipEmptySteps();
        if (CurrentStep == null) TrackEvent(PLACEMENT_COMPLETED, data.buyInWeek);
        OfferStep(now);
        NotifyChanged();
    }

    /// <summary>Starts the present step's clock, unless the ladder is completed or the week's purchases are used up.</summary>
    private void OfferStep(int now)
    {
        if (CurrentStep != null && IsBelowBuyLimit) StartStepClock(now);
        else ClearStepClock();
    }

    /// <summary>The step that a payment for this product counts for; -1, with a warning, when the ladder has none.</summary>
    private int FindBoughtStep(string iapId)
    {
        if (!data.running)
        {
            Log.Warning("[EndlessSale] Bought '" + iapId + "' while the weekly window was closed.");
            return -1;
        }

        if (FindStepIndex(iapId) is >= 0 and var index) return index;
        if (IsCurrentStepPaid)
        {
            Log.Warning($"[EndlessSale] Bought '{iapId}' but no step ahead gates on it — advancing from the offered step {StepNumber}.");
            return data.stepIndex;
        }

        Log.Warning($"[EndlessSale] Bought '{iapId}' but no step ahead gates on it and step {StepNumber} is not a paid gate"
            + " — ladder left untouched.");
        return -1;
    }

    /// <summary>Grants and reports the current step's own rows; null when it has none.</summary>
    private RewardConfig[]? ConsumeCurrentStep()
    {
        var step = CurrentStep;
        var rows = GetStepRewards(data.stepIndex);
        var granted = rows == null
            ? null
            : m_rewardModel.ClaimRewards(Constant.PLACEMENT_ENDLESS_SALE, group_placement: Constant.PLACEMENT_GROUP_IAP, rows);
        if (!data.consumedSteps.Contains(data.stepIndex)) data.consumedSteps.Add(data.stepIndex);
        if (!IsPaidStep(step)) TrackIapClaim(step);
        TrackRewards(granted, step);
        return granted;
    }

    // The weekly window and the clock of the step on offer.

    private bool IsStepOverdue => !IsLadderCompleted && data.step.endAt >= 1 && Now >= data.step.endAt && data.step.endAt < data.weekEndAt;

    /// <summary>Whether the time lies inside the span in which the sale is held at all.</summary>
    public bool IsInConfigWindow(int now) =>
        RemoteConfig != null && now >= Schedule.startAt && (Schedule.endAt < 1 || now < Schedule.endAt);

    /// <summary>Catches up with the calendar after a load, a pause or new remote values.</summary>
    public void LoadEndlessSale()
    {
        if (KeepWeekCurrent() && IsStepOverdue) ExpireStep();
    }

    public void UpdateTimers(int elapsedSeconds)
    {
        if (KeepWeekCurrent() && data.step.UpdateTime(elapsedSeconds) && IsStepOverdue) ExpireStep();
    }

    /// <summary>Opens this week's window. False when the sale is locked, is already open, or this week's window is over.</summary>
    public bool TryStartWeek()
    {
        var now = Now;
        if (!Enabled || !IsUnlocked || data.running || !IsInConfigWindow(now)) return false;
        var start = Schedule.GetWindowStart(TimeHelper.UnixTimestampToDateTime(now)).ToUnixTimestampInt();
        var end = start + Schedule.WindowDurationSeconds;
        if (now >= end) return false;

        var isNew = m_mayRepeatWeek;
        if (!isNew)
        {
            // A week that the clock comes back to goes on as it was left, and gives no free step again.
            int? left = data.weekEndAt == 0 ? null : data.weekStartAt;
            if (m_pastRounds.Turn(LiveOpsFeature.EndlessSale, data, left, start, IsBought) is not { } saved) return false;
            if (saved.Length > 0) data.Load(saved);
            isNew = start != data.weekStartAt;
        }
        m_mayRepeatWeek = false;

        data.weekStartAt = start;
        data.weekEndAt = end;
        data.running = true;
        if (isNew) BeginLadder();
        OfferStep(now);
        NotifyChanged();
        return true;
    }

    private static bool IsBought(string week) => FieldJson.Read<EndlessSaleData>(week).buyInWeek > 0;

    private void BeginLadder()
    {
        data.weekIndex++;
        data.activatedAtLevel = m_playerProgress.Level;
        ReturnToFirstStep();
        m_playerProgress.AddLiveOpsAttemptNumber(LiveOpsFeature.EndlessSale);
    }

    public void CloseWeek()
    {
        if (data.running && !IsLadderCompleted) TrackEvent(PLACEMENT_EXPIRED, StepNumber);
        data.running = false;
        ClearStepClock();
        NotifyChanged();
    }

    /// <summary>The step on offer was not taken in time: the ladder starts again.</summary>
    public void ExpireStep()
    {
        TrackEvent(PLACEMENT_EXPIRED, StepNumber);
        ReturnToFirstStep();
        StartStepClock(Now);
        NotifyChanged();
    }

    public void SkipEmptySteps()
    {
        while (data.stepIndex < TotalSteps && IsEmptyStep(CurrentStep)) data.stepIndex++;
    }

    public void StartStepClock(int now)
    {
        var duration = Schedule.stepDuration;
        data.step.startAt = now;
        data.step.endAt = duration > 0 && duration < data.weekEndAt - now ? now + duration : data.weekEndAt;
    }

    /// <summary>Closes a week that is over and opens one that is due. True when the week that was open goes on.</summary>
    private bool KeepWeekCurrent()
    {
        if (!Enabled || !IsUnlocked) return false;
        if (data.running && (Now < data.weekStartAt || Now >= data.weekEndAt || !IsInConfigWindow(Now))) CloseWeek();
        if (data.running) return true;
        TryStartWeek();
        return false;
    }

    private void ReturnToFirstStep()
    {
        data.stepIndex = 0;
        data.buyInWeek = 0;
        data.consumedSteps.Clear();
        SkipEmptySteps();
    }

    private void ClearStepClock()
    {
        data.step.startAt = 0;
        data.step.endAt = 0;
    }
}
