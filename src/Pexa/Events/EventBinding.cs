namespace Pexa;

/// <summary>Somebody who listens to one type of event, with or without an interest in its record.</summary>
public sealed class EventBinding<T> where T : IEvent
{
    public EventBinding(Action<T> onEvent, int priority = 0)
    {
        OnEvent = onEvent;
        Priority = priority;
    }
    public EventBinding(Action onEventNoArgs, int priority = 0)
    {
        OnEventNoArgs = onEventNoArgs;
        Priority = priority;
    }

    /// <summary>Higher ones hear it first.</summary>
    public int Priority { get; set; }
    internal Action<T>? OnEvent { get; }
    internal Action? OnEventNoArgs { get; }
}
