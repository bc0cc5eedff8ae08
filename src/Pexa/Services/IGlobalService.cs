namespace Pexa;

/// <summary>The short way to one global service. Nothing implements it.</summary>
public interface IGlobalService<T> where T : class
{
    /// <summary>The service, or null with an error in the log.</summary>
    static T? Global
    {
        get
        {
            if (!ServiceLocator.Global.TryGet<T>(out var service)) Debugger.LogError(typeof(T).Name + " is null!");
            return service;
        }
    }

    static bool Exist => ServiceLocator.Global.TryGet<T>(out _);
    static void Register(T service) => ServiceLocator.Global.Register(service);
}
