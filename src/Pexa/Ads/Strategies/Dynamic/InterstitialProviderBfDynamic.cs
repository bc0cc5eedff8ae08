/*
 * Gives the shared base class its format, count key and load permission; a show counts as taken
 * when ShowBest returns a unit instead of null.
 */
namespace Pexa.Advertisement.Max;

/// <summary>The interstitials of <see cref="AdMaxBfDynamic"/>.</summary>
public sealed class InterstitialProviderBfDynamic()
    : AdUnitProviderBfDynamicBase<AdUnitInterstitial, AdUnitInterstitialDynamic>("bf_ultra_interstitial_ad_count"), IInterstitialProvider
{
    public override EAdFormat Format => EAdFormat.Interstitial;
    protected override bool CanLoad => AdLoadPermission.CanLoadInterstitial;

    public bool Show(Action? onClose) => ShowBest(onClose) != null;
}
