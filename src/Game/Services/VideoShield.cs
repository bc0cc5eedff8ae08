using LiveOps.UI;
using Pexa;

namespace LiveOps;

/// <summary>
/// Covers the game from the request for a video until that is seen or has failed. A tap that came before it would decide what it is to pay
/// for, and the player would watch it for nothing.
/// </summary>
internal sealed class VideoShield
{
    private bool _isUp;

    public VideoShield()
    {
        new EventBinding<AdImpressionEvent>(OnImpression).Listen();
        new EventBinding<AdFullscreenClosedEvent>(OnClosed).Listen();
    }

    public void Raise()
    {
        _isUp = true;
        MasterUIRoot.Instance.ShowLoadingIAP();
    }

    private void OnImpression(AdImpressionEvent ad)
    {
        if (ad.Format != EAdFormat.Banner) TryLower();
    }

    private void OnClosed()
    {
        if (TryLower()) MessagesManager.Instance.ShowToast(LocalizationCommon.No_Ads_Available); // nothing has been seen
    }

    private bool TryLower()
    {
        if (!_isUp) return false;
        _isUp = false;
        MasterUIRoot.Instance.HideLoadingIAP();
        return true;
    }
}
