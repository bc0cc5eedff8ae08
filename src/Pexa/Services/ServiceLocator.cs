namespace Pexa;

/// <summary>
/// Services by the type that they are asked for: here the game and the SDK find each other. A locator serves its object's
/// subtree, a scene or the whole program, and passes on what it does not have to the next wider one.
/// </summary>
public sealed partial class ServiceLocator : Component
{
    [NotCopied] private readonly ServiceManager services = new();

    /// <summary>The first service of a type stays; a later one is refused.</summary>
    public ServiceLocator Register<T>(T service) where T : class => Register(typeof(T), service);

    /// <exception cref="ArgumentException">The service is not of that type.</exception>
    public ServiceLocator Register(Type type, object? service)
    {
        services.Register(type, service);
        return this;
    }

    /// <exception cref="ArgumentException">Neither this locator nor a wider one has the service.</exception>
    public new T Get<T>() where T : class =>
        TryGet<T>(out var service) ? service : throw new ArgumentException($"Could not resolve type '{typeof(T).FullName}'.");

    /// <exception cref="ArgumentException">Neither this locator nor a wider one has the service.</exception>
    public ServiceLocator Get<T>(out T service) where T : class
    {
        if (!TryGet<T>(out var found))
            throw new ArgumentException($"ServiceLocator.Get: Service of type {typeof(T).FullName} not registered");
        service = found;
        return this;
    }

    /// <summary>The nearest registration wins.</summary>
    public new bool TryGet<T>([NotNullWhen(true)] out T? service) where T : class =>
        TryGetService(out service) || (TryGetNextInHierarchy(out var next) && next.TryGet(out service));

    /// <summary>Looks in this locator only.</summary>
    public bool TryGetService<T>([NotNullWhen(true)] out T? service) where T : class => services.TryGet(out service);
}
