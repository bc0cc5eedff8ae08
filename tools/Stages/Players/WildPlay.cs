using LiveOps;
using LiveOps.Data;
using Runtime.Definition;
using Runtime.Gameplay.Manager;
using Runtime.Manager.Pool;

namespace Stages;

/// <summary>
/// Plays levels the way nobody should: taps anywhere and at any time, several at once, at changing speeds, and leaves in
/// the middle of everything. Whatever fails, hangs or stays behind ends it with an error.
/// </summary>
public static class WildPlay
{
    private const int HighestLevel = 20;

    /// <summary>Pieces of the board that are in use.</summary>
    public static int LentPieces => PoolManager.Instance.Lent.Values.Sum();

    public static void Run(HeadlessApp app, int levels, int seed)
    {
        var chance = new RandomSource(seed);
        var player = new LevelPlayer(app);
        Log.Written += Stop;
        try
        {
            player.Open(chance.Range(1, HighestLevel));
            for (var i = 0; i < levels; i++)
            {
                Time.Scale = chance.Range(.5f, 4f);
                if (chance.Range(0, 3) > 0) TapAround(app, chance);
                if (chance.Range(0, 3) > 0 && !GameDirector.Instance.IsGameEnded && player.Play() is { IsOver: false } standstill)
                    throw new InvalidOperationException("The level is " + standstill.Reason);
                Leave(app, player, chance);
                app.Run(chance.Range(0, 2) == 0 ? .1f : 3);
            }
        }
        finally { Log.Written -= Stop; }

        static void Stop(LogLevel level, string line)
        {
            if (level == LogLevel.Error) throw new InvalidOperationException(line);
        }
    }

    private static void TapAround(HeadlessApp app, RandomSource chance)
    {
        for (var taps = chance.Range(0, 30); taps > 0; taps--)
        {
            if (GameDirector.Instance.EntitiesManager.FrontLayerItems is { Count: > 0 } front)
                front[chance.Range(0, front.Count)].OnPointerClick(new());
            if (GameDirector.Instance.HasAllowLevelInteraction && chance.Range(0, 8) == 0) Buy(chance);
            app.Run(chance.Range(0, 2) * chance.Range(0, .6f));
        }
    }

    /// <summary>What popups and buttons would sell.</summary>
    private static void Buy(RandomSource chance)
    {
        var hub = GameDirector.EventDispatcher;
        Action[] goods =
        [
            () => hub.BoosterTriggered!(IDs.Booster.b_Tray),
            () => hub.BoosterTriggered!(IDs.Booster.b_Magnet),
            () => hub.BoosterTriggered!(IDs.Booster.b_Shuffle),
            () => hub.BoosterTriggered!(IDs.Booster.b_ShoppingCart),
            () => hub.PowerUpTriggered!(IDs.PowerUp.p_Hammer, chance.Range(1, 5)),
            () => hub.PowerUpTriggered!(IDs.PowerUp.p_Wand, chance.Range(1, 5)),
            () => hub.AddMoreBox!(),
            () => hub.GameActionProceeded!(GameActionType.LevelContinued),
        ];
        goods[chance.Range(0, GameDirector.Instance.IsGameEnded ? goods.Length : goods.Length - 1)]();
    }

    /// <summary>To another level, or home and back.</summary>
    private static void Leave(HeadlessApp app, LevelPlayer player, RandomSource chance)
    {
        var level = DataManager.Instance.PlayerData.level = chance.Range(1, HighestLevel);
        GameActionType[] ways = [GameActionType.LevelReplayed, GameActionType.LevelNext, GameActionType.ReturnHome];
        var way = ways[chance.Range(0, ways.Length)];
        GameDirector.EventDispatcher.GameActionProceeded!(way);
        app.RunUntil(static () => LentPieces == 0, what: "an empty board");
        if (way != GameActionType.ReturnHome) return;
        app.RunUntil(static () => Scenes.Active.Name == Constant.SCENE_HOME_MENU, what: "the way home");
        app.Run(chance.Range(0, 2f));
        player.Open(level);
    }
}
