/*
 * Turns the saved race into a badge, a label and a tap target. Both events and the per-frame check
 * end in Refresh, while ShowState reads the race itself each time it runs. Open chooses between
 * the track and the start popup from the same state.
 */
using static LiveOps.Data.WinStreakRaceData;

namespace LiveOps.UI;

/// <summary>The win-streak race on the main page: it invites, counts down, or tells that a result is waiting.</summary>
public sealed class WinStreakRaceButton : OnlineContestButton
{
    private (State_ State, int Step, int Shown) _seen;

    private static WinStreakRaceData Race => Data.CompetitionData.winStreakRace;

    public static SceneObject Build() => new WinStreakRaceButton().Lay(FeatureFace.Build("feature-streak", "side-teal"));

    protected override void OnEnabled()
    {
        EventDispatcher.AddListener<WinStreakRaceUpdatedEvent>(OnRaceUpdated);
        EventDispatcher.AddListener<LevelChangedEvent>(OnLevelChanged);
        base.OnEnabled();
    }

    protected override void OnDisabled()
    {
        EventDispatcher.RemoveListener<WinStreakRaceUpdatedEvent>(OnRaceUpdated);
        EventDispatcher.RemoveListener<LevelChangedEvent>(OnLevelChanged);
    }

    // The track shows hops and closes a lost race without an event.
    protected override void OnFrame()
    {
        // Storing the new values before Refresh keeps it to one call per change; an unchanged
        // frame stops at the comparison.
        var now = (Race.State, Race.step, Race.processedScore);
        if (now == _seen) return;
        _seen = now;
        Refresh();
    }

    protected override void ShowState()
    {
        // With step 3 and processedScore 2 a hop is still to be shown, so the badge is on; at 3
        // and 3 it is off.
        Face.ShowBadge(Race.IsInProgress && Race.processedScore < Race.step);
        if (Race.State == State_.Finished) Face.ShowWord(LocalizationCommon.Finished);
        else if (Race.State == State_.Competing) Face.ShowCountdown(static () => Race.GetSecondsLeft());
        else if (Race.newRoundCountdown > 0) Face.ShowCountdown(static () => Race.newRoundCountdown);
        else Face.ShowWord(CompetitionTexts.Join);
    }

    protected override void Open(PanelHome home)
    {
        // Finished counts as in progress, so a waiting result opens the track and not the start
        // popup.
        if (Race.IsInProgress) home.ShowPanelWinStreakRace(queue: false).Forget(ToString());
        else home.ShowPopupWinStreakRaceStart(queue: false).Forget(ToString());
    }

    private void OnRaceUpdated(WinStreakRaceUpdatedEvent e) => Refresh();

    private void OnLevelChanged(LevelChangedEvent e) => Refresh();
}
