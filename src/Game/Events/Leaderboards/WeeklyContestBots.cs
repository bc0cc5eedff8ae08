namespace LiveOps.Data;

/// <summary>The nine opponents of a weekly contest, as a function of its seed and of the moment in its week.</summary>
public static class WeeklyContestBots
{
    private const int BOT1_TARGET_MIN = 81;
    private const int BOT1_TARGET_MAX = 119;
    /// <summary>A player who joins with fewer seconds left meets slower bots.</summary>
    private const int LATE_START_THRESHOLD = 259200;
    /// <summary>A bot makes a day's points in the first hours of that day.</summary>
    private const float PlayingHours = 20;

    /// <summary>Each bot's target for the week, as a share of the target of the bot before it.</summary>
    private static readonly (float Min, float Max)[] BOT_TARGET_PERCENT =
        [(1, 1), (.65f, .75f), (.75f, .85f), (.65f, .75f), (.75f, .85f), (.75f, .85f), (.75f, .85f), (.75f, .85f), (.75f, .85f)];

    private static readonly (int Min, int Max)[] BOT_INITIAL_SCORES =
        [(10, 15), (4, 8), (4, 8), (0, 4), (0, 4), (0, 4), (0, 2), (0, 2), (0, 2)];

    /// <summary>How much of the week's gain is reached at the end of each day, Monday first.</summary>
    private static readonly int[][] BOT_DAILY_CUMULATIVE_PERCENT =
    [
        [10, 30, 40, 55, 65, 80, 100],
        [10, 25, 50, 65, 75, 85, 100],
        [15, 25, 45, 60, 70, 90, 100],
        [10, 20, 35, 55, 65, 85, 100],
    ];

    private static readonly int[] s_curveOfBot = [0, 1, 1, 2, 2, 2, 3, 3, 3];

    /// <param name="contest">The contest that they play in.</param>
    /// <param name="now">A local timestamp.</param>
    /// <param name="country">The country whose names they have; null for random ones.</param>
    public static List<LeaderboardRecordData> CreateWeeklyContestBots(WeeklyContestData contest, int now, string? country)
    {
        var seed = contest.randomSeed;
        var target = new RandomSource(seed).Range(BOT1_TARGET_MIN, BOT1_TARGET_MAX + 1);
        var offsets = new RandomSource(seed + 9999);
        var isLate = contest.joinAt > 0 && contest.endAt - contest.joinAt < LATE_START_THRESHOLD;
        var pace = isLate ? new RandomSource(seed + 8888).Range(.5f, .6f) : 1;

        var bots = new List<LeaderboardRecordData>();
        var names = new HashSet<string>();
        var somebodyIdles = false;
        for (var k = 0; k < s_curveOfBot.Length; k++)
        {
            using var seeded = Dice.Seeded(seed + 137 * (k + 1));
            var bot = BotRecords.Create(k + 1, country, names);
            target = (int)MathF.Round(Dice.Range(BOT_TARGET_PERCENT[k].Min, BOT_TARGET_PERCENT[k].Max) * target);
            var initial = Dice.Range(BOT_INITIAL_SCORES[k].Min, BOT_INITIAL_SCORES[k].Max + 1);
            var luck = Dice.Range(.9f, 1.1f);
            var gain = Math.Max(target + offsets.Range(-10, 11) - initial, 0);
            bot.Score = ScoreAt(ShareReached(BOT_DAILY_CUMULATIVE_PERCENT[s_curveOfBot[k]], contest, now));
            somebodyIdles |= ScoreAt(1) <= 0;
            bots.Add(bot);

            float ScoreAt(float share) => MathF.Round(pace * (initial + MathF.Round(MathF.Min(share * luck, 1) * gain)));
        }

        // One bot has no points all week, so that the first win always passes somebody: the last one, unless another does not play.
        if (!somebodyIdles) bots[^1].Score = 0;
        return bots;
    }

    private static float ShareReached(int[] curve, WeeklyContestData contest, int now)
    {
        if (now >= contest.endAt) return 1;
        var date = TimeHelper.UnixTimestampToDateTime(Math.Max(now, contest.startAt));
        var day = TimeHelper.DayInWeek(date.DayOfWeek);
        var shareOfDay = MathF.Min((date.Hour + date.Minute / 60f) / PlayingHours, 1);
        return float.Lerp(day == 0 ? 0 : curve[day - 1], curve[day], shareOfDay) / 100;
    }
}
