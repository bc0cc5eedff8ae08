namespace Orlexia.Shared;

/// <summary>Days on which an event may run, both included. The calendar repeats after 28 days; day 0 is a Monday.</summary>
public readonly record struct EventScheduleConfig(int startDate, int endDate)
{
    public static readonly IReadOnlyList<EventScheduleConfig> FirstHalfOfWeekSchedule = [new(0, 3), new(7, 10), new(14, 17), new(21, 24)];
    public static readonly IReadOnlyList<EventScheduleConfig> Always = [new(0, 31)];
}
