namespace Vantle;

/// <summary>Carries typed events between parts of the game that do not know each other.</summary>
public static class EventDispatcher
{
    private static readonly PerRun<List<BaseEvent>?> heldEvents = new();

    public delegate void EventDelegate<in T>(T e) where T : BaseEvent;

    private static readonly PerRun<Dictionary<Type, Action<BaseEvent>>> delegates = new(() => []);
    private static readonly PerRun<Dictionary<Delegate, Action<BaseEvent>>> delegateLookup = new(() => []);
    private static readonly PerRun<Dictionary<Type, object>> debounceTokens = new(() => []);

    /// <summary>The number of listeners of all types. If it keeps growing, somebody never unsubscribes.</summary>
    public static int DelegateLookupCount() => delegateLookup.Value.Count;

    /// <summary>Subscribes to exactly this type. The same method of the same object is added only once.</summary>
    public static void AddListener<T>(EventDelegate<T> del) where T : BaseEvent
    {
        Action<BaseEvent> wrapper = e => del((T)e);
        if (!delegateLookup.Value.TryAdd(del, wrapper)) return;
        delegates.Value[typeof(T)] = delegates.Value.GetValueOrDefault(typeof(T)) + wrapper;
    }

    public static void RemoveListener<T>(EventDelegate<T> del) where T : BaseEvent
    {
        if (!delegateLookup.Value.Remove(del, out var wrapper)) return;
        if (delegates.Value[typeof(T)] - wrapper is { } left) delegates.Value[typeof(T)] = left;
        else delegates.Value.Remove(typeof(T));
    }

    /// <summary>
    /// Calls every listener in the order of subscription. Changes to the listeners count from the next raise on. One that throws is
    /// logged, and the rest are still called.
    /// </summary>
    public static void Raise(BaseEvent e)
    {
        if (TryHold(e)) return;
        if (delegates.Value.TryGetValue(e.GetType(), out var listeners)) Engine.Guard.InvokeEach(listeners, e);
    }

    /// <summary>
    /// Raises only the last event of a burst, once this many scaled seconds have passed without another call for the type.
    /// </summary>
    public static void RaiseDeBounce<T>(T e, float pDeBounce) where T : BaseEvent
    {
        var burst = debounceTokens.Value[typeof(T)] = new object();
        RaiseLater().Forget(typeof(T).Name);

        async Task RaiseLater()
        {
            await Frames.Seconds(pDeBounce);
            if (debounceTokens.Value.GetValueOrDefault(typeof(T)) != burst) return;
            debounceTokens.Value.Remove(typeof(T));
            Raise(e);
        }
    }

    /// <summary>Runs the change without calling any listener, and returns the events that it raised, for the caller to raise.</summary>
    internal static List<BaseEvent> Hold(Action change)
    {
        var held = new List<BaseEvent>();
        heldEvents.Value = held;
        try
        {
            change();
        }
        finally
        {
            heldEvents.Value = null;
        }
        return held;
    }

    private static bool TryHold(BaseEvent e)
    {
        heldEvents.Value?.Add(e);
        return heldEvents.Value != null;
    }
}
