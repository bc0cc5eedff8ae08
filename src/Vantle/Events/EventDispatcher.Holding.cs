namespace Vantle;

public static partial class EventDispatcher
{
    private static readonly PerRun<List<BaseEvent>?> heldEvents = new();

    /// <summary>Runs the change without calling any listener, and returns the events that it raised, for the caller to raise.</summary>
    internal static List<BaseEvent> Hold(Action change)
    {
        var held = new List<BaseEvent>();
        heldEvents.Value = held;
        try
        {
            change();
        }
        finally
        {
            heldEvents.Value = null;
        }
        return held;
    }

    private static bool TryHold(BaseEvent e)
    {
        heldEvents.Value?.Add(e);
        return heldEvents.Value != null;
    }
}
