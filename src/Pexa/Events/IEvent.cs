namespace Pexa;

/// <summary>Marks the records that travel on the SDK's event bus.</summary>
public interface IEvent;

/// <summary>The bus of a type, without naming it.</summary>
public static class IEventExtension
{
    public static void Listen<T>(this EventBinding<T> binding) where T : IEvent => EventBus<T>.Register(binding);
    public static void UnListen<T>(this EventBinding<T> binding) where T : IEvent => EventBus<T>.Deregister(binding);
    public static void Raise<T>(this T e) where T : IEvent => EventBus<T>.Raise(e);
}
