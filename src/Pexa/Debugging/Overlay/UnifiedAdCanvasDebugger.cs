/*
 * Opens an overlay that finds out which ad strategy is running and shows its state. OnStart lays
 * out the panel; after that, each frame fits it to the window, looks for a strategy until one is
 * found, and refreshes the chosen mode. A mode gets the two content containers once through
 * BuildUI, and from then on only the header labels through Refresh. The modes differ in where they
 * read their data and share OverlayColumn for showing it.
 */
namespace Pexa.Advertisement.Max;

/// <summary>An overlay with the live state of the running ad strategy. The game can be played below it.</summary>
public sealed partial class UnifiedAdCanvasDebugger : Component
{
    private const string Placement = "Debugger";

    /// <summary>
    /// Null while no strategy has been found. Once set it is not changed again, so another strategy
    /// is shown only after closing and reopening the overlay.
    /// </summary>
    private ICanvasDebuggerMode? _mode;

    /// <summary>The overlay stays through changes of scene until it is closed. Does nothing while one is open.</summary>
    public static void Open()
    {
        if (Scenes.FindFirst<UnifiedAdCanvasDebugger>() == null)
            Scenes.Kept.Add(Ui.Screen(nameof(UnifiedAdCanvasDebugger), Order).With(new UnifiedAdCanvasDebugger()));
    }

    /// <summary>
    /// Destroys the whole screen that Open created, not just this component, so that the next Open
    /// finds none and builds a new one.
    /// </summary>
    public void Close() => Owner.Destroy();

    protected override void OnStart() => Lay();

    protected override void OnFrame()
    {
        FitWindow();
        // Detection is repeated each frame because the overlay may be opened before the ads have
        // started. A mode found here is refreshed in the same frame, right after its BuildUI.
        if (_mode == null) DetectMode();
        _mode?.Refresh(_txtInterstitialHeader, _txtRewardedHeader);
    }

    private void DetectMode()
    {
        // The order decides when several are present: dynamic floors win over fixed ones, and the
        // default strategy is taken only when neither has an instance.
        if (AdMaxBfDynamic.Instance != null) StartMode(new BfDynamicCanvasMode(), "BF DYNAMIC DEBUGGER");
        else if (AdMaxBidfloorSuper.Instance != null) StartMode(new BidfloorSuperCanvasMode(), "BIDFLOOR SUPER DEBUGGER");
        else if (IGlobalService<IDebuggerInterstitialProvider>.Exist) StartMode(new DefaultCanvasMode(), "DEFAULT DEBUGGER");
        else _txtTitle.Text = "WAITING FOR PROVIDER...";
    }

    private void StartMode(ICanvasDebuggerMode mode, string title)
    {
        _mode = mode;
        _txtTitle.Text = title;
        mode.BuildUI(_interstitialContent, _rewardedContent);
    }

    /// <summary>
    /// The buttons go through the ad service, whichever mode is shown. Without a registered service
    /// a click does nothing.
    /// </summary>
    private static void ShowInterstitial() => IGlobalService<IAdService>.Global?.ShowInterstitial(Placement, null);
    private static void ShowRewarded() => IGlobalService<IAdService>.Global?.ShowRewardedVideo(Placement, null);
}

/// <summary>The overlay for computed floors: the stage, the ad count that chooses it, and the pool of priced units.</summary>
public sealed class BfDynamicCanvasMode : ICanvasDebuggerMode
{
    private BfDynamicColumn<AdUnitInterstitial, AdUnitInterstitialDynamic> _interstitial = null!;
    private BfDynamicColumn<AdUnitRewarded, AdUnitRewardedDynamic> _rewarded = null!;

    public void BuildUI(SceneObject interstitialContent, SceneObject rewardedContent)
    {
        // The lambdas look up the instance at each call instead of capturing a provider, so one
        // that appears after BuildUI is still picked up.
        _interstitial = new(OverlayColumn.Interstitial(interstitialContent), static () => AdMaxBfDynamic.Instance?.InterstitialDebug);
        _rewarded = new(OverlayColumn.Rewarded(rewardedContent), static () => AdMaxBfDynamic.Instance?.RewardedDebug);
    }

    public void Refresh(Label interstitialHeader, Label rewardedHeader)
    {
        _interstitial.Refresh(interstitialHeader);
        _rewarded.Refresh(rewardedHeader);
    }
}

/// <summary>The overlay for fixed floors: whether a round runs, and every unit of the ladder.</summary>
public sealed class BidfloorSuperCanvasMode : ICanvasDebuggerMode
{
    private OverlayColumn _interstitial = null!, _rewarded = null!;
    private Label _txtInterStatus = null!, _txtRewStatus = null!;

    public void BuildUI(SceneObject interstitialContent, SceneObject rewardedContent)
    {
        _interstitial = OverlayColumn.Interstitial(interstitialContent);
        _rewarded = OverlayColumn.Rewarded(rewardedContent);
        // The status labels are added before the unit rows, which puts them above the rows in the
        // column.
        _txtInterStatus = _interstitial.AddText("InterStatus", "", 20, OverlayColumn.DetailColor);
        _txtRewStatus = _rewarded.AddText("RewStatus", "", 20, OverlayColumn.DetailColor);
        _interstitial.AddUnitRows("Bf");
        _rewarded.AddUnitRows("Bf");
    }

    public void Refresh(Label interstitialHeader, Label rewardedHeader)
    {
        // Without an instance nothing is written, and both columns keep their last content,
        // headers included.
        if (AdMaxBidfloorSuper.Instance is not { } strategy) return;
        Show(strategy.Interstitial as InterstitialBidfloorSuper, _interstitial, interstitialHeader, _txtInterStatus);
        Show(strategy.RewardedVideo as RewardedBidfloorSuper, _rewarded, rewardedHeader, _txtRewStatus);
    }

    private static void Show<TAdUnit>(AdUnitProviderBase<TAdUnit>? provider, OverlayColumn column, Label header, Label status)
        where TAdUnit : AdUnit, new()
    {
        // The pattern covers two nulls at once: a missing provider and a provider without a
        // default unit both read as not ready.
        column.ShowHeader(header, provider is { DebugDefaultAdUnit.IsReady: true }, provider?.DebugRetryAttemptCount ?? 0);
        if (provider == null) return;
        var round = provider.DebugIsBidfloorLoading ? "Loading" : "Idle";
        status.Text = $"Bidfloor: {round}  Cache={provider.DebugBidfloorCacheCount}  Retry={provider.DebugRetryAttemptCount}";
        column.ShowDefaultUnit(provider.DebugDefaultAdUnit);
        // Unit i goes to row i, so the order of the array is the order on screen.
        column.ShowFloorUnits<BidfloorSuperAdUnitVisualizer>(provider.DebugBidfloorAdUnits);
    }
}

/// <summary>The overlay for the default strategy: one unit in each column.</summary>
public sealed class DefaultCanvasMode : ICanvasDebuggerMode
{
    private OverlayColumn _interstitial = null!, _rewarded = null!;

    public void BuildUI(SceneObject interstitialContent, SceneObject rewardedContent)
    {
        _interstitial = OverlayColumn.Interstitial(interstitialContent);
        _rewarded = OverlayColumn.Rewarded(rewardedContent);
        // Creates the default row but no floor list, so ShowFloorUnits must not be called on these
        // columns.
        _interstitial.AddOnlyUnitRow();
        _rewarded.AddOnlyUnitRow();
    }

    public void Refresh(Label interstitialHeader, Label rewardedHeader)
    {
        // Only the first id is shown. If there is none, null is passed and the row is left alone.
        _interstitial.ShowDefaultUnit(IGlobalService<IDebuggerInterstitialProvider>.Global?.Ids.FirstOrDefault());
        _rewarded.ShowDefaultUnit(IGlobalService<IDebuggerRewardProvider>.Global?.Ids.FirstOrDefault());
        ServiceLocator.Global.TryGet<IAdService>(out var service);
        // This strategy's retries are not read here, so the header shows a constant 0.
        _interstitial.ShowHeader(interstitialHeader, service is { IsInterstitialReady: true }, retries: 0);
        _rewarded.ShowHeader(rewardedHeader, service is { IsRewardedVideoReady: true }, retries: 0);
    }
}
