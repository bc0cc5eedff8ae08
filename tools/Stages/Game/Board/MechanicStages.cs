/*
 * Builds small boards from text sketches and plays them inside the real game scene. Board starts
 * the saved level with the collection enabled, turns the sketch into a level and hands it to Play.
 * Play waits for the scene, swaps the sketched level in and then taps items that the director
 * chooses. LastGold and GoldenLesson show such a board and then change one more remote value.
 */
using LiveOps.Data;
using Runtime.Definition;
using Runtime.Gameplay.Manager;

namespace Stages;

/// <summary>Each kind of shelf and cover on a board of its own. Those with a number of taps play so many fair ones.</summary>
[Stages]
public static class MechanicStages
{
    /// <summary>A level whose difficulty has covers, with the collection open.</summary>
    private const int Level = 19;
    /// <summary>
    /// Passed as the first line of most sketches. FloorFalls and LastGold leave it out, and their
    /// grills hold neither counts nor question marks. All appends three more letters.
    /// </summary>
    private const string Foods = "pgfsamc";

    public static Stage Singles => Board(11, Foods, "4: !5 !3 !2 !4 !1", "0: 2 2", "-4: !3 2 !3");
    public static Stage MovingRows => Board(0, Foods, "5 right: 2 2 2 2 2", "0: 2 2 2", "-5 left 1.5: !2 !2 !2 !2 !2 !2 !3 !3");
    public static Stage MovingColumns => Board(0, Foods, "-7 up: 2 2 2 2 2 2", "0 down: 2 1 2 1 2 1", "6 up 1.5: !2 !2 !2 !2 !2 !2");
    public static Stage Falling =>
        Board(12, Foods, "-8 falls: 1 1 2 1 1 1 1 1 1", "0 falls: 2 1 1 3 1 1 1 1", "8 falls: 1 2 1 1 1 1 2 1 1");
    public static Stage FloorFalls => Board(6, "0 falls: ppp ggg ffs/pgg ssf/gpp");
    public static Stage FallingBesideStanding => Board(0, Foods, "-4 falls: 1 2 1 1", "4: - 2", "0: - 2", "-4: - 2");
    public static Stage Chains => Board(1, Foods, "with 2 chains", "4: 2 2", "0: 2 2", "-4: 2 2");
    /// <summary>
    /// Uses the same sketch as Chains and differs only in its taps, 4 against 1. Change both
    /// together, or they no longer show one board at two moments.
    /// </summary>
    public static Stage ChainOpens => Board(4, Foods, "with 2 chains", "4: 2 2", "0: 2 2", "-4: 2 2");
    public static Stage Orders => Board(0, Foods, "with orders", "4: 2 2", "0: ppg/1 ggf/1", "-4: ffp/1 2");
    public static Stage OrderOpens => Board(9, Foods, "with orders", "4: 2 2", "0: ppg/1 ggf/1", "-4: ffp/1 2");
    public static Stage Ice => Board(7, Foods, "with ice", "4: 3 3", "0: 3 3", "-4: 3 3");
    public static Stage Foil => Board(0, Foods, "with foil", "4: 3 3", "0: 3 3", "-4: 3 3");
    public static Stage Golden => Board(1, Foods, "4: ?*?/1 2", "0: 2 .?./?*.", "-4: ?*?/1 2");

    /// <summary>All food is served, and the last golden item rides out of sight.</summary>
    public static Stage LastGold => new(static () =>
    {
        Board(0, "0 right: .*. ... ... ...").Show();
        // Set while Play still waits for its first frame and for the scene, so the value is there
        // before the sketched level replaces the loaded one.
        DataManager.Instance.RemoteConfig.live_ops_operation.value.collection.spawnAmountIntervals = [1];
    })
    { LookAfter = 5.5f };

    /// <summary>The level that opens the collection points at a golden item.</summary>
    public static Stage GoldenLesson => new(static () =>
    {
        Board(0, Foods, "4: 2 2", "0: 2 2", "-4: ?*?/1 ???/?..").Show();
        // Makes the level being played the very one that unlocks the collection.
        DataManager.Instance.RemoteConfig.live_ops_operation.value.collection.unlockLevel = Level;
    })
    { LookAfter = 4 };

    /// <summary>As much as one level can hold; the bench measures it.</summary>
    public static Stage All => Board(
        0, Foods + "rho", "with 1 chain, orders, ice, foil, loop belt",
        "6 right: 3 3 3 3 3", "2: 3 3 ppp/2", "-2: ggg/2 ?*?/2 3", "-6: !5 !3 !2 !4 !2");

    /// <summary>
    /// LookAfter grows with the taps: 12 taps give 4 + 12 * .6 = 11.2 seconds. Play needs 2.5
    /// seconds before the first tap and at least .35 for each, so the rest is room for loading and
    /// for rounds in which no tap is possible.
    /// </summary>
    private static Stage Board(int taps, params string[] sketch) => new(() =>
    {
        GameScene.Define();
        DataManager.Instance.PlayerData.level = Level;
        DataManager.Instance.RemoteConfig.live_ops_operation.value.collection.enabled = true;
        Scenes.LoadAsync(Constant.SCENE_GAME);
        Play(SketchBook.Sketch(sketch).Build(), taps).Forget();
    })
    { LookAfter = 4 + taps * .6f };

    private static async Task Play(LevelInfo level, int taps)
    {
        await Frames.Next();
        // The scene first loads the saved level by itself. Only when that is done can the sketched
        // level replace it.
        await Frames.Until(static () => GameDirector.Current is { LevelLoaded: true });
        var director = GameDirector.Instance;
        director.ReplaceLevel(level);
        await Frames.Seconds(2.5f);
        director.MainScreen.PopAllPanels();
        // Only a real tap lowers the count. If the director is not ready or finds no item, the
        // round just waits .35 seconds and tries again, so a sketch must offer at least as many
        // taps as its stage asks for.
        while (taps > 0)
        {
            if (director.IsReadyForTap && director.ChooseItemToTap() is { } item)
            {
                item.OnPointerClick(new());
                taps--;
            }
            await Frames.Seconds(.35f, director.Flow);
        }
    }
}
