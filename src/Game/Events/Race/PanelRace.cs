using System.Collections;
using Analytics;
using Runtime.UI;
using static LiveOps.Data.RaceRoundData;

namespace LiveOps.UI;

/// <summary>The present round of the race: five lanes, the time left, the chest, and in the end the winner's claim.</summary>
public sealed partial class PanelRace : AnimatedPanelController
{
    /// <summary>The scores that the lanes show, added up; they only ever rise.</summary>
    private float m_shownScores;

    private static CompetitionModel Model => PanelHome.CompetitionModel;
    private static RaceRoundData Round => Model.data.race.round;

    public void Refresh()
    {
        if (Model.GetRaceRecords() is not ({ } mine, { } records) || Round.State == State_.None) return;
        m_shownScores = records.Sum(static record => record.Score);
        foreach (var (lane, record) in m_lanes.Zip(records)) lane.Init(record, Round.goal);
        m_txtTitle.Text = LocalizationLiveOps.Get(LocalizationLiveOps.grill_rush_x, Roman.To(Round.id));
        m_txtMessage.Text = Message(mine);
        m_clock.SetActive(Round.State == State_.Racing);
        chestIco.ShowStage(Round.id);
    }

    public void ToggleReward() => chestIco.ToggleReward();

    /// <summary>Pays the winner and opens the chest; the invitation to the next round follows it.</summary>
    public void ClaimRewards(int round, int rank, LeaderboardRecordData record)
    {
        if (!Displayed || HomeUIRoot.PanelHome is not { } home) return;
        Back();
        if (Round.State != State_.Finished) return; // the race was switched off meanwhile, and home pays
        var rewards = Model.ClaimRaceReward(round, record.Rank);
        var chest = round switch
        {
            2 => ChestType.GrillRushStage2,
            3 => ChestType.GrillRushStage3,
            _ => ChestType.GrillRushStage1,
        };
        if (home.ShowPopupRewardChest(rank, chest, rewards) is { } popup)
        {
            popup.onDidHide = () =>
            {
                popup.onDidHide = null;
                home.Follow(() => home.ShowPopupRaceStart(queue: false), overFlights: true);
            };
        }
        if (rank != 1) return;
        var progress = Model.GetRaceEventDurationAndProgressTime().progress;
        Tracker.LogEventLiveOpsRewards(rewards, CompetitionModel.RaceReportName, "_win", $"rank_{Round.rank}", 0, 0, progress);
    }

    /// <summary>Leaving a closed round leads to the invitation to the next one.</summary>
    public override void Back()
    {
        var wasDisplayed = Displayed;
        base.Back();
        if (wasDisplayed && !Displayed && !Round.IsInProgress) HomeUIRoot.PanelHome?.ShowPopupRaceStart(queue: false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnInfo.Clicked += () => PushPanelToTop(m_popupRaceIntro, hidePusher: true);
        m_clock.label.CountDown(static () => Round.Duration);
        this.CloseWhen(static () => Round.State == State_.None, () => HomeUIRoot.PanelHome?.ShowPopupRaceStart(queue: true));
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        Refresh();
    }

    protected override void AfterShowing()
    {
        base.AfterShowing();
        StartRoutine(IEFollowRound());
        Model.TrackRaceImpression("_home");
    }

    /// <summary>Nobody wins over home: the carts wait until the panel is shown again.</summary>
    protected override void BeforeHiding()
    {
        base.BeforeHiding();
        foreach (var lane in m_lanes) lane.Halt();
    }

    protected override void AfterHiding()
    {
        base.AfterHiding();
        if (Round.State == State_.None) return; // the gift of a new week is for its own race
        if (Model.TryClaimRaceFirstPlayReward() is { } gift) HomeUIRoot.Instance?.TweenRewards(gift, Transform);
    }

    protected override void OnClosedByPlayer() => Model.TrackRaceClose();

    private string Message(LeaderboardRecordData mine)
    {
        if (Round.State == State_.Racing) return LocalizationLiveOps.Get(LocalizationLiveOps.Race_Round_Rule_X_Msg, Round.goal);
        return mine.Rank == 1
            ? LocalizationLiveOps.Get(LocalizationLiveOps.Race_Win_1st_Place_Msg)
            : LocalizationLiveOps.Get(LocalizationLiveOps.Race_Lose_Msg, m_txtTitle.Text);
    }

    /// <summary>Bots drive on while the player watches, and the round may end.</summary>
    private IEnumerator IEFollowRound()
    {
        var second = Pause.Seconds(1);
        while (m_clock.Owner.ActiveSelf)
        {
            yield return second;
            if (!Displayed) yield break;
            var scores = Model.GetRaceScoreSum();
            if (scores != m_shownScores || Round.State != State_.Racing) Refresh();
        }
    }
}
