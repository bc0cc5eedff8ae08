using static LiveOps.IDs.Offer;

namespace LiveOps.UI;

/// <summary>What tells one special offer from another on screen.</summary>
/// <param name="Color">Of its card.</param>
/// <param name="Art">The picture of its goods.</param>
/// <param name="Icon">The picture on its home button.</param>
/// <param name="LeftFriend">Who cheers on the bear's left.</param>
/// <param name="RightFriend">Who cheers on his right.</param>
internal sealed record OfferLook(CardColor Color, string Art, string Icon, string LeftFriend, string RightFriend)
{
    private static readonly OfferLook s_unknown = new(CardColor.Violet, "gift-coral", "icon-gift", "hero-cat", "hero-fox");

    public static OfferLook Of(IDs.Offer offer) => !Enum.IsDefined(offer) ? s_unknown : offer switch
    {
        offer_Beginner or offer_Beginner_2 => new(CardColor.Teal, "bundle-platter", "feature-offer-starter", "hero-cat", "hero-fox"),
        offer_NoAds or offer_NoAds_Sale or offer_NoAdsBundle or offer_NoAdsBundle_Sale =>
            new(CardColor.Blue, "bundle-no-ads", "feature-offer-no-ads", "hero-rabbit", "hero-cat"),
        offer_Booster => new(CardColor.Amber, "bundle-tools", "feature-offer-booster", "hero-fox", "hero-lion"),
        offer_Seasonal => new(CardColor.Green, "bundle-cart", "feature-offer-season", "hero-rabbit", "hero-fox"),
        offer_Weekend => new(CardColor.Violet, "pile-5", "feature-offer-weekend", "hero-lion", "hero-rabbit"),
        offer_KeepUp or offer_KeepUp_2 or offer_KeepUp_Sale or offer_KeepUp_Sale_2 =>
            new(CardColor.Pink, "bundle-bowl", "feature-offer-keep-up", "hero-lion", "hero-cat"),
    };
}
