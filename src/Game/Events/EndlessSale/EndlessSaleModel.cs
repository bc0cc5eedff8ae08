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
}
