namespace Pexa.Advertisement.Max;

/// <summary>Keeps the ad units of one format loaded.</summary>
public interface IAdsUnitProvider
{
    bool IsReady { get; }
    AdUnit[] AllIds { get; }
}

/// <summary>A strategy's interstitials.</summary>
public interface IInterstitialProvider : IAdsUnitProvider
{
    /// <summary>Tells whether a unit has taken the show; calls back in either case.</summary>
    bool Show(Action? onClose);
}

/// <summary>A strategy's rewarded videos.</summary>
public interface IRewardedVideoProvider : IAdsUnitProvider
{
    /// <summary>Tells whether a unit has taken the show; calls back only with a reward.</summary>
    bool Show(Action? onReceive);
}
