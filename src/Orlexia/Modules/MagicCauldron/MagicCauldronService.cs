namespace Orlexia.MagicCauldron;

/// <summary>Runs the Magic Cauldron: won levels give elixir, elixir buys guesses, and each recipe found pays a reward.</summary>
public sealed class MagicCauldronService()
    : LiveOpsService<MagicCauldronDataHandler, IMagicCauldronOperationConfig, MagicCauldronConfig, MagicCauldronAssets>(
        MagicCauldronAssets.CONFIG_NAME), IMagicCauldronQuests
{
    public const string MANAGER_NAME = "MagicCauldronService";
    private const string EventName = nameof(Placement.magic_cauldron);

    private Action? onElixirClicked;
#pragma warning disable IDE0052 // Callers may subscribe, but nothing raises it.
    private Action? onUpdateServerData;
#pragma warning restore IDE0052
    private Action<bool>? onUpdateNotice;
    private Action<int>? onCompleteRecipes;

    /// <summary>Elixir won since it last flew into a home button. It is in the balance already.</summary>
    public int CacheElixir { get; set; }
    /// <summary>The player closed the board although a guess was affordable; the notice dot then rests until the next launch.</summary>
    public bool IsShowedPopupWithoutPlayInSession { get; set; }

    public override bool IsEventStarted => IsActive && _DataHandler.IsEventStarted;

    public override IMagicCauldronOperationConfig OperationConfig =>
        IRequiredService<IMagicCauldronOperationConfigProvider>.Service.MagicCauldronOperationConfig;

    public bool IsActive => _DataHandler.IsActive;
    /// <summary>The event runs, or has ended without the player's confirmation: home buttons show.</summary>
    public bool IsCanShowEvent => _DataHandler.IsNotConfirmedCompleted;
    public bool isCanShowHomeIcon => true;
    public EGameEventStatus Status => _DataHandler.EventStatus;
    public bool IsWaitingConfirmFinish => !IsActive && _DataHandler.IsEventStarted && IsCanShowEvent;
    public bool IsForcePopupFinish => IsReadyToForceFinish && IsWaitingConfirmFinish;
    public bool IsNeedConfirmNewEvent => _DataHandler.IsNeedConfirmNewEvent;
    public bool IsShowTooltipRw => _DataHandler.IsShowTooltipRw;
    public bool IsPlayTutorial => _DataHandler.IsPlayTutorial;

    public int ElixirCount { get => _DataHandler.PlayerElixir; set => _DataHandler.SetPlayerElixir(value); }
    public bool IsOutOfElixirs => ElixirCount < 1;
    public int PlayerStage => _DataHandler.PlayerStage;
    public int MaxConfigStage => _Config.MaxStage(PoolCollectionID, PoolIdx);
    /// <summary>Every stage of the run is paid.</summary>
    public bool IsRunComplete => PlayerStage >= MaxConfigStage;
    public int MaxColor => _DataHandler.MaxColor;
    public IReadOnlyList<int> SelectingElixirs => _DataHandler.SelectingElixirs;
    public bool IsSuccessFound => _DataHandler.IsSuccessFound;
    public bool IsSameSelection => _DataHandler.IsSameSelection;
    public int PoolCollectionID { get => _DataHandler.PoolCollectionID; set => _DataHandler.StartEvent(value, PoolIdx); }
    public int PoolIdx { get => _DataHandler.PoolIdx; set => _DataHandler.StartEvent(PoolCollectionID, value); }
    public IGameRewardData[] ChestRewards => _Config.GetChestReward(PoolCollectionID);
    /// <summary>What the present elixir would be converted into.</summary>
    public IGameRewardData EndReward => _Config.EndReward(ElixirCount);

    public void Init(IUpdateListenerService pUpdateService, ILevelPersistentDataService pLvPersistentDataService,
        MagicCauldronConfig magicCauldronConfig)
    {
        _DataHandler.FitsConfig = data => magicCauldronConfig.HasStage(data.poolCollectionID, data.poolIdx, data.stageIdx);
        InitBase(pUpdateService, pLvPersistentDataService, magicCauldronConfig);
    }

    public IReadOnlyList<int> GetCurrentResult() => _DataHandler.CurrentResult;
    /// <summary>Bit k is set when slot k is found.</summary>
    public int GetCurrentRight() => _DataHandler.CurrentPlayerChooseRight;
    /// <summary>Copies of the stage's guesses, the oldest first.</summary>
    public List<List<int>> GetAllPlayerTried() => [.. _DataHandler.PlayerTried.Select(static guess => guess.ToList())];
    public MagicCauldronStageConfig GetStageConfig(int stage) => _Config.GetStageConfig(PoolCollectionID, PoolIdx, stage);
    public IGameRewardData GetStageReward(int stage) => _Config.GetStageReward(PoolCollectionID, stage);
    public Color[] GetElixirColors() => _Config.GetColorUse(MaxColor);
    public Color GetElixirColor(int id) => _Config.GetColorUse(id + 1)[id];
    public string? GetPotSkinName() => _Config.GetPotSkinName(MaxColor);
    public int GetElixirRewardAmount(int pLevel) => _Config.GetDifficultyPoint(_LvService.GetLevelDifficultType(pLevel));

    public void AddElixirs(int amount) => _DataHandler.AddPlayerElixir(amount);
    public void RemovePlayerElixir() => ElixirCount = 0;
    public void RemoveCacheElixir() => CacheElixir = 0;
    /// <summary>Puts a colour into a slot, or empties it with −1. Filling the last slot makes the guess.</summary>
    public void ChangeSelectingElixirs(int index, int value) => _DataHandler.SetSelectionData(index, value);
    public void SetPlayerTutorial() => _DataHandler.SetPlayTutorial(true);
    public void OnConfirmNewEvent() => _DataHandler.OnConfirmNewEvent();
    public void OnConfirmShowTooltipRw() => _DataHandler.OnConfirmShowTooltipRw();

    /// <summary>The guided guess needs an untouched first stage, and elixir for every slot.</summary>
    public bool CheckCanShowTutorial() =>
        IsActive && PlayerStage == 0 && _DataHandler.PlayerTried.Count == 0 && SelectingElixirs.All(static color => color < 0)
        && ElixirCount >= Math.Max(MagicCauldronDataHandler.NumElixirBase, MaxColor);

    public bool IsCanPlayAtleastOneTime() => ElixirCount >= SelectingElixirs.Count(static color => color < 0);
    public bool IsShowHomeNoti() => !IsActive || (!IsShowedPopupWithoutPlayInSession && IsCanPlayAtleastOneTime());
    public void OnUpdateNotice() => onUpdateNotice?.Invoke(IsShowHomeNoti());
    public void InvokeOnElixirClicked() => onElixirClicked?.Invoke();

    public void RegisterOnElixirClicked(Action callback) => onElixirClicked += callback;
    public void UnregisterOnElixirClicked(Action callback) => onElixirClicked -= callback;
    public void RegisterOnUpdateServerData(Action callback) => onUpdateServerData += callback;
    public void UnregisterOnUpdateServerData(Action callback) => onUpdateServerData -= callback;
    public void RegisterOnUpdateNotice(Action<bool> callback) => onUpdateNotice += callback;
    public void UnregisterOnUpdateNotice(Action<bool> callback) => onUpdateNotice -= callback;
    void IMagicCauldronQuests.RegisterOnCompleteRecipes(Action<int> callback) => onCompleteRecipes += callback;
    void IMagicCauldronQuests.UnregisterOnCompleteRecipes(Action<int> callback) => onCompleteRecipes -= callback;

    // What only a host uses: the flags of its special offers, and its testers' operations.

    public bool SeasonOfferActivated => _DataHandler.SeasonOfferActivated;
    public bool Td1Shown => _DataHandler.Td1Shown;
    public bool Td2Shown => _DataHandler.Td2Shown;
    public bool Td3Shown => _DataHandler.Td3Shown;

    public void TriggerSeasonOfferActivated() => _DataHandler.TriggerSeasonOfferActivated();
    public void TriggerTd1Shown() => _DataHandler.TriggerTd1Shown();
    public void TriggerTd2Shown() => _DataHandler.TriggerTd2Shown();
    public void TriggerTd3Shown() => _DataHandler.TriggerTd3Shown();
    public void CheatResetShownFlags() => _DataHandler.ResetAllFlags();

    /// <summary>For testers: drops the present run and activates a new one for today and tomorrow, with its tutorial.</summary>
    public void ActiveEvent()
    {
        OperationConfig.IsEnable = true;
        OperationConfig.LevelUnlock = _LvService.CurrentLevel - 1;
        var today = MagicCauldronDataHandler.CycleDay;
        _DataHandler.CheatScheduleEvents = [new(today, today + 1)];
        _DataHandler.EndEvent();
        _DataHandler.ConfirmEventFinished();
        _DataHandler.SetPlayTutorial(false);
        OnCheckActiveEvent();
        SetStageIndex(0);
        ElixirCount = MagicCauldronDataHandler.NumElixirBase;
    }

    private void StartEvent_SpecialOffers() => _DataHandler.ResetAllFlags();

    // Each operation gives null, or shows nothing, when the module's assets cannot be loaded.

    public Task ShowPopupMagicCauldron(bool queue) => SetPopup<MagicCauldronPopup>(queue);
    public Task ShowPopupMagicCauldronStart(bool queue) => SetPopup<MagicCauldronPopupStart>(queue);
    public Task ShowPopupMagicCauldronInfo() => SetPopup<MagicCauldronPopupInfo>();
    public Task ShowPopupMagicCauldronStage() => SetPopup<MagicCauldronPopupStage>();
    public Task ShowPopupMagicCauldronEnd() => SetPopup<MagicCauldronPopupEnd>();
    public Task<MagicCauldronPopupLastChance?> ShowPopupMagicCauldronLastChance() => SetPopup<MagicCauldronPopupLastChance>();

    public async Task<Sprite?> GetPotSprite() => (await LoadAssets())?.GetPotSprite(MaxColor);
    public async Task<Sprite?> GetPotMask() => (await LoadAssets())?.GetPotMaskSprite(MaxColor);
    public Task<Sprite?> GetPotHomeIcon() => GetPotSprite();

    private async Task<MagicCauldronAssets?> LoadAssets() => await EnsureAssetCollectionLoaded() ? _AssetCollection.asset : null;

    private async Task<T?> SetPopup<T>(bool queue = false) where T : Popup
    {
        if (await LoadAssets() is not { } assets || assets.InstantiatePopup<T>() is not { } popup) return null;
        var container = IRequiredService<IPopupContainer>.Service;
        return await (queue ? container.AddPanelToQueue(popup) : container.SetPopup(popup));
    }

    // A run from its activation to its end. The record is changed first, so that the host saves it together with what it grants.

    /// <summary>The elixir that was left at the end of the last complete run, and what was paid for it.</summary>
    public (int Elixir, IGameRewardData Reward) LastConversion { get; private set; } = (0, new GameRewardData());

    public override bool OnCheckActiveEvent()
    {
        if (!base.OnCheckActiveEvent()) return false;
        Tracking?.JoinEvent(EventName, NumJoinEvent, IdConfig, PoolId);
        TrackElixir(EventLiveOps.ACTION_NAME._in, "active_event", MagicCauldronDataHandler.NumElixirBase);
        return true;
    }

    /// <summary>The player pressed Play: draws the run's pool of stages and opens the board. Stage 0 stays as it was activated.</summary>
    public void StartEvent()
    {
        var collection = GetNewScript();
        var pool = collection == 0 && _DataHandler.IsForceSuperEasyInitConfig
            ? _Config.GetRandomPoolSuperEasyInitConfig(PoolIdx)
            : _Config.GetRandomPoolIdx(collection, collection == PoolCollectionID ? PoolIdx : -1);
        _DataHandler.StartEvent(collection, pool);
        StartEvent_SpecialOffers();
        ShowPopupMagicCauldron(queue: false).Forget(MANAGER_NAME);
        TrackView(EventLiveOps.VIEW_FROM._popup);
    }

    /// <summary>Begins a stage with a new recipe.</summary>
    public void SetStageIndex(int stageIndex)
    {
        var stage = GetStageConfig(stageIndex);
        var tries = _Config.GetDifficulty(stage.color, stage.difficulty);
        _DataHandler.SetStageIndex(stageIndex);
        _DataHandler.SetStageData(stage.color, tries.minCombination, tries.maxCombination);
    }

    /// <summary>Pays the current stage, with the last one also the chest, and goes on to the next. Null when every stage is paid.</summary>
    public IGameRewardData? CollectReward()
    {
        if (IsRunComplete) return null;
        var reward = GetStageReward(PlayerStage);
        var next = PlayerStage + 1;
        if (next < MaxConfigStage) SetStageIndex(next);
        else _DataHandler.SetStageIndex(next);
        if (IsRunComplete) _DataHandler.CompletedEventOnce = true;

        Grant(IsRunComplete ? [reward, .. ChestRewards] : [reward]);
        onCompleteRecipes?.Invoke(1);
        TrackStagePaid();
        return reward;
    }

    /// <summary>
    /// Confirms a run that is complete or out of time. True when leftover elixir was converted, which the end popup shows.
    /// </summary>
    public bool CheckPlayerEndEvent()
    {
        // A recipe that was found just before the board closed has no later opening to be paid in.
        if (IsWaitingConfirmFinish && IsSuccessFound) CollectReward();
        var isComplete = IsCanShowEvent && IsRunComplete;
        var converts = isComplete && ElixirCount > 0;
        if (converts) ConvertLeftoverElixir();
        if (isComplete) OnPlayerEndEvent();
        if (!IsActive) OnPlayerEndEvent();
        return converts;
    }

    protected override void BeforeInvokeOnStartAction()
    {
        RemoveCacheElixir();
        IsShowedPopupWithoutPlayInSession = false;
        SetStageIndex(0);
    }

    protected override void OnLevelWin(int pLevel)
    {
        base.OnLevelWin(pLevel);
        if (!IsEventStarted || pLevel <= LevelUnlockEvent) return;
        var amount = GetElixirRewardAmount(pLevel);
        AddElixirs(amount);
        CacheElixir += amount;
        TrackElixir(EventLiveOps.ACTION_NAME._in, "level_up", amount);
    }

    private static int GetNewScript() => IOptionalService<IMagicCauldronConfigPoolCollectionIDService>.Service?.GetPoolCollectionID() ?? 0;

    private void ConvertLeftoverElixir()
    {
        LastConversion = (ElixirCount, EndReward);
        RemovePlayerElixir();
        Grant([LastConversion.Reward]);
        TrackElixir(EventLiveOps.ACTION_NAME._out, "end_event", LastConversion.Elixir);
        TrackClaim("", "end_event");
        ShowPopupMagicCauldronEnd().Forget(MANAGER_NAME);
    }

    private static void Grant(IGameRewardData[] rewards) =>
        IRequiredService<IGameRewardService>.Service.CollectRewardData(rewards, null, EventName, isSaveToServerNow: true);

    public int NumJoinEvent => _DataHandler.NumJoinEvent;
    public int IdConfig => PoolIdx;
    public int PoolId => PoolCollectionID + 1;

    private static ILiveOpsEventTracking? Tracking => IOptionalService<ILiveOpsEventTracking>.Service;

    /// <summary>Reports that the player opened the event.</summary>
    public void TrackView(EventLiveOps.VIEW_FROM from) =>
        Tracking?.ViewEvent(EventName, NumJoinEvent, pQualified: 1, from, IdConfig, PoolId);

    internal void TrackLockedView() =>
        Tracking?.ViewEvent(EventName, NumJoinEvent, pQualified: 0, EventLiveOps.VIEW_FROM._home, pConfigId: 0, pPoolId: 0);

    internal void TrackElixir(EventLiveOps.ACTION_NAME inOrOut, string placement, int amount) => Tracking?.InOutPointEvent(
        inOrOut, EventName, NumJoinEvent, IdConfig, PoolId, placement, GetEventDuration(), GetProgressTimeEvent(), "elixir", amount);

    private void TrackStagePaid()
    {
        TrackEligible($"{PlayerStage}", "");
        TrackClaim($"{PlayerStage}", "");
        Tracking?.CompletedMilestoneEvent(EventName, NumJoinEvent, IdConfig, PoolId,
            EventLiveOps.PLACEMENT_NAME._progression, $"{PlayerStage}", "", GetEventDuration(), GetProgressTimeEvent(), PlayerStage);
        if (!IsRunComplete) return;
        TrackEligible("", "complete_chest");
        TrackClaim("", "complete_chest");
    }

    private void TrackEligible(string id, string name) => Tracking?.EligibleForRewardEvent(EventName, NumJoinEvent, IdConfig, PoolId,
        EventLiveOps.PLACEMENT_NAME._progression, id, name, GetEventDuration(), GetProgressTimeEvent());

    private void TrackClaim(string id, string name) => Tracking?.ClaimRewardEvent(EventName, NumJoinEvent, IdConfig, PoolId,
        EventLiveOps.PLACEMENT_NAME._progression, id, name, GetEventDuration(), GetProgressTimeEvent());
}

/// <summary>Lets a host choose the pool collection of each new run. Without it, that is collection 0.</summary>
public interface IMagicCauldronConfigPoolCollectionIDService
{
    int GetPoolCollectionID();
}
