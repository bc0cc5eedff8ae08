/*
 * Offers an extra box for coins or for a rewarded video. Both buttons first ask IsStillOfUse, and
 * both ways end in AddBox, which closes the popup and raises AddMoreBox on the director's
 * dispatcher. The video way gets there through the OnVideoWatched callback.
 */
using LiveOps.UI;

namespace Runtime.UI;

/// <summary>Sells one more box for the running level.</summary>
public sealed class PopupAddBox : BuyWithCoinPanel
{
    protected override int CoinCost => Prices.adBoxPrice;

    public static SceneObject Build()
    {
        var popup = new PopupAddBox();
        return Theme.Popup(popup, "", 900, 960, [
            Ui.Picture("light-pool", 700, 480).Top(120),
            LevelPictures.ExtraBox().Top(176).Follows(2),
            Ui.Text("", 42, TextStyle.Body).Height(110).FillWidth(50).Top(530).Localize(LocalizationCommon.Add_box_description),
            popup.PayRow().Bottom(110).Follows(3),
        ]).LocalizeTitle(LocalizationCommon.Add_Box).WithBear("happy").Owner;
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        // The level named in the config already counts: with 5, the video button is hidden at
        // level 4 and shown at level 5.
        _watchAdsButton.Owner.SetActive(Data.CurrentLevel >= Data.UserSegmentConfig.can_open_box_by_ads);
    }

    protected override void OnBuyWithCoinButtonClicked()
    {
        // The order matters: when no slot would be filled, TryPay is not reached and no payment is
        // attempted.
        if (IsStillOfUse() && TryPay(Constant.PLACEMENT_GROUP_INGAME, Constant.PLACEMENT_ADD_BOX)) AddBox();
    }

    protected override void OnWatchAdButtonClicked()
    {
        // Level 1 gets the toast whatever the config says, and the popup stays open for paying
        // with coins.
        if (Data.CurrentLevel == 1) MessagesManager.Instance.ShowToast(LocalizationCommon.No_Ads_Available);
        else if (IsStillOfUse()) AdsManager.ShowRewardVideo(OnVideoWatched, Constant.RW_PLACEMENT_ADD_MORE_BOX);
    }

    /// <summary>The board goes on behind the popup, and all food may have got its box. Then nothing is sold.</summary>
    private bool IsStillOfUse()
    {
        if (GameDirector.Instance.BoxesContainer.WouldFillNewSlot) return true;
        MessagesManager.Instance.ShowToast(LocalizationCommon.No_Ads_Available);
        Close();
        return false;
    }

    private void OnVideoWatched()
    {
        GameDirector.Instance.Reports.AdRewarded(Constant.RW_PLACEMENT_ADD_MORE_BOX);
        AddBox();
    }

    private void AddBox()
    {
        Close();
        GameDirector.EventDispatcher.AddMoreBox?.Invoke();
    }
}
