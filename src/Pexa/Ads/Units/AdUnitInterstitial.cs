namespace Pexa.Advertisement.Max;

/// <summary>Marks an ad unit whose ads interrupt the game and pay nothing.</summary>
public interface IInterstitialAdUnit;

/// <summary>An ad unit of interstitials.</summary>
public sealed class AdUnitInterstitial : AdUnit, IInterstitialAdUnit
{
    public override EAdFormat Format => EAdFormat.Interstitial;
}
