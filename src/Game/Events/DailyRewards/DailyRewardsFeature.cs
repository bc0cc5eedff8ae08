using LiveOps.UI;

namespace LiveOps;

/// <summary>The daily gifts at home.</summary>
public sealed class DailyRewardsFeature : HomeFeature
{
    public override LiveOpsFeature Id => LiveOpsFeature.DailyRewards;
    public override LiveOpsOperationConfig Operation => Operations.dailyRewards;
    public override string Button => nameof(DailyRewardButton);
    public override ButtonPlace ButtonPlace => ButtonPlace.RightColumn;
    public override string DebugOption => nameof(DebugOptions.NextDay);

    public override void Define()
    {
        Assets.Register(nameof(DailyRewardButton), DailyRewardButton.Build);
        Assets.Register(nameof(PanelDailyReward), PanelDailyReward.Build);
    }

    public override void QueueStartPopup(PanelHome panels) => panels.CheckDailyRw();
}

/// <summary>The daily gifts' screen at home.</summary>
public static class DailyRewardScreens
{
    /// <summary>Queues the week of daily gifts. Shows nothing while the feature is closed or the week has no rows.</summary>
    /// <param name="home">Where.</param>
    /// <param name="isAutoShow">Whether the panel comes unasked; it looks the same either way.</param>
    public static void ShowPopupDailyReward(this PanelHome home, bool isAutoShow)
    {
        var (rows, claimed, today) = PanelHome.SaveDataCollection.reward.GetDailyRewards();
        if (rows.Count == 0) return;
        var template = PanelHome.Template<PanelDailyReward>();
        (isAutoShow ? home.Turns.Show(template) : home.AddPanelToQueue(template))?.Init(rows, claimed, today);
    }

    /// <summary>Queues the panel when today's gift waits. The first gift ever is left for the player to find.</summary>
    public static void CheckDailyRw(this PanelHome home)
    {
        var rewards = PanelHome.SaveDataCollection.reward;
        if (!DataManager.Instance.IsDailyRewardsActivated || rewards.data.dailyRw.dayClaimed == 0) return;
        if (rewards.GetDailyRewards().Today != null) home.ShowPopupDailyReward(isAutoShow: true);
    }
}
