/*
 * Sells a special offer as a shop card that keeps just the offer's id and looks up its saved data
 * and config row on each access, so a new activation or a changed config shows at the next
 * Refresh.
 */
namespace LiveOps.UI;

/// <summary>A special offer as a card, in the shop's list or under a popup.</summary>
public class SpecialOfferItem : ShopItemBundle
{
    protected IDs.Offer m_offer;

    public IDs.Offer Id => m_offer;
    public OfferData? OfferData => StoreModel.GetOffer(m_offer);
    public OfferConfig? OfferConfig => DataManager.Instance.RemoteConfig.GetOffer(m_offer);

    public static SpecialOfferItem Build(IDs.Offer offer)
    {
        var item = new SpecialOfferItem { m_offer = offer };
        var look = OfferLook.Of(offer);
        item.Lay($"{offer}", look.Color, look.Art);
        return item;
    }

    public override ShopItemConfig? GetShopItemConfig() => OfferTemplates.GetShopItem(m_offer);

    public override bool IsAvailable() => StoreModel.IsSpecialShopItemAvailable(OfferData);

    public override PendingIapOrder? BuildIapOrder() => Order(IapGrantKind.SpecialOffer, Constant.PLACEMENT_SHOP, m_offer);

    public override void Refresh()
    {
        base.Refresh();
        if (OfferConfig is not { } row || OfferData is not { } offer) return;
        // The session list is emptied at each activation while totalBuy keeps growing, so a
        // session limit restocks the card and buyLimit counts over all activations.
        if (row.sessionBuyLimit >= 1) ShowStock(row.sessionBuyLimit, offer.boughtItemsInSession.Count);
        else ShowStock(row.buyLimit, offer.totalBuy);
    }
}
