namespace Vantle;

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
