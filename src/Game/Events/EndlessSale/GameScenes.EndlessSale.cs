/*
 * Registers the builders of the sale's button and panel under their class names.
 */
using LiveOps.UI;

namespace LiveOps;

public static partial class GameScenes
{
    static partial void DefineEndlessSale()
    {
        Assets.Register(nameof(EndlessSaleButton), EndlessSaleButton.Build);
        Assets.Register(nameof(PanelEndlessSale), PanelEndlessSale.Build);
    }
}
