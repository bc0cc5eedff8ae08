namespace Pexa.Advertisement.Max;

/// <summary>What the two bid-floor strategies share: they start once, and log why they cannot show an ad.</summary>
public abstract class BidfloorStrategyBase : AdStrategyBase
{
    private const string NotInitialized = "MAX SDK is not initialized";

    protected bool _isInitialized;

    protected static bool IsRemoveAds => RemoveAdsStatus.IsRemoveAds;

    protected abstract void LogError(string message);

    /// <summary>Keeps the mediation from loading these units again by itself after a show: the providers decide that.</summary>
    protected static void DisableBackToBackLoading(BidfloorUnitsConfig? interstitial, BidfloorUnitsConfig? rewarded)
    {
        string[] ids = [.. interstitial?.AllIds ?? [], .. rewarded?.AllIds ?? []];
        var value = string.Join(',', ids).TrimEnd(',');
        IAdMediation.TrySet(() => IAdMediation.Service.SetExtraParameter("disable_b2b_ad_unit_ids", value), AdDebugger.LogWarning);
    }

    public override bool ShowInterstitial(Action? onClose)
    {
        if (!IsRemoveAds && !IsInterstitialReady) LogError(_isInitialized ? "Interstitial is not ready" : NotInitialized);
        return base.ShowInterstitial(onClose);
    }

    public override void ShowRewardedVideo(Action? onReceive)
    {
        if (RewardedVideo == null) LogError(_isInitialized ? "Rewarded is not initialized" : NotInitialized);
        base.ShowRewardedVideo(onReceive);
    }
}

/// <summary>The ad units of one format under a bid-floor strategy.</summary>
public abstract class BidfloorUnitsConfig
{
    /// <summary>The unit without a floor. Without it the format has no ads.</summary>
    public string? DefaultId;
    public List<string>? BidfloorIds;

    public List<string> AllIds => [DefaultId ?? "", .. BidfloorIds ?? []];
}
