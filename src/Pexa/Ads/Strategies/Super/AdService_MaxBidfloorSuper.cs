namespace Pexa.Advertisement.Max;

/// <summary>Takes the master's place in a game that wants fixed floors whatever strategy the remote values name.</summary>
public sealed class AdService_MaxBidfloorSuper : AdServiceBase
{
    public BFSuperConfig? config;

    private IAdProvider? _provider;

    public override IAdProvider? Provider => _provider;

    public override void Init(AdServiceInitOption? option = null)
    {
        if (_provider != null) return;
        WaterfallManager.InitFloor();
        var provider = new AdMaxBidfloorSuper().Configure(config);
        if (config != null) _provider = provider; // else a later call may start it
        provider.SetInitOption(option);
        provider.Init();
    }
}
