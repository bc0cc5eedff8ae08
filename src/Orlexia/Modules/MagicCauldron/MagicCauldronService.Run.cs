namespace Orlexia.MagicCauldron;

// A run from its activation to its end. The record is changed first, so that the host saves it together with what it grants.
public sealed partial class MagicCauldronService
{
    /// <summary>The elixir that was left at the end of the last complete run, and what was paid for it.</summary>
    public (int Elixir, IGameRewardData Reward) LastConversion { get; private set; } = (0, new GameRewardData());

    public override bool OnCheckActiveEvent()
    {
        if (!base.OnCheckActiveEvent()) return false;
        Tracking?.JoinEvent(Run);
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
        Tracking?.ClaimRewardEvent(Run, Progress("", "end_event"));
        ShowPopupMagicCauldronEnd().Forget(MANAGER_NAME);
    }

    private static void Grant(IGameRewardData[] rewards) =>
        IRequiredService<IGameRewardService>.Service.CollectRewardData(rewards, null, EventName, isSaveToServerNow: true);
}
