namespace Engine;

/// <summary>
/// The objects that live-ops modules find their host through, by interface. Ask at the moment of use; keep nothing.
/// </summary>
public static class ServiceRegistry
{
    private static readonly Dictionary<Type, object> s_services = [];

    /// <summary>Makes one object known as this type; a later one takes its place.</summary>
    public static void Register<T>(T service) where T : class => s_services[typeof(T)] = service;
    public static void Unregister<T>() where T : class => s_services.Remove(typeof(T));

    /// <summary>The service, or none. A destroyed component counts as none.</summary>
    public static T? Find<T>() where T : class =>
        s_services.GetValueOrDefault(typeof(T)) is T service && service is not Component { Dead: true } ? service : null;

    /// <summary>The service, or an error that names the type.</summary>
    public static T Get<T>() where T : class =>
        Find<T>() ?? throw new InvalidOperationException($"No service is registered as {typeof(T).FullName}");

    internal static void Clear() => s_services.Clear();
}
