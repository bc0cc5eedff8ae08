/*
 * Lets other models read the session's counts and times but not set them, as each property has
 * only a getter.
 */
namespace Vantle.Data.JObject;

/// <summary>The session's numbers, for other models.</summary>
public interface ISessionModel
{
    int Days { get; }
    int DaysStreak { get; }
    float ActiveTime { get; }
    int LastActive { get; }
    int SessionsTotal { get; }
    int SessionsDaily { get; }
    int SessionsWeekly { get; }
    int SessionsMonthly { get; }
}
