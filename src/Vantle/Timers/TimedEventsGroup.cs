namespace Vantle;

/// <summary>Waiting events in the order of their registration. Callbacks may add and remove events during a pass.</summary>
public abstract class TimedEventsGroup<T> where T : class, ITimedEvent
{
    protected readonly List<T> Waiting = [];
    private int _cursor = -1;

    public bool IsEmpty => Waiting.Count == 0;

    /// <summary>Appends the event, or puts it in the place of the one with its id.</summary>
    public virtual void Register(T pEvent)
    {
        var place = pEvent.id == 0 ? -1 : Waiting.FindIndex(e => e.id == pEvent.id);
        if (place >= 0) Waiting[place] = pEvent;
        else Waiting.Add(pEvent);
    }

    /// <summary>Removes every event with this id; 0 removes all that have none.</summary>
    public void UnRegister(int pId)
    {
        for (var i = Waiting.Count - 1; i >= 0; i--)
            if (Waiting[i].id == pId) RemoveAt(i);
    }

    public void UnRegister(T pEvent)
    {
        // An event may be listed twice. The entry that is being advanced goes first, so that the other still gets its turn.
        var place = Waiting.ElementAtOrDefault(_cursor) == pEvent ? _cursor : Waiting.IndexOf(pEvent);
        if (place >= 0) RemoveAt(place);
    }

    internal void Clear()
    {
        Waiting.Clear();
        _cursor = -1;
    }

    /// <summary>
    /// Advances every event, the newest first. Events added meanwhile wait for the next pass, unless they take the place of one that is
    /// still to come.
    /// </summary>
    internal void Pass(Component runner)
    {
        for (_cursor = Waiting.Count - 1; _cursor >= 0; _cursor--)
        {
            try { Advance(Waiting[_cursor]); }
            catch (Exception error) { Log.Exception(error, runner.ToString()); }
        }
    }

    protected abstract void Advance(T waiting);

    /// <summary>Evaluates a condition. If it throws, the event is removed, for it would fail again in every frame.</summary>
    protected bool Holds(ConditionalDelegate condition, T waiting)
    {
        try { return condition(); }
        catch
        {
            UnRegister(waiting);
            throw;
        }
    }

    private void RemoveAt(int place)
    {
        Waiting.RemoveAt(place);
        if (place < _cursor) _cursor--;
    }
}
