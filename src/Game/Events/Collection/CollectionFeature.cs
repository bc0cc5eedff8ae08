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

/// <summary>The collection's screens at home.</summary>
public static class CollectionScreens
{
    /// <summary>Shows the introduction during the first milestone, and the ladder afterwards.</summary>
    public static PanelController? ShowPanelCollection(this PanelHome home, bool queue) =>
        DataManager.Instance.QuestsModel.data.collection.milestone == 1
            ? home.QueueOrPush<PopupCollectionInfo>(queue)
            : home.QueueOrPush<PanelCollection>(queue);

    /// <summary>The introduction takes the place of an open ladder, which comes back afterwards.</summary>
    public static PopupCollectionInfo? ShowPanelCollectionInfo(this PanelHome home) => home.TopPanel is PanelCollection
        ? home.QueueOrPush<PopupCollectionInfo>(queue: false)
        : home.Open<PopupCollectionInfo>();
}
