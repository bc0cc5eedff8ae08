/*
 * Drives the start popup of the race. UpdateMessage() switches between joining and waiting by
 * Race.newRoundCountdown, and runs again when that countdown is over. Join() closes the popup and
 * opens the track.
 */
namespace LiveOps.UI;

/// <summary>Invites to the win-streak race, or counts down to the next one.</summary>
public sealed partial class PopupWinStreakRaceStart : ContestStartPopup, ILeadsOn
{
    private static CompetitionModel Model => PanelHome.CompetitionModel;
    private static WinStreakRaceData Race => Model.data.winStreakRace;

    public override void UpdateMessage()
    {
        var mustWait = Race.newRoundCountdown > 0;
        m_wait.SetActive(mustWait);
        m_ready.SetActive(!mustWait);
        // The "or" belongs to the pattern, so Race.Won() is required for Finished as well as for
        // Rewarded.
        var hasWon = Race.State is WinStreakRaceData.State_.Finished or WinStreakRaceData.State_.Rewarded && Race.Won();
        m_txtNewRoundMessage.Localize(hasWon ? LocalizationCommon.Win_Streak_Race_Won : LocalizationCommon.Win_Streak_Race_Failed);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnJoin.Clicked += Join;
        m_btnOk.Clicked += BtnBack_Pressed;
        m_txtGrandPrize.Text = WinStreakParts.GrandPrize;
        m_txtEndTime.CountDown(static () => Race.GetSecondsLeft());
        // Swaps the waiting look for the one with the join button while the popup is still open.
        m_txtNewRoundTime.CountDown(static () => Race.newRoundCountdown, onOver: UpdateMessage);
    }

    protected override void AfterShowing()
    {
        base.AfterShowing();
        if (GameDirector.IsInAutoPlayMode) m_btnJoin.Click();
        Model.TrackWinStreakRaceImpression(isQualified: Race.newRoundCountdown <= 0, "_home");
    }

    protected override void OnClosedByPlayer() => Model.TrackWinStreakRaceClose();

    private void Join()
    {
        // If the check fails, the popup stays open and the player can try again.
        if (!OnlineContestButton.CheckOnline()) return;
        Back();
        HomeUIRoot.PanelHome?.ShowPanelWinStreakRace(queue: false).Forget(ToString());
    }
}
