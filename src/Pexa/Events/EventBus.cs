namespace Pexa;

/// <summary>The SDK's events, with one bus for each type. It holds strong references to its listeners.</summary>
public static class EventBus<T> where T : IEvent
{
    private static readonly PerRun<HashSet<EventBinding<T>>> s_bindings = new(() => []);

    public static int ListenerCount => s_bindings.Value.Count;

    public static void LogListenerCount() => Log.Info($"EventBus<{typeof(T).Name}> has {ListenerCount} active listeners");

    public static void Register(EventBinding<T> binding) => s_bindings.Value.Add(binding);
    public static void Deregister(EventBinding<T> binding)
    {
        // A set gives freed places to newcomers, the last one first. Clearing it forgets them, so that these come in order again.
        if (s_bindings.Value.Remove(binding) && ListenerCount == 0) s_bindings.Value.Clear();
    }

    /// <summary>
    /// Calls every listener that is subscribed now and still is at its turn. One that throws is logged, and the rest are still called.
    /// </summary>
    public static void Raise(T e)
    {
        foreach (var binding in s_bindings.Value.OrderByDescending(static b => b.Priority).ToArray())
        {
            if (!s_bindings.Value.Contains(binding)) continue;
            IEventBinding<T> callbacks = binding;
            try { Required(callbacks.OnEvent).Invoke(e); }
            catch (Exception error) { Report("event handler", error); }
            try { Required(callbacks.OnEventNoArgs).Invoke(); }
            catch (Exception error) { Report("no-args event handler", error); }
        }
    }

    public static void Clear()
    {
        Log.Info($"Clearing {typeof(T).Name} bindings");
        s_bindings.Value.Clear();
    }

    private static TCallback Required<TCallback>(TCallback? callbacks) =>
        callbacks ?? throw new InvalidOperationException("The binding has no callback");

    private static void Report(string handler, Exception error) =>
        Log.Error($"Error in {handler} for {typeof(T).Name}: {error.Message}\n{error.StackTrace}");
}
