/*
 * Registers the builders of the collection's panel and introduction popup under their class names.
 */
using LiveOps.UI;

namespace LiveOps;

public static partial class GameScenes
{
    static partial void DefineCollection()
    {
        Assets.Register(nameof(PanelCollection), PanelCollection.Build);
        Assets.Register(nameof(PopupCollectionInfo), PopupCollectionInfo.Build);
    }
}
