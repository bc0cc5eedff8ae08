namespace Orlexia.MagicCauldron;

/// <summary>Runs the Magic Cauldron: won levels give elixir, elixir buys guesses, and each recipe found pays a reward.</summary>
public sealed partial class MagicCauldronService()
    : LiveOpsService<MagicCauldronDataHandler, IMagicCauldronOperationConfig, MagicCauldronConfig, MagicCauldronAssets>(
        MagicCauldronAssets.CONFIG_NAME), IMagicCauldronQuests
{
    public const string MANAGER_NAME = "MagicCauldronService";

    private Action? onElixirClicked;
    private Action? onUpdateServerData;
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
}
