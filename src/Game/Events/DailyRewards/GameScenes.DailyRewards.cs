/*
 * Registers the daily gifts' button and panel by class name with their builders.
 */
using LiveOps.UI;

namespace LiveOps;

public static partial class GameScenes
{
    static partial void DefineDailyRewards()
    {
        Assets.Register(nameof(DailyRewardButton), DailyRewardButton.Build);
        Assets.Register(nameof(PanelDailyReward), PanelDailyReward.Build);
    }
}
