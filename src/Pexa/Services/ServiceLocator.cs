namespace Pexa;

/// <summary>
/// Services by the type that they are asked for: here the game and the SDK find each other. A locator serves its object's
/// subtree, a scene or the whole program, and passes on what it does not have to the next wider one.
/// </summary>
public sealed class ServiceLocator : Component
{
    private const string k_globalServiceLocatorName = "ServiceLocator [Global]";

    [NotCopied] private readonly ServiceManager services = new();

    private static readonly PerRun<ServiceLocator?> global = new();
    private static readonly PerRun<Dictionary<Scene, ServiceLocator>> sceneContainers = new(() => []);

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
    public bool TryGet<T>([NotNullWhen(true)] out T? service) where T : class =>
        TryGetService(out service) || (TryGetNextInHierarchy(out var next) && next.TryGet(out service));

    /// <summary>Looks in this locator only.</summary>
    public bool TryGetService<T>([NotNullWhen(true)] out T? service) where T : class => services.TryGet(out service);

    // Which locator serves whom: those on objects first, then the scene's, then the global one.

    /// <summary>The locator of the whole program; created on first use.</summary>
    public static ServiceLocator Global
    {
        get
        {
            if (global.Value.IsAlive()) return global.Value;
            Scenes.FindFirst<ServiceLocatorGlobal>()?.BootstrapOnDemand();
            if (!global.Value.IsAlive())
                Scenes.Kept.Add(new SceneObject(k_globalServiceLocatorName) { new ServiceLocator(), new ServiceLocatorGlobal() });
            return global.Value!;
        }
    }

    /// <summary>The nearest locator at or above the component's object, else that of its scene.</summary>
    public static ServiceLocator For(Component component) =>
        component.Owner.GetInParents<ServiceLocator>().OrNull() ?? ForSceneOf(component);

    /// <summary>The locator of the component's scene; the global one when there is none, or when the component is that locator.</summary>
    public static ServiceLocator ForSceneOf(Component component)
    {
        if (component.Owner.Scene is not { } scene) return Global;
        if (sceneContainers.Value.TryGetValue(scene, out var known)) return known != component ? known : Global;
        foreach (var root in scene.Roots)
        {
            if (root.Get<ServiceLocatorScene>() is not { } bootstrapper || bootstrapper.Container == component) continue;
            bootstrapper.BootstrapOnDemand();
            return bootstrapper.Container;
        }
        return Global;
    }

    /// <summary>False for the global locator, above which there is none.</summary>
    public bool TryGetNextInHierarchy([NotNullWhen(true)] out ServiceLocator? next)
    {
        next = this == global.Value ? null : Owner.GetInParents<ServiceLocator>(includeSelf: false).OrNull() ?? ForSceneOf(this);
        return next != null;
    }

    public void ConfigureAsGlobal(bool keepAcrossScenes)
    {
        if (global.Value == this) Log.Warning("ServiceLocator.ConfigureAsGlobal: Already configured as global");
        else if (global.Value.IsAlive())
            Log.Error("ServiceLocator.ConfigureAsGlobal: Another ServiceLocator is already configured as global");
        else
        {
            global.Value = this;
            if (keepAcrossScenes) Owner.KeepAcrossScenes();
        }
    }

    public void ConfigureForScene()
    {
        if (!sceneContainers.Value.TryAdd(Owner.Scene!, this))
            Log.Error("ServiceLocator.ConfigureForScene: Another ServiceLocator is already configured for this scene");
    }

    protected override void OnDestroyed()
    {
        if (global.Value == this) global.Value = null;
        foreach (var (scene, locator) in sceneContainers.Value)
            if (locator == this) sceneContainers.Value.Remove(scene);
    }
}

/// <summary>Makes the locator on its object the one of the whole program.</summary>
public sealed class ServiceLocatorGlobal : Bootstrapper
{
    public bool keepAcrossScenes = true;

    protected override void Bootstrap() => Container.ConfigureAsGlobal(keepAcrossScenes);
}

/// <summary>Makes the locator on its object the one of its scene.</summary>
public sealed class ServiceLocatorScene : Bootstrapper
{
    protected override void Bootstrap() => Container.ConfigureForScene();
}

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
