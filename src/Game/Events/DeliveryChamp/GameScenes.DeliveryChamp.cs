/*
 * Registers the championship's button, start popup and standings panel under their class names,
 * each with its own builder.
 */
using LiveOps.UI;

namespace LiveOps;

public static partial class GameScenes
{
    static partial void DefineDeliveryChamp()
    {
        Assets.Register(nameof(DeliveryChampButton), DeliveryChampButton.Build);
        Assets.Register(nameof(PopupDeliveryChampStart), PopupDeliveryChampStart.Build);
        Assets.Register(nameof(PanelDeliveryChamp), PanelDeliveryChamp.Build);
    }
}
