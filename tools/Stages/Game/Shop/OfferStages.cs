using LiveOps;
using LiveOps.Data;
using LiveOps.UI;
using static LiveOps.IDs.Offer;

namespace Stages;

/// <summary>The popups and home buttons of the special offers.</summary>
[Stages]
public static class OfferStages
{
    public static Stage Beginner => Popup(offer_Beginner);
    public static Stage Booster => Popup(offer_Booster);
    public static Stage Seasonal => Popup(offer_Seasonal);
    public static Stage KeepUp => Popup(offer_KeepUp_2);
    public static Stage NoAds => Popup(offer_NoAds);
    public static Stage NoAdsSale => Popup(offer_NoAds_Sale);
    public static Stage NoAdsBundle => Popup(offer_NoAdsBundle);
    public static Stage Weekend => Popup(offer_Weekend);

    public static Stage Buttons => AtHome.Stage(30, arrange: static data =>
    {
        KeepQuiet(data);
        PutOnSale(offer_NoAds, offer_Weekend);
        data.EndlessSaleModel.LoadEndlessSale();
    });

    /// <summary>All offers and the endless sale count as shown today, so none opens by itself.</summary>
    public static void KeepQuiet(DataManager data)
    {
        var now = Vantle.TimeHelper.GetNowTimestamp(utcTime: false);
        foreach (var offer in Enum.GetValues<IDs.Offer>()) Preferences.Set(nameof(PopupSpecialOfferBase.LastestTimeShowed) + offer, now);
        data.EndlessSaleModel.MarkForceShown();
    }

    /// <summary>Puts offers on sale for three days, whatever level, calendar and group their rows ask for.</summary>
    public static void PutOnSale(params IDs.Offer[] offers)
    {
        foreach (var offer in offers)
        {
            var row = DataManager.Instance.RemoteConfig.GetOffer(offer)!;
            row.levelUnlockPopup = 1;
            row.levelUnlockShopItem = 1;
            row.group = "";
            row.afterNotBuy = [];
            row.condition2 = new() { duration = 3 * 86_400 };
            DataManager.Instance.Store.ActiveOffer(offer);
        }
    }

    private static Stage Popup(IDs.Offer offer) => AtHome.Stage(
        level: 2,
        act: _ => HomeUIRoot.PanelHome!.Offers.ShowPopupSpecialOffer(offer).Forget(),
        arrange: _ => PutOnSale(offer),
        lookAfter: 2.6f);
}
