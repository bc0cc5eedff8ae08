namespace Pexa.Advertisement.Max;

/// <summary>
/// One ad unit of the mediation: loads an interstitial or a video, shows it, and reports each step. It never tries again by
/// itself, and calls each callback of its owner at most once.
/// </summary>
public abstract class AdUnit
{
    /// <summary>The mediation's switch that stops its own retries.</summary>
    internal const string NoRetriesParameter = "disable_auto_retries";
    private const float LoadTimeoutSeconds = 180, DisplayTimeoutSeconds = 10;
    private static readonly AdError s_noAnswer = new("No answer from the mediation");

    private bool _firstLoad;
    private Action<AdInfo>? _onLoadSuccess;
    private Action<AdError?>? _onLoadFail;
    private Action<AdInfo?>? _onShowSuccess;
    private Action<AdError>? _onShowFail;
    private Action? _onClose;
    private Routine? _loadTimeout, _displayTimeout;

    public abstract EAdFormat Format { get; }
    public string AdId { get; private set; } = "";
    /// <summary>Its name in logs.</summary>
    public string Identifier { get; private set; } = "";
    /// <summary>The floor price for a thousand impressions; 0 for none.</summary>
    public double BidPrice { get; private set; }
    public EAdUnitState State { get; private set; }
    public bool IsLoading { get; private set; }

    /// <summary>The ad that is loaded; null once it has been displayed.</summary>
    public AdInfo? AdInfo { get; private set; }
    public string? NetworkName => AdInfo?.NetworkName;
    /// <summary>What a thousand impressions of the loaded ad would earn.</summary>
    public double Ecpm => AdInfo?.Revenue * 1000 ?? 0;

    public bool IsReady => HoldsAd && !IsAwaited;
    private bool HoldsAd => _firstLoad && IsReadyInternal;
    protected virtual bool IsReadyInternal => IAdMediation.Service.IsReady(Format, AdId);

    public void SetAdId(string adId) => AdId = adId;
    public void SetIdentifier(string identifier) => Identifier = identifier;
    public void SetBidPrice(double bidPrice) => BidPrice = bidPrice;
    /// <summary>Whether the mediation repeats failed loads by itself.</summary>
    public void SetAutoRetry(bool autoRetry) => SetExtraParameter(NoRetriesParameter, autoRetry ? "false" : "true");

    /// <summary>Subscribes to the mediation's callbacks. Call it once, after the id is set.</summary>
    public void Init() => RegisterCallback();

    protected void SetExtraParameter(string key, string value) => IAdMediation.Service.SetExtraParameter(Format, AdId, key, value);

    protected virtual void RegisterCallback()
    {
        AdCallback.RegisterOnAdLoadedEvent(AdId, OnLoaded);
        AdCallback.RegisterOnAdLoadFailedEvent(AdId, OnLoadFailed);
        AdCallback.RegisterOnAdDisplayedEvent(AdId, OnShowSuccess);
        AdCallback.RegisterOnAdDisplayFailedEvent(AdId, OnDisplayFailed);
        AdCallback.RegisterOnAdHiddenEvent(AdId, OnHidden);
        AdCallback.RegisterOnAdClickedEvent(AdId, OnClicked);
    }

    /// <summary>Fails at once, without an error, while it still holds an ad.</summary>
    public void Load(Action<AdInfo>? onSuccess, Action<AdError?>? onFail)
    {
        if (HoldsAd)
        {
            onFail?.Invoke(null);
            return;
        }
        IsLoading = true;
        State = EAdUnitState.Loading;
        _onLoadSuccess = onSuccess;
        _onLoadFail = onFail;
        AdTrackMax.TrackAdRequestEvent(Format, AdId);
        _firstLoad = true;
        StartLoadTimeout();
        InternalLoad();
    }

    protected virtual void InternalLoad() => IAdMediation.Service.Load(Format, AdId);

    private void OnLoaded(EAdFormat format, AdInfo adInfo)
    {
        AdInfo = adInfo;
        IsLoading = false;
        Once.Take(ref _onLoadSuccess)?.Invoke(adInfo);
        State = EAdUnitState.Loaded;
        AdTrackMax.TrackAdLoadSuccessEvent(Format, adInfo, BidPrice);
    }

    // The other callback stays: the mediation may try again by itself, and succeed.
    private void OnLoadFailed(EAdFormat format, AdError error)
    {
        AdTrackMax.TrackAdLoadFailEvent(Format, AdId, error);
        IsLoading = false;
        Once.Take(ref _onLoadFail)?.Invoke(error);
        State = EAdUnitState.LoadFailed;
    }

    // Showing the loaded ad, from the request until the player is back in the game.

    /// <summary>Raised whenever a show has ended, after its own callback: the unit can load the next ad.</summary>
    public event Action? Vacated;

    /// <summary>True from a request until its ad is seen or has failed. Another show would take over this one's callbacks.</summary>
    public bool IsAwaited { get; private set; }
    private bool _isSeen;

    /// <summary>What an ad without a floor would have earned in its place; for reports.</summary>
    public double? BaseRevenue { get; set; }

    /// <summary>Called when the ad was closed, and also when it could not be displayed.</summary>
    public void SetOnClose(Action? onClose) => _onClose = onClose;
    public void SetOnShowSuccess(Action<AdInfo?>? onShowSuccess) => _onShowSuccess = onShowSuccess;
    public void SetOnShowFail(Action<AdError>? onShowFail) => _onShowFail = onShowFail;

    /// <summary>Shows the ad; false unless it is ready. The mediation is asked in a later frame, so callbacks may still be set.</summary>
    public bool Show()
    {
        if (!IsReady) return false;
        IsAwaited = true;
        State = EAdUnitState.Showing;
        TrackAdShowEvent();
        StartDisplayTimeout();
        PexaGo.Instance.InvokeDelay(InternalShow, 0);
        return true;
    }

    protected virtual void InternalShow() => IAdMediation.Service.Show(Format, AdId);

    protected virtual void TrackAdShowEvent() => AdTrackMax.TrackAdShowEvent(Format, AdInfo, BaseRevenue);
    protected virtual void TrackShowSuccessEvent(AdInfo adInfo) => AdTrackMax.TrackShowSuccessEvent(Format, adInfo, BaseRevenue);
    protected virtual void TrackShowEndEvent(EAdFormat format, AdInfo info) => AdTrackMax.TrackAdShowEndEvent(format, info, BaseRevenue);

    private void OnShowSuccess(EAdFormat format, AdInfo adInfo)
    {
        IsAwaited = false;
        _isSeen = true;
        _displayTimeout?.Stop();
        TrackShowSuccessEvent(adInfo);
        Once.Take(ref _onShowSuccess)?.Invoke(AdInfo);
        State = EAdUnitState.Displayed;
        AdInfo = null;
    }

    private void OnDisplayFailed(EAdFormat format, AdError error, AdInfo adInfo)
    {
        TellThatVideoIsOver();
        Close();
        Once.Take(ref _onShowFail)?.Invoke(error);
        State = EAdUnitState.DisplayFailed;
    }

    private static void OnClicked(EAdFormat format, AdInfo info) => AdTrackMax.TrackAdClickEvent(format, info);

    private void OnHidden(EAdFormat format, AdInfo info)
    {
        if (!IsAwaited && !_isSeen) return; // it had counted as closed
        TrackShowEndEvent(format, info);
        TellThatVideoIsOver();
        Close();
    }

    /// <summary>
    /// Call it before the next show: an ad that was seen is closed by then, also if the mediation has lost its notice of that.
    /// </summary>
    public void CloseLast()
    {
        if (_isSeen) Close();
    }

    private void TellThatVideoIsOver()
    {
        if (Format == EAdFormat.RewardedVideo) new AdFullscreenClosedEvent(Format).Raise(); // the service does it for interstitials
    }

    private void Close()
    {
        _displayTimeout?.Stop();
        IsAwaited = _isSeen = false;
        try { Once.Take(ref _onClose)?.Invoke(); }
        finally { Vacated?.Invoke(); }
    }

    // A load or a show that the mediation never answers counts as failed, so that neither the game nor the provider waits for ever. An ad
    // that is seen lasts until the mediation reports its close, or the next one is shown.

    private void StartLoadTimeout() => Restart(ref _loadTimeout, LoadTimeoutSeconds, () =>
    {
        if (IsLoading) OnLoadFailed(Format, s_noAnswer);
    });

    /// <summary>It ends when the ad is displayed.</summary>
    private void StartDisplayTimeout() =>
        Restart(ref _displayTimeout, DisplayTimeoutSeconds, () => OnDisplayFailed(Format, s_noAnswer, AdInfo ?? new(AdId)));

    private static void Restart(ref Routine? timeout, float seconds, Action onTimeout)
    {
        timeout?.Stop();
        timeout = PexaGo.SStartRoutine(Wait());

        IEnumerator Wait()
        {
            yield return Pause.UnscaledSeconds(seconds);
            onTimeout();
        }
    }
}
