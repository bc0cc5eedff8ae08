/*
 * Connects the game's ad calls to an AdMaxDefault, which is created once the remote values have
 * arrived. Init does not wait for that; if the values yield no ad data, _provider stays null. The
 * game may call at any time: without a provider an interstitial request calls onClose at once, a
 * video request does nothing, and a banner wish is logged and not kept.
 */
namespace Pexa.Advertisement.Max;

/// <summary>The game's ad service over an outside mediation. The ids of its ad units come with the remote values.</summary>
public sealed class PexaAd_MaxMaster(IAdMediation mediation) : IAdService
{
    private const string AD_DATA_KEY = "ad_max_data";
    private AdMaxDefault? _provider;

    public void Init() => Start().Forget("Ads");

    private async Task Start()
    {
        await RemoteConfigUtility.WaitForRemoteConfig();
        if (GetAdData() is not { } data)
        {
            Debugger.LogError("Failed to init ad", "Ads");
            return;
        }
        // Set before its Init has finished: from here on requests reach the provider, which
        // reports nothing ready until its units exist.
        _provider = new AdMaxDefault(mediation, data.DefaultAdUnitData);
        await _provider.Init();
        Debugger.LogInfo("Ads can be loaded", "Ads");
    }

    private static AdData? GetAdData()
    {
        try { return FieldJson.Read<AdData>(RemoteConfigUtility.GetRemoteConfigData(AD_DATA_KEY, "")); }
        catch (FormatException error)
        {
            Debugger.LogError("Failed to parse raw data: " + error.Message, "Ads");
            return null;
        }
    }

    public bool IsInterstitialReady => _provider is { IsInterstitialReady: true };

    public bool ShowInterstitial(string placement, Action? onClose)
    {
        // This way out raises no AdFullscreenClosedEvent and leaves CurrentAdPosition as it was.
        if (RemoveAdsStatus.IsRemoveAds)
        {
            onClose?.Invoke();
            return false;
        }
        AdStatic.CurrentAdPosition = placement;
        if (_provider != null) return _provider.ShowInterstitial(Closed);
        Closed();
        return false;

        // Runs when the ad was hidden or failed to display, and at once when none was ready. The
        // event is raised here because AdUnit raises it only for rewarded videos.
        void Closed()
        {
            EventBus<AdFullscreenClosedEvent>.Raise(new(EAdFormat.Interstitial));
            onClose?.Invoke();
        }
    }

    public bool IsRewardedVideoReady => _provider is { IsRewardedVideoReady: true };

    public void ShowRewardedVideo(string placement, Action? onReceive)
    {
        AdStatic.CurrentAdPosition = placement;
        _provider?.ShowRewardedVideo(onReceive);
    }

    public bool IsBannerShowing => _provider is { IsBannerShowing: true };
    public void ShowBanner() => WishForBanner(true);
    public void HideBanner() => WishForBanner(false);

    private void WishForBanner(bool shown)
    {
        if (_provider != null) _provider.ShowBanner(shown);
        else Debugger.LogWarning("Ad provider is not initialized.", "Ads");
    }

    /// <summary>The remote value with the ids.</summary>
    private sealed class AdData
    {
        public AdUnitData DefaultAdUnitData = new();
    }
}
