namespace Runtime.UI;

/// <summary>Something that happens once in each run of an effect, so many seconds after it began.</summary>
public sealed class TimedEventTrigger(float triggerTime, Action? triggerCallback = null)
{
    /// <summary>For code that listens.</summary>
    public event Action? onTrigger = triggerCallback;

    public float triggerTime { get; } = triggerTime;
    public bool HasTriggered { get; private set; }
    /// <summary>For the effect's own parts; called after <see cref="onTrigger"/>.</summary>
    public Action? onTriggerBoundEvent { get; init; }

    public void Trigger()
    {
        HasTriggered = true;
        onTrigger?.Invoke();
        onTriggerBoundEvent?.Invoke();
    }

    public void Reset() => HasTriggered = false;
}
