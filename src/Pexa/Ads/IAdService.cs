namespace Pexa;

/// <summary>What the game calls for its ads.</summary>
public interface IAdService
{
    /// <summary>Called once, when remote values are on their way.</summary>
    void Init(AdServiceInitOption? option = null);

    bool IsInterstitialReady { get; }
    /// <summary>
    /// Shows an interstitial and calls back exactly once: when it was closed, or at once when there is none. True if there is one.
    /// </summary>
    /// <param name="placement">The place in the game that asks.</param>
    /// <param name="onClose">How the game goes on.</param>
    bool ShowInterstitial(string placement, Action? onClose);

    bool IsRewardedVideoReady { get; }
    /// <summary>Calls back only when the player has earned the reward.</summary>
    void ShowRewardedVideo(string placement, Action? onReceive);

    bool IsBannerShowing { get; }
    void ShowBanner();
    void HideBanner();
    void DestroyBanner();
}
