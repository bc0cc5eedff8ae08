namespace Pexa.Advertisement.Max;

/// <summary>The game's ad service: waits for the remote values, which name a strategy and its ad units, and starts that one.</summary>
public sealed class PexaAd_MaxMaster : AdServiceBase
{
    /// <summary>Whether to wait for an <see cref="OverrideAdProviderEvent"/>, and for how many seconds.</summary>
    public bool useOverrideAdProvider;
    public int overrideAdProviderTimeout = 20;

    private IAdProvider? _provider;
    private string? _overrideAdProviderKey;
    private bool _isStarted;

    /// <summary>
    /// The strategies beside the default one, each made from its share of the remote value. Where the one asked for is not
    /// here, or answers with none because its share is of no use, the default one runs.
    /// </summary>
    public Dictionary<EAdProvider, Func<AdData, IAdProvider?>> Strategies { get; } = new()
    {
        [EAdProvider.MaxBidfloorSuper] = static data =>
            data.IsBidfloorConfigValid() ? new AdMaxBidfloorSuper().Configure(data.BidfloorConfig) : null,
        [EAdProvider.MaxBidfloorDynamic] = static data =>
            data.IsBidfloorDynamicConfigValid() ? new AdMaxBfDynamic().Configure(data.BidfloorDynamicConfig) : null,
    };

    /// <summary>The ad units for a run in which remote values bring none; null without that settings file.</summary>
    public AdConfigMax? Config { get; private set; }
    /// <summary>Null until the remote record has been read, and when it cannot be.</summary>
    public AdData? AdData { get; private set; }

    /// <summary>The strategy that was asked for.</summary>
    public EAdProvider AdProviderType { get; private set; }
    public override IAdProvider? Provider => _provider;

    /// <summary>A second call does nothing.</summary>
    public override void Init(AdServiceInitOption? option = null)
    {
        if (_isStarted) return;
        _isStarted = true;
        Config = AdConfigMax.IsExist() ? AdConfigMax.Instance : null;
        StartRoutine(StartUp(option));
    }

    private IEnumerator StartUp(AdServiceInitOption? option)
    {
        var listener = useOverrideAdProvider ? RegisterOverrideAdProviderKeyListener() : null;
        yield return RemoteConfigUtility.WaitForRemoteConfig();
        AskFor(Preferences.GetText(AdConst.AD_PROVIDER_KEY));
        for (var waits = 0; listener != null && _overrideAdProviderKey == null && waits < overrideAdProviderTimeout; waits++)
            yield return Pause.RealSeconds(1);
        listener?.UnListen();
        AskFor(_overrideAdProviderKey is { Length: > 0 } key ? key : RemoteConfigUtility.GetRemoteConfigData(AdConst.AD_PROVIDER_KEY, ""));

        WaterfallManager.InitFloor();
        if (ChooseProvider() is { } provider) ActivateProvider(provider, option);
        else AdDebugger.LogError("Failed to init ad");
    }

    private EventBinding<OverrideAdProviderEvent> RegisterOverrideAdProviderKeyListener()
    {
        var binding = new EventBinding<OverrideAdProviderEvent>(e =>
        {
            Log.Info("SegmentAdProviderEvent:" + e.overrideAdProviderKey);
            _overrideAdProviderKey = e.overrideAdProviderKey;
        });
        binding.Listen();
        return binding;
    }

    /// <summary>An unknown key leaves the earlier choice standing.</summary>
    private void AskFor(string key)
    {
        if (Enum.TryParse<EAdProvider>(key, out var type)) AdProviderType = type;
    }

    private IAdProvider? ChooseProvider()
    {
        AdData = GetAdData();
        if (AdData != null && Strategies.TryGetValue(AdProviderType, out var create))
        {
            if (create(AdData) is { } asked) return asked;
            AdDebugger.LogWarning($"The ad data has no usable configuration for {AdProviderType}: the default strategy runs");
        }
        else if (AdData?.IsDefaultConfigValid() == false)
            AdDebugger.LogWarning("The ad data has no default ad units: the built-in ones are used");
        return (AdData?.DefaultAdUnitData ?? Config?.Fallback) is { } units ? new AdMaxDefault().Configure(units) : null;
    }

    private static AdData? GetAdData()
    {
        var raw = RemoteConfigUtility.GetRemoteConfigData(AdConst.AD_DATA_KEY, "");
        try
        {
            if (raw.Length > 0) return FieldJson.Read<AdData>(raw);
            AdDebugger.LogError("Raw data is empty or null.");
        }
        catch (FormatException error) { AdDebugger.LogError("Failed to parse raw data: " + error.Message); }
        return null;
    }

    private void ActivateProvider(IAdProvider provider, AdServiceInitOption? option)
    {
        _provider = provider;
        provider.SetInitOption(option);
        provider.Init();
    }
}
