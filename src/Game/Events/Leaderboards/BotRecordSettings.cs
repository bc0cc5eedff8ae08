namespace LiveOps.Data;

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
