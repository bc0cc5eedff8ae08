namespace Pexa.Advertisement.Max;

/// <summary>An ad unit of interstitials.</summary>
public sealed class AdUnitInterstitial : AdUnit
{
    public override EAdFormat Format => EAdFormat.Interstitial;
}
