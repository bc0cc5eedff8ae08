/*
 * Shows the shop as a home page, as a mini shop, and as offers inside level popups. Home stages go
 * through AtHome.Stage and level stages through LevelScreenStages.At. Offers are put on sale with
 * OfferStages.PutOnSale before the popup or loss that should show them.
 */
using LiveOps;
using LiveOps.Data;
using LiveOps.UI;
using Runtime.Gameplay.Manager;
using Runtime.UI;
using Vantle;
using Vantle.UI;

namespace Stages;

/// <summary>The shop's page, the mini shop, and the offers under the popups of a level.</summary>
[Stages]
public static class ShopStages
{
    public static Stage Page => AtHome.Stage(16, static home => home.SetPage(SnapScrollPage.Tab.Shop), OfferStages.KeepQuiet, 2);

    /// <summary>Every kind of special offer stands at the top.</summary>
    public static Stage PageOfOffers => AtHome.Stage(25, static home => home.SetPage(SnapScrollPage.Tab.Shop), static data =>
    {
        // Stamps the offers as shown today, so that those put on sale next stay on the page and do
        // not open by themselves.
        OfferStages.KeepQuiet(data);
        OfferStages.PutOnSale(IDs.Offer.offer_NoAdsBundle, IDs.Offer.offer_NoAds_Sale, IDs.Offer.offer_Seasonal);
    }, 2);

    /// <summary>The pass's season has ended while the page was open, and the popup that tells so is closed.</summary>
    public static Stage PageAfterTheSeason => AtHome.Stage(BattlePassStages.Level, static home =>
    {
        // The season ends two seconds from now and the stage looks after three, so the end passes
        // while the page is open.
        var season = SaveDataCollection.Instance.battlePass.data;
        season.timer.endAt = TimeHelper.GetNowTimestamp(utcTime: false) + 2;
        season.showEndPopup = true;
        home.SetPage(SnapScrollPage.Tab.Shop);
    }, static data => BattlePassStages.Reach(data, 1), 3);

    public static Stage MiniAtHome => AtHome.Stage(2, static _ => PanelShop.Open());

    public static Stage MiniInALevel => LevelScreenStages.At(48, static _ => RunShortOfCoins(), 3.5f);

    public static Stage MiniUnfolded => LevelScreenStages.At(48, static _ =>
    {
        RunShortOfCoins();
        // Waits .6 seconds for the shop to be there, as the search for ShopContent must find one.
        DataManager.Instance.After(.6f, static () => Scenes.FindFirst<ShopContent>()!.Owner.GetInChildren<JustToggle>()!.IsOn = true);
    }, 3.5f);

    public static Stage KeepUp => LevelScreenStages.At(48, static hub =>
    {
        OfferStages.PutOnSale(IDs.Offer.offer_KeepUp);
        hub.GameEnded!(false);
    }, 1.5f);

    public static Stage BoosterOffer => LevelScreenStages.At(48, static _ =>
    {
        OfferStages.PutOnSale(IDs.Offer.offer_Booster);
        MainScreen.Replace<PopupBooster>()!.SetBoosterType(IDs.Booster.b_Magnet);
    });

    /// <summary>Playing without ads is on sale.</summary>
    public static Stage RemoveAds => LevelScreenStages.At(48, static _ =>
    {
        OfferStages.PutOnSale(IDs.Offer.offer_NoAds_Sale);
        GameDirector.Instance.MainScreen.PushPanelToTop(PopupRemoveAds.Build());
    }, 2.6f);

    /// <summary>
    /// No purse covers int.MaxValue, least of all the 2450 coins of these stages, so the check must
    /// fail. Its answer is dropped: the call is made for what it sets off.
    /// </summary>
    private static void RunShortOfCoins()
    {
        DataManager.Instance.Store.AutoActiveOffers();
        MainScreen.Replace<PopupAddBox>();
        DataManager.Instance.IsEnoughCoins(int.MaxValue);
    }
}
