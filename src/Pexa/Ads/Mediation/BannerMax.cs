namespace Pexa.Advertisement.Max;

/// <summary>
/// The banner at the foot of the screen. The mediation loads it anew whenever it likes, so each load is followed by what
/// the game last asked for, and by nothing at all once the player has paid for a game without ads.
/// </summary>
internal sealed class BannerMax : IAdListener
{
    private readonly IAdMediation _mediation;
    private readonly string _bannerId;
    private bool _isWanted, _wasSeen;

    public BannerMax(IAdMediation mediation, AdCallback callbacks, string bannerId)
    {
        (_mediation, _bannerId) = (mediation, bannerId);
        callbacks.Register(bannerId, this);
    }

    /// <summary>False until the first impression was paid.</summary>
    public bool IsBannerShowing => _isWanted && _wasSeen;

    public void Show(bool show)
    {
        _isWanted = show;
        Apply();
    }

    void IAdListener.OnLoaded(EAdFormat format, AdInfo ad) => Apply();

    void IAdListener.OnRevenuePaid(EAdFormat format, AdInfo ad)
    {
        _wasSeen = true;
        if (RemoveAdsStatus.IsRemoveAds) Apply();
    }

    private void Apply()
    {
        if (_isWanted && !RemoveAdsStatus.IsRemoveAds) _mediation.ShowBanner(_bannerId);
        else _mediation.HideBanner(_bannerId);
    }
}
