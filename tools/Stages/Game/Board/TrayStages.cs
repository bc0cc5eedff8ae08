/*
 * Shows how the tray looks and behaves in each layout while food waits in it. Fill plays level 20
 * through BoardStages.Play, loads the same cells again with another layout, fills the tray, and
 * calls the cart as often as asked. Stages that need another moment replace the LookAfter of 7
 * that Fill sets.
 */
using LiveOps;
using Runtime.Gameplay;
using Runtime.Gameplay.Manager;

namespace Stages;

/// <summary>The tray in its four layouts, each over a full board.</summary>
[Stages]
public static class TrayStages
{
    public static Stage Loop => Fill(CacheLayoutMode.RectConveyorBelt, 3);
    public static Stage Line => Fill(CacheLayoutMode.HorizontalLineConveyorBelt, 3);
    public static Stage HalfLoop => Fill(CacheLayoutMode.HalfRectConveyorBelt, 3);

    public static Stage RowWarning => Fill(CacheLayoutMode.DirariDefault, 4) with { LookAfter = 6.2f };
    public static Stage LoopWarning => Fill(CacheLayoutMode.RectConveyorBelt, 4) with { LookAfter = 6.2f };
    public static Stage LineWarning => Fill(CacheLayoutMode.HorizontalLineConveyorBelt, 4) with { LookAfter = 6.2f };

    public static Stage RowCart => Fill(CacheLayoutMode.DirariDefault, 4, carts: 1);
    public static Stage HalfLoopCart => Fill(CacheLayoutMode.HalfRectConveyorBelt, 4, carts: 1);
    /// <summary>The cart grows with its load.</summary>
    public static Stage LongCart => Fill(CacheLayoutMode.HorizontalLineConveyorBelt, 4, carts: 3) with { LookAfter = 12 };

    private static Stage Fill(CacheLayoutMode mode, int waiting, int carts = 0) => BoardStages.Play(20, async () =>
    {
        var director = GameDirector.Instance;
        // Keeps the cells of the current level and changes only the tray. The default layout is
        // the one mode for which the flag stays false.
        director.ReplaceLevel(new()
        {
            cells = director.LevelLoader.CurrentLevelInfo.cells,
            hollberdJamLevelInfo = new() { isHollberdJamLevel = mode != CacheLayoutMode.DirariDefault, cacheLayoutMode = mode },
        });
        // ReplaceLevel starts the board anew, so the wait that Play has already done does not
        // cover it.
        await BoardStages.Ready();
        for (; director.CacheHoles.OccupiedHolesCount < waiting; await Frames.Next()) director.FillTray(waiting); // gold goes elsewhere
        for (var i = 0; i < carts; i++)
        {
            // Each cart gets a freshly filled tray. The wait at the end of the round holds the
            // next filling back until the board takes input again.
            director.FillTray(waiting);
            await Frames.Seconds(.7f);
            GameDirector.EventDispatcher.BoosterTriggered!(IDs.Booster.b_ShoppingCart);
            await Frames.Until(() => director.HasAllowLevelInteraction);
        }
    }) with
    { LookAfter = 7 };
}
