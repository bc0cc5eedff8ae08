using Newtonsoft.Json;

namespace Runtime;

/// <summary>The ladder of free and paid steps, which opens once a week.</summary>
public sealed class EndlessSaleOperationConfig : LiveOpsOperationConfig
{
    private const int DaysInWeek = 7;

    /// <summary>0 is Sunday.</summary>
    public int startDayOfWeek = (int)DayOfWeek.Monday;
    public int durationDays = DaysInWeek;
    /// <summary>Seconds that a step stays open; 0 is until the week ends.</summary>
    public int stepDuration;
    /// <summary>0 is any number.</summary>
    public int buyLimitPerWeek;
    /// <summary>Local timestamps between which the sale is held, an open week included; 0 leaves that side open.</summary>
    public int startAt, endAt;

    [JsonIgnore] public DayOfWeek StartDay => (DayOfWeek)Math.Clamp(startDayOfWeek, 0, DaysInWeek - 1);
    [JsonIgnore] public int WindowDurationSeconds => Math.Clamp(durationDays, 1, DaysInWeek) * Constant.TIME_OF_A_DAY_IN_SECONDS;

    /// <summary>The midnight at which the sale opened last.</summary>
    public DateTime GetWindowStart(DateTime now) => TimeHelper.GetStartOfWeek(now, StartDay);
}
