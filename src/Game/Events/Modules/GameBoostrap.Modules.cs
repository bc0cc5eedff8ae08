using Orlexia.Shared;

namespace LiveOps;

// The modules start after the player's data is loaded, so there is no later moment to tell them of.
public sealed partial class GameBoostrap : IInitializationService
{
    public void RegisterDataPostInitialization(Action callback) { }
    public void UnregisterDataPostInitialization(Action callback) { }

    private void StartModules()
    {
        ServiceRegistry.Register<IInitializationService>(this);
        GameModules.Start();
    }
}
