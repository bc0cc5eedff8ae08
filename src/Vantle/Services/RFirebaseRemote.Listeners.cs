namespace Vantle.Service;

// Who hears of fresh values.
public static partial class RFirebaseRemote
{
    private static readonly PerRun<Action?> m_OnFetched = new();

    /// <summary>Raised on the main thread after every activation. Any thread may subscribe.</summary>
    public static event Action? OnFetched
    {
        add { lock (m_OnFetched) m_OnFetched.Value += value; }
        remove { lock (m_OnFetched) m_OnFetched.Value -= value; }
    }

    /// <summary>Subscribes to <see cref="OnFetched"/>, and calls the listener at once if values were fetched before.</summary>
    public static void RegisterOnFetchedEvent(Action? listener)
    {
        OnFetched += listener;
        if (Fetched) listener?.Invoke();
    }

    public static void UnregisterOnFetchedEvent(Action? listener) => OnFetched -= listener;
}
