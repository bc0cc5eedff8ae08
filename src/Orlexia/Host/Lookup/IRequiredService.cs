namespace Orlexia.Shared;

/// <summary>Finds a service of the game that a module cannot do without.</summary>
public interface IRequiredService<T> where T : class
{
    /// <summary>An error when the game has registered none.</summary>
    static T Service => ServiceRegistry.Get<T>();
}
