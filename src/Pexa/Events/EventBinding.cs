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

/// <summary>What the bus reads of a binding.</summary>
public interface IEventBinding<T>
{
    /// <summary>Higher ones are called first.</summary>
    int Priority { get; set; }
    Action<T>? OnEvent { get; set; }
    Action? OnEventNoArgs { get; set; }
}

/// <summary>A binding that deregisters itself after its first event.</summary>
public sealed class OneTimeEventBinding<T> : EventBinding<T> where T : IEvent
{
    public OneTimeEventBinding(Action<T>? originalAction, int priority = 0) : base(onEvent: null, priority) =>
        Add(e => CallOnce(() => originalAction?.Invoke(e)));

    public OneTimeEventBinding(Action? originalActionNoArgs, int priority = 0) : base(onEventNoArgs: null, priority) =>
        Add(() => CallOnce(originalActionNoArgs));

    public bool HasBeenCalled { get; private set; }

    /// <summary>Arms the binding again. It does not register it.</summary>
    public void Reset() => HasBeenCalled = false;

    private void CallOnce(Action? action)
    {
        if (HasBeenCalled) return;
        HasBeenCalled = true;
        action?.Invoke();
        this.UnListen();
    }
}

/// <summary>Marks the records that travel on the SDK's event bus.</summary>
public interface IEvent;

/// <summary>The bus of a type, without naming it.</summary>
public static class IEventExtension
{
    public static void Listen<T>(this EventBinding<T> binding) where T : IEvent => EventBus<T>.Register(binding);
    public static void UnListen<T>(this EventBinding<T> binding) where T : IEvent => EventBus<T>.Deregister(binding);
    public static void Raise<T>(this T e) where T : IEvent => EventBus<T>.Raise(e);
}

/// <summary>An event without data, for trying out the bus.</summary>
public readonly record struct TestEvent : IEvent;

/// <summary>An event with data, for trying out the bus.</summary>
public record struct PlayerEvent(int health, int mana) : IEvent;
