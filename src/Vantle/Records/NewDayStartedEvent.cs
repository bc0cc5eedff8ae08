namespace Vantle.Data.JObject;

/// <summary>Raised when a new day has begun while the game was running or paused.</summary>
public sealed class NewDayStartedEvent : BaseEvent;
