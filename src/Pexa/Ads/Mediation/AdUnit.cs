namespace Pexa.Advertisement.Max;

/// <summary>
/// Keeps one interstitial or rewarded video loaded, shows it, and reports each step. Failed loads are tried again after 2,
/// 4, 8 and at last 64 seconds of play.
/// </summary>
internal sealed class AdUnit : IAdListener
{
    private const int MostDoublings = 6;
    private readonly IAdMediation _mediation;
    private readonly EAdFormat _format;
    private readonly string _adId;
    private TaskCompletionSource<bool> _load = new();
    private AdInfo? _ad;
    private bool _isShowing;
    private Action? _onClose, _onReceived;

    public AdUnit(IAdMediation mediation, AdCallback callbacks, EAdFormat format, string adId)
    {
        (_mediation, _format, _adId) = (mediation, format, adId);
        callbacks.Register(adId, this);
        AdTrack.StartOpportunity(format);
        KeepLoaded().Forget("Ads");
    }

    /// <summary>A shown ad counts as used up at once: a second request must not take the first one's callbacks.</summary>
    public bool IsReady => !_isShowing && _mediation.IsReady(_format, _adId);

    /// <summary>What a thousand impressions of the loaded ad would earn.</summary>
    public double Ecpm => _ad?.Revenue * 1000 ?? 0;

    private async Task KeepLoaded()
    {
        for (var failures = 0;;)
        {
            if (await Load())
            {
                failures = 0;
                AdTrack.OpportunitySuccess(_format);
                await Frames.Until(() => !_isShowing && !_mediation.IsReady(_format, _adId));
            }
            else
            {
                failures = Math.Min(failures + 1, MostDoublings);
                await Frames.Seconds(1 << failures);
            }
        }
    }

    private Task<bool> Load()
    {
        _load = new();
        AdTrack.TrackAdRequestEvent(_format, _adId);
        _mediation.Load(_format, _adId);
        return _load.Task;
    }

    void IAdListener.OnLoaded(EAdFormat format, AdInfo ad)
    {
        _ad = ad;
        AdTrack.TrackAdLoadSuccessEvent(format, ad);
        _load.TrySetResult(true);
    }

    void IAdListener.OnLoadFailed(EAdFormat format, string adId, AdError error)
    {
        AdTrack.TrackAdLoadFailEvent(format, adId, error);
        _load.TrySetResult(false);
    }

    /// <summary>For an ad that is ready. The first callback comes once, however the show ends; the second only with a reward.</summary>
    public void Show(Action? onClose, Action? onReceived)
    {
        (_isShowing, _onClose, _onReceived) = (true, onClose, onReceived);
        AdTrack.TrackAdShowEvent(_format, _ad ?? new(_adId));
        _mediation.Show(_format, _adId);
    }

    void IAdListener.OnDisplayed(EAdFormat format, AdInfo ad)
    {
        _ad = null;
        AdTrack.TrackShowSuccessEvent(format, ad);
        AdTrack.StartOpportunity(format);
    }

    void IAdListener.OnDisplayFailed(EAdFormat format, AdInfo ad, AdError error)
    {
        AdTrack.TrackAdShowFailEvent(format, error);
        AdTrack.StartOpportunity(format);
        End();
    }

    void IAdListener.OnReceivedReward(AdInfo ad) => Reward();

    void IAdListener.OnHidden(EAdFormat format, AdInfo ad)
    {
        AdTrack.TrackAdShowEndEvent(format, ad);
        if (format == EAdFormat.RewardedVideo) EventBus<AdFullscreenClosedEvent>.Raise(new(format));
        else Reward(); // an interstitial in a video's place pays when it has been seen
        End();
    }

    void IAdListener.OnClicked(EAdFormat format, AdInfo ad) => AdTrack.TrackAdClickEvent(format, ad);

    private void End()
    {
        _isShowing = false;
        CallOnce(ref _onClose);
    }

    private void Reward() => CallOnce(ref _onReceived);

    // Emptied first: the callback may ask for the next ad.
    private static void CallOnce(ref Action? callback)
    {
        var call = callback;
        callback = null;
        call?.Invoke();
    }
}
