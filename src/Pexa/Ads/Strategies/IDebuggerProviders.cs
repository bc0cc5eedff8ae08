namespace Pexa.Advertisement.Max;

/// <summary>The interstitial units of the running strategy, for developers to look at.</summary>
public interface IDebuggerInterstitialProvider
{
    AdUnit[] Ids { get; }
}

/// <summary>The rewarded units of the running strategy, for developers to look at.</summary>
public interface IDebuggerRewardProvider
{
    AdUnit[] Ids { get; }
}
