namespace Pexa.Advertisement.Max;

/// <summary>
/// One ad unit of the mediation: loads an interstitial or a video, shows it, and reports each step. It never tries again by
/// itself, and calls each callback of its owner at most once.
/// </summary>
public abstract partial class AdUnit
{
    /// <summary>The mediation's switch that stops its own retries.</summary>
    internal const string NoRetriesParameter = "disable_auto_retries";

    private bool _firstLoad;
    private Action<AdInfo>? _onLoadSuccess;
    private Action<AdError?>? _onLoadFail;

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

    public bool IsReady => HoldsAd && !IsInUse;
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
}
