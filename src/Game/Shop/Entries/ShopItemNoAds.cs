namespace LiveOps.UI;

/// <summary>The shop's standing entry that removes banners and interstitials. It rests while an offer sells the same for less.</summary>
public sealed class ShopItemNoAds : ShopItemBase
{
    /// <param name="id">Its row in the shop's sheet.</param>
    public static ShopItemNoAds Build(int id)
    {
        var item = new ShopItemNoAds { m_Id = id };
        var title = Ui.Text("", 44).Localize(LocalizationCommon.Remove_Ads);
        var button = item.BuildBuyButton(SmallShopCard.ButtonWidth, SmallShopCard.ButtonHeight);
        SmallShopCard.Build("No ads", CardColor.Blue, "bundle-no-ads", title, button).With([item]);
        return item;
    }

    public override bool IsAvailable() =>
        base.IsAvailable() && !StoreModel.IsSpecialShopItemAvailable(StoreModel.GetOffer(IDs.Offer.offer_NoAds_Sale));

    protected override void OnEnabled()
    {
        EventDispatcher.AddListener<Config.ClaimRewardsEvent>(OnRewardsClaimed);
        base.OnEnabled();
    }

    protected override void OnDisabled() => EventDispatcher.RemoveListener<Config.ClaimRewardsEvent>(OnRewardsClaimed);

    /// <summary>An offer beside this entry may have sold the same.</summary>
    private void OnRewardsClaimed(Config.ClaimRewardsEvent e) => Owner.SetActive(IsAvailable());
}
