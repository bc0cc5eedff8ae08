namespace Vantle.Data.JObject;

/// <summary>A new day has begun while the game runs, or while it was paused.</summary>
public sealed class NewDayStartedEvent : BaseEvent;
