namespace LiveOps.Data;

/// <summary>Bots whose levels grow with the calendar: each plays at its own hours on its own days of the week.</summary>
public static class LeaderboardBots
{
    private const int MAX_SCORE = 500;
    private const int LeastCap = 100;
    private const int SecondsPerHour = 3600;

    /// <summary>Draws from <see cref="Dice"/>; call it inside <see cref="Dice.Seeded"/>.</summary>
    public static List<LeaderboardRecordData> CreateLeaderboardBots(BotRecordSettings settings)
    {
        var now = TimeHelper.GetNow(utcTime: false);
        var end = settings.endDate < now ? settings.endDate.Value : now;
        var bots = new List<LeaderboardRecordData>();
        var names = new HashSet<string>();
        for (var i = 0; i < settings.totalBots; i++)
        {
            var bot = BotRecords.Create(i + 1, settings.countryCode, names);
            var days = TimeHelper.GetRandomDayOfWeeks();
            var hours = TimeHelper.GetRandomHours(settings.playHoursPerDay);
            var from = settings.startDate.AddSeconds((double)i * settings.addBotInterval);
            var secondsPerLevel = Math.Max(Dice.Range(settings.secondsPerScore, 2 * settings.secondsPerScore), 1);
            var cap = settings.maxScore < 1 ? Dice.Range(LeastCap, MAX_SCORE) : settings.maxScore;
            if (settings.endDate > from) cap = LevelAt(settings.endDate.Value);
            bot.Score = cap > 0 ? Math.Min(LevelAt(end), cap) : LevelAt(end);
            if (bot.Score > 0 || settings.includeZero) bots.Add(bot);

            int LevelAt(DateTime date) => (int)Math.Round(CalcSecondsPassedFast(from, date, days, hours) / (double)secondsPerLevel);
        }
        return bots;
    }

    /// <summary>The seconds of a span that fall on these days within these hours, without walking through every hour.</summary>
    public static int CalcSecondsPassedFast(DateTime from, DateTime to, List<DayOfWeek> days, List<int> hours)
    {
        var firstMidnight = from.Date.AddDays(1);
        if (to <= firstMidnight) return TimeHelper.CalcSecondsPassed(from, to, days, hours);
        var (weeks, daysLeft) = Math.DivRem((to.Date - firstMidnight).Days, 7);
        var playedDays = weeks * days.Count;
        for (var i = 0; i < daysLeft; i++)
            if (days.Contains(firstMidnight.AddDays(i).DayOfWeek)) playedDays++;
        return TimeHelper.CalcSecondsPassed(from, firstMidnight, days, hours)
            + playedDays * hours.Count * SecondsPerHour
            + TimeHelper.CalcSecondsPassed(to.Date, to, days, hours);
    }
}

/// <summary>Describes the bots that fill up a leaderboard.</summary>
public struct BotRecordSettings
{
    public int totalBots;
    /// <summary>A bot needs between one and two times these seconds of play for a level.</summary>
    public int secondsPerScore;
    /// <summary>Below 1, each bot draws a cap of its own.</summary>
    public int maxScore;
    public DateTime startDate;
    /// <summary>Null when they play on for ever.</summary>
    public DateTime? endDate;
    public int playHoursPerDay;
    /// <summary>Seconds from one bot's first day to the next one's.</summary>
    public int addBotInterval;
    /// <summary>Null gives each bot a random country.</summary>
    public string? countryCode;
    /// <summary>Keeps bots that have not won a level yet.</summary>
    public bool includeZero;
}
