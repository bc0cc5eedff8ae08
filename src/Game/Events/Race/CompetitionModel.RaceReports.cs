/*
 * Turns the state of the current round and week into analytics events. PanelRace reports when it
 * is shown or closed, and StartNewRound reports the old round.
 */
using Analytics;

namespace LiveOps.Data;

// What the race tells the analytics service.
public sealed partial class CompetitionModel
{
    public const string RaceReportName = "Race";

    private const int SecondsPerWeek = Constant.TIME_OF_A_WEEK_IN_SECONDS;

    public (int minutes, float progress) GetRaceEventDurationAndProgressTime() => DurationAndProgress(Round, Round.Duration);

    /// <summary>
    /// The progress is the round's share of all rounds: round 2 of 3 gives about 0.67. The minimum
    /// of 1 avoids dividing by zero when the goal table is empty.
    /// </summary>
    public void TrackRaceImpression(string viewFrom) => Tracker.LogEventLiveOps(FeatureReports.Shown(RaceReportName, viewFrom) with
    {
        progress_time = (Round.id / (float)Math.Max(RaceRoundGoals.Length, 1)).ToString(),
    });

    /// <summary>The player closed a screen of the race.</summary>
    public void TrackRaceClose() => TrackClose(RaceReportName, LiveOpsFeature.Race);

    /// <summary>
    /// Must run before data.race.round is replaced, because placement_id reads the id of the round
    /// that is ending.
    /// </summary>
    private void TrackRoundEnd() => Tracker.LogEventLiveOps(new()
    {
        action_name = Feature_EVENTS_TRACK.ACTION_NAME._completed_milestone,
        event_liveops_name = RaceReportName,
        attempt_number = Attempts(LiveOpsFeature.Race),
        placement = "_round",
        placement_id = Round.id.ToString(),
        event_duration = (SecondsPerWeek / 60).ToString(),
        progress_time = ((TimeHelper.GetNowTimestamp(utcTime: true) - data.race.endAt + SecondsPerWeek) / (float)SecondsPerWeek).ToString(),
    });
}
