using LiveOps.UI;
using Pexa;

namespace Runtime.UI;

/// <summary>The banner shows only while the level is played, so that nobody hits it instead of a popup's button.</summary>
public sealed partial class MainScreen
{
    private PopupSpecialOffer? _removeAdsPopup;

    public bool HasBannerHidingPanel() => Panels.Any(static panel => panel is not IKeepInGameBannerVisible);

    public void RefreshBannerVisibility()
    {
        if (!IsActiveAndEnabled) return;
        KeepBannerRoom(GameDirector.IsInGameBannerEligible);
        var isHidden = HasBannerHidingPanel() || IsLeavingGameplay;
        ToggleBannerSlots(!Data.IsRemoveAds && Data.RemoteConfig.HasBanner(BannerPlacement.InGame) && !isHidden);
        if (!isHidden) GameDirector.CheckInitBanner();
        else if (ServiceLocator.Global.TryGet<IAdService>(out var ads)) ads.HideBanner(); // also one that is still on its way
    }

    /// <summary>The ground of the banner. It lies below the window's edge until there is room for one.</summary>
    public void ToggleBannerSlots(bool pActive) => _bannerSlot.SetActive(pActive);

    /// <summary>The room stays while a popup hides the banner, or the board would change its size behind every one of them.</summary>
    private void KeepBannerRoom(bool kept)
    {
        _removeButtonPlace.SetActive(kept);
        PlaceBoosters(besideButton: kept);
        ScreenSafeArea.KeepBannerRoom(kept);
    }

    /// <summary>Offers to play without ads, while a banner is there to be got rid of.</summary>
    private void OnRemoveADsButtonPressed()
    {
        if (!GameDirector.Instance.MayPlayerAct || Data.IsRemoveAds) return;
        if (ServiceLocator.Global.TryGet<IAdService>(out var ads) && ads.IsBannerShowing)
            PushPanelToTop(_removeAdsPopup ??= PopupSpecialOffer.Build(IDs.Offer.offer_NoAds));
    }

    protected override void OnAnyChildShow(PanelController pPanel)
    {
        base.OnAnyChildShow(pPanel);
        RefreshBannerVisibility();
    }

    protected override void OnAnyChildHide(PanelController pPanel)
    {
        base.OnAnyChildHide(pPanel);
        RefreshBannerVisibility();
    }
}
