/*
 * Runs the fixed floor strategy: Init publishes the instance and the remote eCPM table, then
 * starts mediation, and the two Create methods build each format's provider from its section of
 * the config. Both providers inherit loading and the choice of a unit from AdUnitProviderBase and
 * add only format, permission and the way of showing. Without a config, Init logs an error and
 * starts nothing.
 */
namespace Pexa.Advertisement.Max;

/// <summary>The strategy with fixed floors: beside the default unit of each format it tries dearer units from the floor table.</summary>
public sealed class AdMaxBidfloorSuper : BidfloorStrategyBase
{
    private static readonly PerRun<AdMaxBidfloorSuper?> s_instance = new();

    /// <summary>Null unless this strategy runs.</summary>
    public static AdMaxBidfloorSuper? Instance => s_instance.Value;

    public BFSuperConfig? Config { get; set; }
    public AdUnitEcpmDictionary? EcpmPrizeDictionary { get; private set; }
    public override string BannerId => Config?.Banner ?? "";

    /// <summary>Call it before <see cref="Init"/>.</summary>
    public AdMaxBidfloorSuper Configure(BFSuperConfig? config)
    {
        Config = config;
        return this;
    }

    /// <summary>
    /// The flag is set only after the config check, so a call that failed for want of a config can
    /// be repeated once there is one. After a successful start, further calls return at once.
    /// </summary>
    public override void Init()
    {
        if (_isInitialized) return;
        if (Config == null)
        {
            LogError("Config is null");
            return;
        }
        _isInitialized = true;
        s_instance.Value = this;
        Introduce(EAdProvider.MaxBidfloorSuper);
        EcpmPrizeDictionary = new();
        IGlobalService<IAdEcpmProvider>.Register(EcpmPrizeDictionary);
        DisableBackToBackLoading(Config.Interstitial, Config.Rewarded);
        MaxSegmentManager.UpdateSegmentCollection();
        StartMediation(hasUserConsent: true, doNotSell: false);
    }

    /// <summary>
    /// Config is used here without a null check. Init guarantees it at the start, so it must not be
    /// cleared before the providers exist.
    /// </summary>
    protected override IInterstitialProvider CreateInterstitial()
    {
        var provider = new InterstitialBidfloorSuper();
        provider.Init(Config!.Interstitial);
        return provider;
    }

    protected override IRewardedVideoProvider CreateRewardedVideo()
    {
        var provider = new RewardedBidfloorSuper();
        provider.Init(Config!.Rewarded);
        return provider;
    }

    protected override void LogError(string message) => AdDebugger.LogError(message);
}

/// <summary>The remote list of "ad unit id, eCPM", read once. Lines of another form are skipped.</summary>
public sealed class AdUnitEcpmDictionary : IAdEcpmProvider
{
    private readonly Dictionary<string, double> _adUnitFloorDictionary = [];

    public AdUnitEcpmDictionary()
    {
        // Trimming also removes a carriage return at the end of a line. "abc, 1.25" stores 1.25
        // under abc, with a decimal point whatever the device's culture; a line with three fields
        // is skipped. If an id is repeated, the last line wins.
        foreach (var line in RemoteConfigUtility.GetRemoteConfigData(AdConst.AD_UNIT_BIDFLOOR_DICTIONARY_KEY, "").Split('\n'))
            if (line.Split(',', StringSplitOptions.TrimEntries) is [{ Length: > 0 } id, var number]
                && double.TryParse(number, NumberStyles.Any, CultureInfo.InvariantCulture, out var ecpm))
                _adUnitFloorDictionary[id] = ecpm;
    }

    /// <summary>
    /// An id that is not in the table gives 0, so callers cannot tell it from one listed at 0.
    /// </summary>
    public double GetEcpm(string adUnitId) => _adUnitFloorDictionary.GetValueOrDefault(adUnitId);
}

/// <summary>The interstitials of <see cref="AdMaxBidfloorSuper"/>.</summary>
public sealed class InterstitialBidfloorSuper : AdUnitProviderBase<AdUnitInterstitial>, IInterstitialProvider
{
    public override EAdFormat Format => EAdFormat.Interstitial;
    protected override bool CanLoad => AdLoadPermission.CanLoadInterstitial;

    public bool Show(Action? onClose) => ShowBest(onClose) != null;
}

/// <summary>The rewarded videos of <see cref="AdMaxBidfloorSuper"/>.</summary>
public sealed class RewardedBidfloorSuper : AdUnitProviderBase<AdUnitRewarded>, IRewardedVideoProvider
{
    public override EAdFormat Format => EAdFormat.RewardedVideo;
    protected override bool CanLoad => AdLoadPermission.CanLoadRewarded;

    public bool Show(Action? onReceive) => ShowBestForReward(onReceive);
}
