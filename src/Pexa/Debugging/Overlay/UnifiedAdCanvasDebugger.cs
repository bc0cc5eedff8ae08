namespace Pexa.Advertisement.Max;

/// <summary>An overlay with the live state of the running ad strategy. The game can be played below it.</summary>
public sealed partial class UnifiedAdCanvasDebugger : Component
{
    private const string Placement = "Debugger";

    private ICanvasDebuggerMode? _mode;

    /// <summary>The overlay stays through changes of scene until it is closed. Does nothing while one is open.</summary>
    public static void Open()
    {
        if (Scenes.FindFirst<UnifiedAdCanvasDebugger>() == null)
            Scenes.Kept.Add(Ui.Screen(nameof(UnifiedAdCanvasDebugger), Order).With(new UnifiedAdCanvasDebugger()));
    }

    public void Close() => Owner.Destroy();

    protected override void OnStart() => Lay();

    protected override void OnFrame()
    {
        FitWindow();
        if (_mode == null) DetectMode();
        _mode?.Refresh(_txtInterstitialHeader, _txtRewardedHeader);
    }

    private void DetectMode()
    {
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

    private static void ShowInterstitial() => IGlobalService<IAdService>.Global?.ShowInterstitial(Placement, null);
    private static void ShowRewarded() => IGlobalService<IAdService>.Global?.ShowRewardedVideo(Placement, null);
}
