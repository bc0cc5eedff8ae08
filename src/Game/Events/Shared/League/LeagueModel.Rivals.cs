using LiveOps.UI;
using static LiveOps.Data.LeagueData;

namespace LiveOps.Data;

// Bots are never saved: they are a function of the round's seed and the clock.
public abstract partial class LeagueModel<TData>
{
    public const int TOTAL_BOTS = 49;
    public const int TICK_INTERVAL = 600;

    /// <summary>The strongest bot's score when the sheet has none.</summary>
    protected const int DefaultTopScore = 500;
    private const int SpurtingBots = 9;

    private RPlayerPrefBool? m_activeTestMode;
    private RPlayerPrefBool? m_activeFromMonToSun;

    /// <summary>The final scores of the round's bots before scaling, the strongest first; null when the sheet has none.</summary>
    protected abstract int[]? BotScores { get; }
    /// <summary>A player who joins with fewer seconds left meets weaker bots.</summary>
    protected abstract float LateStartSeconds { get; }
    /// <summary>In these last seconds the best bots chase a leading player.</summary>
    protected abstract float FinalPhaseSeconds { get; }

    /// <summary>Ranks the player among the bots and stores the rank. Both results are null while the league is locked.</summary>
    public (LeaderboardRecordData? mine, List<LeaderboardRecordData>? all) GetRecords() => IsUnlocked ? Rank() : (null, null);

    private (LeaderboardRecordData mine, List<LeaderboardRecordData> all) Rank()
    {
        var mine = LeaderboardRecordData.OfPlayer(m_playerProfile, m_playerProfile.UserId, Round.score);
        List<LeaderboardRecordData> all = [mine, .. CreateBotRecords()]; // the sort is stable, so the player wins a tie
        LeaderboardRecordData.SortAndRank(all);
        if (mine.Rank != Round.rank)
        {
            Round.preRank = Round.rank > 0 ? Round.rank : mine.Rank;
            Round.rank = mine.Rank;
        }
        return (mine, all);
    }

    /// <summary>The bots as they stand now, in the order of their numbers; empty when the sheet has too few scores.</summary>
    public List<LeaderboardRecordData> CreateBotRecords()
    {
        if (BotScores is not { Length: >= TOTAL_BOTS } scores) return [];
        data.reachedAt = Math.Max(data.reachedAt, Now);
        var passed = Math.Clamp(data.reachedAt - Round.startAt, 0, Length);
        var scale = scores[0] >= 1 ? data.maxPoint / (float)scores[0] : 1;

        var bots = CreateBotFaces();
        for (var i = 0; i < bots.Count; i++)
        {
            var seed = (i + 1) * 137 + Round.randomSeed;
            var bot = new LeagueBot(i, seed, RoundToInt(scale * scores[i]), DrawHeadStart(i, seed), DrawLuck(seed));
            bots[i].Score = Math.Max(ScoreOf(bot, passed), 0);
        }
        EaseForLateStarter(bots);
        ChaseLeader(bots, Length - passed);
        return bots;
    }

    /// <summary>A bot's score after so many seconds of the round.</summary>
    protected abstract int ScoreOf(LeagueBot bot, int secondsPassed);

    /// <summary>A class of bots from 1 (hardest) to 4, by the levels that the player wins a day and by the weeks played.</summary>
    /// <param name="week">Counts from 0.</param>
    protected int ClassByLevelsPerDay(int week) => (week, RoundToInt(m_playerProgress.Level / (float)m_sessionModel.Days)) switch
    {
        (0, >= 10) => 1,
        (0 or 2, >= 5) or (_, >= 6) => 2,
        (_, >= 3) or ( >= 2, 2) => 3,
        _ => 4,
    };

    protected static int RoundToInt(float value) => (int)MathF.Round(value);

    /// <summary>Names and pictures. The strongest bots, and a few others, wear the last quarter of the avatars and frames.</summary>
    private List<LeaderboardRecordData> CreateBotFaces()
    {
        using var seeded = Dice.Seeded(Round.randomSeed);
        var country = Round.KeepCountry();
        var premiumsLeft = Dice.Range(5, 8);
        List<LeaderboardRecordData> bots = [];
        var names = new HashSet<string>();
        for (var i = 0; i < TOTAL_BOTS; i++)
        {
            var isPremium = i == 0 || (i < SpurtingBots ? Dice.Value < .45f : premiumsLeft > 0 && Dice.Value < .15f);
            if (isPremium && i >= SpurtingBots) premiumsLeft--;
            var bot = BotRecords.Create(i + 1, country, names);
            bot.Country = country;
            if (isPremium)
            {
                bot.Avatar = DrawPremium(AssetsCollection.Instance.avatars.Count);
                bot.AvatarFrame = DrawPremium(AvatarFrame.Count);
            }
            bots.Add(bot);
        }
        return bots;
    }

    private static int DrawPremium(int count) => Dice.Range(Math.Max(count - Math.Max(count / 4, 3), 0), count);

    private static int DrawHeadStart(int index, int seed)
    {
        using var seeded = Dice.Seeded(seed);
        return index switch
        {
            0 => Dice.Range(5, 26),
            <= 2 => Dice.Range(3, 16),
            <= 29 => Dice.Range(1, 6),
            _ => Dice.Range(0, 3),
        };
    }

    private static float DrawLuck(int seed)
    {
        using var seeded = Dice.Seeded(seed + 9000);
        return Dice.Value;
    }

    private void EaseForLateStarter(List<LeaderboardRecordData> bots)
    {
        var leftAtJoining = Round.endAt - data.joinAt;
        if (data.joinAt < 1 || leftAtJoining < 1 || leftAtJoining >= LateStartSeconds) return;
        using var seeded = Dice.Seeded(Round.randomSeed + 8888);
        var share = Dice.Range(.4f, .6f);
        foreach (var bot in bots) bot.Score = RoundToInt(share * bot.Score);
    }

    /// <summary>It is a threat and costs nobody a prize: in the final ranking, the bots have what they have won.</summary>
    private void ChaseLeader(List<LeaderboardRecordData> bots, int secondsLeft)
    {
        if (secondsLeft <= 0) return;
        data.hasSpurted |= Round.rank == 1 && secondsLeft < FinalPhaseSeconds;
        if (!data.hasSpurted) return; // whoever has spurted stays ahead, or the table would flicker
        using var seeded = Dice.Seeded(Round.randomSeed + 7777);
        foreach (var bot in bots.Take(SpurtingBots)) bot.Score += RoundToInt(Dice.Range(.1f, .2f) * bot.Score);
    }

    // What the developers' options do to a league.

    /// <summary>A stored switch that forces the league on.</summary>
    public bool ToggleTestMode
    {
        get => m_activeTestMode is { Value: true };
        set
        {
            if (value == ToggleTestMode) return;
            m_activeTestMode!.Value = value;
            if (!value) return;
            Operation.enabled = true;
            Load();
        }
    }

    /// <summary>A stored switch that lets the league run all week.</summary>
    public bool ToggleActiveFromMonToSun
    {
        get => m_activeFromMonToSun is { Value: true };
        set
        {
            if (value == ToggleActiveFromMonToSun) return;
            m_activeFromMonToSun!.Value = value;
            if (value) Load();
        }
    }

    protected virtual string LogName => EventName;
    protected int SecondsToEnd => Math.Max(Round.endAt - Now, 0);

    public void ForceReset() => OpenRound(force: true);

    public virtual void ResetAll()
    {
        data.Round = new();
        data.configId = data.lastConfigId = data.maxPoint = data.onlineSeconds = data.joinAt = data.reachedAt = 0;
        data.hasGivenInfLives = data.hasSpurted = data.hasEverJoined = false;
        OpenRound(force: true);
        RaiseChanged();
    }

    public void ForceEnd() => SetEndTime(-1);

    public void SetEndTime(int secondsFromNow)
    {
        Round.endAt = Now + secondsFromNow;
        RaiseChanged();
    }

    public void SetScore(int score)
    {
        Round.score = Math.Max(score, 0);
        GetRecords();
        RaiseChanged();
    }

    public void ForceJoin()
    {
        if (Round.State == State_.None) Join();
        else Log.Info($"[{LogName}] Already joined (state = {Round.State})");
    }

    public abstract string GetStatusString();

    /// <summary>The bots among the first three places, for the end of a status text.</summary>
    protected string DescribeLeadingBots() => string.Concat(
        (GetRecords().all ?? []).Take(3).Where(static row => !row.IsMyRecord).Select(static row => $" | Bot{row.Rank}: {(int)row.Score}"));

    protected string DescribeStandings(int topN)
    {
        if (GetRecords().all is not { Count: > 0 } rows) return "No records";
        var lines = rows.Take(topN)
            .Select(static row => $"#{row.Rank} {row.Name}: {(int)row.Score} pts{(row.IsMyRecord ? " ★YOU" : "")}\n");
        return $"=== TOP {topN} {EventName} ===\n{string.Concat(lines)}========================";
    }
}
