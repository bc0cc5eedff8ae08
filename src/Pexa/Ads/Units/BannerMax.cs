namespace Pexa.Advertisement.Max;

/// <summary>
/// The banner at the foot of the screen, made when it is first wanted. The mediation loads it anew whenever it likes, so
/// each load is followed by what the game last asked for, and by hiding it once the player has paid for a game without ads.
/// </summary>
public sealed class BannerMax
{
    private bool _flagBannerShow, _initialized;
    private bool? _isBannerShowing;

    public string BannerId { get; private set; } = "";
    /// <summary>False until the first impression was paid.</summary>
    public bool IsBannerShowing => _isBannerShowing == true;
    private static bool IsRemoveAds => RemoveAdsStatus.IsRemoveAds;

    public void Init(string bannerId)
    {
        BannerId = bannerId;
        AdCallback.RegisterOnAdRevenuePaidEvent(bannerId, OnBannerDisplayed);
        AdCallback.RegisterOnAdLoadedEvent(bannerId, OnBannerLoaded);
    }

    public void Show()
    {
        _flagBannerShow = true;
        CheckBannerByFlag();
    }

    public void Hide()
    {
        _flagBannerShow = false;
        CheckBannerByFlag();
    }

    /// <summary>Destroys the banner and forgets that it was wanted, so that a late load does not bring it back.</summary>
    public void DestroyBanner()
    {
        IAdMediation.Service.DestroyBanner(BannerId);
        _isBannerShowing = null;
        _initialized = false;
        _flagBannerShow = false;
    }

    private bool IsWanted => _flagBannerShow && !IsRemoveAds;

    private void OnBannerLoaded(EAdFormat format, AdInfo info)
    {
        Log.Info(nameof(OnBannerLoaded));
        CheckBannerByFlag();
    }

    // The payment may come when the game has hidden the banner already.
    private void OnBannerDisplayed(EAdFormat format, AdInfo info)
    {
        Log.Info(nameof(OnBannerDisplayed));
        _isBannerShowing = IsWanted;
        if (IsRemoveAds) RealHideBanner();
    }

    private void CheckBannerByFlag()
    {
        if (IsWanted) RealShowBanner();
        else RealHideBanner();
    }

    private void RealShowBanner()
    {
        if (!_initialized) CreateBannerNormal();
        IAdMediation.Service.ShowBanner(BannerId);
        if (_isBannerShowing != null) _isBannerShowing = true;
    }

    private void RealHideBanner()
    {
        IAdMediation.Service.HideBanner(BannerId);
        if (_isBannerShowing != null) _isBannerShowing = false;
    }

    private void CreateBannerNormal()
    {
        _initialized = true;
        Log.Info(nameof(CreateBannerNormal));
        IAdMediation.Service.CreateBanner(BannerId);
        IAdMediation.TrySet(
            () => IAdMediation.Service.SetExtraParameter(EAdFormat.Banner, BannerId, "adaptive_banner", "true"), AdDebugger.LogWarning);
    }
}
