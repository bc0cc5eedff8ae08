namespace Engine;

/// <summary>Calls game code so that a failure is logged with its object's name and the game goes on.</summary>
internal static class Guard
{
    public static void Run(Component component, Action<Component> hook)
    {
        try { hook(component); }
        catch (Exception error) { Log.Exception(error, component.ToString()); }
    }

    public static void Run(Action action, object? where = null)
    {
        try { action(); }
        catch (OperationCanceledException) { }
        catch (Exception error) { Log.Exception(error, where?.ToString() ?? ""); }
    }
}
