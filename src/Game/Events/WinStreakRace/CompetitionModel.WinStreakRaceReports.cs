/*
 * Builds and sends the analytics events of the win-streak race. The impression, milestone and
 * claim reports start from WinStreakReport, which fills the fields they share, and add their own
 * in a with expression; closing a screen goes through TrackClose instead. The shared figures are
 * read from the race as it stands at the call.
 */
using Analytics;
using static Analytics.Feature_EVENTS_TRACK;

namespace LiveOps.Data;

// What the win-streak race tells the analytics service.
public sealed partial class CompetitionModel
{
    private const string WinStreakReportName = "LavaQuest";

    public (int minutes, float progress) GetWinStreakRaceEventDurationAndProgressTime() =>
        DurationAndProgress(Streak, Streak.GetEndCountdown());

    public void TrackWinStreakRaceImpression(bool isQualified, string viewFrom) =>
        Tracker.LogEventLiveOps(WinStreakReport(ACTION_NAME._impression) with
        {
            is_qualified = isQualified ? 1 : 0,
            view_from = viewFrom,
        });

    /// <summary>The player closed a screen of the win-streak race.</summary>
    public void TrackWinStreakRaceClose() => TrackClose(WinStreakReportName, LiveOpsFeature.LavaQuest);

    /// <summary>
    /// The caller passes the coins because the share depends on the number of winners: with ten of
    /// them, 3000 / 10 reports 300.
    /// </summary>
    public void TrackWinStreakRaceClaim(int coins) => Tracker.LogEventLiveOps(WinStreakReport(ACTION_NAME._claim_reward) with
    {
        reward_name = nameof(IDs.c_Coin),
        reward_value = coins.ToString(),
        reward_amount = coins.ToString(),
        placement = "_win",
        placement_id = "_win",
    });

    /// <summary>
    /// AddWinStreakRaceScore calls this after raising the step, so the first level reports 1. It
    /// does so before looking at the result, so a lost level is reported too.
    /// </summary>
    private void TrackWinStreakStep() => Tracker.LogEventLiveOps(WinStreakReport(ACTION_NAME._completed_milestone) with
    {
        placement = "_milestone",
        placement_id = Streak.step.ToString(),
        value = Streak.step.ToString(),
    });

    private Feature_EVENTS_TRACK WinStreakReport(ACTION_NAME action)
    {
        var (minutes, progress) = GetWinStreakRaceEventDurationAndProgressTime();
        return new()
        {
            action_name = action,
            event_liveops_name = WinStreakReportName,
            attempt_number = Attempts(LiveOpsFeature.LavaQuest),
            event_duration = minutes.ToString(),
            progress_time = progress.ToString(),
        };
    }
}
