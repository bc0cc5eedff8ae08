namespace LiveOps.UI;

/// <summary>
/// The race in small, at the foot of a popup: the five participants, or an invitation to join. In a level it shows only a round
/// that is in progress. It decides anew whenever its popup opens.
/// </summary>
public sealed partial class RaceBottomUI : Component, INeedsRect
{
    private static CompetitionModel Model => DataManager.Instance.CompetitionModel;
    private static RaceData Race => Model.data.race;
    private static bool m_isInGame => HomeUIRoot.Instance == null;

    public void Refresh()
    {
        var records = Model.GetRaceRecords().records;
        m_plate.SetActive(records != null && (m_isInGame ? DataManager.Instance.IsRaceInProgress : Model.IsRaceActivated));
        m_records.Free();
        foreach (var record in records ?? [])
        {
            var view = m_records.Obtain(m_recordsContainer);
            view.Init(record, record.IsMyRecord);
            view.SetActive(true);
        }
        m_txtDuration.ShowTimeLeft(SecondsLeft, onOver: Refresh);
        m_recordsContainer.SetActive(Race.round.IsInProgress);
        m_joinContainer.SetActive(!Race.round.IsInProgress);
        withHeart.SetActive(!Race.giftedWeeklyHeart);
        noHeart.SetActive(Race.giftedWeeklyHeart);
        m_txtJoin.LocalizeLiveOps(Race.giftedWeeklyHeart ? LocalizationLiveOps.Race_Join_Msg : LocalizationLiveOps.Join_15_min_race);
    }

    protected override void OnCreated() => m_btnJoin.Clicked += Join;

    protected override void OnEnabled()
    {
        Refresh();
        if (m_plate.ActiveSelf) Model.TrackRaceImpression("mini_view");
    }

    protected override void OnFocus(bool focused)
    {
        if (focused) Refresh();
    }

    /// <summary>Until the round's end; without a round, until the week's.</summary>
    private static float SecondsLeft() => Race.round.State switch
    {
        RaceRoundData.State_.Racing => Race.round.Duration,
        RaceRoundData.State_.Finished => 0,
        _ => TimeHelper.GetSecondsTillLocal(Race.endAt),
    };

    private static void Join()
    {
        if (!OnlineContestButton.CheckOnline()) return;
        HomeUIRoot.PanelHome?.ShowPanelRace(queue: false);
        Model.TrackRaceImpression("mini_view_joined");
    }
}
