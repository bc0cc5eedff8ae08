namespace LiveOps.UI;

/// <summary>Registers each special offer's popup, home button and shop entry, so that they are built only on demand.</summary>
public static class OfferTemplates
{
    public static string PopupKey(IDs.Offer offer) => $"Popup {offer}";
    public static string ButtonKey(IDs.Offer offer) => $"Button {offer}";
    public static string EntryKey(IDs.Offer offer) => $"Entry {offer}";

    public static void Define()
    {
        foreach (var offer in Enum.GetValues<IDs.Offer>())
        {
            Assets.Register(PopupKey(offer), () => BuildPopup(offer).Owner);
            Assets.Register(ButtonKey(offer), () => SpecialOfferButton.Build(offer).Owner);
            Assets.Register(EntryKey(offer), () => SpecialOfferItem.Build(offer).Owner);
        }
    }

    /// <summary>The shop row that an offer sells at this place of its list; null when the offer or the row does not exist.</summary>
    public static ShopItemConfig? GetShopItem(IDs.Offer offer, int index = 0) =>
        DataManager.Instance.RemoteConfig.GetOffer(offer)?.shopItemIds is { } ids && index < ids.Length
            ? DataConfigCollection.Instance.GetShopItem(ids[index])
            : null;

    private static PopupSpecialOfferBase BuildPopup(IDs.Offer offer) => offer switch
    {
        IDs.Offer.offer_Weekend => PopupWeekendOffer.Build(),
        IDs.Offer.offer_NoAds => PoupUpNoAdsOffer.Build(),
        _ => PopupSpecialOffer.Build(offer),
    };
}

/// <summary>The popup that sells playing without banners and interstitials, and nothing else.</summary>
public sealed class PoupUpNoAdsOffer : SingleOfferPopup
{
    protected override IDs.Offer SoldOffer => IDs.Offer.offer_NoAds;

    public static PoupUpNoAdsOffer Build()
    {
        var popup = new PoupUpNoAdsOffer { m_offerType = IDs.Offer.offer_NoAds };
        popup.LayCard(growth: 0, NoAdsLines());
        return popup;
    }
}
