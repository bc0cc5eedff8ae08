namespace Pexa.Advertisement.Max;

// Showing the loaded ad, from the request until the player is back in the game.
public abstract partial class AdUnit
{
    private Action<AdInfo?>? _onShowSuccess;
    private Action<AdError>? _onShowFail;
    private Action? _onClose;

    /// <summary>Raised whenever a show has ended, after its own callback: the unit can load the next ad.</summary>
    public event Action? Vacated;

    /// <summary>True until the show has ended. Another show would take over this one's callbacks.</summary>
    public bool IsInUse { get; private set; }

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
        IsInUse = true;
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
        IsInUse = true; // also when the ad appears after its time
        StartWatchTimeout(adInfo);
        TrackShowSuccessEvent(adInfo);
        Once.Take(ref _onShowSuccess)?.Invoke(AdInfo);
        State = EAdUnitState.Displayed;
        AdInfo = null;
    }

    private void OnDisplayFailed(EAdFormat format, AdError error, AdInfo adInfo)
    {
        Close();
        Once.Take(ref _onShowFail)?.Invoke(error);
        State = EAdUnitState.DisplayFailed;
    }

    private static void OnClicked(EAdFormat format, AdInfo info) => AdTrackMax.TrackAdClickEvent(format, info);

    private void OnHidden(EAdFormat format, AdInfo info)
    {
        if (!IsInUse) return; // it had counted as closed
        TrackShowEndEvent(format, info);
        if (format == EAdFormat.RewardedVideo) new AdFullscreenClosedEvent(format).Raise(); // the service does it for interstitials
        Close();
    }

    private void Close()
    {
        _displayTimeout?.Stop();
        IsInUse = false;
        try { Once.Take(ref _onClose)?.Invoke(); }
        finally { Vacated?.Invoke(); }
    }
}
