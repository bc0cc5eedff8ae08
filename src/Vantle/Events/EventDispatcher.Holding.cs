namespace Vantle;

public static partial class EventDispatcher
{
    private static readonly PerRun<List<BaseEvent>?> s_held = new();

    /// <summary>Runs the change without calling any listener, and returns the events that it raised, for the caller to raise.</summary>
    internal static List<BaseEvent> Hold(Action change)
    {
        var held = new List<BaseEvent>();
        s_held.Value = held;
        try
        {
            change();
        }
        finally
        {
            s_held.Value = null;
        }
        return held;
    }

    private static bool TryHold(BaseEvent e)
    {
        s_held.Value?.Add(e);
        return s_held.Value != null;
    }
}
