/*
 * Describes the star chest to the home screen: its operation config, its segment feature, and its
 * button's name and place. Button returns the same class name under which Define registers the
 * builder, so the two must change together.
 */
using LiveOps.UI;

namespace LiveOps;

/// <summary>The chest that fills with the stars won in levels.</summary>
public sealed class StarChestFeature : HomeFeature
{
    public override LiveOpsFeature Id => LiveOpsFeature.StarChest;
    public override LiveOpsOperationConfig Operation => Operations.starChests;
    protected override IDs.Feature? SegmentFeature => IDs.Feature.f_StarChest;
    public override string Button => nameof(StarChestButton);
    public override ButtonPlace ButtonPlace => ButtonPlace.RightOfPlay;
    public override string DebugOption => nameof(DebugOptions.Add500StarChest);

    public override void Define()
    {
        Assets.Register(nameof(StarChestButton), StarChestButton.Build);
        Assets.Register(nameof(PopupStarChestInfo), PopupStarChestInfo.Build);
    }
}
