namespace Pexa;

/// <summary>The game's analytics, for the SDK's own events.</summary>
public interface IFirebaseTracking
{
    /// <param name="eventName">The event.</param>
    /// <param name="parameters">In order; texts, doubles or longs.</param>
    void LogEvent(string eventName, IReadOnlyList<(string Name, object Value)> parameters);
    void LogEvent(ITrackingScript trackingElement) => LogEvent(trackingElement.EventName, trackingElement.Parameters);
    void SetUserProperty(string propertyName, string propertyValue);
}
