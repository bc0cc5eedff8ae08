/*
 * Supplies one format from two sources. Init builds the units, and a routine then asks for the
 * default ad at a fixed interval; its success leads, after a delay, to a round over the floors
 * priced above that ad. A successful show renews the allowance of timed rounds, and
 * RestartAdLoadingCycle sets loading going again. The round methods share the flags, the bottom
 * index and the reload counter, so a started round has to reach OnBidfloorRoundEnd before another
 * can begin.
 */
namespace Pexa.Advertisement.Max;

/// <summary>
/// Serves one format from a default unit, which is always kept loaded, and a ladder of units with fixed floors, which are
/// tried in rounds. It shows the ready unit that earns most.
/// </summary>
public abstract class AdUnitProviderBase<TAdUnit> : BidfloorProviderBase where TAdUnit : AdUnit, new()
{
    private const int AUTO_LOAD_INTERVAL_SECONDS = 60;
    private const int CLEAR_FLAG_BIDFLOOR_LOADING_DELAY = 600;

    private TAdUnit DefaultAdUnit = null!;
    /// <summary>The lowest floor first.</summary>
    private TAdUnit[] BidfloorAdUnits = [];
    private BFSuperAdUnitConfig Configuration = null!;

    private bool IsBidfloorLoadingAllowed = true;
    private bool IsBidfloorLoading;
    private int CurrentBidfloorBottomIndex;
    private int RemainingAutoReloadCount = -1;
    private Routine? AutoReloadWaitingRoutine, _clearFlagBidfloorLoadingRoutine;

    internal TAdUnit DebugDefaultAdUnit => DefaultAdUnit;
    internal TAdUnit[] DebugBidfloorAdUnits => BidfloorAdUnits;
    internal int DebugRetryAttemptCount => RetryAttemptCount;
    internal bool DebugIsBidfloorLoading => IsBidfloorLoading;
    internal int DebugBidfloorCacheCount => CacheCount;

    /// <summary>Creates the units and starts loading.</summary>
    /// <exception cref="ArgumentException">The configuration is null or names no default unit.</exception>
    internal void Init(BFSuperAdUnitConfig? config)
    {
        // Validation comes first, so a bad configuration throws before any unit or routine exists.
        // The units must be there before the routine starts, since it uses DefaultAdUnit.
        Validate(config);
        Configuration = config;
        DefaultAdUnit = CreateAdUnit<TAdUnit>($"{Format}Default", config.DefaultId)!;
        CreateBidfloorUnits();
        StartOpportunity();
        PexaGo.SStartRoutine(AutoLoadRoutine());
        // The order matters: the reset sets the counter and stops any timer, so calling it second
        // would cancel the wait just started.
        ResetAutoReload();
        EnsureAutoReloadWaiting();
    }

    private void CreateBidfloorUnits()
    {
        // Sorting by floor gives the ascending order that the range search depends on. The index
        // in a unit's name is its place before OfType drops null results, so it can differ from
        // the array index.
        var ladder = (Configuration.BidfloorIds ?? [])
            .Select(id => (Id: id, Floor: MaxSegmentManager.GetFloor(id ?? "", Format)))
            .OrderBy(static rung => rung.Floor)
            .Select((rung, index) => CreateAdUnit<TAdUnit>($"{Format}Bidfloor{index}_{rung.Floor:F2}", rung.Id, rung.Floor));
        BidfloorAdUnits = [.. ladder.OfType<TAdUnit>()];
        if (Configuration.BidFloorAutoRetry) return;
        foreach (var unit in BidfloorAdUnits) DisableAutoRetry(unit);
    }

    /// <summary>A failure is no news: the unit serves with the mediation's retries too.</summary>
    private static void DisableAutoRetry(AdUnit unit) => IAdMediation.TrySet(() => unit.SetAutoRetry(false), static _ => { });

    /// <summary>
    /// Runs without end. The check at each interval picks up a default unit that is empty and not
    /// awaited, whatever path left it so.
    /// </summary>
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
        // A unit that is ready or already awaited is left alone, so the interval, the retries and
        // the restart can all call this freely. A missing permission is handled like a failed
        // load, which schedules another try.
        if (DefaultAdUnit.IsReady || DefaultAdUnit.IsAwaited) return;
        if (CanLoad) DefaultAdUnit.Load(OnDefaultAdLoadSuccess, _ => HandleDefaultAdLoadFailure());
        else HandleDefaultAdLoadFailure();
    }

    private void OnDefaultAdLoadSuccess(AdInfo adInfo)
    {
        RetryAttemptCount = 0;
        // The round starts only now because the default ad's eCPM sets the price that the floors
        // have to beat.
        PexaGo.Instance.InvokeDelay(TryLoadBidfloorAds, BIDFLOOR_CHECK_DELAY_SECONDS);
        OpportunitySuccess();
    }

    private void HandleDefaultAdLoadFailure() => RetryAfter(CountFailure(), TryLoadDefaultAd);

    /// <summary>
    /// Without a ready default ad the bar is 0, so any floor with a positive price qualifies.
    /// </summary>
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
        // This lifts only the permission flag. A round still under way keeps IsBidfloorLoading set
        // and so prevents a second one. If the default unit is empty, it is loaded first and its
        // success brings on the round.
        IsBidfloorLoadingAllowed = true;
        if (DefaultAdUnit.IsReady) TryLoadBidfloorAds();
        else TryLoadDefaultAd();
    }

    // A round takes the first few floors above the default ad's price and tries them from the top down, until one fills.

    private bool IsBidfloorRoundInProgress => IsBidfloorLoading;
    private int CacheCount => BidfloorAdUnits.Count(static unit => unit.IsReady);
    /// <summary>
    /// Without an AutoReloadConfig the limit is 0, which even an empty cache meets, so no round
    /// starts.
    /// </summary>
    private bool IsBidfloorCacheFull => CacheCount >= (Configuration.AutoReloadConfig?.MaxCacheCount ?? 0);

    private void TryLoadBidfloorAds()
    {
        if (IsBidfloorLoading || !IsBidfloorLoadingAllowed || IsBidfloorCacheFull) return;
        if (FindOptimalBidfloorRange(GetDefaultAdRevenue()) is var (top, bottom)) LoadBidfloor(top, bottom);
    }

    /// <summary>Null when no floor lies above the revenue.</summary>
    private (int Top, int Bottom)? FindOptimalBidfloorRange(double defaultRevenue)
    {
        var bottom = Array.FindIndex(BidfloorAdUnits, unit => unit.BidPrice > defaultRevenue);
        if (bottom < 0) return null;
        // The clamp keeps the range inside the array: with 4 units, bottom 3 and a load count of
        // 3, only index 3 is tried. A count of 0 puts top below bottom, and the round ends without
        // a load.
        var count = Math.Clamp(Configuration.BidFloorLoadCount, 0, BidfloorAdUnits.Length - bottom);
        return (bottom + count - 1, bottom);
    }

    private void LoadBidfloor(int top, int bottom)
    {
        IsBidfloorLoading = true;
        IsBidfloorLoadingAllowed = false;
        CurrentBidfloorBottomIndex = bottom;
        // The end of a round leaves its time limit running, so the old one is stopped here;
        // otherwise it could cut the new round short.
        _clearFlagBidfloorLoadingRoutine?.Stop();
        _clearFlagBidfloorLoadingRoutine = PexaGo.SStartRoutine(PexaGo.InvokeRoutine(EndStuckRound, CLEAR_FLAG_BIDFLOOR_LOADING_DELAY));
        LoadBidfloorAdAtIndex(top);
    }

    /// <summary>A unit that cannot be tried ends the round; it is not skipped for the one below.</summary>
    private void LoadBidfloorAdAtIndex(int index)
    {
        // The index is tested before the array is read, which matters when the step below the
        // bottom is -1. Each failure calls this again with the next lower index, so only one unit
        // of the round is asked at a time.
        if (CanLoad && index >= CurrentBidfloorBottomIndex
            && BidfloorAdUnits[index] is { IsLoading: false, IsReady: false, IsAwaited: false } unit
            && unit.BidPrice > GetDefaultAdRevenue())
            unit.Load(OnBidfloorLoadSuccess, _ => LoadBidfloorAdAtIndex(index - 1));
        else OnBidfloorRoundEnd();
    }

    private void OnBidfloorLoadSuccess(AdInfo info)
    {
        OpportunitySuccess();
        OnBidfloorRoundEnd();
    }

    private void EndStuckRound()
    {
        if (IsBidfloorRoundInProgress) OnBidfloorRoundEnd();
    }

    /// <summary>
    /// The flags are freed before the timer is armed. The next timed round thus counts its interval
    /// from the end of this one, not from its start.
    /// </summary>
    private void OnBidfloorRoundEnd()
    {
        IsBidfloorLoading = false;
        IsBidfloorLoadingAllowed = true;
        EnsureAutoReloadWaiting();
    }

    /// <summary>Grants the full number of timed rounds again. The timer starts with the end of the next round.</summary>
    private void ResetAutoReload()
    {
        if (Configuration.AutoReloadConfig is not { Enable: true } reload) return;
        RemainingAutoReloadCount = reload.ReloadCount;
        AutoReloadWaitingRoutine?.Stop();
        AutoReloadWaitingRoutine = null;
    }

    private void EnsureAutoReloadWaiting()
    {
        // With a ReloadCount of 3, three expired timers bring the counter to 0, and the end of the
        // third timed round arms no other. A successful show sets it back to 3.
        if (Configuration.AutoReloadConfig is not { Enable: true } reload || RemainingAutoReloadCount == 0) return;
        AutoReloadWaitingRoutine?.Stop();
        AutoReloadWaitingRoutine = PexaGo.SStartRoutine(AutoReloadWaitRoutine(reload.ReloadInterval));
    }

    private IEnumerator AutoReloadWaitRoutine(int seconds)
    {
        yield return Pause.Seconds(seconds);
        AutoReloadWaitingRoutine = null;
        if (RemainingAutoReloadCount > 0) RemainingAutoReloadCount--;
        // An expiry during a running round still uses up one count, but starts nothing; the end of
        // that round arms the timer again if any count is left.
        if (IsBidfloorRoundInProgress) yield break;
        IsBidfloorLoadingAllowed = true;
        // If the cache is full or no floor beats the default ad, no round starts and the timer is
        // not armed again here. Loading then resumes through a default ad's success or a restart
        // of the cycle.
        TryLoadBidfloorAds();
    }
}
