/*
 * Runs the ads from one set of unit ids: Init starts the mediation, then creates the units that
 * load and show. Until that is done the unit fields are null, so nothing is ready, an interstitial
 * request closes at once, and video and banner requests do nothing.
 */
namespace Pexa.Advertisement.Max;

/// <summary>The ids of the game's ad units.</summary>
public sealed class AdUnitData
{
    public string interstitialId = "", rewardedVideoId = "", bannerId = "";
}

/// <summary>The plain way to have ads: one interstitial, one rewarded video and one banner, always kept loaded.</summary>
internal sealed class AdMaxDefault(IAdMediation mediation, AdUnitData adUnitData)
{
    private AdUnit? _interstitial, _rewardedVideo;
    private BannerMax? _bannerMax;
    private bool _canCompare;

    public async Task Init()
    {
        if (ServiceLocator.Global.TryGet<IFirebaseTracking>(out var tracking)) tracking.SetUserProperty("ad_provider", "max_default");
        _canCompare = RemoteConfigUtility.GetRemoteConfigData("compare_with_inter_when_show_rewarded_permission", "0") == "1";
        var callbacks = new AdCallback();
        callbacks.RegisterForAll(new AdRevenueTracking());
        callbacks.RegisterForAll(new AdEventBusRaiser());
        await mediation.StartAsync(callbacks);
        // Created only after the start, because an AdUnit begins to load in its constructor.
        _interstitial = new(mediation, callbacks, EAdFormat.Interstitial, adUnitData.interstitialId);
        _rewardedVideo = new(mediation, callbacks, EAdFormat.RewardedVideo, adUnitData.rewardedVideoId);
        _bannerMax = new(mediation, callbacks, adUnitData.bannerId);
        EventBus<MaxInitializedEvent>.Raise(new());
    }

    public bool IsInterstitialReady => _interstitial is { IsReady: true };
    public bool IsRewardedVideoReady => _rewardedVideo is { IsReady: true };
    public bool IsBannerShowing => _bannerMax is { IsBannerShowing: true };

    public bool ShowInterstitial(Action onClose)
    {
        if (!IsInterstitialReady)
        {
            onClose();
            return false;
        }
        _interstitial!.Show(onClose, onReceived: null);
        return true;
    }

    public void ShowRewardedVideo(Action? onReceive)
    {
        var video = IsRewardedVideoReady ? _rewardedVideo : null;
        // A ready interstitial may stand in for the video if it earns more: revenue 0.02 against
        // 0.015 is 20 against 15, so the interstitial runs. A tie keeps the video; without a ready
        // video, a ready interstitial wins. AdUnit then pays the reward when the interstitial is
        // hidden.
        if (_canCompare && IsInterstitialReady && _interstitial!.Ecpm > (video?.Ecpm ?? double.MinValue)) video = _interstitial;
        video?.Show(onClose: null, onReceive);
    }

    public void ShowBanner(bool show) => _bannerMax?.Show(show);
}
