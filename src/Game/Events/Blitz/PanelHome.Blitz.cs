/*
 * Opens the blitz's popups and panels from home. The three methods that take a queue flag do
 * nothing while the blitz is locked, and pass the flag on to choose between queueing and pushing.
 */
namespace LiveOps.UI;

public sealed partial class PanelHome
{
    private static bool IsBlitzUnlocked => DataManager.Instance.IsBlitzUnlocked;

    public void ShowPopupBlitzStart(bool queue)
    {
        if (IsBlitzUnlocked && IsMenuShown) QueueOrPushToTop(Template<PopupBlitzStart>(), queue);
    }

    public void ShowPanelBlitz(bool queue)
    {
        if (IsBlitzUnlocked && IsMenuShown) QueueOrPush(Template<PanelBlitz>(), queue);
    }

    /// <summary>
    /// Unlike the two above, this does not require the menu to be shown.
    /// </summary>
    public void ShowPanelBlitzMilestoneStart(bool queue)
    {
        if (IsBlitzUnlocked) QueueOrPushToTop(Template<PanelBlitzMilestone>(), queue);
    }

    /// <summary>Presents a prize that has been granted: in a chest for the ranks 1 to 3, else plainly.</summary>
    public void ShowPopupBlitzChest(int pRank, RewardConfig[]? pRewards)
    {
        if (!MakeRoomForRankPrize(pRank, pRewards)) return;
        // Relies on the three rank chests being consecutive in ChestType: rank 3 gives ChiliRank1
        // + 2.
        if (pRank is >= 1 and <= 3) ShowChest<PopupRewardBlitzChest>(pRewards, ChestType.ChiliRank1 + (pRank - 1), "chili_reward");
        else ShowPopupReward(pRewards);
    }
}
