namespace LiveOps.UI;

public sealed partial class PageMain
{
    public CollectionItemProgressBar CollectionBar { get; } = CollectionItemProgressBar.Build();

    partial void AddCollectionBar(SceneObject place) => place.With([CollectionBar]);
}
