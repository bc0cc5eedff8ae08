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
        _provider = new AdMaxBfDynamic().Configure(config);
        _provider.SetInitOption(option);
        _provider.Init();
    }
}
