namespace Pexa;

/// <summary>One event for analytics.</summary>
public interface ITrackingScript
{
    string EventName { get; }
    IReadOnlyList<(string Name, object Value)> Parameters { get; }
}

/// <summary>An event that sends itself.</summary>
public abstract class TrackingScriptBase : ITrackingScript
{
    public abstract string EventName { get; }
    public abstract IReadOnlyList<(string Name, object Value)> Parameters { get; }

    /// <summary>Silent in a game without analytics.</summary>
    public void Track()
    {
        if (ServiceLocator.Global.TryGet<IFirebaseTracking>(out var tracking)) tracking.LogEvent(this);
    }
}
