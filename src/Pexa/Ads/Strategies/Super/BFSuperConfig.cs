namespace Pexa.Advertisement.Max;

/// <summary>The ad units of <see cref="AdMaxBidfloorSuper"/>. Their floors stand in the floor table.</summary>
public sealed class BFSuperConfig
{
    public BFSuperAdUnitConfig? Interstitial, Rewarded;
    public string? Banner;
}
