/*
 * Shows one ad unit for each format, with headers fed from the ad service. BuildUI creates the
 * columns that Refresh writes to, so it has to come first.
 */
namespace Pexa.Advertisement.Max;

/// <summary>The overlay for the default strategy: one unit in each column.</summary>
public sealed class DefaultCanvasMode : ICanvasDebuggerMode
{
    private OverlayColumn _interstitial = null!, _rewarded = null!;

    public void BuildUI(SceneObject interstitialContent, SceneObject rewardedContent)
    {
        _interstitial = OverlayColumn.Interstitial(interstitialContent);
        _rewarded = OverlayColumn.Rewarded(rewardedContent);
        _interstitial.AddUnitRows();
        _rewarded.AddUnitRows();
    }

    public void Refresh(Label interstitialHeader, Label rewardedHeader)
    {
        // Without a registered provider, or with no ids, this passes null, and the row keeps its
        // unit.
        _interstitial.ShowDefaultUnit(IGlobalService<IDebuggerInterstitialProvider>.Global?.Ids.FirstOrDefault());
        _rewarded.ShowDefaultUnit(IGlobalService<IDebuggerRewardProvider>.Global?.Ids.FirstOrDefault());
        // Readiness comes from the service, not from the units above; a null service reads as not
        // ready.
        ServiceLocator.Global.TryGet<IAdService>(out var service);
        _interstitial.ShowHeader(interstitialHeader, service is { IsInterstitialReady: true }, retries: 0);
        _rewarded.ShowHeader(rewardedHeader, service is { IsRewardedVideoReady: true }, retries: 0);
    }
}
