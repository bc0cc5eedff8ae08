/*
 * Connects the blitz to the home scene. Define registers the builders under their type names, and
 * the extension methods of BlitzScreens then ask the home panel for those screens by type. Each
 * method that opens a blitz screen checks the unlock itself and quietly does nothing when it
 * fails, so callers need not ask first.
 */
using LiveOps.UI;

namespace LiveOps;

/// <summary>The blitz at home.</summary>
public sealed class BlitzFeature : LeagueFeature
{
    public override LiveOpsFeature Id => LiveOpsFeature.Blitz;
    public override string Title => LocalizationLiveOps.Get(LocalizationLiveOps.chili_champ_title);
    public override string Button => nameof(BlitzButton);
    public override string DebugOption => nameof(DebugOptions.ToggleBlitz);

    protected override ILeagueModel Model => Data.BlitzModel;

    public override void Define()
    {
        // The key must equal what the Button property returns, hence the same nameof in both
        // places.
        Assets.Register(nameof(BlitzButton), BlitzButton.Build);
        Assets.Register(nameof(PopupBlitzStart), PopupBlitzStart.Build);
        Assets.Register(nameof(PanelBlitz), PanelBlitz.Build);
        Assets.Register(nameof(PanelBlitzMilestone), PanelBlitzMilestone.Build);
    }

    /// <summary>
    /// Without a button on the page nothing happens; otherwise the button itself decides whether
    /// there is news to show.
    /// </summary>
    public override void OnArrival(HomeUIRoot home) => home.PageMain.BlitzButton?.CheckBlitzJoin();
}

/// <summary>The blitz's screens at home.</summary>
public static class BlitzScreens
{
    private static bool IsUnlocked => DataManager.Instance.IsBlitzUnlocked;

    public static void ShowPopupBlitzStart(this PanelHome home, bool queue)
    {
        if (IsUnlocked && PanelHome.IsMenuShown) home.QueueOrPush<PopupBlitzStart>(queue, onTop: true);
    }

    public static void ShowPanelBlitz(this PanelHome home, bool queue)
    {
        if (IsUnlocked && PanelHome.IsMenuShown) home.QueueOrPush<PanelBlitz>(queue);
    }

    public static void ShowPanelBlitzMilestoneStart(this PanelHome home, bool queue)
    {
        // Unlike the two screens above, this one does not require the menu to be shown.
        if (IsUnlocked) home.QueueOrPush<PanelBlitzMilestone>(queue, onTop: true);
    }

    /// <summary>Presents a prize that has been granted: in a chest for the ranks 1 to 3, else plainly.</summary>
    public static void ShowPopupBlitzChest(this PanelHome home, int pRank, RewardConfig[]? pRewards)
    {
        if (!home.MakeRoomForRankPrize(pRank, pRewards)) return;
        // Counts on the chest types of the three ranks being consecutive: rank 1 adds 0 and rank 3
        // adds 2.
        if (pRank is >= 1 and <= 3) home.ShowChest<PopupRewardBlitzChest>(pRewards, ChestType.ChiliRank1 + (pRank - 1), "chili_reward");
        else home.ShowPopupReward(pRewards);
    }
}
