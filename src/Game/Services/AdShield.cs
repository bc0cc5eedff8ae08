using LiveOps.UI;
using Pexa;

namespace LiveOps;

/// <summary>
/// Covers the game, and lets it stand still, from the request for an ad until that is seen or has failed. A tap that came before a video
/// would decide what it is to pay for, and a board that went on might need it no more: the player would watch it for nothing.
/// </summary>
internal sealed class AdShield
{
    private bool _isUp, _isForVideo;

    public AdShield()
    {
        new EventBinding<AdImpressionEvent>(OnImpression).Listen();
        new EventBinding<AdFullscreenClosedEvent>(OnClosed).Listen();
    }

    /// <param name="isForVideo">Whoever wants a video and sees none is told, also when an interstitial was to take its place.</param>
    public void Raise(bool isForVideo)
    {
        _isUp = true;
        _isForVideo = isForVideo;
        MasterUIRoot.Instance.ShowLoadingIAP(stopsTime: true);
    }

    /// <summary>False if it is down already.</summary>
    public bool Lower()
    {
        if (!_isUp) return false;
        _isUp = false;
        MasterUIRoot.Instance.HideLoadingIAP();
        return true;
    }

    private void OnImpression(AdImpressionEvent ad)
    {
        if (ad.Format != EAdFormat.Banner) Lower();
    }

    private void OnClosed()
    {
        if (Lower() && _isForVideo) MessagesManager.Instance.ShowToast(LocalizationCommon.No_Ads_Available);
    }
}
