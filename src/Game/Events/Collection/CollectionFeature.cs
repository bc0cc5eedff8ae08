using LiveOps.UI;

namespace LiveOps;

/// <summary>The weekly collection at home, where its bar stands below the header.</summary>
public sealed class CollectionFeature : HomeFeature
{
    public override LiveOpsFeature Id => LiveOpsFeature.Collection;
    public override string Title => LocalizationCommon.Get(LocalizationCommon.Collection_Title);
    public override LiveOpsOperationConfig Operation => Data.QuestsModel.CollectionRemoteConfig;
    protected override IDs.Feature? SegmentFeature => IDs.Feature.f_Collection;
    public override int UnlockLevel => Data.QuestsModel.CollectionUnlockLevel;
    public override bool IsTeased => IsEnabled;
    public override string DebugOption => nameof(DebugOptions.Add5Collection);

    public override void Define()
    {
        Assets.Register(nameof(PanelCollection), PanelCollection.Build);
        Assets.Register(nameof(PopupCollectionInfo), PopupCollectionInfo.Build);
    }

    public override SceneObject GetEntrance(HomeUIRoot home) => home.PageMain.CollectionItemBar.Owner;
}
