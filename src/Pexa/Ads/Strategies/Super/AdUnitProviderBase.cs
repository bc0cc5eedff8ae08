namespace Pexa.Advertisement.Max;

/// <summary>
/// Serves one format from a default unit, which is always kept loaded, and a ladder of units with fixed floors, which are
/// tried in rounds. It shows the ready unit that earns most.
/// </summary>
public abstract partial class AdUnitProviderBase<TAdUnit> : BidfloorProviderBase where TAdUnit : AdUnit, new()
{
    private const int AUTO_LOAD_INTERVAL_SECONDS = 60;

    private TAdUnit DefaultAdUnit = null!;
    /// <summary>The lowest floor first.</summary>
    private TAdUnit[] BidfloorAdUnits = [];
    private BFSuperAdUnitConfig Configuration = null!;

    internal TAdUnit DebugDefaultAdUnit => DefaultAdUnit;
    internal TAdUnit[] DebugBidfloorAdUnits => BidfloorAdUnits;
    internal int DebugRetryAttemptCount => RetryAttemptCount;
    internal bool DebugIsBidfloorLoading => IsBidfloorLoading;
    internal int DebugBidfloorCacheCount => CacheCount;

    /// <summary>Creates the units and starts loading.</summary>
    /// <exception cref="ArgumentException">The configuration is null or names no default unit.</exception>
    internal void Init(BFSuperAdUnitConfig? config)
    {
        Validate(config);
        Configuration = config;
        DefaultAdUnit = CreateAdUnit<TAdUnit>($"{Format}Default", config.DefaultId)!;
        CreateBidfloorUnits();
        StartOpportunity();
        PexaGo.SStartRoutine(AutoLoadRoutine());
        ResetAutoReload();
        EnsureAutoReloadWaiting();
    }

    private void CreateBidfloorUnits()
    {
        var ladder = (Configuration.BidfloorIds ?? [])
            .Select(id => (Id: id, Floor: MaxSegmentManager.GetFloor(id ?? "", Format)))
            .OrderBy(static rung => rung.Floor)
            .Select((rung, index) => CreateAdUnit<TAdUnit>($"{Format}Bidfloor{index}_{rung.Floor:F2}", rung.Id, rung.Floor));
        BidfloorAdUnits = [.. ladder.OfType<TAdUnit>()];
        if (Configuration.BidFloorAutoRetry) return;
        foreach (var unit in BidfloorAdUnits) DisableAutoRetry(unit);
    }

    private static void DisableAutoRetry(AdUnit unit)
    {
        try { unit.SetAutoRetry(false); }
        catch (Exception) { } // the unit serves with the mediation's retries too
    }

    private IEnumerator AutoLoadRoutine()
    {
        while (true)
        {
            TryLoadDefaultAd();
            yield return Pause.Seconds(AUTO_LOAD_INTERVAL_SECONDS);
        }
    }

    private void TryLoadDefaultAd()
    {
        if (DefaultAdUnit.IsReady || DefaultAdUnit.IsInUse) return;
        if (CanLoad) DefaultAdUnit.Load(OnDefaultAdLoadSuccess, _ => HandleDefaultAdLoadFailure());
        else HandleDefaultAdLoadFailure();
    }

    private void OnDefaultAdLoadSuccess(AdInfo adInfo)
    {
        RetryAttemptCount = 0;
        PexaGo.Instance.InvokeDelay(TryLoadBidfloorAds, BIDFLOOR_CHECK_DELAY_SECONDS);
        OpportunitySuccess();
    }

    private void HandleDefaultAdLoadFailure() => PexaGo.Instance.InvokeDelay(TryLoadDefaultAd, CountFailure());

    private double GetDefaultAdRevenue() => DefaultAdUnit.IsReady ? DefaultAdUnit.Ecpm : 0;

    protected sealed override void LogError(string message) => AdDebugger.LogError(message);

    protected sealed override AdUnit? SelectBestAvailableAdUnit() => FindReadyUnitWithBestEcpm();

    protected sealed override void OnAdShowSuccess(AdInfo? info)
    {
        ResetAutoReload();
        OpportunityShowSuccess(info);
    }

    protected sealed override void RestartAdLoadingCycle()
    {
        IsBidfloorLoadingAllowed = true;
        if (DefaultAdUnit.IsReady) TryLoadBidfloorAds();
        else TryLoadDefaultAd();
    }
}
