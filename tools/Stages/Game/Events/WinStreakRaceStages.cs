/*
 * Stages the win-streak race by feeding wins and losses to the shared competition model before
 * home is built, then opening the start popup or the panel. Race also sets how much of the
 * progress counts as seen, which leaves the panel a last hop to play.
 */
using LiveOps.UI;
using Runtime;
using static Stages.Contests;

namespace Stages;

/// <summary>The win-streak race, from the invitation to the shared prize.</summary>
[Stages]
public static class WinStreakRaceStages
{
    /// <summary>A race in which the player has seen all hops but the last.</summary>
    internal static void Race(int wins, bool thenLoses = false)
    {
        Model.StartNewWinStreakRace();
        for (var i = 0; i < wins; i++) Model.AddWinStreakRaceScore(win: true);
        if (thenLoses) Model.AddWinStreakRaceScore(win: false);
        var race = Model.data.winStreakRace;
        // At step 2 the processed score is 1, so one hop is still unseen. Max keeps it at 0 when
        // no step has been made.
        race.processedScore = Math.Max(race.step - 1, 0);
        // Race(0) leaves the tutorial open for the Tutorial stage; a race with steps skips it.
        race.completedTut = race.step > 0;
    }

    private static void OpenStart() => Panels.ShowPopupWinStreakRaceStart(queue: false).Forget();

    private static void OpenPanel() => Panels.ShowPanelWinStreakRace(queue: false).Forget();

    public static Stage Invitation => Contests.Stage(static () => { }, OpenStart);
    public static Stage Waiting => Contests.Stage(static () => Race(2, thenLoses: true), OpenStart);
    public static Stage Gathering => Contests.Stage(static () => { }, OpenPanel, 4.5f);
    public static Stage Tutorial => Contests.Stage(static () => Race(0), OpenPanel);
    public static Stage Rules => Contests.Stage(static () => { }, static () => Panels.PushPanelToTop(WinStreakRaceIntro.Build()), 2.6f);
    public static Stage Hopping => Contests.Stage(static () => Race(2), OpenPanel, 2.1f);
    public static Stage Lost => Contests.Stage(static () => Race(4, thenLoses: true), OpenPanel, 3.6f);
    public static Stage Won => Contests.Stage(static () => Race(7), OpenPanel, 5);
}
