/*
 * Builds the shop list's objects in code and pops its lines in when the list opens. Build makes
 * the lines, splits them by position into top and further offers, registers the special offers
 * that are loaded later, and fills the fields for container, layout, fitter, toggle and scroll
 * view. The component's other methods use these fields without null checks, so an instance has to
 * come from Build before it starts. PopLinesIn runs at the end of Open, once the folding has
 * settled which lines are active.
 */
namespace LiveOps.UI;

public sealed partial class ShopContent
{
    private const float SecondsBetweenCards = .05f;

    // Rows of the shop's sheet.
    private const int SmallBundle = 5, BigBundle = 6;
    internal const int NoAds = 7;

    /// <summary>
    /// The order here is the order on screen: LoadOffers walks the entries and gives each available
    /// one the next place from the top.
    /// </summary>
    private static readonly IDs.Offer[] s_offersInList =
    [
        IDs.Offer.offer_Beginner, IDs.Offer.offer_Beginner_2, IDs.Offer.offer_NoAdsBundle, IDs.Offer.offer_NoAdsBundle_Sale,
        IDs.Offer.offer_NoAds_Sale, IDs.Offer.offer_Booster, IDs.Offer.offer_Seasonal,
    ];

    private UiRect m_offersContainer = null!;
    private ColumnLayout m_layout = null!;
    private FitContent m_contentSizeFitter = null!;
    private ScrollView m_scrollRect = null!;
    private JustToggle m_togMoreOffers = null!;
    private ShopItemNoAds m_noAds = null!;

    /// <summary>The list, in a scroll view that fills its parent.</summary>
    /// <param name="coinsFirst">For a player who is short of coins: the small packs stand at the top and stay when it is folded.</param>
    /// <param name="roomAbove">What covers the top of the view.</param>
    /// <param name="roomBelow">What covers its foot.</param>
    public static ScrollView Build(bool coinsFirst, float roomAbove, float roomBelow)
    {
        var content = new ShopContent();
        var small = ShopItemBundle.Build(SmallBundle, CardColor.Violet, "bundle-basket").Owner;
        var big = ShopItemBundle.Build(BigBundle, CardColor.Pink, "bundle-grill").Owner;
        var extras = Line("Extras", SmallShopCard.Height, content.m_noAds = ShopItemNoAds.Build(NoAds), ShopItemAdBonus.Build());
        var fewCoins = CoinLine(smallest: 1);
        var manyCoins = CoinLine(smallest: 4);
        // The order decides the folding as well, because the first two lines become top offers and
        // the rest go to the further ones. With coinsFirst the top is fewCoins and small;
        // otherwise it is small and big.
        SceneObject[] lines = coinsFirst ? [fewCoins, small, manyCoins, big, extras] : [small, big, extras, fewCoins, manyCoins];
        content.m_topOffers.AddRange(lines[..ALWAYS_VISIBLE_COUNT].Select(static line => new TopOffer { target = line }));
        content.m_moreOffers.AddRange(lines[ALWAYS_VISIBLE_COUNT..]);

        content.m_specialOffersOrder.AddRange(s_offersInList.Select(static id => new SpecialOffer
        {
            id = id,
            templateKey = OfferTemplates.EntryKey(id),
        }));
        // Its id stays 0, so LoadOffers skips the store check and asks only the entry's own
        // IsAvailable.
        content.m_specialOffersOrder.Add(new() { templateKey = nameof(BattlePassOffer) });

        // While the list is folded, the stall keeper cheers below it.
        var keeper = Theme.Hero("hero-bear-cheer", 720).Named("Keeper").Bottom().Off();
        content.m_togMoreOffers = MoreToggle();
        content.m_togMoreOffers.contentsInactive.Add(keeper);

        content.m_layout = new() { Spacing = 12, Alignment = Alignment.UpperCenter, Padding = new(0, roomBelow, 0, roomAbove) };
        // Only the height follows the content. ResizeMoreOffers switches the fitter off while it
        // animates that height itself.
        content.m_contentSizeFitter = new() { Width = false };
        // The pivot lies on the upper edge, so a change of height moves the foot of the list and
        // leaves its top in place.
        content.m_offersContainer = Ui.Box("List", 1080, 1).Pivot(.5f, 1)
            .With([content, content.m_layout, content.m_contentSizeFitter])
            .With([.. lines.Select(static line => (UiPart)line), content.m_togMoreOffers])
            .Rect;
        content.m_scrollRect = Ui.Scroll(content.m_offersContainer.Owner, 1080, 1).Fill();
        content.m_scrollRect.Owner.With([keeper]);
        keeper.SetAsFirstSibling();
        return content.m_scrollRect;
    }

    /// <summary>
    /// Takes three piles in a row: 1 gives 1, 2 and 3, and 4 gives 4, 5 and 6.
    /// </summary>
    private static SceneObject CoinLine(int smallest) =>
        Line("Coins", ShopItemCurrency.Height, [.. Enumerable.Range(smallest, 3).Select(static pile => (UiPart)ShopItemCurrency.Build(pile))]);

    /// <summary>
    /// The cards sit in one inner box because PopCardIn scales a line's only child.
    /// </summary>
    private static SceneObject Line(string name, float height, params ReadOnlySpan<UiPart> cards) =>
        Ui.Box(name, ShopParts.LineWidth, height).With([Ui.Box("Cards").With([new RowLayout { Spacing = 12 }]).With(cards)]);

    /// <summary>
    /// Starts switched off as an object; OnStart shows it only where the list folds.
    /// </summary>
    private static JustToggle MoreToggle()
    {
        var more = Ui.Text("", 56).Fill(new Insets(40, 20, 40, 8)).Localize(LocalizationCommon.More_Offer);
        var fewer = Ui.Text("", 56).Fill(new Insets(40, 20, 40, 8)).Localize(ShopTexts.FewerOffers).Off();
        var toggle = new JustToggle { contentsActive = [fewer.Owner], contentsInactive = [more.Owner] };
        Ui.Box("More offers", 600, 140).Off().With([new Image("btn-blue"), toggle, more, fewer]);
        return toggle;
    }

    private void PopLinesIn()
    {
        // Counts active lines only, so hidden ones leave no gap in the rhythm: the third visible
        // line starts after 2 * .05 = .1 seconds.
        var place = 0;
        foreach (var line in m_offersContainer.Owner.Children)
            if (line.ActiveSelf && line != m_togMoreOffers.Owner) PopCardIn(line, place++);
    }

    /// <summary>Scales what is inside the line, because the line's own scale belongs to the folding.</summary>
    private static void PopCardIn(SceneObject line, int place)
    {
        // A line without exactly one child appears without the effect.
        if (line.Children is not [var card]) return;
        // Opening the list again may interrupt a running pop, and two tweens would pull at the
        // same scale.
        Tween.KillAll(card);
        card.Scale(0).Transform.TweenScale(1, PopIn.Seconds).SetDelay(place * SecondsBetweenCards).SetEase(Ease.OutBack).SetUnscaled();
    }
}
