namespace LiveOps.Data;

// The weekly contest: a table of ten from Monday to Monday, a point for every level won.
public sealed partial class CompetitionModel
{
    private WeeklyContestData Contest => data.weeklyContest;

    /// <summary>Begins this week's contest, unless one runs or a prize is waiting.</summary>
    public void LoadWeeklyContest()
    {
        var awaitsClaim = Contest.HasEnded && !Contest.Rewarded && GetWeeklyContestRewards() != null;
        if (awaitsClaim) Contest.reachedAt = Math.Max(Contest.reachedAt, Now);
        if (IsLeaderboardUnlocked && Contest.GetEndCountdown() <= 0 && !awaitsClaim) CreateWeeklyContest();
    }

    public void CreateWeeklyContest()
    {
        if (!IsLeaderboardUnlocked) return;
        var monday = TimeHelper.GetStartOfWeek(Today).ToUnixTimestampInt();
        if (m_pastRounds.Turn(LiveOpsFeature.Leaderboard, Contest, Contest.startAt, monday) is not { } saved) return;
        data.weeklyContest = saved.Length > 0 ? FieldJson.Read<WeeklyContestData>(saved) : new()
        {
            randomSeed = BotRecords.DrawSeed(),
            startAt = monday,
            endAt = monday + SecondsPerWeek,
            joinAt = Now > monday ? Now : 0,
        };
        SaveAndRaise<WeeklyContestChangedEvent>();
    }

    public void UpdateWeeklyContestTimers(int seconds)
    {
        if (Contest.UpdateTime(seconds)) DispatchEvent(new WeeklyContestChangedEvent());
    }

    public void AddWeeklyContestScore(int points)
    {
        LoadWeeklyContest();
        if (Contest.GetEndCountdown() <= 0) return;
        Contest.preScore = Contest.score;
        Contest.score += points;
        GetWeeklyContestRecords();
        SaveAndRaise<WeeklyContestChangedEvent>();
    }

    /// <summary>The player and the nine bots, best first; a bot wins a tie. Both are null while the leaderboards are locked.</summary>
    public (LeaderboardRecordData? mine, List<LeaderboardRecordData>? records) GetWeeklyContestRecords()
    {
        if (!IsLeaderboardUnlocked) return (null, null);
        Contest.reachedAt = Math.Max(Contest.reachedAt, Now);
        var mine = LeaderboardRecordData.OfPlayer(m_playerProfile, m_playerProfile.UserId, Contest.score);
        mine.UpdatedAt = Now; // the bots have no update time, so they come first among equals
        var records = WeeklyContestBots.CreateWeeklyContestBots(Contest, Contest.reachedAt, Country.Length > 0 ? Country : null);
        records.Add(mine);
        LeaderboardRecordData.SortAndRank(records);
        TakeRank(Contest, mine.Rank);
        if (Contest.preRank < 1) Contest.preRank = Contest.rank;
        return (mine, records);
    }

    /// <summary>The prize of the player's present place; null when it has none.</summary>
    public RewardConfig[]? GetWeeklyContestRewards() => DataConfigCollection.Instance.GetLeaderboardReward(Contest.rank)?.GetRewards();

    /// <summary>Pays an ended contest and begins this week's. Null when nothing was paid.</summary>
    public RewardConfig[]? ClaimWeeklyContestRewards()
    {
        if (!Contest.HasEnded) return null;
        if (Contest.rank > 0) GetWeeklyContestRecords();
        var prize = Contest.Rewarded ? null : GetWeeklyContestRewards();
        var granted = prize is { Length: > 0 }
            ? m_rewardModel.ClaimRewards("weekly_leaderboard", Constant.PLACEMENT_GROUP_EVENT, prize)
            : null;
        Contest.Rewarded = true;
        CreateWeeklyContest();
        Manager.SaveNow();
        return granted;
    }
}
