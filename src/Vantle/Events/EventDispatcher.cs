namespace Vantle;

/// <summary>Carries typed events between parts of the game that do not know each other.</summary>
public static class EventDispatcher
{
    public delegate void EventDelegate<in T>(T e) where T : BaseEvent;

    private static readonly Dictionary<Type, Action<BaseEvent>> s_listeners = [];
    private static readonly Dictionary<Delegate, Action<BaseEvent>> s_wrappers = [];
    private static readonly Dictionary<Type, object> s_bursts = [];

    static EventDispatcher() => App.Stopped += static () =>
    {
        s_listeners.Clear();
        s_wrappers.Clear();
        s_bursts.Clear();
    };

    /// <summary>Listens to exactly this type. The same method of the same object counts once.</summary>
    public static void AddListener<T>(EventDelegate<T> del) where T : BaseEvent
    {
        Action<BaseEvent> wrapper = e => del((T)e);
        if (!s_wrappers.TryAdd(del, wrapper)) return;
        s_listeners[typeof(T)] = s_listeners.GetValueOrDefault(typeof(T)) + wrapper;
    }

    public static void RemoveListener<T>(EventDelegate<T> del) where T : BaseEvent
    {
        if (!s_wrappers.Remove(del, out var wrapper)) return;
        if (s_listeners[typeof(T)] - wrapper is { } left) s_listeners[typeof(T)] = left;
        else s_listeners.Remove(typeof(T));
    }

    /// <summary>
    /// Calls every listener before it returns, in the order they came. Listeners that come or go meanwhile count from the
    /// next raise on; one that fails ends this raise.
    /// </summary>
    public static void Raise(BaseEvent e)
    {
        if (s_listeners.TryGetValue(e.GetType(), out var listeners)) listeners(e);
    }

    /// <summary>Raises the last of a burst: once this many scaled seconds have passed without another call for the type.</summary>
    public static void RaiseDeBounce<T>(T e, float pDeBounce) where T : BaseEvent
    {
        var burst = s_bursts[typeof(T)] = new object();
        RaiseLater().Forget(typeof(T).Name);

        async Task RaiseLater()
        {
            await Frames.Seconds(pDeBounce);
            if (s_bursts.GetValueOrDefault(typeof(T)) != burst) return;
            s_bursts.Remove(typeof(T));
            Raise(e);
        }
    }
}
