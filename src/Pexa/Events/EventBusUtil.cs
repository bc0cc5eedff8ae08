namespace Pexa;

/// <summary>Knows the buses of the events that the game declares, so that they can be cleared together.</summary>
public static class EventBusUtil
{
    private static readonly PerRun<IReadOnlyList<Type>?> s_eventTypes = new(), s_eventBusTypes = new();

    /// <summary>Null before <see cref="Initialize"/>.</summary>
    public static IReadOnlyList<Type>? EventTypes { get => s_eventTypes.Value; set => s_eventTypes.Value = value; }
    /// <summary>The bus of each of <see cref="EventTypes"/>; null before <see cref="Initialize"/>.</summary>
    public static IReadOnlyList<Type>? EventBusTypes { get => s_eventBusTypes.Value; set => s_eventBusTypes.Value = value; }

    public static void Initialize()
    {
        EventTypes = PredefinedAssemblyUtil.GetTypes(typeof(IEvent));
        EventBusTypes = InitializeAllBuses(EventTypes);
    }

    public static void ClearAllBuses()
    {
        Log.Info("Clearing all buses...");
        if (EventBusTypes == null) Initialize();
        foreach (var bus in EventBusTypes!) bus.GetMethod(nameof(EventBus<>.Clear))!.Invoke(null, null);
    }

    public static void ClearBus<T>() where T : IEvent => EventBus<T>.Clear();

    private static List<Type> InitializeAllBuses(IReadOnlyList<Type> eventTypes)
    {
        List<Type> buses = [];
        foreach (var eventType in eventTypes)
        {
            buses.Add(typeof(EventBus<>).MakeGenericType(eventType));
            Log.Info($"Initialized EventBus<{eventType.Name}>");
        }
        return buses;
    }
}
