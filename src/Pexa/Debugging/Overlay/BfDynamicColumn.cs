/*
 * Fills one column of the overlay with the state of a dynamic-floor provider. The constructor lays
 * out the rows once, from the stage text down to the ad units. Refresh then looks up the provider
 * at each call and copies its state into the labels. The two buttons work the other way: they
 * write a new ad count to the provider, and the label follows at the next Refresh.
 */
namespace Pexa.Advertisement.Max;

/// <summary>One format of <see cref="BfDynamicCanvasMode"/>.</summary>
internal sealed class BfDynamicColumn<TAdUnit, TAdUnitDynamic> where TAdUnit : AdUnit, new() where TAdUnitDynamic : AdUnitDynamic, new()
{
    private readonly OverlayColumn _column;
    private readonly Func<AdUnitProviderBfDynamicBase<TAdUnit, TAdUnitDynamic>?> _findProvider;
    private readonly Label _txtStage, _txtAdCount, _txtStageConfig;

    /// <param name="column">Where it is shown.</param>
    /// <param name="findProvider">Gives null until the mediation has started.</param>
    public BfDynamicColumn(OverlayColumn column, Func<AdUnitProviderBfDynamicBase<TAdUnit, TAdUnitDynamic>?> findProvider)
    {
        _column = column;
        _findProvider = findProvider;
        _txtStage = column.AddText("StageInfo", "Stage: Idle", 22, new(.7f, .9f, 1));
        _txtAdCount = DebugUi.Text("CountLabel", "Ad Count: 0", 22).Tinted(new(1, .85f, .4f));
        _txtAdCount.Owner.Add(new LayoutSize { Preferred = new(200, -1) });
        column.Content.Add(DebugUi.Row("StackCountRow", 6).With(
            _txtAdCount,
            OverlayColumn.Button("BtnDec", "-", () => StepCount(-1), new(.7f, .3f, .2f), 60),
            OverlayColumn.Button("BtnInc", "+", () => StepCount(1), new(.2f, .55f, .2f), 60)));
        _txtStageConfig = column.AddText("StageConfig", "", 19, OverlayColumn.DetailColor);
        column.AddUnitRows("Dyn");
    }

    /// <summary>
    /// Header and stage line are written even without a provider, as Ready=False, Retry=0 and an
    /// idle stage. The other rows then keep what they last showed.
    /// </summary>
    public void Refresh(Label header)
    {
        var provider = _findProvider();
        _column.ShowHeader(header, provider is { DebugIsReady: true }, provider?.DebugRetryCount ?? 0);
        _txtStage.Text = provider?.DebugStageTask is { } task
            ? $"Stage Loading: Refresh={task.DebugRefreshCount}  FloorsLeft={task.DebugRemainingFloors}\nLoading: {task.DebugLoadingId}"
            : "Stage: Idle (Waiting for Default)";
        if (provider == null) return;
        var adCount = provider.GetAdStackCount();
        _txtAdCount.Text = $"Ad Count: {adCount}";
        _txtStageConfig.Text = Describe(provider.DebugCurrentStage, adCount);
        _column.ShowDefaultUnit(provider.DebugDefaultAdUnit);
        _column.ShowFloorUnits<DynamicAdUnitVisualizer>(provider.DebugDynamicAdUnits);
    }

    private void StepCount(int step)
    {
        // The count stops at zero: from 0, a step of -1 gives Math.Max(-1, 0) = 0. No upper limit
        // is set here, and without a provider a click does nothing.
        if (_findProvider() is { } provider) provider.SetAdStackCount(Math.Max(provider.GetAdStackCount() + step, 0));
    }

    private static string Describe(BfDynamicStageConfig stage, int adCount)
    {
        var price = stage.PriceConfig;
        var refresh = stage.RefreshConfig;
        // Null floors are treated like an empty list, and both print "(none)". A floor of level 2
        // with a waiting time of 5 prints L2(5s).
        var floors = (stage.Floors ?? []).Select(static floor => $"L{floor.FloorLevel}({floor.WaitingTime}s)").DefaultIfEmpty("(none)");
        return $"Stage | AdCount: {stage.AdsCountConfig.AdsStartCount} (cur={adCount})\n"
            + $"Floors: {string.Join(", ", floors)}\n"
            + $"Price  Limit={price.BfLimit:F2}  Step={price.BfStep:F2}  Growth={price.BfGrowth:F2}\n"
            + "Refresh: " + (refresh.RefreshEnable ? $"every {refresh.RefreshInterval}s x{refresh.RefreshCount}" : "Disabled");
    }
}
