namespace tovik_sdk.Scripts.SystemDesign.EventBus;

/// <summary>Marks the event records of <see cref="EventBus{T}"/>.</summary>
public interface IEventDTO;

/// <summary>An object that subscribes to its events, and unsubscribes, as a group.</summary>
public interface IEventBusListener
{
    void RegisterCallbacks();
    void DeregisterCallbacks();
}

/// <summary>The one <see cref="EventBinding{T}"/> of an event type.</summary>
public static class EventBus<T> where T : struct, IEventDTO
{
    private static readonly PerRun<EventBinding<T>> Binding = new(() => new());

    public static void Register(Action<T>? callback, int priority = 0) => Binding.Value.AddCallback(callback, priority);
    public static void Deregister(Action<T>? callback) => Binding.Value.RemoveCallback(callback);
    public static void Raise(T record) => Binding.Value.Raise(record);
    public static void Clear() => Binding.Value.Clear();
}
