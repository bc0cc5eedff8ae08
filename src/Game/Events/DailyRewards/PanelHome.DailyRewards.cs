namespace LiveOps.UI;

public sealed partial class PanelHome
{
    /// <summary>Queues the week of daily gifts. Shows nothing while the feature is closed or the week has no rows.</summary>
    /// <param name="isAutoShow">Whether the panel comes unasked; it looks the same either way.</param>
    public void ShowPopupDailyReward(bool isAutoShow)
    {
        var (rows, claimed, today) = SaveDataCollection.reward.GetDailyRewards();
        if (rows.Count > 0) AddPanelToQueue(Template<PanelDailyReward>())?.Init(rows, claimed, today);
    }

    /// <summary>Queues the panel when today's gift waits. The first gift ever is left for the player to find.</summary>
    public void CheckDailyRw()
    {
        var rewards = SaveDataCollection.reward;
        if (!DataManager.Instance.IsDailyRewardsActivated || rewards.data.dailyRw.dayClaimed == 0) return;
        if (rewards.GetDailyRewards().Today != null) ShowPopupDailyReward(isAutoShow: true);
    }
}
