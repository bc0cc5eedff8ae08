namespace Pexa.Advertisement.Max;

/// <summary>
/// Serves one format from a default unit and a pool of units that are priced for each load, above what the default ad earns.
/// The number of ads that the player has seen chooses the stage by which they are priced.
/// </summary>
/// <param name="adCountKey">The preference that holds that number.</param>
public abstract class AdUnitProviderBfDynamicBase<TAdUnit, TAdUnitDynamic>(string adCountKey) : BidfloorProviderBase
    where TAdUnit : AdUnit, new()
    where TAdUnitDynamic : AdUnitDynamic, new()
{
    /// <summary>After so long an ad counts as closed, although the mediation has not said so.</summary>
    private const int LongestShowSeconds = 60;

    private readonly PexaPrefs<int> _adCount = new(adCountKey, 0);
    private AdUnit DefaultAdUnit = null!;
    private AdUnitDynamic[] DynamicAdUnits = [];
    private BfDynamicAdUnitConfig Configuration = null!;
    private BfDynamicStageConfig CurrentStageConfig;
    private BfStageLoadTask? CurrentStageLoadTask;
    /// <summary>What one impression of the default unit's last ad earns.</summary>
    private double _baseRevenue;
    private Routine? _lostCloseTimeout;

    internal AdUnit DebugDefaultAdUnit => DefaultAdUnit;
    internal AdUnitDynamic[] DebugDynamicAdUnits => DynamicAdUnits;
    internal bool DebugIsReady => IsReady;
    internal BfDynamicStageConfig DebugCurrentStage => CurrentStageConfig;
    internal int DebugRetryCount => RetryAttemptCount;
    internal BfStageLoadTask? DebugStageTask => CurrentStageLoadTask;

    /// <summary>The ads of this format that the player has been shown, in all runs.</summary>
    public int GetAdStackCount() => _adCount.Value;

    /// <summary>Counts one more ad and chooses the stage again.</summary>
    public void IncreaseAdStackCount()
    {
        InternalIncreaseAdStackCount();
        UpdateStageByAdCount();
    }

    /// <summary>Saves the count and chooses the stage again. A task that runs keeps its stage.</summary>
    public void SetAdStackCount(int count)
    {
        InternalSetAdStackCount(count);
        UpdateStageByAdCount();
    }

    /// <summary>Keeps the mediation from repeating failed loads of a unit by itself. A refusal is logged, not thrown.</summary>
    public void DisableAutoRetry(string adId) => IAdMediation.TrySet(
        () => IAdMediation.Service.SetExtraParameter(Format, adId, AdUnit.NoRetriesParameter, "true"), BfDynamicDebugLog.LogWarning);

    protected virtual void InternalIncreaseAdStackCount() => _adCount.Value++;

    protected virtual void InternalSetAdStackCount(int count) => _adCount.Value = count;

    /// <summary>Creates the units and starts loading.</summary>
    /// <exception cref="ArgumentException">The configuration is null or names no default unit.</exception>
    internal void Init(BfDynamicAdUnitConfig? config)
    {
        Validate(config);
        var bidfloorIds = config.BidfloorIds ?? [];
        if (bidfloorIds.Count == 0) BfDynamicDebugLog.LogWarning("No bidfloor ad units configured");
        else Log($"[Provider] Config validated. BidfloorIds={bidfloorIds.Count}");
        Configuration = config;
        Log($"[Provider] Init with DefaultId={config.DefaultId}, BidfloorIds={bidfloorIds.Count}");
        CreateDefaultUnit();
        CreateDynamicUnits(bidfloorIds);
        foreach (var unit in AllUnits) unit.Vacated += LogRestart;
        UpdateStageByAdCount();
        Log("[Provider] Start ad loading process");
        StartOpportunity();
        TryLoadDefaultAd();
        Log("[Provider] Init completed");
    }

    private static void LogRestart() => Log("[Show] Ad closed. Restart loading cycle");

    private void CreateDefaultUnit()
    {
        DefaultAdUnit = CreateAdUnit<TAdUnit>($"{Format}Default", Configuration.DefaultId)!;
        IAdMediation.TrySet(() => DefaultAdUnit.SetAutoRetry(true), BfDynamicDebugLog.LogWarning);
        Log($"Default AdUnit Created: Identifier={DefaultAdUnit.Identifier}, Id={DefaultAdUnit.AdId}");
        Log("[Provider] Default ad initialized. Id=" + DefaultAdUnit.AdId);
    }

    private void CreateDynamicUnits(List<string> ids)
    {
        var units = ids.Select((id, index) => CreateAdUnit<TAdUnitDynamic>($"{Format}Bidfloor{index}", id));
        DynamicAdUnits = [.. units.OfType<AdUnitDynamic>()];
        foreach (var unit in DynamicAdUnits) Log($"Dynamic AdUnit Created: Identifier={unit.Identifier}, Id={unit.AdId}");
        Log(ids.Count == 0 ? "[Provider] No bidfloor ids configured" : $"[Provider] Bidfloor initialized. Count={DynamicAdUnits.Length}");
    }

    private void UpdateStageByAdCount() => CurrentStageConfig = Configuration.GetStage(GetAdStackCount());

    /// <summary>A priced ad of this network is shown before all others, and its default ad starts no search for a dearer one.</summary>
    private static bool IsPreferredNetwork(string? networkName) => "Facebook".Equals(networkName, StringComparison.OrdinalIgnoreCase);

    protected sealed override AdUnit? SelectBestAvailableAdUnit() =>
        Array.Find(DynamicAdUnits, static unit => unit.IsReady && IsPreferredNetwork(unit.NetworkName)) ?? FindReadyUnitWithBestEcpm();

    protected sealed override AdUnit? ShowBest(Action? onClose)
    {
        if (!IsReady) BfDynamicDebugLog.LogWarning("No ad unit is ready to show.");
        var unit = base.ShowBest(onClose);
        if (unit == null) RestartAdLoadingCycle();
        return unit;
    }

    protected sealed override bool ShowAdUnit(AdUnit unit)
    {
        unit.BaseRevenue = _baseRevenue;
        var isShowing = base.ShowAdUnit(unit);
        if (isShowing) Log($"Successfully showing ad unit: {unit.Identifier} with eCPM: {unit.Ecpm:F2}");
        else BfDynamicDebugLog.LogWarning("Failed to show ad unit: " + unit.Identifier);
        return isShowing;
    }

    protected sealed override void OnAdShowSuccess(AdInfo? info)
    {
        IncreaseAdStackCount();
        OpportunityShowSuccess(info);
        _lostCloseTimeout?.Stop();
        _lostCloseTimeout = PexaGo.SStartRoutine(PexaGo.InvokeRoutine(TryLoadDefaultAd, LongestShowSeconds));
        Log("[Show] Success. AutoReload counter reset");
    }

    protected sealed override void LogError(string message) => BfDynamicDebugLog.LogError(message);
    private static void Log(string message) => BfDynamicDebugLog.Log(message);

    // The default unit loads first; its price is the base of one stage load task.

    protected sealed override void RestartAdLoadingCycle()
    {
        _lostCloseTimeout?.Stop();
        StopLoadingStage();
        Log(DefaultAdUnit.IsReady ? "[Show] Restart -> TryLoadBidfloorAds" : "[Show] Restart -> TryLoadDefaultAd");
        TryLoadBidfloorAds();
    }

    private void TryLoadDefaultAd()
    {
        if (DefaultAdUnit.IsAwaited) return; // its close restarts the loading
        if (DefaultAdUnit.IsReady) Log("Default ad unit is ready, no need to load.");
        else if (CanLoad)
        {
            Log("Loading default ad unit");
            DefaultAdUnit.Load(OnDefaultAdLoadSuccess, _ => HandleDefaultAdLoadFailure());
        }
        else
        {
            Log("[Default] Cannot load now (CanLoad=false). Will handle failure path");
            HandleDefaultAdLoadFailure();
        }
    }

    /// <summary>An ad expires without a notice. Loads the next one, unless a load, a retry or the end of a show brings it anyway.</summary>
    internal void ReplaceExpiredAd()
    {
        if (!DefaultAdUnit.IsLoading && !IsRetryDue && _lostCloseTimeout is not { IsDone: false }) TryLoadDefaultAd();
    }

    private void OnDefaultAdLoadSuccess(AdInfo adInfo)
    {
        RetryAttemptCount = 0;
        _baseRevenue = adInfo.Revenue;
        Log($"[Default] _baseRevenue set to {_baseRevenue} (adInfo.Revenue={adInfo.Revenue})");
        OpportunitySuccess();
        if (IsPreferredNetwork(adInfo.NetworkName))
        {
            Log("[Default] Facebook loaded. Skipping bidfloor loading.");
            return;
        }
        Log("[Default] Load success. Checking bidfloor after delay");
        PexaGo.Instance.InvokeDelay(TryLoadBidfloorAds, BIDFLOOR_CHECK_DELAY_SECONDS);
    }

    private void HandleDefaultAdLoadFailure()
    {
        var delay = CountFailure();
        BfDynamicDebugLog.LogWarning($"[Default] Load failed. Retry #{RetryAttemptCount} after {delay:F0}s");
        RetryAfter(delay, RetryDefaultAdLoad);
    }

    private void RetryDefaultAdLoad()
    {
        Log("[Default] Retry loading after backoff");
        TryLoadDefaultAd();
    }

    /// <summary>Loads the default unit instead while that is not ready.</summary>
    private void TryLoadBidfloorAds()
    {
        if (!DefaultAdUnit.IsReady)
        {
            TryLoadDefaultAd();
            return;
        }
        var basePrice = DefaultAdUnit.Ecpm;
        if (basePrice >= BfDynamicExtension.PriceCeiling)
        {
            Log($"Default ad revenue {basePrice:F2} is high, skipping bidfloor load");
            return;
        }
        StopLoadingStage();
        var task = new BfStageLoadTask(DynamicAdUnits, basePrice, CurrentStageConfig);
        CurrentStageLoadTask = task;
        task.StartLoad(OnFilled, OnEnded);

        void OnFilled(AdInfo adInfo)
        {
            OpportunitySuccess();
            OnEnded();
        }

        // A task that was stopped ends some time later, and must not stop the one that has replaced it.
        void OnEnded()
        {
            if (CurrentStageLoadTask == task) StopLoadingStage();
        }
    }

    private void StopLoadingStage()
    {
        CurrentStageLoadTask?.StopLoad();
        CurrentStageLoadTask = null;
    }
}
