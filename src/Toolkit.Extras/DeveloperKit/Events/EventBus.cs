/*
 * Forwards each call to one EventBinding held in a static field; a generic class has separate
 * static fields for each T, so listeners of different event types never mix.
 */
namespace tovik_sdk.Scripts.SystemDesign.EventBus;

/// <summary>The one <see cref="EventBinding{T}"/> of an event type.</summary>
public static class EventBus<T> where T : struct, IEventDTO
{
    private static readonly PerRun<EventBinding<T>> Binding = new(() => new());

    public static void Register(Action<T>? callback, int priority = 0) => Binding.Value.AddCallback(callback, priority);
    public static void Deregister(Action<T>? callback) => Binding.Value.RemoveCallback(callback);
    public static void Raise(T record) => Binding.Value.Raise(record);
    public static void Clear() => Binding.Value.Clear();
}
