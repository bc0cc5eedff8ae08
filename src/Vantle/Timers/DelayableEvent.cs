namespace Vantle;

/// <summary>An event for the dispatcher that is raised after a delay. A later one of the same type takes its place.</summary>
public sealed class DelayableEvent(BaseEvent pEvent, float pDelay) : ITimedEvent
{
    public readonly string key = pEvent.GetType().FullName!;
    /// <summary>Scaled seconds left.</summary>
    public float delay = pDelay;
    public BaseEvent @event = pEvent;

    int ITimedEvent.id => RUtil.GetStableHashCode(key);
}
