using Analytics;
using static LiveOps.Data.RaceRoundData;

namespace LiveOps.Data;

// The race: short rounds against four bots, within a week that ends on Sunday night.
public sealed partial class CompetitionModel
{
    public const int RACE_TOTAL_PLAYERS = 5;
    public const int RACE_ROUND_DURATION = 14400;
    public const int RACE_FIRST_PLAY_INF_LIVE_SECONDS = 900;
    public const DayOfWeek RACE_END = DayOfWeek.Sunday;
    public const string RaceReportName = "Race";

    private const int VeteranLevel = 100;
    private const string RacePlacement = "race";
    private const int SecondsPerWeek = Constant.TIME_OF_A_WEEK_IN_SECONDS;

    /// <summary>One for each round. The remote table's goals hold; these serve where it has none.</summary>
    private static readonly int[] RACE_ROUND_GOALS = [3, 5, 7];
    private static readonly PerRun<bool> m_CheatRaceBot = new();

    private (RaceRoundData? Round, int Score, float Sum, int NextStepAt) m_lastRanking;
    /// <summary>How far a round had come when this launch began or loaded it, and the real time then.</summary>
    private (int StartAt, int ReachedAt, double RealNow, bool BeganHere) m_firstSight;

    /// <summary>For testers: the bots advance with the player's wins instead of the clock.</summary>
    public static bool CheatRaceBotEnabled { get => m_CheatRaceBot.Value; set => m_CheatRaceBot.Value = value; }

    public static int RaceRounds => RACE_ROUND_GOALS.Length;

    public LiveOpsOperationConfig RaceRemoteConfig => Operations.race;
    public bool IsRaceEnabled => RaceRemoteConfig.enabled;
    public int RaceUnlockLevel => IsRaceEnabled ? RaceRemoteConfig.unlockLevel : LiveOpsOperationConfig.ClosedLevel;
    public int RaceTeaseLevel => IsRaceEnabled ? RaceRemoteConfig.teaseLevel : LiveOpsOperationConfig.ClosedLevel;
    /// <summary>By switch and level alone; <see cref="DataManager.IsRaceUnlocked"/> also asks the player's segment.</summary>
    public bool IsRaceUnlocked => m_playerProgress.Level >= RaceUnlockLevel;
    public bool IsFirstRacePlay => !data.playedRaceEver;
    public bool IsRaceActivated => IsRaceUnlocked && (Now < data.race.endAt || Round.State == State_.Finished);
    public bool IsRaceInProgress => IsRaceActivated && Round.IsInProgress;

    /// <summary>The round can still be won. Asks the clock, which runs on while the game is paused.</summary>
    public bool IsRaceOpen
    {
        get
        {
            UpdateRaceTimers(0);
            return Round.State == State_.Racing;
        }
    }

    public int[] RaceRoundGoals => Remote.race_rewards_config.value.GetRaceRoundGoals();

    private RaceRoundData Round => data.race.round;

    /// <summary>
    /// Somebody was at the goal, or the round's time is up. One that the end of the week cut off before anybody arrived has no winner.
    /// </summary>
    private bool IsDecided => Round.finishAt > 0 || (RoundNow >= Round.endAt && Round.endAt < data.race.endAt);

    /// <summary>The time in the zone in which the round began, so that summer time neither shortens it nor moves its bots.</summary>
    private int NowInRoundZone =>
        Round.startAtUtc > 0 ? Round.startAt + (TimeHelper.GetNowTimestamp(utcTime: true) - Round.startAtUtc) : Now;

    /// <summary>The round's own clock: it never runs backwards, and stops at the round's end.</summary>
    private int RoundNow => Math.Min(Math.Max(NowInRoundZone, Round.reachedAt), Round.finishAt > 0 ? Round.finishAt : Round.endAt);

    /// <summary>The levels that all racers have won together. Screens poll it: it allocates only when somebody has moved.</summary>
    public float? GetRaceScoreSum() =>
        IsRankingCurrent ? m_lastRanking.Sum : GetRaceRecords().records?.Sum(static record => record.Score);

    /// <summary>Nobody has moved since the racers were ranked.</summary>
    private bool IsRankingCurrent => Round == m_lastRanking.Round && Round.score == m_lastRanking.Score
        && RoundNow < m_lastRanking.NextStepAt && Now < data.race.endAt && !CheatRaceBotEnabled;

    public void LoadRace()
    {
        if (!Manager.IsRaceUnlocked) return;
        RollRaceWeekOver();
        if (Round.State != State_.Racing) return;
        if (Round.finishAt == 0) TakeBackFalseTime();
        GetRaceRecords();
        Round.Duration = Round.endAt - RoundNow;
    }

    /// <summary>Undoes what a wrong clock has added to the round in this launch. One that began in it needs no clock at all.</summary>
    private void TakeBackFalseTime()
    {
        if (m_firstSight.StartAt != Round.startAt) m_firstSight = (Round.startAt, Round.reachedAt, Time.RealNow, false);
        var seen = m_firstSight.ReachedAt + (int)(Time.RealNow - m_firstSight.RealNow);
        Round.reachedAt = Math.Min(Round.reachedAt, seen);
        if (m_firstSight.BeganHere) Round.startAtUtc = TimeHelper.GetNowTimestamp(utcTime: true) - (seen - Round.startAt);
    }

    /// <summary>
    /// Ranks the round, which finishes it when somebody has reached the goal. The list is in the order of the lanes, with the
    /// player in the middle. Both are null while the race is closed.
    /// </summary>
    public (LeaderboardRecordData? mine, List<LeaderboardRecordData>? records) GetRaceRecords()
    {
        if (!Manager.IsRaceUnlocked) return (null, null);
        RollRaceWeekOver();
        var ranking = RankRacers();
        if (Round is { State: State_.Racing, finishAt: > 0 }) FinishRound();
        return ranking;
    }

    private (LeaderboardRecordData mine, List<LeaderboardRecordData> records) RankRacers()
    {
        var mine = LeaderboardRecordData.OfPlayer(m_playerProfile, MY_ID, Round.score);
        var lanes = CreateRaceBotRecords();
        if (Round.State == State_.Racing && Round.finishAt == 0 && FindFinish([mine, .. lanes]) is { } finishAt)
        {
            Round.finishAt = Round.reachedAt = finishAt;
            lanes = CreateRaceBotRecords();
        }
        lanes.Insert(lanes.Count / 2, mine);
        LeaderboardRecordData.SortAndRank([.. lanes]);
        TakeRank(Round, mine.Rank);
        m_lastRanking = (Round, Round.score, lanes.Sum(static lane => lane.Score), NextStepOf(lanes));
        return (mine, lanes);
    }

    /// <summary>When the first racer was at the goal. A bot may have arrived while nobody was looking.</summary>
    private int? FindFinish(List<LeaderboardRecordData> racers)
    {
        if (racers.Find(record => record.Score >= Round.goal) is not { } first) return null;
        return first.IsMyRecord || CheatRaceBotEnabled ? RoundNow : Round.startAt + Round.goal * first.BotSpeed;
    }

    /// <summary>When the next bot that is still driving wins a level.</summary>
    private int NextStepOf(List<LeaderboardRecordData> lanes) => lanes
        .Where(static lane => lane.BotSpeed > 0)
        .Select(lane => Round.startAt + ((int)lane.Score + 1) * lane.BotSpeed)
        .Where(step => step > RoundNow)
        .DefaultIfEmpty(int.MaxValue)
        .Min();

    public List<LeaderboardRecordData> CreateRaceBotRecords()
    {
        var seconds = CheatRaceBotEnabled ? Round.score * Round.avrTimePerLvl : Math.Max(RoundNow - Round.startAt, 0);
        return RaceBots.Create(Round, seconds, Round.KeepCountry(), Remote.race_bot_speed_logic.value, allMayFinish: CheatRaceBotEnabled);
    }

    public void StartNewRound()
    {
        RollRaceWeekOver();
        if (Round.id < 1) m_playerProgress.AddLiveOpsAttemptNumber(LiveOpsFeature.Race);
        else TrackRoundEnd();
        var now = Now;
        data.race.round = new()
        {
            id = GetNextRoundId(),
            goal = GetNextRoundTarget(),
            startAt = now,
            reachedAt = now,
            startAtUtc = TimeHelper.GetNowTimestamp(utcTime: true),
            endAt = now + Math.Min(RACE_ROUND_DURATION, TimeHelper.GetSecondsTillLocal(data.race.endAt)),
            State = State_.Racing,
            randomSeed = BotRecords.DrawSeed(),
            country = Country,
            avrTimePerLvl = m_playerProgress.GetAvrLevelFinishTime(),
            experience = RaceExperience(),
        };
        Round.Duration = Round.endAt - now;
        m_firstSight = (now, now, Time.RealNow, true);
        SaveAndRaise<RaceRoundChangedEvent>();
    }

    public void AddRaceScore(int score)
    {
        UpdateRaceTimers(0);
        if (Round.State != State_.Racing) return;
        Round.score = Math.Min(Round.score + score, Round.goal);
        UpdateRaceTimers(0);
        Manager.SaveThisFrame();
    }

    /// <summary>
    /// Ends the round when its time is up or a racer has arrived, whether or not a screen shows it or the race is open. While it is
    /// switched off nobody can claim, so home pays.
    /// </summary>
    public void UpdateRaceTimers(int elapsedSeconds)
    {
        if (Manager.IsRaceUnlocked) RollRaceWeekOver();
        else if (Round.State == State_.Finished) OweRacePrize();
        if (Round.State != State_.Racing) return;
        // Ticks stand still while the game is paused; the clock does not.
        Round.Duration = Math.Max(Math.Min(Round.Duration - elapsedSeconds, Round.endAt - NowInRoundZone), 0);
        Round.reachedAt = Round.endAt - Round.Duration;
        if (!IsRankingCurrent) RankRacers();
        if (IsDecided) FinishRound();
        else if (Round.Duration < 1) DropRound();
    }

    /// <summary>A first place leads to the next of the three rounds; any other repeats the round.</summary>
    public int GetNextRoundId()
    {
        if (Round.id < 1) return 1;
        return Round.rank == 1 ? Round.id % RaceRounds + 1 : Round.id;
    }

    public int GetNextRoundTarget()
    {
        var goals = RaceRoundGoals is { Length: > 0 } remote ? remote : RACE_ROUND_GOALS;
        return goals[Math.Min(GetNextRoundId(), goals.Length) - 1];
    }

    /// <summary>Grants nothing. Empty for a place without a prize.</summary>
    public RewardConfig[] GetRaceReward(int round, int rank) =>
        Remote.race_rewards_config.value.GetRaceReward(round, rank)?.GetPrize() ?? [];

    /// <summary>Pays a place's prize and closes the round. A closed round pays nothing.</summary>
    public RewardConfig[] ClaimRaceReward(int round, int rank)
    {
        if (!Round.IsInProgress) return [];
        return Manager.Transact(() =>
        {
            var granted = m_rewardModel.ClaimRewards(RacePlacement, Constant.PLACEMENT_GROUP_EVENT, GetRaceReward(round, rank));
            EndRound();
            return granted;
        });
    }

    public void EndRound()
    {
        if (Round.State == State_.Rewarded) return;
        Round.State = State_.Rewarded;
        data.playedRaceEver = true;
        SaveAndRaise<RaceRoundChangedEvent>();
    }

    /// <summary>Grants the week's gift of unlimited lives; null when it was given already.</summary>
    public RewardConfig[]? TryClaimRaceFirstPlayReward()
    {
        if (!IsRaceUnlocked || data.race.giftedWeeklyHeart) return null;
        return Manager.Transact(() =>
        {
            data.race.giftedWeeklyHeart = true;
            var gift = RewardConfig.UnlimitedLives(RACE_FIRST_PLAY_INF_LIVE_SECONDS);
            return m_rewardModel.ClaimRewards(RacePlacement, Constant.PLACEMENT_GROUP_EVENT, gift);
        });
    }

    /// <summary>True once a week, as soon as the player has a score.</summary>
    public bool ConsumeRaceRewardTooltip()
    {
        if (data.race.shownRewardTooltip || Round.score < 1) return false;
        data.race.shownRewardTooltip = true;
        Manager.Save(now: false);
        return true;
    }

    /// <summary>Another week takes the round away. If the player had won that, the prize is owed.</summary>
    private void RollRaceWeekOver()
    {
        var now = Now;
        if (data.race.endAt - SecondsPerWeek <= now && now < data.race.endAt) return;
        var endAt = now + (int)TimeHelper.GetSecondsTillEndDayOfWeek(RACE_END, TimeHelper.UnixTimestampToDateTime(now));
        OweRacePrize();
        int? startAt = data.race.endAt == 0 ? null : data.race.endAt - SecondsPerWeek;
        if (!m_pastRounds.Turn(LiveOpsFeature.Race, data.race, startAt, endAt - SecondsPerWeek, out var week)) return;
        data.race = week ?? new() { endAt = endAt };
        Round.Duration = Round.endAt - RoundNow; // is not saved
        SaveAndRaise<RaceRoundChangedEvent>();
    }

    /// <summary>Owes the prize of a round that was won, and the week's gift to a player who was still at the race's panel.</summary>
    private void OweRacePrize()
    {
        if (Round.State == State_.Racing) RankRacers();
        if (Round.State != State_.None && !data.race.giftedWeeklyHeart)
        {
            m_pastRounds.Owe(LiveOpsFeature.Race, RacePlacement, RewardConfig.UnlimitedLives(RACE_FIRST_PLAY_INF_LIVE_SECONDS));
            data.race.giftedWeeklyHeart = true;
        }
        if (!Round.IsInProgress || !IsDecided || Round.rank != 1) return;
        m_pastRounds.Owe(LiveOpsFeature.Race, RacePlacement, GetRaceReward(Round.id, Round.rank));
        Round.State = State_.Rewarded;
        data.playedRaceEver = true;
    }

    /// <summary>The week's end has cut the round off, and the clock was set back: the player may race for the same prize again.</summary>
    private void DropRound()
    {
        OweRacePrize();
        data.race.round = new() { id = Round.id };
        SaveAndRaise<RaceRoundChangedEvent>();
    }

    private void FinishRound()
    {
        Round.State = State_.Finished;
        Round.reachedAt = RoundNow; // the ranks stay if a clock ahead has ended it
        SaveAndRaise<RaceRoundChangedEvent>();
    }

    private RaceBots.Experience RaceExperience()
    {
        if (IsFirstRacePlay) return RaceBots.Experience.FirstRace;
        return m_playerProgress.Level < VeteranLevel ? RaceBots.Experience.BelowLevel100 : RaceBots.Experience.Veteran;
    }

    // What the race tells the analytics service.

    public (int minutes, float progress) GetRaceEventDurationAndProgressTime() => DurationAndProgress(Round, Round.Duration);

    public void TrackRaceImpression(string viewFrom) => Tracker.LogEventLiveOps(FeatureReports.Shown(RaceReportName, viewFrom) with
    {
        progress_time = (Round.id / (float)Math.Max(RaceRoundGoals.Length, 1)).ToString(),
    });

    /// <summary>The player closed a screen of the race.</summary>
    public void TrackRaceClose() => TrackClose(RaceReportName, LiveOpsFeature.Race);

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
