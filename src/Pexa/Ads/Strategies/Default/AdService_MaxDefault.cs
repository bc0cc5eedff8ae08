namespace Pexa.Advertisement.Max;

/// <summary>An ad service that always runs the default strategy, whatever remote values say.</summary>
public sealed class AdService_MaxDefault : AdServiceBase
{
    private AdMaxDefault? _provider;

    public override IAdProvider? Provider => _provider;

    public override void Init(AdServiceInitOption? option = null)
    {
        if (_provider != null || AdConfig_MaxDefault.Instance is not { } config) return;
        _provider = new AdMaxDefault().Configure(config.AdUnitData);
        _provider.SetInitOption(option);
        _provider.Init();
    }
}

/// <summary>The ids for <see cref="AdService_MaxDefault"/>; without them there are no ads.</summary>
public sealed class AdConfig_MaxDefault : ScriptableSetting<AdConfig_MaxDefault>
{
    public AdUnitData android = new(), ios = new();

    public AdUnitData AdUnitData => OperatingSystem.IsIOS() ? ios : android;
}
