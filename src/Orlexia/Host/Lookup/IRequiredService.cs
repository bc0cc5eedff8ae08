namespace Orlexia.Shared;

/// <summary>Looks up a service of the host that a module needs.</summary>
public interface IRequiredService<T> where T : class
{
    /// <summary>Throws when the host has not registered it.</summary>
    static T Service => ServiceRegistry.Get<T>();
}
