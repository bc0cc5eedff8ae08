namespace Orlexia.Shared;

/// <summary>Looks up a service that the package registers itself. Throws when it is missing.</summary>
public interface IInternalService<T> where T : class
{
    static T Service => IRequiredService<T>.Service;
}
