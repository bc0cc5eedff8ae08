/*
 * Shows the state of the fixed-floor strategy in two columns. BuildUI has to run before Refresh,
 * because the columns and status labels are null until then. Each Refresh reads the strategy's
 * instance again and sends the provider of each format through Show, which writes header, status
 * and units.
 */
namespace Pexa.Advertisement.Max;

/// <summary>The overlay for fixed floors: whether a round runs, and every unit of the ladder.</summary>
public sealed class BidfloorSuperCanvasMode : ICanvasDebuggerMode
{
    private OverlayColumn _interstitial = null!, _rewarded = null!;
    private Label _txtInterStatus = null!, _txtRewStatus = null!;

    public void BuildUI(SceneObject interstitialContent, SceneObject rewardedContent)
    {
        _interstitial = OverlayColumn.Interstitial(interstitialContent);
        _rewarded = OverlayColumn.Rewarded(rewardedContent);
        _txtInterStatus = _interstitial.AddText("InterStatus", "", 20, OverlayColumn.DetailColor);
        _txtRewStatus = _rewarded.AddText("RewStatus", "", 20, OverlayColumn.DetailColor);
        _interstitial.AddUnitRows();
        _rewarded.AddUnitRows();
    }

    public void Refresh(Label interstitialHeader, Label rewardedHeader)
    {
        if (AdMaxBidfloorSuper.Instance is not { } strategy) return;
        // A provider of another type becomes null through the cast, and Show then writes a header
        // with Ready=False and Retry=0.
        Show(strategy.Interstitial as InterstitialBidfloorSuper, _interstitial, interstitialHeader, _txtInterStatus);
        Show(strategy.RewardedVideo as RewardedBidfloorSuper, _rewarded, rewardedHeader, _txtRewStatus);
    }

    private static void Show<TAdUnit>(AdUnitProviderBase<TAdUnit>? provider, OverlayColumn column, Label header, Label status)
        where TAdUnit : AdUnit, new()
    {
        column.ShowHeader(header, provider is { DebugDefaultAdUnit.IsReady: true }, provider?.DebugRetryAttemptCount ?? 0);
        // From here on a provider is needed. Without one, the status text and the unit rows stay
        // as they were.
        if (provider == null) return;
        var round = provider.DebugIsBidfloorLoading ? "Loading" : "Idle";
        status.Text = $"Bidfloor: {round}  Cache={provider.DebugBidfloorCacheCount}  Retry={provider.DebugRetryAttemptCount}";
        column.ShowDefaultUnit(provider.DebugDefaultAdUnit);
        column.ShowFloorUnits<BidfloorSuperAdUnitVisualizer>("BfVis", provider.DebugBidfloorAdUnits);
    }
}
