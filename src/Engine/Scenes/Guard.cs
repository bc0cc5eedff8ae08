namespace Engine;

/// <summary>Calls code so that an exception is logged and the caller goes on.</summary>
public static class Guard
{
    internal static void Run(Component component, Action<Component> hook)
    {
        try { hook(component); }
        catch (Exception error) { Log.Exception(error, component.ToString()); }
    }

    /// <summary>Logs what the action throws, with the name of <paramref name="where"/>. A cancellation is not logged.</summary>
    public static void Run(Action action, object? where = null)
    {
        try { action(); }
        catch (OperationCanceledException) { }
        catch (Exception error) { Log.Exception(error, where?.ToString() ?? ""); }
    }

    /// <summary>Calls every listener in order. One that throws is logged, and the rest are still called.</summary>
    internal static void InvokeEach(this Action? listeners, string news)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Run(listener, "A listener of " + news);
    }

    /// <summary>Calls every listener in order. One that throws is logged, and the rest are still called.</summary>
    public static void InvokeEach<T>(this Action<T>? listeners, T news)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { listener(news); }
            catch (Exception error) { Log.Exception(error, $"A listener of {news}"); }
        }
    }
}
