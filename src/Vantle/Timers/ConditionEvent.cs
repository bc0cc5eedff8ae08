namespace Vantle;

public delegate bool ConditionalDelegate();

/// <summary>A call that waits until something is true. A new one with the same id takes its place.</summary>
public sealed class ConditionEvent(int pId = 0) : ITimedEvent
{
    /// <summary>The id; 0 means that the event has none and replaces no other.</summary>
    public int id { get; } = pId;
    public required ConditionalDelegate triggerCondition;
    public Action? onTrigger;
    /// <summary>Called in every frame of the wait.</summary>
    public Action? onUpdate;
}

internal interface ITimedEvent
{
    int id { get; }
}
