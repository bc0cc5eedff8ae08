/*
 * Fits the shared provider base to interstitials by supplying their format and load permission; a
 * non-null result from the base counts as shown.
 */
namespace Pexa.Advertisement.Max;

/// <summary>The interstitials of <see cref="AdMaxBidfloorSuper"/>.</summary>
public sealed class InterstitialBidfloorSuper : AdUnitProviderBase<AdUnitInterstitial>, IInterstitialProvider
{
    public override EAdFormat Format => EAdFormat.Interstitial;
    protected override bool CanLoad => AdLoadPermission.CanLoadInterstitial;

    public bool Show(Action? onClose) => ShowBest(onClose) != null;
}
