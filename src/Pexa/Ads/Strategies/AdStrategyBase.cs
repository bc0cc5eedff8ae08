namespace Pexa.Advertisement.Max;

/// <summary>What all strategies share: how they start the mediation, and one provider for each format behind them.</summary>
public abstract class AdStrategyBase : IAdProvider, IDebuggerInterstitialProvider, IDebuggerRewardProvider
{
    private AdServiceInitOption? _initOption;
    private BannerMax? _bannerMax;

    public abstract string BannerId { get; }
    // Null until the mediation has started.
    protected internal IInterstitialProvider? Interstitial { get; private set; }
    protected internal IRewardedVideoProvider? RewardedVideo { get; private set; }

    public virtual void SetInitOption(AdServiceInitOption? option) => _initOption = option;
    public abstract void Init();
    protected abstract IInterstitialProvider CreateInterstitial();
    protected abstract IRewardedVideoProvider CreateRewardedVideo();

    /// <summary>The first step of a start: sets the current strategy, and subscribes the ad reports.</summary>
    protected void Introduce(EAdProvider name)
    {
        AdStatic.SetAdProvider(name);
        ServiceLocator.Global.Register<IDebuggerInterstitialProvider>(this).Register<IDebuggerRewardProvider>(this);
        FirstAdLoadedRevenueTracking.Init();
        AdRevenueLoadedProvider.Init();
        AdRevenueTracking.Init();
        AdEventBusRaiser.Init();
    }

    /// <summary>The last step of a start.</summary>
    protected void StartMediation(bool? hasUserConsent, bool? doNotSell) =>
        IAdMediation.Service.Start(new(AdsTestDevicesProvider.TestDevices, hasUserConsent, doNotSell), OnInitialized);

    protected virtual void OnInitialized()
    {
        Interstitial = TryCreate(CreateInterstitial);
        RewardedVideo = TryCreate(CreateRewardedVideo);
        _bannerMax = new();
        _bannerMax.Init(BannerId);
        _initOption?.InvokeInitialized();
        new MaxInitializedEvent().Raise();
    }

    // A wrong entry for one format must not cost the others.
    private static T? TryCreate<T>(Func<T> create) where T : class
    {
        try { return create(); }
        catch (ArgumentException error) when (error.ParamName == "config") { return null; } // the provider has logged it
    }

    public bool IsInterstitialReady => Interstitial is { IsReady: true };

    public virtual bool ShowInterstitial(Action? onClose)
    {
        if (!RemoveAdsStatus.IsRemoveAds && IsInterstitialReady) return Interstitial!.Show(onClose);
        onClose?.Invoke();
        return false;
    }

    public bool IsRewardedVideoReady => RewardedVideo is { IsReady: true };

    /// <summary>A video that has expired in this very moment ends like one that cannot be displayed: a little later, and unpaid.</summary>
    public virtual void ShowRewardedVideo(Action? onReceive)
    {
        if (RewardedVideo?.Show(onReceive) == false)
            PexaGo.Instance.InvokeDelay(static () => new AdFullscreenClosedEvent(EAdFormat.RewardedVideo).Raise(), 0);
    }

    public bool IsBannerShowing => _bannerMax is { IsBannerShowing: true };
    public void ShowBanner() => _bannerMax?.Show();
    public void HideBanner() => _bannerMax?.Hide();
    public void DestroyBanner() => _bannerMax?.DestroyBanner();

    AdUnit[] IDebuggerInterstitialProvider.Ids => Interstitial?.AllIds ?? [];
    AdUnit[] IDebuggerRewardProvider.Ids => RewardedVideo?.AllIds ?? [];
}
