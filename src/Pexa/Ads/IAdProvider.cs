namespace Pexa;

/// <summary>A strategy: which ad units there are, when they load, and which of them is shown.</summary>
public interface IAdProvider
{
    /// <summary>Comes before <see cref="Init"/>.</summary>
    void SetInitOption(AdServiceInitOption? option);
    /// <summary>Starts the mediation, and then the loading.</summary>
    void Init();

    bool IsInterstitialReady { get; }
    /// <summary>Shows an interstitial. With none to show it calls back at once and returns false.</summary>
    bool ShowInterstitial(Action? onClose);

    bool IsRewardedVideoReady { get; }
    void ShowRewardedVideo(Action? onReceive);

    /// <summary>Throws, as does <see cref="GetRewardedVideoRevenueEstimate"/>: no strategy can tell in advance what an ad earns.</summary>
    double GetInterstitialRevenueEstimate() => throw new NotImplementedException();
    double GetRewardedVideoRevenueEstimate() => throw new NotImplementedException();

    bool IsBannerShowing { get; }
    void ShowBanner();
    void HideBanner();
    void DestroyBanner();
}
