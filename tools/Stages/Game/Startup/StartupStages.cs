/*
 * Shows the splash, the cover before a level, and the wait for a purchase. CoverCloses and
 * CoverClosed run the same action and differ only in the moment of the look, .2 seconds against 1.
 */
using LiveOps;
using LiveOps.UI;

namespace Stages;

/// <summary>The road into the game.</summary>
[Stages]
public static class StartupStages
{
    private const float WhileClosed = 1;

    public static Stage Splash => new(GameScenes.Open) { LookAfter = 1 };

    /// <summary>The cover on its way, and closed.</summary>
    public static Stage CoverCloses => new(static () => Cover(1)) { LookAfter = .2f };
    public static Stage CoverClosed => new(static () => Cover(1)) { LookAfter = WhileClosed };
    public static Stage CoverOfAHardLevel => new(static () => Cover(17)) { LookAfter = WhileClosed };

    public static Stage Purchase => new(static () =>
    {
        Scenes.Active.Add(Ui.Screen("Screen").With(new Image("bg-home-wide") { Covers = true }));
        MasterUIRoot.Instance.ShowLoadingIAP();
    });

    private static void Cover(int level)
    {
        Scenes.Active.Add(Ui.Screen("Screen").With(new Image("bg-home-wide") { Covers = true }));
        // No game scene is loaded here, so the level manager is added by hand before the cover
        // starts for a level.
        Scenes.Active.Add(new("Levels") { new Runtime.Manager.LevelManager() });
        MasterUIRoot.Instance.StartLoadingScreenForNewLevel(null, "", level);
    }
}
