namespace Orlexia.MagicCauldron;

// What only a host uses: the flags of its special offers, and its testers' operations.
public sealed partial class MagicCauldronService
{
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
}
