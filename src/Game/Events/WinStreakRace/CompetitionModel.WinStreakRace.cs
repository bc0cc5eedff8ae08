using Analytics;
using static Analytics.Feature_EVENTS_TRACK;
using static LiveOps.Data.WinStreakRaceData;

namespace LiveOps.Data;

// The win-streak race: all who win seven levels in a row within the day share a pool of coins.
public sealed partial class CompetitionModel
{
    public const int WIN_STREAK_RACE_BOTS = 99;
    public const int WIN_STREAK_RACE_GOAL = 7;
    public const int WIN_STREAK_COIN_REWARD = 3000;
    public const int WIN_STREAK_RACE_DURATION = 86400;
    public const int WIN_STREAK_RACE_COUNTDOWN = 1800;
    private const string WinStreakPlacement = "win_streak_race";
    private const string WinStreakReportName = "LavaQuest";

    private List<LeaderboardRecordData> m_winStreakRaceBotRecords = [];
    private (int Seed, int Goal, string Country)? m_winStreakRaceBotsMadeFor;

    public LiveOpsOperationConfig WinStreakRemoteCfg => Operations.lavaQuest;
    public int WinStreakRaceUnlockLevel => WinStreakRemoteCfg.enabled ? WinStreakRemoteCfg.unlockLevel : LiveOpsOperationConfig.ClosedLevel;
    public int WinStreakRaceTeaseLevel => WinStreakRemoteCfg.enabled ? WinStreakRemoteCfg.teaseLevel : QuestsModel.Never;
    /// <summary>By switch and level alone, as for the race.</summary>
    public bool IsWinStreakRaceUnlocked => m_playerProgress.Level >= WinStreakRaceUnlockLevel;
    public bool IsWinStreakRaceActivated => IsWinStreakRaceUnlocked && (Now < Streak.endAt || Streak.State == State_.Finished);

    /// <summary>A lost level would end the race. Asks the clock, which runs on while the game is paused.</summary>
    public bool IsWinStreakRaceAtStake => Streak.State == State_.Competing && !Streak.Won() && Now < Streak.endAt;

    private WinStreakRaceData Streak => data.winStreakRace;

    public void LoadWinStreakRace()
    {
        if (!Manager.IsWinStreakRaceUnlocked) return;
        Streak.step = Math.Min(Streak.step, Streak.goal);
        if (Streak.GetEndCountdown() <= 0) TurnToNewWinStreakDay();
        if (Streak.State == State_.Competing && Streak.Won()) Streak.State = State_.Finished;
    }

    public void StartNewWinStreakRace()
    {
        OpenWinStreakDay();
        Streak.State = State_.Competing;
        Streak.score = 0;
        Streak.processedScore = 0;
        Streak.step = 0;
        Streak.newRoundCountdown = 0;
        Streak.goal = WIN_STREAK_RACE_GOAL;
        m_playerProgress.AddLiveOpsAttemptNumber(LiveOpsFeature.LavaQuest);
        SaveAndRaise<WinStreakRaceUpdatedEvent>();
    }

    /// <summary>
    /// A game that runs past midnight begins the new day as a restart would. While the race is switched off nobody can claim, so home pays.
    /// </summary>
    public void UpdateWinStreakRaceTimers(int seconds)
    {
        if (!Manager.IsWinStreakRaceUnlocked) OweWinStreakShare();
        else if (Streak.GetEndCountdown() <= 0) LoadWinStreakRace();
        if (Streak.UpdateTime(seconds)) DispatchEvent(new WinStreakRaceUpdatedEvent());
    }

    /// <summary>The next race comes nearer also while the game is closed.</summary>
    private void ShortenWinStreakWait(int seconds)
    {
        if (Streak.ShortenWait(seconds)) DispatchEvent(new WinStreakRaceUpdatedEvent());
    }

    /// <summary>The player and the 99 bots, best first. Both are null while the race is closed.</summary>
    public (LeaderboardRecordData? mine, List<LeaderboardRecordData>? records) GetWinStreakRaceRecords() =>
        Manager.IsWinStreakRaceUnlocked ? RankWinStreakRacers() : (null, null);

    private (LeaderboardRecordData mine, List<LeaderboardRecordData> records) RankWinStreakRacers()
    {
        var madeFor = (Streak.randomSeed, Streak.goal, Streak.KeepCountry());
        if (m_winStreakRaceBotsMadeFor != madeFor) m_winStreakRaceBotRecords = CreateWinStreakRaceBotRecords();
        m_winStreakRaceBotsMadeFor = madeFor;

        var mine = LeaderboardRecordData.OfPlayer(m_playerProfile, MY_ID, Streak.score);
        List<LeaderboardRecordData> records = [.. m_winStreakRaceBotRecords.Select(static bot => bot.Copy()), mine];
        LeaderboardRecordData.SortAndRank(records);
        TakeRank(Streak, mine.Rank);
        return (mine, records);
    }

    /// <summary>Reaching the goal leaves the race running: the claim closes it.</summary>
    public void AddWinStreakRaceScore(bool win)
    {
        if (Streak.State != State_.Competing) return;
        if (Streak.step < Streak.goal)
        {
            Streak.step++;
            TrackWinStreakStep();
        }
        if (!win) Streak.newRoundCountdown = WIN_STREAK_RACE_COUNTDOWN;
        if (!win || Streak.Won()) Streak.State = State_.Finished;
        else Streak.score++;
        if (win) GetWinStreakRaceRecords();
        SaveAndRaise<WinStreakRaceUpdatedEvent>();
    }

    /// <summary>Pays the player's share and closes the race. Gives (0, null) when nobody is at the goal, or the race is closed.</summary>
    public (int coinsEach, List<LeaderboardRecordData>? winners) ClaimWinStreakRaceReward()
    {
        if (!Manager.IsWinStreakRaceUnlocked || ShareWinStreakCoins() is not (var coinsEach, { } winners)) return (0, null);
        return Manager.Transact(() =>
        {
            m_rewardModel.ClaimRewards(WinStreakPlacement, Constant.PLACEMENT_GROUP_EVENT, RewardConfig.Coins(coinsEach));
            CloseWinStreakRace();
            DispatchEvent(new WinStreakRaceUpdatedEvent());
            return (coinsEach, winners);
        });
    }

    /// <summary>Closes a race in which the player lost a level.</summary>
    public void LoseWinStreakRaceReward()
    {
        CloseWinStreakRace();
        Manager.SaveThisFrame();
    }

    private (int coinsEach, List<LeaderboardRecordData>? winners) ShareWinStreakCoins()
    {
        var winners = RankWinStreakRacers().records.FindAll(record => record.Score >= Streak.goal);
        return Streak.IsInProgress && winners.Count > 0 ? (WIN_STREAK_COIN_REWARD / winners.Count, winners) : (0, null);
    }

    /// <summary>A race that was won and not settled owes the player's share.</summary>
    private void OweWinStreakShare()
    {
        if (!Streak.IsInProgress || !Streak.Won()) return;
        m_pastRounds.Owe(LiveOpsFeature.LavaQuest, WinStreakPlacement, RewardConfig.Coins(ShareWinStreakCoins().coinsEach));
        CloseWinStreakRace();
    }

    private void TurnToNewWinStreakDay()
    {
        OweWinStreakShare();
        var today = Today.ToUnixTimestampInt();
        if (!m_pastRounds.Turn(LiveOpsFeature.LavaQuest, Streak, Streak.OpenedAt, today, out var day)) return;
        data.winStreakRace = day ?? new();
        if (day == null) OpenWinStreakDay();
    }

    private void CloseWinStreakRace()
    {
        Streak.State = State_.Rewarded;
        Streak.newRoundCountdown = WIN_STREAK_RACE_COUNTDOWN;
    }

    private void OpenWinStreakDay()
    {
        Streak.startAt = Today.ToUnixTimestampInt();
        Streak.endAt = Streak.startAt + WIN_STREAK_RACE_DURATION;
        Streak.randomSeed = BotRecords.DrawSeed();
        Streak.country = Country;
    }

    /// <summary>The first 8 to 12 bots reach the goal; each of the others falls out at some row before it.</summary>
    private List<LeaderboardRecordData> CreateWinStreakRaceBotRecords()
    {
        using var seeded = Dice.Seeded(Streak.randomSeed);
        var country = Streak.KeepCountry();
        var winners = Dice.Range(8, 13);
        var bots = new List<LeaderboardRecordData>();
        var names = new HashSet<string>();
        for (var number = 1; number <= WIN_STREAK_RACE_BOTS; number++)
        {
            var bot = BotRecords.Create(number, country, names);
            bot.Country = country;
            bot.Score = number <= winners ? Streak.goal : Dice.Range(1, Streak.goal);
            bots.Add(bot);
        }
        return bots;
    }

    // What the win-streak race tells the analytics service.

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

    public void TrackWinStreakRaceClaim(int coins) => Tracker.LogEventLiveOps(WinStreakReport(ACTION_NAME._claim_reward) with
    {
        reward_name = nameof(IDs.c_Coin),
        reward_value = coins.ToString(),
        reward_amount = coins.ToString(),
        placement = "_win",
        placement_id = "_win",
    });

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
