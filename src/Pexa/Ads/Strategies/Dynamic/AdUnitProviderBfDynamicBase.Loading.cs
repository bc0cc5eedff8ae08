/*
 * Drives loading as a loop around the default unit. A successful load records its revenue and,
 * after a short delay, starts a stage task that looks for a dearer ad among the dynamic units; a
 * failed one waits and tries again. When a unit is vacated, RestartAdLoadingCycle enters the loop
 * anew. At most one stage task is current, held in CurrentStageLoadTask.
 */
namespace Pexa.Advertisement.Max;

// The default unit loads first; its price is the base of one stage load task.
public abstract partial class AdUnitProviderBfDynamicBase<TAdUnit, TAdUnitDynamic>
{
    protected sealed override void RestartAdLoadingCycle()
    {
        StopLoadingStage();
        Log(DefaultAdUnit.IsReady ? "[Show] Restart -> TryLoadBidfloorAds" : "[Show] Restart -> TryLoadDefaultAd");
        // Right for both logged cases, since this call itself turns to the default unit when that
        // is not ready.
        TryLoadBidfloorAds();
    }

    private void TryLoadDefaultAd()
    {
        if (DefaultAdUnit.IsInUse) return; // its close restarts the loading
        if (DefaultAdUnit.IsReady) Log("Default ad unit is ready, no need to load.");
        else if (CanLoad)
        {
            Log("Loading default ad unit");
            DefaultAdUnit.Load(OnDefaultAdLoadSuccess, _ => HandleDefaultAdLoadFailure());
        }
        else
        {
            Log("[Default] Cannot load now (CanLoad=false). Will handle failure path");
            // Counting a refusal as a failure schedules a retry, so CanLoad is asked again after
            // the pause.
            HandleDefaultAdLoadFailure();
        }
    }

    private void OnDefaultAdLoadSuccess(AdInfo adInfo)
    {
        // The next failure then waits 2 seconds again instead of continuing the longer pauses.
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
        // The third failure in a row gives 1 << 3 = 8 seconds; from the sixth on it stays at 64.
        var delay = CountFailure();
        BfDynamicDebugLog.LogWarning($"[Default] Load failed. Retry #{RetryAttemptCount} after {delay:F0}s");
        PexaGo.SStartRoutine(RetryDefaultAdLoadRoutine(delay));
    }

    private IEnumerator RetryDefaultAdLoadRoutine(int delay)
    {
        yield return Pause.Seconds(delay);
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
        // The delayed call after a load and the end of a show can both lead here, so an earlier
        // task may still be running.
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
