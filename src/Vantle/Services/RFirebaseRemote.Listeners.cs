namespace Vantle.Service;

// Who hears of fresh values.
public static partial class RFirebaseRemote
{
    private static readonly PerRun<Action?> s_onFetched = new();

    /// <summary>Raised on the main thread after every activation. Any thread may subscribe.</summary>
    public static event Action? OnFetched
    {
        add { lock (s_onFetched) s_onFetched.Value += value; }
        remove { lock (s_onFetched) s_onFetched.Value -= value; }
    }

    /// <summary>Subscribes to <see cref="OnFetched"/>, and calls the listener at once if values were fetched before.</summary>
    public static void RegisterOnFetchedEvent(Action? listener)
    {
        OnFetched += listener;
        if (Fetched) listener?.Invoke();
    }

    public static void UnregisterOnFetchedEvent(Action? listener) => OnFetched -= listener;
}
