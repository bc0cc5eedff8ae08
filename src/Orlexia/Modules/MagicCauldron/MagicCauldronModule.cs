namespace Orlexia.MagicCauldron;

/// <summary>Registers the Magic Cauldron's assets and starts its service. The host's services and the package must be there.</summary>
public static class MagicCauldronModule
{
    public static MagicCauldronService Start()
    {
        Assets.Register(MagicCauldronAssets.CONFIG_NAME, static () => new MagicCauldronAssets());
        var config = LiveOpsConfig.Read<MagicCauldronConfig>(MagicCauldronConfig.CONFIG_NAME);
        var service = new MagicCauldronService();
        ServiceRegistry.Register(config);
        ServiceRegistry.Register(service);
        ServiceRegistry.Register<IMagicCauldronQuests>(service);
        service.Init(IRequiredService<IUpdateListenerService>.Service, IRequiredService<ILevelPersistentDataService>.Service, config);
        return service;
    }
}
