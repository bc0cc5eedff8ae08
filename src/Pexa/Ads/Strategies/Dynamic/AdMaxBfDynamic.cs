/*
 * Runs interstitials and rewarded videos whose extra units are priced above what the default ad
 * earns. Configure stores the ids, then Init publishes the instance, switches off back-to-back
 * loading and starts the mediation. The create methods build one provider for each format and
 * initialise it, which also starts its loading. Shows end in the providers, which pick the unit
 * and restart loading when none can be shown.
 */
namespace Pexa.Advertisement.Max;

/// <summary>The strategy with computed floors: it looks for ads that earn more than the default unit's, along a price curve.</summary>
public sealed class AdMaxBfDynamic : BidfloorStrategyBase
{
    private static readonly PerRun<AdMaxBfDynamic?> s_instance = new();

    /// <summary>Null unless this strategy runs.</summary>
    public static AdMaxBfDynamic? Instance => s_instance.Value;

    public BfDynamicConfig? Config { get; set; }
    public override string BannerId => Config?.Banner ?? "";
    public InterstitialProviderBfDynamic? InterstitialDebug => Interstitial as InterstitialProviderBfDynamic;
    public RewardedProviderBfDynamic? RewardedDebug => RewardedVideo as RewardedProviderBfDynamic;

    /// <summary>Call it before <see cref="Init"/>.</summary>
    public AdMaxBfDynamic Configure(BfDynamicConfig? config)
    {
        Config = config;
        return this;
    }

    /// <summary>This strategy never calls the option back.</summary>
    public override void SetInitOption(AdServiceInitOption? option)
    {
        if (option != null) BfDynamicDebugLog.LogWarning("The start-up option is not supported and is ignored");
    }

    public override void Init()
    {
        Log("Initializing MAX Bidfloor Ultra");
        if (_isInitialized)
        {
            Log("Already initialized");
            return;
        }
        if (Config == null)
        {
            LogError("Config is null");
            return;
        }
        s_instance.Value = this;
        // Set only after the check of Config, so an Init that failed for want of one can be
        // repeated once Configure has supplied it.
        _isInitialized = true;
        Introduce(EAdProvider.MaxBidfloorDynamic);
        Log("Initializing MAX SDK");
        DisableBackToBackLoading(Config.Interstitial, Config.Rewarded);
        StartMediation(hasUserConsent: null, doNotSell: null);
    }

    public override bool ShowInterstitial(Action? onClose)
    {
        if (IsRemoveAds) Log("Dont show interstitial: Remove ads");
        else if (IsInterstitialReady) Log("Showing Interstitial");
        if (base.ShowInterstitial(onClose)) return true;
        // Ads expire without notice, so a refused show is a chance to load the next one. The
        // provider does nothing while the default unit loads, a retry is due or a show may still
        // end. With ads removed there is nothing to replace.
        if (!IsRemoveAds) InterstitialDebug?.ReplaceExpiredAd();
        return false;
    }

    protected override void OnInitialized()
    {
        Log("MAX SDK Initialized");
        base.OnInitialized();
    }

    protected override IInterstitialProvider CreateInterstitial()
    {
        Log("Initializing Interstitial");
        var provider = new InterstitialProviderBfDynamic();
        // Init starts no mediation without a Config, hence the null-forgiving mark. The section
        // itself may still be null or lack a default id, and then the provider throws.
        provider.Init(Config!.Interstitial);
        return provider;
    }

    protected override IRewardedVideoProvider CreateRewardedVideo()
    {
        Log("Initializing Rewarded Video");
        var provider = new RewardedProviderBfDynamic();
        provider.Init(Config!.Rewarded);
        return provider;
    }

    protected override void LogError(string message) => BfDynamicDebugLog.LogError(message);
    private static void Log(string message) => BfDynamicDebugLog.Log(message);
}

/// <summary>The interstitials of <see cref="AdMaxBfDynamic"/>.</summary>
public sealed class InterstitialProviderBfDynamic()
    : AdUnitProviderBfDynamicBase<AdUnitInterstitial, AdUnitInterstitialDynamic>("bf_ultra_interstitial_ad_count"), IInterstitialProvider
{
    public override EAdFormat Format => EAdFormat.Interstitial;
    protected override bool CanLoad => AdLoadPermission.CanLoadInterstitial;

    /// <summary>
    /// False means that onClose has already run, because ShowBest calls it at once when no unit can
    /// be shown; a caller must not run it again.
    /// </summary>
    public bool Show(Action? onClose) => ShowBest(onClose) != null;
}

/// <summary>The rewarded videos of <see cref="AdMaxBfDynamic"/>.</summary>
public sealed class RewardedProviderBfDynamic()
    : AdUnitProviderBfDynamicBase<AdUnitRewarded, AdUnitRewardedDynamic>("bf_ultra_rewarded_ad_count"), IRewardedVideoProvider
{
    public override EAdFormat Format => EAdFormat.RewardedVideo;
    protected override bool CanLoad => AdLoadPermission.CanLoadRewarded;

    /// <summary>
    /// On false the callback was never attached to a unit, so no reward follows.
    /// </summary>
    public bool Show(Action? onReceive) => ShowBestForReward(onReceive);
}
