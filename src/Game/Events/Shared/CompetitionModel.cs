/*
 * Passes loading, time and level results on to the race, the win-streak race and the weekly
 * contest. Init subscribes to the level events, and OnPostLoad restores each competition from the
 * saved data. After that, OnUpdate feeds the timers in whole seconds, while OnPause hands them the
 * time away in one step. The helpers at the end serve saving, rank changes and reports.
 */
using Analytics;
using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>
/// Runs the race, the win-streak race, the weekly contest and the leaderboards. This file is their common shell; the rules of
/// each lie in its own folder.
/// </summary>
public sealed partial class CompetitionModel : JObjectModel<CompetitionData>
{
    /// <summary>The id of the player's row in the two races.</summary>
    public const string MY_ID = "player";

    [Inject] private IRewardModel m_rewardModel = null!;
    [Inject] private PastRoundsModel m_pastRounds = null!;
    [Inject] private IPlayerModelProgress m_playerProgress = null!;
    [Inject] private IPlayerModelProfile m_playerProfile = null!;
    /// <summary>
    /// Play time not yet passed to the timers; the fraction left after each second is kept, so none
    /// is lost.
    /// </summary>
    private float m_elapsedTime;

    private static DataManager Manager => DataManager.Instance;
    private static RemoteConfigCollection Remote => Manager.RemoteConfig;
    private static LiveOpsOperationConfigCollection Operations => Remote.live_ops_operation.value;
    private static int Now => TimeHelper.GetNowTimestamp(utcTime: false);
    private static DateTime Today => TimeHelper.UnixTimestampToDateTime(Now).Date;

    private static string Country => Manager.MiscModel.Country;

    protected override void Init()
    {
        m_activeLeaderboardForTest = new("leaderboard_active_for_test");
        EventDispatcher.AddListener<LevelChangedEvent>(OnLevelChanged);
        EventDispatcher.AddListener<LevelWonEvent>(OnLevelWon);
        EventDispatcher.AddListener<LevelLostEvent>(OnLevelLost);
    }

    /// <summary>
    /// The win-streak race is loaded before its wait is shortened by the time away, as the wait
    /// belongs to the loaded state.
    /// </summary>
    public override void OnPostLoad(int utcNowTimestamp, int offlineSeconds)
    {
        LoadRace();
        LoadWinStreakRace();
        ShortenWinStreakWait(offlineSeconds);
        LoadWeeklyContest();
    }

    /// <summary>
    /// Passes at most one second per frame. After a frame of 3.5 seconds one is passed at once, and
    /// the rest is caught up over the following frames.
    /// </summary>
    public override void OnUpdate(float deltaTime)
    {
        m_elapsedTime += deltaTime;
        if (m_elapsedTime <= 1) return;
        m_elapsedTime -= 1;
        PassSeconds(1);
    }

    /// <summary>
    /// Runs for pausing and resuming alike, so the seconds given decide what happens. A negative
    /// count, as from a clock set back, becomes 0 and cannot lengthen a timer.
    /// </summary>
    public override void OnPause(bool pause, int utcNowTimestamp, int offlineSeconds) => PassSeconds(Math.Max(offlineSeconds, 0));

    private void PassSeconds(int seconds)
    {
        UpdateRaceTimers(seconds);
        UpdateWinStreakRaceTimers(seconds);
        UpdateWeeklyContestTimers(seconds);
    }

    /// <summary>
    /// The race and the win-streak race load on reaching exactly their unlock level. Above it, the
    /// race only has its records fetched, and the result is not used here.
    /// </summary>
    private void OnLevelChanged(LevelChangedEvent e)
    {
        var level = m_playerProgress.Level;
        if (level == RaceRemoteConfig.unlockLevel) LoadRace();
        else if (level > RaceRemoteConfig.unlockLevel) GetRaceRecords();
        if (level == WinStreakRemoteCfg.unlockLevel) LoadWinStreakRace();
        LoadWeeklyContest();
    }

    private void OnLevelWon(LevelWonEvent e)
    {
        AddWinStreakRaceScore(win: true);
        AddRaceScore(1);
        AddWeeklyContestScore(1);
    }

    private void OnLevelLost(LevelLostEvent e) => AddWinStreakRaceScore(win: false);

    /// <summary>Writes the record before the frame is drawn, and tells the screens.</summary>
    private static void SaveAndRaise<TEvent>() where TEvent : BaseEvent, new()
    {
        Manager.SaveThisFrame();
        DispatchEvent(new TEvent());
    }

    /// <summary>
    /// The previous rank changes only with a real move. Going from 5 to 3 stores 5 as preRank;
    /// reporting 3 again leaves that 5 in place, so the last move can still be told.
    /// </summary>
    private static void TakeRank<T>(EventLeaderboardData<T> round, int rank) where T : struct, Enum
    {
        if (rank == round.rank) return;
        round.preRank = round.rank;
        round.rank = rank;
    }

    private string Attempts(LiveOpsFeature feature) => m_playerProgress.GetLiveOpsAttemptNumber(feature).ToString();

    private void TrackClose(string reportName, LiveOpsFeature feature) =>
        Tracker.LogEventLiveOps(FeatureReports.Closed(reportName) with { attempt_number = Attempts(feature) });

    /// <summary>For reports: the length of a window in minutes, and the share of it that has passed.</summary>
    private static (int minutes, float progress) DurationAndProgress(EventClockData window, float secondsLeft)
    {
        // A window of 7200 seconds with 1800 left gives 120 minutes and a share of .75. The lower
        // bound of 1 keeps an empty window from dividing by zero.
        var length = window.endAt - window.startAt;
        return ((int)Math.Round(length / 60.0), (length - secondsLeft) / Math.Max(length, 1));
    }
}
