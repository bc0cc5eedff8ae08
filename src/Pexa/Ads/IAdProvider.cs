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

/// <summary>Whether an ad covers the game.</summary>
public interface IAdFullScreenShowingState
{
    bool IsShowing { get; }
}

/// <summary>For games that report by themselves when an ad was wanted and none was ready.</summary>
public interface IAdShowFailNotReadyTracking
{
    void Track(string position, EAdFormat adFormat);
}

/// <summary>For games that have a debug screen of their own for the ads.</summary>
public interface IAdVisualizer
{
    void Show();
}

/// <summary>The ways to keep ads loaded. Remote values name them by word or by number.</summary>
public enum EAdProvider { Default, MaxDefault, MaxBidfloor, Admob, MaxBidfloorSuper, MaxBidfloorDynamic }

/// <summary>The mediation, as reports name it.</summary>
public enum EAdPlatform { Applovin, Admob }
