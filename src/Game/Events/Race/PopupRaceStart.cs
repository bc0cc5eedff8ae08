namespace LiveOps.UI;

/// <summary>Invites to the next round of the race, with its goal, its chest and the week's gift.</summary>
public sealed partial class PopupRaceStart : ContestStartPopup
{
    private static CompetitionModel Model => PanelHome.CompetitionModel;

    public override void UpdateMessage()
    {
        Model.GetRaceRecords(); // begins the new week when the old one is over
        heart.SetActive(!Model.data.race.giftedWeeklyHeart);
        m_prize.ShowStage(Model.GetNextRoundId());
        m_txtMessage.Text = LocalizationLiveOps.Get(LocalizationLiveOps.Race_Round_Rule_X_Msg, Model.GetNextRoundTarget());
        m_txtOffer.LocalizeLiveOps(heart.ActiveSelf ? LocalizationLiveOps.Join_15_min_race : LocalizationLiveOps.Race_Join_Msg);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnJoin.Clicked += Join;
        m_btnInfo.Clicked += () => PushPanelToTop(m_popupRaceIntro, hidePusher: true);
        m_txtDuration.CountDown(static () => TimeHelper.GetSecondsTillLocal(Model.data.race.endAt), onOver: UpdateMessage);
    }

    protected override void AfterShowing()
    {
        base.AfterShowing();
        Model.TrackRaceImpression("_home");
    }

    protected override void OnClosedByPlayer() => Model.TrackRaceClose();

    private void Join()
    {
        if (!OnlineContestButton.CheckOnline()) return;
        Back();
        HomeUIRoot.PanelHome?.ShowRaceSearchComponent(queue: false);
    }
}
