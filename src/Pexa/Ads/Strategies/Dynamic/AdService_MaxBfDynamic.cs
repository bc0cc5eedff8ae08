namespace Pexa.Advertisement.Max;

/// <summary>Takes the master's place in a game that wants computed floors whatever strategy the remote values name.</summary>
public sealed class AdService_MaxBfDynamic : AdServiceBase
{
    public BfDynamicConfig? config;

    private IAdProvider? _provider;

    public override IAdProvider? Provider => _provider;

    public override void Init(AdServiceInitOption? option = null)
    {
        if (_provider != null) return;
        var provider = new AdMaxBfDynamic().Configure(config);
        if (config != null) _provider = provider; // else a later call may start it
        provider.SetInitOption(option);
        provider.Init();
    }
}
