namespace LiveOps.UI;

public abstract partial class SingleOfferPopup
{
    /// <summary>Heights within the card, from its middle.</summary>
    protected const float GoodsY = 170, DetailsY = -192;
    private const float Height = 960, RibbonY = 220;

    private SimpleTextButton m_btnBuy = null!;
    private PriceLabel m_txtPrice = null!;
    private Label m_txtBonusValue = null!;
    private SceneObject m_sticker = null!;

    /// <summary>Builds the popup around one card, with the goods on its coloured half and the details on its paper half.</summary>
    /// <param name="growth">How much higher than usual the paper half is; the heroes above make room for it.</param>
    /// <param name="details">What stands on the paper.</param>
    protected void LayCard(float growth, params ReadOnlySpan<UiPart> details)
    {
        var ribbonY = RibbonY + .7f * growth;
        var look = OfferLook.Of(m_offerType);
        m_txtBonusValue = ShopParts.Sticker(220, out m_sticker);
        m_sticker.Add(new PopIn { From = 1.8f, Delay = .48f });
        m_sticker.Add(new FadeIn { Delay = .48f });
        m_btnBuy = ShopParts.BuyButton(580, 184);
        m_btnBuy.Owner.Add(new IdlePulse());
        m_txtPrice = PriceLabel.On(m_btnBuy);

        var card = Theme.Card(look.Color, 960, Height + growth).At(0, ribbonY - (Height + growth) / 2 + 40).With([
            new PopIn { From = .7f },
            Ui.Picture("card-foot", 1, 380 + growth).FillWidth(19).Bottom(32),
            Ui.Box("Upper half", 960, Height).Top().With([
                Ui.Box("Light").Fill(new Insets(19, 400, 19, 19)).With([new ClipRect(), Theme.Beams(1100)]),
                Ui.Box("Shelf", 520, 430).At(0, GoodsY).Follows(3).With([ShopParts.Goods(look.Art, 520)]),
                Spark(-215, 230, 46), Spark(310, 160, 52), Spark(-330, 40, 34), Spark(370, 300, 32),
                m_sticker.At(-345, 245),
            ]),
        ]);
        card.With(details).With([
            BuildClock().Bottom(75).Shift(14, 0),
            Ui.Box("Price", 580, 184).Bottom(-122).Follows(7).With([m_btnBuy]),
        ]);
        Lay(ribbonY, heroScale: 1 - growth / 1000, card);

        static Image Spark(float x, float y, float side)
        {
            var spark = Ui.Picture("spark", side).At(x, y);
            spark.Owner.Add(new IdlePulse { Strength = .4f });
            return spark;
        }
    }

    /// <summary>What going without ads means, in three ticked lines.</summary>
    protected static SceneObject NoAdsLines()
    {
        int[] texts = [LocalizationCommon.Remove_ads_msg_1, LocalizationCommon.Remove_ads_msg_2, LocalizationCommon.Remove_ads_msg_3];
        var lines = Ui.Box("No ads", 840, 240).At(0, DetailsY - 12);
        for (var i = 0; i < texts.Length; i++)
        {
            var text = Ui.Text("", 42, TextStyle.Body with { WrapsFirst = false }).Height(76).FillWidth(84, 0).Localize(texts[i]);
            text.Align = TextAlign.Left;
            lines.With([Ui.Box("Line", 840, 76).At(0, 78 - 78 * i).Follows(4 + i).With([Ui.Picture("tick-round", 64).Left(), text])]);
        }
        return lines;
    }
}
