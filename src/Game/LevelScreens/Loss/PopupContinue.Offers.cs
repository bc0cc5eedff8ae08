using LiveOps.UI;
using static LiveOps.IDs.Offer;

namespace Runtime.UI;

// The keep-up offers under the popup: who buys one also goes on with the level.
public sealed partial class PopupContinue
{
    private KeepUpOfferItem[] m_offerItems = [];
    private readonly BattlePassOfferContinueWith m_passOffer = BattlePassOfferContinueWith.Build();
    private SceneObject m_offerContainer = null!;

    protected override void AfterHiding()
    {
        base.AfterHiding();
        foreach (var item in m_offerItems) item.onClaimed -= OnContinueThroughIAP;
    }

    private SceneObject BuildOffers()
    {
        IDs.Offer[] offers = [offer_KeepUp, offer_KeepUp_Sale, offer_KeepUp_2, offer_KeepUp_Sale_2];
        m_offerItems = [.. offers.Select(KeepUpOfferItem.Build)];
        // The sheet has one of them on sale at a time, so they share their place.
        return m_offerContainer = Ui.Box("Offers", ShopParts.LineWidth, ShopItemBundle.Height).At(0, -815).Scale(.92f).Follows(4)
            .With([.. m_offerItems.Select(static item => (UiPart)item), m_passOffer]);
    }

    private void ShowOffers()
    {
        var mayOffer = Data.OwnSegment?.show_popup_keep_up_offer ?? true;
        var icon = Art.Get(m_continueType == ContinueType.AddBox ? "play-on-box" : "icon-cart");
        foreach (var item in m_offerItems)
        {
            item.imgContinueIcon.Sprite = icon;
            item.onClaimed = OnContinueThroughIAP;
            item.SetActive(mayOffer && item.IsAvailable());
        }

        // The battle pass takes the place when no keep-up offer does.
        var hasKeepUp = m_offerItems.Any(static item => item.Owner.ActiveSelf);
        m_passOffer.onPurchased = OnContinueThroughIAP;
        m_passOffer.SetActive(!hasKeepUp && Data.DataCollection.battlePass.IsOnSale);
        m_offerContainer.SetActive(hasKeepUp || m_passOffer.Owner.ActiveSelf);
    }

    private void OnContinueThroughIAP() => Continue(ContinueSource.iap);
}
