namespace Pexa.Advertisement.Max;

/// <summary>The ad units and stages of <see cref="AdMaxBfDynamic"/>.</summary>
public sealed class BfDynamicConfig
{
    public BfDynamicAdUnitConfig? Interstitial, Rewarded;
    public string? Banner;

    public bool IsValid() => Interstitial != null && Rewarded != null && !string.IsNullOrEmpty(Banner);
}
