namespace Vantle;

/// <summary>Carries typed events between parts of the game that do not know each other.</summary>
public static partial class EventDispatcher
{
    public delegate void EventDelegate<in T>(T e) where T : BaseEvent;

    private static readonly Dictionary<Type, Action<BaseEvent>> delegates = [];
    private static readonly Dictionary<Delegate, Action<BaseEvent>> delegateLookup = [];
    private static readonly Dictionary<Type, object> debounceTokens = [];

    static EventDispatcher() => App.Stopped += static () =>
    {
        delegates.Clear();
        delegateLookup.Clear();
        debounceTokens.Clear();
    };

    /// <summary>The number of listeners of all types. If it keeps growing, somebody never unsubscribes.</summary>
    public static int DelegateLookupCount() => delegateLookup.Count;

    /// <summary>Subscribes to exactly this type. The same method of the same object is added only once.</summary>
    public static void AddListener<T>(EventDelegate<T> del) where T : BaseEvent
    {
        Action<BaseEvent> wrapper = e => del((T)e);
        if (!delegateLookup.TryAdd(del, wrapper)) return;
        delegates[typeof(T)] = delegates.GetValueOrDefault(typeof(T)) + wrapper;
    }

    public static void RemoveListener<T>(EventDelegate<T> del) where T : BaseEvent
    {
        if (!delegateLookup.Remove(del, out var wrapper)) return;
        if (delegates[typeof(T)] - wrapper is { } left) delegates[typeof(T)] = left;
        else delegates.Remove(typeof(T));
    }

    /// <summary>
    /// Calls every listener in the order of subscription. Changes to the listeners count from the next raise on. One that throws is
    /// logged, and the rest are still called.
    /// </summary>
    public static void Raise(BaseEvent e)
    {
        if (TryHold(e)) return;
        if (delegates.TryGetValue(e.GetType(), out var listeners)) Engine.Guard.InvokeEach(listeners, e);
    }

    /// <summary>
    /// Raises only the last event of a burst, once this many scaled seconds have passed without another call for the type.
    /// </summary>
    public static void RaiseDeBounce<T>(T e, float pDeBounce) where T : BaseEvent
    {
        var burst = debounceTokens[typeof(T)] = new object();
        RaiseLater().Forget(typeof(T).Name);

        async Task RaiseLater()
        {
            await Frames.Seconds(pDeBounce);
            if (debounceTokens.GetValueOrDefault(typeof(T)) != burst) return;
            debounceTokens.Remove(typeof(T));
            Raise(e);
        }
    }
}
