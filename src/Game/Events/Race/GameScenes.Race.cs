/*
 * Registers the race's button, popup and panels under their type names, each with the Build method
 * that creates it.
 */
using LiveOps.UI;
using Runtime;

namespace LiveOps;

public static partial class GameScenes
{
    static partial void DefineRace()
    {
        Assets.Register(nameof(RaceButton), RaceButton.Build);
        Assets.Register(nameof(PopupRaceStart), PopupRaceStart.Build);
        Assets.Register(nameof(PanelRaceSearchComponent), PanelRaceSearchComponent.Build);
        Assets.Register(nameof(PanelRace), PanelRace.Build);
    }
}
