namespace LiveOps.UI;

public sealed partial class PanelHome
{
    /// <summary>Shows the introduction during the first milestone, and the ladder afterwards.</summary>
    public PanelController? ShowPanelCollection(bool queue) => DataManager.Instance.QuestsModel.data.collection.milestone == 1
        ? QueueOrPush(Template<PopupCollectionInfo>(), queue)
        : QueueOrPush(Template<PanelCollection>(), queue);

    /// <summary>The introduction takes the place of an open ladder, which comes back afterwards.</summary>
    public PopupCollectionInfo? ShowPanelCollectionInfo() =>
        TopPanel is PanelCollection ? QueueOrPush(Template<PopupCollectionInfo>(), queue: false) : Open<PopupCollectionInfo>();
}
