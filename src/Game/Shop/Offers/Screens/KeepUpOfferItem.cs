namespace LiveOps.UI;

/// <summary>A special offer under the continue popup: who buys it also goes on with the lost level.</summary>
public sealed class KeepUpOfferItem : SpecialOfferItem
{
    /// <summary>Shows what the continue gives.</summary>
    public Image imgContinueIcon = null!;

    public static new KeepUpOfferItem Build(IDs.Offer offer)
    {
        var item = new KeepUpOfferItem { m_offer = offer };
        var look = OfferLook.Of(offer);
        item.imgContinueIcon = Ui.Picture("play-on-box");
        item.Lay($"{offer}", look.Color, look.Art).With([ShopParts.PlayOnTag(item.imgContinueIcon)]);
        return item;
    }
}
