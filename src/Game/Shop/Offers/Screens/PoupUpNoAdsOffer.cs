namespace LiveOps.UI;

/// <summary>The popup that sells playing without banners and interstitials, and nothing else.</summary>
public sealed class PoupUpNoAdsOffer : SingleOfferPopup
{
    protected override IDs.Offer SoldOffer => IDs.Offer.offer_NoAds;

    public static PoupUpNoAdsOffer Build()
    {
        var popup = new PoupUpNoAdsOffer { m_offerType = IDs.Offer.offer_NoAds };
        popup.LayCard(NoAdsLines());
        return popup;
    }
}
