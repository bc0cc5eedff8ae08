/*
 * Runs the rounds over BidfloorAdUnits, which must be sorted by rising price. TryLoadBidfloorAds
 * is the way in: it picks a range of indexes, LoadBidfloor marks the round as running, and
 * LoadBidfloorAdAtIndex moves down one index from the callback of each failed load. Success, an
 * exhausted range and the time limit meet in OnBidfloorRoundEnd, which frees the flags and arms
 * the timer for another round.
 */
namespace Pexa.Advertisement.Max;

// A round takes the first few floors above the default ad's price and tries them from the top down, until one fills.
public abstract partial class AdUnitProviderBase<TAdUnit>
{
    private const int CLEAR_FLAG_BIDFLOOR_LOADING_DELAY = 600;

    private bool IsBidfloorLoadingAllowed = true;
    private bool IsBidfloorLoading;
    private int CurrentBidfloorBottomIndex;
    /// <summary>
    /// Zero means that no timed rounds are left. A negative number is never counted down, so it
    /// sets no limit.
    /// </summary>
    private int RemainingAutoReloadCount = -1;
    private Routine? AutoReloadWaitingRoutine, _clearFlagBidfloorLoadingRoutine;

    private bool IsBidfloorRoundInProgress => IsBidfloorLoading;
    private int CacheCount => BidfloorAdUnits.Count(static unit => unit.IsReady);
    private bool IsBidfloorCacheFull => CacheCount >= (Configuration.AutoReloadConfig?.MaxCacheCount ?? 0);

    private void TryLoadBidfloorAds()
    {
        if (IsBidfloorLoading || !IsBidfloorLoadingAllowed || IsBidfloorCacheFull) return;
        if (FindOptimalBidfloorRange(GetDefaultAdRevenue()) is var (top, bottom)) LoadBidfloor(top, bottom);
    }

    /// <summary>Null when no floor lies above the revenue.</summary>
    private (int Top, int Bottom)? FindOptimalBidfloorRange(double defaultRevenue)
    {
        // The first match is the cheapest suitable floor only because the array is sorted. With
        // prices 1, 2, 5 and 10, a revenue of 1.5 and a load count of 2, bottom is 1 and top is 2,
        // so 5 is tried before 2.
        var bottom = Array.FindIndex(BidfloorAdUnits, unit => unit.BidPrice > defaultRevenue);
        if (bottom < 0) return null;
        var count = Math.Clamp(Configuration.BidFloorLoadCount, 0, BidfloorAdUnits.Length - bottom);
        return (bottom + count - 1, bottom);
    }

    private void LoadBidfloor(int top, int bottom)
    {
        IsBidfloorLoading = true;
        IsBidfloorLoadingAllowed = false;
        CurrentBidfloorBottomIndex = bottom;
        _clearFlagBidfloorLoadingRoutine?.Stop();
        _clearFlagBidfloorLoadingRoutine = PexaGo.SStartRoutine(PexaGo.InvokeRoutine(EndStuckRound, CLEAR_FLAG_BIDFLOOR_LOADING_DELAY));
        LoadBidfloorAdAtIndex(top);
    }

    /// <summary>A unit that cannot be tried ends the round; it is not skipped for the one below.</summary>
    private void LoadBidfloorAdAtIndex(int index)
    {
        // The price is compared again at each step, because the default ad may have loaded since
        // the range was chosen and made the lower floors pointless.
        if (CanLoad && index >= CurrentBidfloorBottomIndex
            && BidfloorAdUnits[index] is { IsLoading: false, IsReady: false, IsInUse: false } unit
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
        // The delayed call may arrive after its round has ended normally; the check then makes it
        // do nothing.
        if (IsBidfloorRoundInProgress) OnBidfloorRoundEnd();
    }

    private void OnBidfloorRoundEnd()
    {
        IsBidfloorLoading = false;
        IsBidfloorLoadingAllowed = true;
        EnsureAutoReloadWaiting();
    }

    /// <summary>Grants the full number of timed rounds again. The timer starts with the end of the next round.</summary>
    private void ResetAutoReload()
    {
        // Stopping the timer here keeps a wait begun under the old allowance from using up one of
        // the renewed rounds.
        if (Configuration.AutoReloadConfig is not { Enable: true } reload) return;
        RemainingAutoReloadCount = reload.ReloadCount;
        AutoReloadWaitingRoutine?.Stop();
        AutoReloadWaitingRoutine = null;
    }

    private void EnsureAutoReloadWaiting()
    {
        if (Configuration.AutoReloadConfig is not { Enable: true } reload || RemainingAutoReloadCount == 0) return;
        AutoReloadWaitingRoutine?.Stop();
        AutoReloadWaitingRoutine = PexaGo.SStartRoutine(AutoReloadWaitRoutine(reload.ReloadInterval));
    }

    private IEnumerator AutoReloadWaitRoutine(int seconds)
    {
        yield return Pause.Seconds(seconds);
        AutoReloadWaitingRoutine = null;
        if (RemainingAutoReloadCount > 0) RemainingAutoReloadCount--;
        if (IsBidfloorRoundInProgress) yield break;
        IsBidfloorLoadingAllowed = true;
        TryLoadBidfloorAds();
    }
}
