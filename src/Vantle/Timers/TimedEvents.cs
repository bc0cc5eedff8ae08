namespace Vantle;

/// <summary>Something that waits in a <see cref="TimedEventsGroup{T}"/>.</summary>
public interface ITimedEvent
{
    int id { get; }
}

/// <summary>A call that waits until something is true. A new one with the same id takes its place.</summary>
public sealed class ConditionEvent(int pId = 0) : ITimedEvent
{
    /// <summary>The id; 0 means that the event has none and replaces no other.</summary>
    public int id { get; private set; } = pId;
    public required ConditionalDelegate triggerCondition;
    public Action? onTrigger;
    /// <summary>Called in every frame of the wait.</summary>
    public Action? onUpdate;

    public void Set(ConditionEvent other)
    {
        id = other.id;
        triggerCondition = other.triggerCondition;
        onTrigger = other.onTrigger;
        onUpdate = other.onUpdate;
    }
}

/// <summary>An event for the dispatcher that is raised after a delay. A later one of the same type takes its place.</summary>
public sealed class DelayableEvent(BaseEvent pEvent, float pDelay) : ITimedEvent
{
    public readonly string key = pEvent.GetType().FullName!;
    /// <summary>Scaled seconds left.</summary>
    public float delay = pDelay;
    public BaseEvent @event = pEvent;

    int ITimedEvent.id => RUtil.GetStableHashCode(key);
}

public delegate bool ConditionalDelegate();

public delegate bool ConditionalDelegate<in T>(T pComponent);

public delegate void VoidDelegate();

public delegate void IntDelegate(int value);

public delegate void BoolDelegate(bool value);

public delegate void FloatDelegate(float value);
