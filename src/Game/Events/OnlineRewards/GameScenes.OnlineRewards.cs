/*
 * Registers the builders of the online gifts' button and popup under their class names.
 */
using LiveOps.UI;

namespace LiveOps;

public static partial class GameScenes
{
    static partial void DefineOnlineRewards()
    {
        Assets.Register(nameof(OnlineRewardButton), OnlineRewardButton.Build);
        Assets.Register(nameof(PopupOnlineRewards), PopupOnlineRewards.Build);
    }
}
