namespace Orlexia.Shared;

/// <summary>Finds a service whose absence only switches a feature off.</summary>
public interface IOptionalService<T> where T : class
{
    static T? Service => ServiceRegistry.Find<T>();
    static bool TryGet([NotNullWhen(true)] out T? service) => (service = Service) != null;
}
