namespace Pexa;

/// <summary>
/// A subscription to one type of event, with callbacks that take its record and callbacks that do not. A binding whose last
/// callback of a kind was removed logs an error at every event: deregister it instead.
/// </summary>
public class EventBinding<T> : IEventBinding<T> where T : IEvent
{
    private Action<T>? onEvent = static _ => { };
    private Action? onEventNoArgs = static () => { };

    public EventBinding(Action<T>? onEvent, int priority = 0)
    {
        this.onEvent = onEvent;
        Priority = priority;
    }

    public EventBinding(Action? onEventNoArgs, int priority = 0)
    {
        this.onEventNoArgs = onEventNoArgs;
        Priority = priority;
    }

    public int Priority { get; set; }
    Action<T>? IEventBinding<T>.OnEvent { get => onEvent; set => onEvent = value; }
    Action? IEventBinding<T>.OnEventNoArgs { get => onEventNoArgs; set => onEventNoArgs = value; }

    public void Add(Action<T> callback) => onEvent += callback;
    public void Remove(Action<T> callback) => onEvent -= callback;
    public void Add(Action callback) => onEventNoArgs += callback;
    public void Remove(Action callback) => onEventNoArgs -= callback;
}
