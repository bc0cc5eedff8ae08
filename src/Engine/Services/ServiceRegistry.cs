namespace Engine;

/// <summary>
/// The services through which live-ops modules find their host, by interface. Look one up when you use it; do not cache it.
/// </summary>
public static class ServiceRegistry
{
    private static readonly Dictionary<Type, object> s_services = [];

    /// <summary>Registers an object as this type. A later one replaces it.</summary>
    public static void Register<T>(T service) where T : class => s_services[typeof(T)] = service;

    /// <summary>
    /// The service, or null. A destroyed component counts as missing; if its whole object is destroyed, only from the frame's end on.
    /// </summary>
    public static T? Find<T>() where T : class =>
        s_services.GetValueOrDefault(typeof(T)) is T service && service is not Component { Dead: true } ? service : null;

    /// <summary>The service. Throws when none is registered.</summary>
    public static T Get<T>() where T : class =>
        Find<T>() ?? throw new InvalidOperationException($"No service is registered as {typeof(T).FullName}");

    internal static void Clear() => s_services.Clear();
}
