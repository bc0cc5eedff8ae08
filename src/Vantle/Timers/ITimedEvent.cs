namespace Vantle;

/// <summary>Something that waits in a <see cref="TimedEventsGroup{T}"/>.</summary>
public interface ITimedEvent
{
    int id { get; }
}
