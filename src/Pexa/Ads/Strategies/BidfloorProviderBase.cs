namespace Pexa.Advertisement.Max;

/// <summary>
/// What the providers of both bid-floor strategies share: a default unit beside priced ones, the growing pause after its
/// failed loads, and one show at a time whose close callback runs exactly once.
/// </summary>
public abstract class BidfloorProviderBase : AdProviderBase, IAdsUnitProvider
{
    protected const int BIDFLOOR_CHECK_DELAY_SECONDS = 2, MAX_RETRY_ATTEMPTS = 6;

    private Action? OnCloseCallback;

    /// <summary>The default unit first.</summary>
    protected List<AdUnit> AllUnits { get; } = [];
    protected int RetryAttemptCount { get; set; }
    protected abstract bool CanLoad { get; }

    /// <summary>False while an ad is on its way: a second show would take the place of its callback.</summary>
    public bool IsReady => HasReadyUnit && !AllUnits.Exists(static unit => unit.IsAwaited);
    private bool HasReadyUnit => AllUnits.Exists(static unit => unit.IsReady);
    public AdUnit[] AllIds => [.. AllUnits];

    protected sealed override bool IsOpportunitySuccess() => HasReadyUnit;

    protected abstract void LogError(string message);
    /// <summary>Null when no unit is ready.</summary>
    protected abstract AdUnit? SelectBestAvailableAdUnit();
    protected abstract void OnAdShowSuccess(AdInfo? info);
    protected abstract void RestartAdLoadingCycle();

    /// <summary>Logs and throws when the configuration is missing or names no default unit.</summary>
    protected void Validate([NotNull] BidfloorUnitsConfig? config)
    {
        if (config == null)
        {
            LogError("[Provider] Config is null");
            throw new ArgumentNullException(nameof(config), "Configuration cannot be null");
        }
        if (!string.IsNullOrEmpty(config.DefaultId)) return;
        LogError("[Provider] DefaultId is null or empty");
        throw new ArgumentException("Default ad unit ID cannot be null or empty", nameof(config));
    }

    /// <summary>Null, with an error in the log, for an empty id.</summary>
    protected TUnit? CreateAdUnit<TUnit>(string identifier, string? id, double bidFloor = 0) where TUnit : AdUnit, new()
    {
        if (string.IsNullOrEmpty(id))
        {
            LogError("Ad unit ID is null or empty for identifier: " + identifier);
            return null;
        }
        var unit = new TUnit();
        unit.SetIdentifier(identifier);
        unit.SetAdId(id);
        unit.SetBidPrice(bidFloor);
        unit.Init();
        unit.Vacated += RestartAdLoadingCycle;
        AllUnits.Add(unit);
        return unit;
    }

    /// <summary>Counts a failed load of the default unit, and gives the seconds until the next try: 2, 4, 8 and at most 64.</summary>
    protected int CountFailure()
    {
        RetryAttemptCount = Math.Min(RetryAttemptCount + 1, MAX_RETRY_ATTEMPTS);
        return 1 << RetryAttemptCount;
    }

    /// <summary>
    /// Of equal ones the earlier; null when none is ready. An ad of unknown worth, which the mediation reports as negative, comes last but
    /// is shown: else it would keep its unit busy for good.
    /// </summary>
    protected AdUnit? FindReadyUnitWithBestEcpm() => AllUnits.Where(static unit => unit.IsReady).MaxBy(static unit => unit.Ecpm);

    /// <summary>Shows the best unit and returns it. When none can be shown, it calls back at once and returns null.</summary>
    protected virtual AdUnit? ShowBest(Action? onClose)
    {
        if (!IsReady || SelectBestAvailableAdUnit() is not { } unit || !ShowAdUnit(unit))
        {
            onClose?.Invoke();
            return null;
        }
        OnCloseCallback = onClose;
        return unit;
    }

    /// <summary>Shows the best unit as a rewarded video, and tells whether there is one.</summary>
    protected bool ShowBestForReward(Action? onReceive)
    {
        if (ShowBest(onClose: null) is not IRewardedAdUnit unit) return false;
        unit.SetOnReceived(onReceive);
        return true;
    }

    protected virtual bool ShowAdUnit(AdUnit unit)
    {
        foreach (var earlier in AllUnits) earlier.CloseLast();
        if (!unit.Show()) return false;
        unit.SetOnClose(OnAdClosed);
        unit.SetOnShowSuccess(OnAdShowSuccess);
        unit.SetOnShowFail(OpportunityShowFail);
        return true;
    }

    private void OnAdClosed() => Once.Take(ref OnCloseCallback)?.Invoke();
}
