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
        // A generic event has no bus of its own, but one for each type that it is used with.
        var buses = EventBusTypes!.Where(static bus => !bus.ContainsGenericParameters);
        foreach (var bus in buses) bus.GetMethod(nameof(EventBus<>.Clear))!.Invoke(null, null);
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

/// <summary>Searches the game's own assemblies for types; the SDK and libraries are left out.</summary>
public static class PredefinedAssemblyUtil
{
    private enum AssemblyType { GameScripts, GameEditorScripts, GameEditorFirstPassScripts, GameFirstPassScripts }

    /// <summary>The types that implement an interface: first those of the game, then those of the toolkit that it is built on.</summary>
    public static List<Type> GetTypes(Type interfaceType)
    {
        var assemblies = AppDomain.CurrentDomain.GetAssemblies().ToLookup(static assembly => GetAssemblyType(assembly.GetName().Name));
        List<Type> results = [];
        foreach (var assembly in assemblies[AssemblyType.GameScripts].Concat(assemblies[AssemblyType.GameFirstPassScripts]))
            AddTypesFromAssembly(assembly.GetTypes(), interfaceType, results);
        return results;
    }

    private static AssemblyType? GetAssemblyType(string? assemblyName) => assemblyName switch
    {
        "Game" => AssemblyType.GameScripts,
        "Workbench" => AssemblyType.GameEditorScripts,
        "Stages" => AssemblyType.GameEditorFirstPassScripts,
        "Toolkit" => AssemblyType.GameFirstPassScripts,
        _ => null,
    };

    private static void AddTypesFromAssembly(Type[] assemblyTypes, Type interfaceType, List<Type> results) =>
        results.AddRange(assemblyTypes.Where(type => type != interfaceType && interfaceType.IsAssignableFrom(type)));
}
