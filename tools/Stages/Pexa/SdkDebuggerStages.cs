/*
 * Builds stages that each open one of the SDK's debug screens over a plain home background. Each
 * property hands Show a campaign and an action; Show lays the background, starts the services if
 * no ad service is registered, and runs the action after a delay. The campaign is passed on only
 * in that start.
 */
using Analytics;
using Desktop.Services;
using LiveOps;
using LiveOps.Data;
using Pexa;
using Pexa.Adjust;
using Pexa.Advertisement.Max;

namespace Stages;

/// <summary>The SDK's screens for developers, over the stand-ins of the outside services.</summary>
[Stages]
public static class SdkDebuggerStages
{
    // Campaigns whose segments ask for one strategy each.
    private const string Plain = "Organic", FixedFloors = "gg_hybrid", ComputedFloors = "moloco";

    public static Stage Checks => Show(Plain, SdkDebugger.Show);
    public static Stage AdPages => Show(FixedFloors, static () => Unfold("AdService", "Ad Max Debugger"));
    public static Stage OtherPages => Show(Plain, static () => Unfold("Adjust Debugger", "Game Server Debugger"));
    public static Stage FloorTable => Show(FixedFloors, static () => SdkDebugger.ShowStringInfo("Floors", WaterfallManager.GetDebugInfo()));
    public static Stage EventList => Show(Plain, ShowEventList);
    public static Stage AdUnits => Show(FixedFloors, PanelAdMaxDebugger.Show);
    public static Stage DefaultOverlay => Show(Plain, UnifiedAdCanvasDebugger.Open);
    /// <summary>
    /// The overlay opens at 2.5, so 5.7 leaves it 3.2 to run, against 0.5 under the default of 3.
    /// </summary>
    public static Stage FixedFloorsOverlay => Show(FixedFloors, UnifiedAdCanvasDebugger.Open) with { LookAfter = 5.7f };
    public static Stage ComputedFloorsOverlay => Show(ComputedFloors, UnifiedAdCanvasDebugger.Open) with { LookAfter = 8.7f };

    private static Stage Show(string campaign, Action open) => new(() =>
    {
        Scenes.Active.Add(Ui.Screen("Game").With(new Image("bg-home") { Covers = true }));
        if (!IGlobalService<IAdService>.Exist) StartServices(campaign);
        PexaGo.Instance.InvokeDelay(open, 2.5f);
    })
    { LookAfter = 3 };

    private static void StartServices(string campaign)
    {
        // Comes first because the next line casts the registered attribution client to
        // LocalAttribution, whose campaign must be set before InitAttribution.
        OutsideServices.Plug();
        ((LocalAttribution)IGlobalService<IAttributionClient>.Global!).Campaign = campaign;
        SdkDebuggerService.Init();
        GameBoostrap.InitIAP();
        GameBoostrap.InitAttribution();
        FirebaseManager.Instance.Init();
        _ = DataManager.Instance;
    }

    private static void ShowEventList()
    {
        IGlobalService<IAdjustService>.Global!.TrackEvent("level_10");
        IGlobalService<IAdjustService>.Global!.TrackEvent("level_20");
        // Shows the last field of a new AdjustDebugger, so it depends on the order of fields
        // there. It opens at 2.5 + 0.2 = 2.7, still before 3.
        PexaGo.Instance.InvokeDelay(static () => SdkDebugger.ShowStringInfo("Events", new AdjustDebugger().Fields[^1].GetValue()), .2f);
    }

    private static void Unfold(params string[] pages)
    {
        SdkDebugger.Show();
        // Pages are matched by the name of the title's grandparent-level owner, and a name without
        // a match is skipped silently.
        foreach (var title in Scenes.FindAll<CategoryGroupTitle>())
            if (pages.Contains(title.Owner.Parent!.Name)) title.OnClick?.Invoke();
    }
}
