/*
 * Describes the level chest to the home screen: its operation config, its segment feature, and its
 * button's name and place. Button returns the same class name under which Define registers the
 * builder, so the two must change together.
 */
using LiveOps.UI;

namespace LiveOps;

/// <summary>The chest that fills with won levels.</summary>
public sealed class LevelChestFeature : HomeFeature
{
    public override LiveOpsFeature Id => LiveOpsFeature.LevelChest;
    public override LiveOpsOperationConfig Operation => Operations.levelChests;
    protected override IDs.Feature? SegmentFeature => IDs.Feature.f_LevelChest;
    public override string Button => nameof(LevelChestButton);
    public override ButtonPlace ButtonPlace => ButtonPlace.LeftOfPlay;
    public override string DebugOption => nameof(DebugOptions.WinLevel);

    public override void Define()
    {
        Assets.Register(nameof(LevelChestButton), LevelChestButton.Build);
        Assets.Register(nameof(PopupLevelChestInfo), PopupLevelChestInfo.Build);
    }
}
