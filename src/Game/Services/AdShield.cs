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
    private Action? _onTapBelow;
    private SceneObject? _tapLayer;

    public AdShield()
    {
        new EventBinding<AdImpressionEvent>(OnImpression).Listen();
        new EventBinding<AdFullscreenClosedEvent>(OnClosed).Listen();
    }

    /// <param name="isForVideo">Whoever wants a video and sees none is told, also when an interstitial was to take its place.</param>
    /// <param name="onTapBelow">
    /// Called by the first tap that reaches the game after an interstitial was seen, unless <see cref="End"/> comes before: the ad is gone
    /// then, and nobody has reported that. A video pays before it closes, so nothing waits for that.
    /// </param>
    public void Raise(bool isForVideo, Action onTapBelow)
    {
        End();
        _isUp = true;
        _isForVideo = isForVideo;
        _onTapBelow = onTapBelow;
        MasterUIRoot.Instance.ShowLoadingIAP(stopsTime: true);
    }

    /// <summary>Gives the game free. Call it when the ad has closed.</summary>
    public void End()
    {
        Lower(); // no ad has come if the player has just paid for that
        _onTapBelow = null;
        _tapLayer?.Destroy();
        _tapLayer = null;
    }

    /// <summary>False if it is down already.</summary>
    private bool Lower()
    {
        if (!_isUp) return false;
        _isUp = false;
        MasterUIRoot.Instance.HideLoadingIAP();
        return true;
    }

    private void OnImpression(AdImpressionEvent ad)
    {
        if (ad.Format == EAdFormat.Banner) return;
        Lower();
        if (_onTapBelow == null || ad.Format == EAdFormat.RewardedVideo) return;
        var catcher = Ui.Box("Below the ad").With([new Image { Visible = false }, new Button { Clicked = _onTapBelow }]);
        _tapLayer ??= MasterUIRoot.Instance.Owner.Add(catcher);
    }

    private void OnClosed()
    {
        if (Lower() && _isForVideo) MessagesManager.Instance.ShowToast(LocalizationCommon.No_Ads_Available);
    }
}
