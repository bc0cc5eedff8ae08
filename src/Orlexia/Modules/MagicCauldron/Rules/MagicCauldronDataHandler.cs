namespace Orlexia.MagicCauldron;

/// <summary>Owns the Magic Cauldron's record. Every operation saves it, except those on the special-offer flags.</summary>
public sealed partial class MagicCauldronDataHandler : GameEventBase<MagicCauldronData>
{
    /// <summary>The elixir that a run begins with.</summary>
    public const int NumElixirBase = 3;

    public override string EventName => "MagicCauldron";
    public override IReadOnlyList<EventScheduleConfig> DefaultScheduleEvents => EventScheduleConfig.FirstHalfOfWeekSchedule;

    public bool IsEventStarted => _Data.isEventStarted;
    public IReadOnlyList<IReadOnlyList<int>> PlayerTried => _Data.playerTried;
    public int CurrentPlayerChooseRight => _Data.playerChooseRight;
    public IReadOnlyList<int> CurrentResult => _Data.result;
    public int PlayerElixir => _Data.playerElixir;
    public int PlayerStage => _Data.stageIdx;
    public int NumJoinEvent => _Data.numJoinEvent;
    public bool IsNeedConfirmNewEvent => _Data.isNeedConfirmNewEvent;
    public bool IsShowTooltipRw => _Data.isShowTooltipRw;
    public int PoolIdx => _Data.poolIdx;
    public int MaxColor => _Data.maxColor;
    public IReadOnlyList<int> SelectingElixirs => _Data.selectingElixirs;
    public int PoolCollectionID => _Data.poolCollectionID;
    public bool IsPlayTutorial => _Data.isPlayedTutorial;
    public bool IsSuccessFound => _Data.playerChooseRight.IsAllBitOne(MaxColor);
    public bool IsForceSuperEasyInitConfig => PoolCollectionID == 0 && _Data.countPlayInitConfig > 1;
    public bool CompletedEventOnce { get => _Data.isCompletedOnce; set => Change(ref _Data.isCompletedOnce, value); }
    public bool SeasonOfferActivated => _Data.seasonOfferActivated;
    public bool Td1Shown => _Data.td1Shown;
    public bool Td2Shown => _Data.td2Shown;
    public bool Td3Shown => _Data.td3Shown;

    /// <summary>Tells whether the configuration has the pool and the stage that a loaded record names.</summary>
    internal Predicate<MagicCauldronData>? FitsConfig { get; set; }

    public override void Init()
    {
        base.Init();
        if (_Data.IsPlayable() && FitsConfig?.Invoke(_Data) != false) return;
        Log.Error("[MagicCauldron] The saved record is damaged; the event begins anew");
        _Data = new();
        Save();
    }

    public override void ActiveEvent(DateTime pEndDate)
    {
        _Data.isEventStarted = false;
        _Data.isNeedConfirmNewEvent = true;
        _Data.playerElixir = NumElixirBase;
        _Data.numJoinEvent++;
        base.ActiveEvent(pEndDate);
    }

    public void StartEvent(int userSegment, int poolIdx)
    {
        _Data.poolCollectionID = userSegment;
        _Data.poolIdx = poolIdx;
        _Data.isEventStarted = true;
        _Data.isShowTooltipRw = true;
        if (userSegment == 0) _Data.countPlayInitConfig++;
        Save();
    }

    public void SetStageIndex(int index) => Change(ref _Data.stageIdx, index);

    /// <summary>An empty tray, no guesses, and a random recipe.</summary>
    public void SetStageData(int maxColor, int targetTry, int maxTry)
    {
        _Data.maxColor = maxColor;
        _Data.targetTry = targetTry;
        _Data.maxTry = maxTry;
        _Data.playerChooseRight = 0;
        _Data.playerTried = [];
        _Data.countNotFound = 0;
        ResetSelectingData();
        GenerateStartResult();
    }

    public void AddPlayerElixir(int amount) => SetPlayerElixir(PlayerElixir + amount);
    public void SetPlayerElixir(int amount) => Change(ref _Data.playerElixir, amount);
    public void OnConfirmNewEvent() => Change(ref _Data.isNeedConfirmNewEvent, false);
    public void OnConfirmShowTooltipRw() => Change(ref _Data.isShowTooltipRw, false);

    /// <summary>Either way, the next guess gets the tutorial's recipe.</summary>
    public void SetPlayTutorial(bool isPlayed)
    {
        IsGenerateForTutorial = true;
        Change(ref _Data.isPlayedTutorial, isPlayed);
    }

    public void TriggerSeasonOfferActivated() => _Data.seasonOfferActivated = true;
    public void TriggerTd1Shown() => _Data.td1Shown = true;
    public void TriggerTd2Shown() => _Data.td2Shown = true;
    public void TriggerTd3Shown() => _Data.td3Shown = true;

    public void ResetAllFlags()
    {
        _Data.seasonOfferActivated = false;
        _Data.td1Shown = false;
        _Data.td2Shown = false;
        _Data.td3Shown = false;
    }

    private void Change<T>(ref T field, T value)
    {
        field = value;
        Save();
    }
}
