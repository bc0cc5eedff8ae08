namespace tovik_sdk.Scripts.SystemDesign.EventBus;

/// <summary>The listeners of one event type, called by rising priority, and in the order they were added within one.</summary>
public sealed class EventBinding<T> where T : struct, IEventDTO
{
    private readonly List<ListenerEntry> listeners = new(4);

    private readonly record struct ListenerEntry(Action<T> Callback, int Priority);

    /// <summary>A callback that is added twice is called twice. Null is ignored.</summary>
    public void AddCallback(Action<T>? callback, int priority = 0)
    {
        if (callback != null) listeners.Insert(listeners.FindLastIndex(entry => entry.Priority <= priority) + 1, new(callback, priority));
    }

    /// <summary>Removes the last entry with this callback.</summary>
    public void RemoveCallback(Action<T>? callback)
    {
        var index = listeners.FindLastIndex(entry => entry.Callback == callback);
        if (index >= 0) listeners.RemoveAt(index);
    }

    /// <summary>Calls the listeners; one that throws is logged. After one that removes itself meanwhile, the next is skipped.</summary>
    public void Raise(T record)
    {
        for (var i = 0; i < listeners.Count; i++) listeners[i].Callback.InvokeEach(record);
    }

    public void Clear() => listeners.Clear();
}
