/*
 * Registers the Build methods of the blitz's button, popup and panels under their type names,
 * without building anything yet.
 */
using LiveOps.UI;

namespace LiveOps;

public static partial class GameScenes
{
    static partial void DefineBlitz()
    {
        Assets.Register(nameof(BlitzButton), BlitzButton.Build);
        Assets.Register(nameof(PopupBlitzStart), PopupBlitzStart.Build);
        Assets.Register(nameof(PanelBlitz), PanelBlitz.Build);
        Assets.Register(nameof(PanelBlitzMilestone), PanelBlitzMilestone.Build);
    }
}
