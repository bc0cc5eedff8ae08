namespace Orlexia.Shared;

/// <summary>Finds a service that the modules bring themselves.</summary>
public interface IInternalService<T> where T : class
{
    static T Service => IRequiredService<T>.Service;
}
