namespace Orlexia.Shared;

/// <summary>The saved state that every event has. A module's record derives from it.</summary>
public class EventData
{
    public bool isActive;
    /// <summary>True from the activation until the player has confirmed the run's end.</summary>
    public bool isNConfirmedCompleted;
    /// <summary>The end of the current or last run, in local wall-clock seconds since 1970.</summary>
    public int endDate;
    /// <summary>The same of some earlier runs; null before the second one.</summary>
    public int[]? earlierEnds;
    /// <summary>What the clock showed when the run of <see cref="endDate"/> began; null in a record of an earlier version.</summary>
    public int? beganAt;
}

/// <summary>The state of a module's run. <see cref="Finished"/> means that the player has not yet confirmed its end.</summary>
public enum EGameEventStatus { Finished, Running, Inactive }

/// <summary>The occasions on which a module tries to start its event.</summary>
[Flags]
public enum ECheckActiveTiming
{
    OnGameInitialization = 1,
    OnRemoteConfigFetched = 2,
    OnLevelWin = 4,
}
