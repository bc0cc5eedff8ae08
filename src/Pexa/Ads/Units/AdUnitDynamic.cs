namespace Pexa.Advertisement.Max;

/// <summary>An ad unit that is given a floor price before each load.</summary>
public abstract class AdUnitDynamic : AdUnit
{
    /// <summary>The mediation's switch that holds a unit's floor.</summary>
    public const string FloorParameter = "jC7Fp";

    public float DynamicPrice { get; private set; }

    public void SetDynamicPrice(float price)
    {
        DynamicPrice = price;
        SetBidPrice(price);
        InternalSetDynamicPrice(price);
    }

    protected virtual void InternalSetDynamicPrice(float price) =>
        SetExtraParameter(FloorParameter, price.ToString(CultureInfo.InvariantCulture));
}

/// <summary>Interstitials at a floor price.</summary>
public sealed class AdUnitInterstitialDynamic : AdUnitDynamic
{
    public override EAdFormat Format => EAdFormat.Interstitial;
}

/// <summary>Rewarded videos at a floor price.</summary>
public sealed class AdUnitRewardedDynamic : AdUnitDynamic, IRewardedAdUnit
{
    private Action? _onReceived;

    public override EAdFormat Format => EAdFormat.RewardedVideo;

    public void SetOnReceived(Action? onReceived) => _onReceived = onReceived;

    protected override void RegisterCallback()
    {
        base.RegisterCallback();
        AdCallback.RegisterOnAdReceivedRewardEvent(AdId, OnReceived);
    }

    private void OnReceived(EAdFormat format, AdReward reward, AdInfo adInfo)
    {
        BfDynamicDebugLog.LogSilly($"OnReceived: {Identifier}_{AdId}");
        Once.Take(ref _onReceived)?.Invoke();
    }
}
