/*
 * Ties the championship to the home screen. DeliveryChampFeature names its button and debug
 * option, registers the builders and starts the join check on arrival. DeliveryChampScreens adds
 * the methods to PanelHome that open the start popup, the standings and the prize chest.
 */
using LiveOps.UI;

namespace LiveOps;

/// <summary>The delivery championship at home.</summary>
public sealed class DeliveryChampFeature : LeagueFeature
{
    public override LiveOpsFeature Id => LiveOpsFeature.DeliveryChamp;
    public override string Title => LocalizationLiveOps.Get(LocalizationLiveOps.delivery_cup_started);
    /// <summary>
    /// Has to equal the name under which Define registers the button's builder.
    /// </summary>
    public override string Button => nameof(DeliveryChampButton);
    public override string DebugOption => nameof(DebugOptions.ToggleDeliveryChamp);

    protected override ILeagueModel Model => Data.DeliveryChampModel;

    public override void Define()
    {
        Assets.Register(nameof(DeliveryChampButton), DeliveryChampButton.Build);
        Assets.Register(nameof(PopupDeliveryChampStart), PopupDeliveryChampStart.Build);
        Assets.Register(nameof(PanelDeliveryChamp), PanelDeliveryChamp.Build);
    }

    public override void OnArrival(HomeUIRoot home) => home.PageMain.DeliveryChampButton?.CheckDeliveryChampJoin();
}

/// <summary>The delivery championship's screens at home.</summary>
public static class DeliveryChampScreens
{
    /// <summary>
    /// Checked at the moment of the request: a screen asked for while this is false is dropped, not
    /// queued for later.
    /// </summary>
    private static bool CanShow => DataManager.Instance.IsDeliveryChampUnlocked && PanelHome.IsMenuShown;

    public static void ShowPopupDeliveryChampStart(this PanelHome home, bool queue)
    {
        if (CanShow) home.QueueOrPush<PopupDeliveryChampStart>(queue, onTop: true);
    }

    public static void ShowPanelDeliveryChamp(this PanelHome home, bool queue)
    {
        if (CanShow) home.QueueOrPush<PanelDeliveryChamp>(queue);
    }

    /// <summary>Presents a prize that has been granted. The chests count up from the plainest, so the winner has the fourth.</summary>
    public static void ShowPopupDeliveryChampChest(this PanelHome home, int pRank, RewardConfig[]? pRewards)
    {
        // The prize is already granted, so stopping here skips only its presentation.
        if (!home.MakeRoomForRankPrize(pRank, pRewards)) return;
        // Rank 1 gives DeliveryRank4 and rank 3 gives DeliveryRank2; the last arm takes whatever
        // is left, such as rank 4 or 10.
        var type = pRank switch
        {
            1 => ChestType.DeliveryRank4,
            2 => ChestType.DeliveryRank3,
            3 => ChestType.DeliveryRank2,
            _ => ChestType.DeliveryRank1,
        };
        home.ShowChest<PopupRewardDeliveryChampChest>(pRewards, type, "delivery_reward");
    }
}
