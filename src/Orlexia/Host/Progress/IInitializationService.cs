namespace Orlexia.Shared;

/// <summary>Tells when the game's saved records are ready.</summary>
public interface IInitializationService
{
    void RegisterDataPostInitialization(Action callback);
    void UnregisterDataPostInitialization(Action callback);
}
