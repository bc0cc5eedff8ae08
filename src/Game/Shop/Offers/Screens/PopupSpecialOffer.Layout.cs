namespace LiveOps.UI;

public sealed partial class PopupSpecialOffer
{
    private const float RewardWidth = 264, RewardHeight = 220, RewardGap = 16, RewardRoom = 870;

    private readonly List<RewardView> m_rewardBoosters = [];
    private RowLayout m_rewardsLayout = null!;
    private RewardView m_infLive = null!;
    private SceneObject m_coin = null!;
    private Label m_txtCoinValue = null!;
    private SceneObject m_noAdsLines = null!;

    public static PopupSpecialOffer Build(IDs.Offer offer)
    {
        var popup = new PopupSpecialOffer { m_offerType = offer };
        popup.m_rewardBoosters.Add(RewardCard());
        popup.m_infLive = RewardCard().Named("Lives");
        popup.m_rewardsLayout = new() { Spacing = RewardGap };
        popup.m_txtCoinValue = Ui.Text("", 100);
        popup.m_coin = Ui.Row("Coins", 8).At(0, -8).Follows(4).With([Ui.Picture("icon-coin", 96), popup.m_txtCoinValue]);
        popup.m_noAdsLines = NoAdsLines().Off();
        popup.LayCard(
            popup.m_coin,
            Ui.Box("Rewards", RewardRoom, RewardHeight).At(0, DetailsY - 12)
                .With([popup.m_rewardsLayout, popup.m_rewardBoosters[0], popup.m_infLive]),
            popup.m_noAdsLines);
        return popup;
    }

    private static RewardView RewardCard()
    {
        var view = RewardView.Build(140);
        var card = Theme.Card(CardColor.Violet, RewardWidth, RewardHeight, beamsAt: new(0, 20));
        view.Owner.Find("Face")!.Shift(0, 16);
        view.Size(RewardWidth, RewardHeight).Off().Owner.With([new PopIn(), card]);
        card.SetAsFirstSibling();
        return view;
    }

    /// <summary>Lives stand last, the cards come one after another, and the row shrinks when it is too long.</summary>
    private void ArrangeRewards(bool sellsNoAds)
    {
        m_infLive.Owner.SetAsLastSibling();
        var cards = m_rewardsLayout.Owner.Children.Where(static card => card.ActiveSelf).ToList();
        for (var i = 0; i < cards.Count; i++) cards[i].Get<PopIn>()!.Delay = .08f * (4 + i);
        m_rewardsLayout.Scale(MathF.Min(1, RewardRoom / Math.Max(1, cards.Count * (RewardWidth + RewardGap))));
        m_rewardsLayout.Rebuild();
        m_noAdsLines.SetActive(sellsNoAds && cards.Count == 0);
    }
}
