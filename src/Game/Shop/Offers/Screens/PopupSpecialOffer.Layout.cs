/*
 * Builds the card of a one-bundle offer popup and arranges its rewards. Build runs once and fixes
 * the card's height from the rewards that are configured at that moment. ArrangeRewards runs on
 * each refresh, after the rewards have been switched on, because it counts the active children of
 * the grid.
 */
namespace LiveOps.UI;

public sealed partial class PopupSpecialOffer
{
    private const float RewardWidth = 264, RewardHeight = 220, RewardGap = 16, RewardRoom = 870;
    private const float SecondRow = 190;
    private const int MostInARow = 4;

    private readonly List<RewardView> m_rewardBoosters = [];
    private readonly GridLayout m_rewardsLayout = new()
    {
        CellSize = new(RewardWidth, RewardHeight),
        Spacing = new(RewardGap),
    };
    private RewardView m_infLive = null!;
    private SceneObject m_coin = null!;
    private Label m_txtCoinValue = null!;
    private SceneObject m_noAdsLines = null!;

    public static PopupSpecialOffer Build(IDs.Offer offer)
    {
        var popup = new PopupSpecialOffer { m_offerType = offer };
        popup.m_rewardBoosters.Add(RewardCard());
        popup.m_infLive = RewardCard().Named("Lives");
        // More than four cards need a second row, so the paper grows by 190. A missing shop row
        // gives null, which is not greater than four, and leaves the growth at 0.
        var growth = popup.GetShopItemConfig()?.GetRewards().Count(IsOnCard) > MostInARow ? SecondRow : 0;
        popup.m_txtCoinValue = Ui.Text("", 100);
        // Positions count from the card's middle, which sinks by half the growth. Adding that
        // half, 95 for two rows, keeps the coins at the same distance from the top.
        popup.m_coin = Ui.Row("Coins", 8).At(0, -8 + growth / 2).Follows(4).With([Ui.Picture("icon-coin", 96), popup.m_txtCoinValue]);
        popup.m_noAdsLines = NoAdsLines().Off();
        popup.LayCard(
            growth,
            popup.m_coin,
            Ui.Box("Rewards", RewardRoom, RewardHeight + growth).At(0, DetailsY - 12)
                .With([popup.m_rewardsLayout, popup.m_rewardBoosters[0], popup.m_infLive]),
            popup.m_noAdsLines);
        return popup;
    }

    /// <summary>
    /// Coins are shown on the picture and no-ads as text lines, so neither takes a place in the
    /// grid.
    /// </summary>
    private static bool IsOnCard(RewardConfig reward) =>
        reward is not ({ type: IDs.RwType.r_NoAds } or { type: IDs.RwType.r_Currency, id: IDs.c_Coin });

    private static RewardView RewardCard()
    {
        var view = RewardView.Build(140);
        var card = Theme.Card(CardColor.Violet, RewardWidth, RewardHeight, beamsAt: new(0, 20));
        view.Owner.Find("Face")!.Shift(0, 19);
        view.TxtValue.Shift(0, 10); // clear of the rim
        view.Size(RewardWidth, RewardHeight).Off().Owner.With([new PopIn(), card]);
        card.SetAsFirstSibling();
        return view;
    }

    /// <summary>Lives stand last, the cards come one after another, and shrink when there are too many.</summary>
    private void ArrangeRewards(bool sellsNoAds)
    {
        m_infLive.Owner.SetAsLastSibling();
        var cards = m_rewardsLayout.Owner.Children.Where(static card => card.ActiveSelf).ToList();
        for (var i = 0; i < cards.Count; i++) cards[i].Get<PopIn>()!.Delay = .08f * (4 + i);
        var rows = cards.Count > MostInARow ? 2 : 1;
        // Rounds up: five cards in two rows give three columns. With no card at all it is still
        // one column, which keeps the division below valid.
        m_rewardsLayout.Columns = Math.Max(1, (cards.Count + rows - 1) / rows);
        // A column takes 280 of the 870 units. Four cards in one row need 1120 and shrink to about
        // .78, while five cards in two rows would fit and only get the .92.
        m_rewardsLayout.Scale(MathF.Min(rows == 1 ? 1 : .92f, RewardRoom / (m_rewardsLayout.Columns * (RewardWidth + RewardGap))));
        m_rewardsLayout.Rebuild();
        // Coins are not counted here, so a bundle of coins and no-ads still shows the lines.
        m_noAdsLines.SetActive(sellsNoAds && cards.Count == 0);
    }
}
