namespace LiveOps.Config;

/// <summary>A reminder for players who are away.</summary>
public sealed class NotificationConfig
{
    public const string Daily = "daily";

    public int id;
    /// <summary>Names of texts in <see cref="LocalizationNotif"/>.</summary>
    public string title = "", body = "";
    /// <summary>"daily", "no_active" after <see cref="delay"/> days, or "event" on <see cref="dayOfWeek"/>.</summary>
    public string type = "";
    /// <summary>The hour of the day.</summary>
    public int time;
    public DayOfWeek dayOfWeek;
    public int delay;
}
