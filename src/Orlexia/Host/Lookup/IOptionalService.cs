namespace Orlexia.Shared;

/// <summary>Looks up a service that may be missing: null then switches its feature off.</summary>
public interface IOptionalService<T> where T : class
{
    static T? Service => ServiceRegistry.Find<T>();
    static bool TryGet([NotNullWhen(true)] out T? service) => (service = Service) != null;
}
