namespace Pexa;

/// <summary>Marks the records that travel on the SDK's event bus.</summary>
public interface IEvent;

/// <summary>Somebody who listens to one type of event. Higher priorities hear it first.</summary>
public sealed class EventBinding<T>(Action<T> onEvent, int priority = 0) where T : IEvent
{
    public int Priority => priority;
    internal void Tell(T e) => onEvent(e);
}

/// <summary>The SDK's notices, one bus for each type of event. It keeps its listeners alive.</summary>
public static class EventBus<T> where T : IEvent
{
    private static readonly List<EventBinding<T>> s_bindings = [];

    static EventBus() => App.Stopped += s_bindings.Clear;

    public static void Register(EventBinding<T> binding)
    {
        if (!s_bindings.Contains(binding)) s_bindings.Add(binding);
    }

    public static void Deregister(EventBinding<T> binding) => s_bindings.Remove(binding);

    /// <summary>Reaches all who listen now and still do at their turn. Failures are logged and stop nobody else.</summary>
    public static void Raise(T e)
    {
        foreach (var binding in s_bindings.OrderByDescending(static b => b.Priority).ToArray())
        {
            if (!s_bindings.Contains(binding)) continue;
            try { binding.Tell(e); }
            catch (Exception error) { Log.Error($"Error in event handler for {typeof(T).Name}: {error.Message}\n{error.StackTrace}"); }
        }
    }
}
