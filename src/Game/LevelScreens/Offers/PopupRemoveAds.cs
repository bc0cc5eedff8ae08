using LiveOps.UI;
using static LiveOps.IDs.Offer;

namespace Runtime.UI;

/// <summary>Sells playing without ads in a level, at the price that home and the shop ask for it at that time.</summary>
public sealed class PopupRemoveAds : SingleOfferPopup
{
    private static readonly IDs.Offer[] s_offers = [offer_NoAds_Sale, offer_NoAds];

    /// <summary>The offer that is on sale; null while only the shop sells it.</summary>
    private IDs.Offer? m_offer;

    protected override bool IsOver => DataManager.Instance.IsRemoveAds || FindOffer() != m_offer;

    public static PopupRemoveAds Build()
    {
        var popup = new PopupRemoveAds { m_offerType = offer_NoAds };
        popup.LayCard(growth: 0, NoAdsLines());
        return popup;
    }

    public override ShopItemConfig? GetShopItemConfig() =>
        m_offer == null ? DataConfigCollection.Instance.GetShopItem(ShopContent.NoAds) : base.GetShopItemConfig();

    protected override void BeforeShowing()
    {
        m_offer = FindOffer();
        m_offerType = m_offer ?? offer_NoAds;
        base.BeforeShowing();
    }

    protected override PendingIapOrder BuildIapOrder(ShopItemConfig item) =>
        m_offer == null ? PendingIapOrder.For(item, IapGrantKind.ShopItem, Placement) : base.BuildIapOrder(item);

    private static IDs.Offer? FindOffer()
    {
        foreach (var offer in s_offers)
            if (StoreModel.IsSpecialPopupAvailable(StoreModel.GetOffer(offer))) return offer;
        return null;
    }
}
