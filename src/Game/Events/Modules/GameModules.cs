using Orlexia.MagicCauldron;
using Orlexia.Shared;

namespace LiveOps;

/// <summary>Starts the live-ops modules, with the game as their host.</summary>
public static class GameModules
{
    private static readonly PerRun<bool> s_started = new();

    /// <summary>Loads the player's data if that has not happened. A second call does nothing.</summary>
    public static void Start()
    {
        if (s_started.Value) return;
        s_started.Value = true;
        var bridge = new OrlexBridge();
        ServiceRegistry.Register<IAudioService>(bridge);
        ServiceRegistry.Register<IVibrationService>(bridge);
        ServiceRegistry.Register<IOrlexiaLocalizationService>(bridge);
        ServiceRegistry.Register<IExternalTimeProvider>(bridge);
        ServiceRegistry.Register<IGameRewardService>(bridge);
        ServiceRegistry.Register<IGameRewardPresenter>(bridge);
        ServiceRegistry.Register<ILiveOpsEventTracking>(bridge);
        ModulePackage.Start();
        MagicCauldronModule.Start();
    }
}
