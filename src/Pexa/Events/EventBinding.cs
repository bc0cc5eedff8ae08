namespace Pexa;

/// <summary>A listener of one event type, with or without the event as its argument.</summary>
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

    /// <summary>Listeners with a higher priority are called first.</summary>
    public int Priority { get; set; }
    internal Action<T>? OnEvent { get; }
    internal Action? OnEventNoArgs { get; }
}
