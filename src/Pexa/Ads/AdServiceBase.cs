/*
 * Passes the game's ad requests on to whichever strategy Provider returns, and gives a negative
 * answer, a logged warning or nothing at all while that is null. A full-screen request first
 * stores its placement in AdStatic, so that reports about the ad can name it, and only then
 * reaches the strategy. Removed ads stop interstitials here; videos and banners still go through.
 */
namespace Pexa;

/// <summary>The game's ad service over one strategy. It registers itself, and answers also while no strategy runs yet.</summary>
public abstract class AdServiceBase : Component, IAdService
{
    /// <summary>None until a strategy runs.</summary>
    public abstract IAdProvider? Provider { get; }
    protected static bool IsRemoveAds => RemoveAdsStatus.IsRemoveAds;

    protected override void OnCreated() => IGlobalService<IAdService>.Register(this);

    public abstract void Init(AdServiceInitOption? option = null);

    public bool IsInterstitialReady => Provider is { IsInterstitialReady: true };

    public bool ShowInterstitial(string placement, Action? onClose)
    {
        if (IsRemoveAds)
        {
            // The callback still runs, so a game that waits for the ad to close carries on.
            onClose?.Invoke();
            return false;
        }
        AdStatic.SetCurrentAdPosition(placement, EAdFormat.Interstitial);
        if (Provider != null) return Provider.ShowInterstitial(Closed);
        Closed();
        return false;

        void Closed()
        {
            // Runs for a missing strategy too, and raises the event before the caller continues.
            new AdFullscreenClosedEvent(EAdFormat.Interstitial).Raise();
            onClose?.Invoke();
        }
    }

    public bool IsRewardedVideoReady => Provider is { IsRewardedVideoReady: true };

    public void ShowRewardedVideo(string placement, Action? onReceive)
    {
        AdStatic.SetCurrentAdPosition(placement, EAdFormat.RewardedVideo);
        // Without a strategy the request is dropped and onReceive does not run.
        Provider?.ShowRewardedVideo(onReceive);
    }

    public bool IsBannerShowing => Provider is { IsBannerShowing: true };
    public void ShowBanner() => ProviderOrWarn()?.ShowBanner();
    public void HideBanner() => ProviderOrWarn()?.HideBanner();
    public void DestroyBanner() => ProviderOrWarn()?.DestroyBanner();

    private IAdProvider? ProviderOrWarn()
    {
        if (Provider == null) Log.Warning("Ad provider is not initialized.");
        return Provider;
    }
}
