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
