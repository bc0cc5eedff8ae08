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
        item.imgContinueIcon = Ui.Picture("icon-cart", 100, 100).Left(-44).Shift(0, 4);
        item.imgContinueIcon.KeepAspect = true;
        var tag = Theme.Tag("", TagColor.Green, 400, 62).Localize(LocalizationCommon.Play_On).Top(-30).Shift(80, 0);
        tag.label.FillWidth(90, 20);
        tag.Owner.With([item.imgContinueIcon, Ui.Picture("icon-plus", 40).Left(50)]);
        item.Lay($"{offer}", look.Color, look.Art).With([tag]);
        return item;
    }
}
