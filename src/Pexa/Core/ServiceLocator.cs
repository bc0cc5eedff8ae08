namespace Pexa;

/// <summary>Services by type. The game and the SDK find each other here.</summary>
public sealed class ServiceLocator
{
    private readonly Dictionary<Type, object> _services = [];

    static ServiceLocator() => App.Stopped += static () => Global = new();

    public static ServiceLocator Global { get; private set; } = new();

    /// <summary>The first service of a type stays; a later one is refused.</summary>
    public ServiceLocator Register<T>(T service) where T : class
    {
        if (!_services.TryAdd(typeof(T), service))
            Log.Error($"ServiceManager.Register: Service of type {typeof(T).FullName} already registered");
        return this;
    }

    public bool TryGet<T>([NotNullWhen(true)] out T? service) where T : class
    {
        service = _services.GetValueOrDefault(typeof(T)) as T;
        return service != null;
    }
}

/// <summary>Static access to one global service. Nothing implements this interface.</summary>
public interface IGlobalService<T> where T : class
{
    /// <summary>The service, or null with an error in the log.</summary>
    static T? Global
    {
        get
        {
            if (!ServiceLocator.Global.TryGet<T>(out var service)) Debugger.LogError(typeof(T).Name + " is null!");
            return service;
        }
    }

    static bool Exist => ServiceLocator.Global.TryGet<T>(out _);
    static void Register(T service) => ServiceLocator.Global.Register(service);
}
