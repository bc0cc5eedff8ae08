using LiveOps.UI;

namespace Runtime.Gameplay;

/// <summary>How a locked slot is opened.</summary>
public sealed partial class BoxSlot
{
    /// <summary>True for players who are offered the purchase popup instead of a video.</summary>
    private static bool OffersPopup => DataManager.Instance.UserSegmentConfig is { show_ads_box_popup: true };

    /// <param name="waitUntilFunc">When the preview's slot is opened, the next preview waits until this holds.</param>
    public void UnlockAds(Func<bool>? waitUntilFunc = null)
    {
        _isUnlockAds = true;
        AdsGroupVisibility = false;
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_unlock_ordered_stove);
        GameDirector.Instance.BoxesContainer.OnUnlockAds(waitUntilFunc);
    }

    public void OnPointerClick(PointerEvent e)
    {
        var director = GameDirector.Instance;
        if (IsUnlocked || !director.MayPlayerAct) return;
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_tap_button);
        if (director.CacheHoles.IsFullHoleOccupied || !director.BoxesContainer.WouldFillNewSlot)
        {
            MessagesManager.Instance.ShowToast(LocalizationCommon.No_Ads_Available);
            return;
        }
        if (DataManager.Instance.PlayerModel.IsUserSegmented && OffersPopup) director.MainScreen.ShowPopupAddBox();
        else if (DataManager.Instance.PlayerData.level != 1) AdsManager.ShowRewardVideo(OnVideoWatched, Constant.RW_PLACEMENT_ADD_MORE_BOX);
    }

    private void OnVideoWatched()
    {
        GameDirector.Instance.ReportAdReward(Constant.RW_PLACEMENT_ADD_MORE_BOX);
        DataManager.Transitioned.AmountAddBoxOrRetryUsedInLevel++;
        UnlockAds();
    }
}
