/*
 * Offers a random gift for watching a video. Build makes the entry and its card, OnCreated ties
 * the button to the video request, and OnReward draws, grants and shows the gift once the ad
 * manager calls back.
 */
namespace LiveOps.UI;

/// <summary>The shop's entry that gives a random small gift for a video.</summary>
public sealed class ShopItemAdBonus : Component, INeedsRect
{
    private SimpleTextButton m_btnSelect = null!;

    public static ShopItemAdBonus Build()
    {
        var item = new ShopItemAdBonus();
        item.m_btnSelect = Theme.Button("", ButtonColor.Amber, SmallShopCard.ButtonWidth, SmallShopCard.ButtonHeight, before: "icon-video")
            .Named("Watch").Localize(LocalizationCommon.Free);
        var title = Ui.Text("", 44).Localize(ShopTexts.FreeGift);
        SmallShopCard.Build("Free gift", CardColor.Green, "bundle-video", title, item.m_btnSelect).With([item]);
        return item;
    }

    protected override void OnCreated() => m_btnSelect.Clicked += static () =>
        AdsManager.ShowRewardVideo(OnReward, Constant.RW_PLACEMENT_SHOP_FREE);

    private static void OnReward()
    {
        var data = DataManager.Instance;
        var drawn = data.RemoteConfig.free_rewards_config.value.GetRandomReward().GetRewards();
        var granted = data.Transact(() => data.RewardModel.ClaimRewards("ad_reward", group_placement: "", drawn));
        // Shows what ClaimRewards returned, not what was drawn. Without a home panel the popup is
        // skipped, but the gift has already been granted.
        HomeUIRoot.PanelHome?.ShowPopupRewardGift(granted, ChestType.DefaultGift, "");
    }
}
