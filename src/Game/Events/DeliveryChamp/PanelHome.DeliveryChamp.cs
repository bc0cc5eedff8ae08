namespace LiveOps.UI;

public sealed partial class PanelHome
{
    private static bool CanShowDeliveryChamp => DataManager.Instance.IsDeliveryChampUnlocked && IsMenuShown;

    public void ShowPopupDeliveryChampStart(bool queue)
    {
        if (CanShowDeliveryChamp) QueueOrPushToTop(Template<PopupDeliveryChampStart>(), queue);
    }

    public void ShowPanelDeliveryChamp(bool queue)
    {
        if (CanShowDeliveryChamp) QueueOrPush(Template<PanelDeliveryChamp>(), queue);
    }

    /// <summary>Presents a prize that has been granted. The chests count up from the plainest, so the winner has the fourth.</summary>
    public void ShowPopupDeliveryChampChest(int pRank, RewardConfig[]? pRewards)
    {
        if (!MakeRoomForRankPrize(pRank, pRewards)) return;
        var type = pRank switch
        {
            1 => ChestType.DeliveryRank4,
            2 => ChestType.DeliveryRank3,
            3 => ChestType.DeliveryRank2,
            _ => ChestType.DeliveryRank1,
        };
        ShowChest<PopupRewardDeliveryChampChest>(pRewards, type, "delivery_reward");
    }
}
