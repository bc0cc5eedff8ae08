/*
 * Describes the online gifts to the home screen: their settings, their button in the right column,
 * and the debug option for the next day, which moves on to other gifts.
 */
using LiveOps.UI;

namespace LiveOps;

/// <summary>The gifts for time spent playing.</summary>
public sealed class OnlineRewardsFeature : HomeFeature
{
    public override LiveOpsFeature Id => LiveOpsFeature.OnlineRewards;
    public override LiveOpsOperationConfig Operation => Operations.onlineRewards;
    public override string Button => nameof(OnlineRewardButton);
    public override ButtonPlace ButtonPlace => ButtonPlace.RightColumn;
    public override string DebugOption => nameof(DebugOptions.NextDay);

    public override void Define()
    {
        // This name must equal the one that Button returns.
        Assets.Register(nameof(OnlineRewardButton), OnlineRewardButton.Build);
        Assets.Register(nameof(PopupOnlineRewards), PopupOnlineRewards.Build);
    }
}
