namespace Pexa;

/// <summary>The services of one locator, each under the exact type that it was registered as.</summary>
public sealed class ServiceManager
{
    private readonly Dictionary<Type, object> services = [];

    public IEnumerable<object> RegisteredServices => services.Values;

    public ServiceManager Register<T>(T service) where T : class => Register(typeof(T), service);

    /// <summary>The first service of a type stays; a later one is refused with an error in the log.</summary>
    /// <exception cref="ArgumentException">The service is not of that type.</exception>
    public ServiceManager Register(Type type, object? service)
    {
        if (!type.IsInstanceOfType(service))
            throw new ArgumentException("Type of service does not match type of service interface", nameof(service));
        if (!services.TryAdd(type, service)) Log.Error($"ServiceManager.Register: Service of type {type.FullName} already registered");
        return this;
    }

    /// <exception cref="ArgumentException">No such service is registered.</exception>
    public T Get<T>() where T : class => TryGet<T>(out var service)
        ? service
        : throw new ArgumentException($"ServiceManager.Get: Service of type {typeof(T).FullName} not registered");

    public bool TryGet<T>([NotNullWhen(true)] out T? service) where T : class
    {
        service = services.GetValueOrDefault(typeof(T)) as T;
        return service != null;
    }
}
