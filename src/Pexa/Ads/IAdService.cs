namespace Pexa;

/// <summary>What the game calls for its ads.</summary>
public interface IAdService
{
    /// <summary>Called once, when remote values are on their way.</summary>
    void Init();

    bool IsInterstitialReady { get; }
    /// <summary>
    /// Calls back exactly once in every case: when the ad was closed, or at once when there is none to show. Tells whether
    /// there is one.
    /// </summary>
    /// <param name="placement">The place in the game that asks.</param>
    bool ShowInterstitial(string placement, Action? onClose);

    bool IsRewardedVideoReady { get; }
    /// <summary>Calls back only when the player has earned the reward.</summary>
    void ShowRewardedVideo(string placement, Action? onReceive);

    bool IsBannerShowing { get; }
    void ShowBanner();
    void HideBanner();
}

/// <summary>Whether the player has paid for a game without interstitials and banners.</summary>
public interface IRemoveAdsStatus
{
    bool IsRemoveAds { get; }
}

internal static class RemoveAdsStatus
{
    public static bool IsRemoveAds => ServiceLocator.Global.TryGet<IRemoveAdsStatus>(out var status) && status.IsRemoveAds;
}
