/*
 * Registers the builders of the win-streak race's button and screens by type name, the names
 * PanelHome uses to load the popups and the track.
 */
using LiveOps.UI;

namespace LiveOps;

public static partial class GameScenes
{
    static partial void DefineWinStreakRace()
    {
        Assets.Register(nameof(WinStreakRaceButton), WinStreakRaceButton.Build);
        Assets.Register(nameof(PopupWinStreakRaceStart), PopupWinStreakRaceStart.Build);
        Assets.Register(nameof(PopupWinStreakRaceReady), PopupWinStreakRaceReady.Build);
        Assets.Register(nameof(PanelWinStreakRace), PanelWinStreakRace.Build);
    }
}
