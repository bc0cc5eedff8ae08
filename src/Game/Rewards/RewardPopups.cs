/*
 * Pairs each reward popup's type name with the static method that builds it, so that a popup can
 * be asked for by name; the methods are handed over as delegates, and registering calls none of
 * them here.
 */
namespace LiveOps.UI;

/// <summary>Registers the popups that present rewards.</summary>
public static class RewardPopups
{
    public static void Define()
    {
        Assets.Register(nameof(PopupReward), PopupReward.Build);
        Assets.Register(nameof(PopupRewardFlyIn), PopupRewardFlyIn.Build);
        Assets.Register(nameof(PopupRewardChest), PopupRewardChest.Build);
        Assets.Register(nameof(PopupRewardBlitzChest), PopupRewardBlitzChest.Build);
        Assets.Register(nameof(PopupRewardDeliveryChampChest), PopupRewardDeliveryChampChest.Build);
        Assets.Register(nameof(PopupRewardChestGrillRush), PopupRewardChestGrillRush.Build);
        Assets.Register(nameof(PopupBattleBonusBankReward), PopupBattleBonusBankReward.Build);
    }
}
