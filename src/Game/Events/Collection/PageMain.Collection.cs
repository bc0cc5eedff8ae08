/*
 * Builds the collection bar together with the page and adds it at the given place.
 */
namespace LiveOps.UI;

public sealed partial class PageMain
{
    public CollectionItemProgressBar CollectionItemBar { get; } = CollectionItemProgressBar.Build();

    partial void AddCollectionBar(SceneObject place) => place.With([CollectionItemBar]);
}
