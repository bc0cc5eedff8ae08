namespace Orlexia.Shared;

/// <summary>Calls back when the host has loaded its saved data.</summary>
public interface IInitializationService
{
    void RegisterDataPostInitialization(Action callback);
    void UnregisterDataPostInitialization(Action callback);
}
