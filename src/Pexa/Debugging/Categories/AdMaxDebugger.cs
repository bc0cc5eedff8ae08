namespace Pexa.Advertisement.Max;

/// <summary>The page with the floor table and the segments. Its buttons open the other debug screens of the ads.</summary>
public sealed class AdMaxDebugger : DebuggerCategoryT<AdMaxDebugger>
{
    public override DebuggerButton[] Buttons =>
    [
        new("Show Debugger Panel", PanelAdMaxDebugger.Show),
        new("Show Canvas Debugger", AdCanvasDebugger.ShowCanvas),
        new("Show Max Debugger", static () => IGlobalService<IAdMediation>.Global?.ShowDebugger()),
        new("Force Refresh Waterfall Sorting", WaterfallManager.ForceRefreshSorting),
        new("Check Sorting Status", ShowSortingStatus),
    ];

    public override DebuggerField[] Fields =>
    [
        new("SDK Version", SdkVersionProvider.SdkVersion),
        new("Segment Info", MaxSegmentManager.GetDebugInfo()),
        new("Ads Loaded Value Info", AdRevenueLoadedProvider.GetDebugInfo()),
        new("Waterfall Info", WaterfallManager.GetDebugInfo()),
    ];

    public override DebuggerObjectField[] ObjectFields => [new(nameof(AdConfigMax), AdConfigMax.Instance)];

    private static void ShowSortingStatus() => SdkDebugger.ShowStringInfo(
        "Sorting Status", WaterfallManager.IsSortingWorking() ? "Every waterfall is in order." : "A waterfall is out of order.");
}

/// <summary>The page that opens the live overlay of the ads.</summary>
public sealed class AdCanvasDebugger : DebuggerCategoryT<AdCanvasDebugger>
{
    public override DebuggerButton[] Buttons => [new("Show Canvas Debugger", ShowCanvas)];

    /// <summary>The debug canvas makes way, because the overlay is for watching the ads while the game is played.</summary>
    public static void ShowCanvas()
    {
        UnifiedAdCanvasDebugger.Open();
        CanvasSdkDebugger.Hide();
    }
}
