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
}

/// <summary>A new day has begun while the game runs, or while it was away.</summary>
public sealed class NewDayStartedEvent : BaseEvent;
