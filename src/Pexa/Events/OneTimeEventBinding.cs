namespace Pexa;

/// <summary>A binding that deregisters itself after its first event.</summary>
public sealed class OneTimeEventBinding<T> : EventBinding<T> where T : IEvent
{
    public OneTimeEventBinding(Action<T>? originalAction, int priority = 0) : base(onEvent: null, priority) =>
        Add(e => CallOnce(() => originalAction?.Invoke(e)));

    public OneTimeEventBinding(Action? originalActionNoArgs, int priority = 0) : base(onEventNoArgs: null, priority) =>
        Add(() => CallOnce(originalActionNoArgs));

    public bool HasBeenCalled { get; private set; }

    /// <summary>Arms the binding again. It does not register it.</summary>
    public void Reset() => HasBeenCalled = false;

    private void CallOnce(Action? action)
    {
        if (HasBeenCalled) return;
        HasBeenCalled = true;
        action?.Invoke();
        this.UnListen();
    }
}
