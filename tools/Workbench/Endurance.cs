using Engine;
using LiveOps;
using LiveOps.Data;
using LiveOps.UI;
using Runtime.Definition;
using Runtime.Gameplay.Manager;
using Stages;
using Vantle;

namespace Workbench;

/// <summary>Long runs that look for what breaks or grows.</summary>
internal static class Endurance
{
    /// <summary>What lives after so many wins is compared with what lives after the last one.</summary>
    public const int EarlyWin = 10;

    /// <summary>A seed plays so many levels in each of its apps: a fresh app has no template loaded.</summary>
    private static readonly int[] s_levelsByApp = [1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 2, 2, 3, 3, 80];

    public static int Levels(int levels, int firstSeed)
    {
        Log.ConsoleLevel = LogLevel.Error + 1;
        var tally = new Dictionary<string, int>();
        var seeds = (levels + s_levelsByApp.Sum() - 1) / s_levelsByApp.Sum();
        var broken = Enumerable.Range(firstSeed, seeds).Count(seed => !Survives(seed, tally));
        Console.WriteLine($"{seeds * s_levelsByApp.Sum()} levels in {seeds * s_levelsByApp.Length} apps, "
            + (broken == 0 ? "nothing broke" : $"{broken} of {seeds} seeds broke"));
        Console.WriteLine(string.Join(", ", tally.OrderBy(static t => t.Key).Select(static t => $"{t.Value} {t.Key}")));
        return broken == 0 ? 0 : 1;
    }

    private static bool Survives(int seed, Dictionary<string, int> tally)
    {
        foreach (var (index, levels) in s_levelsByApp.Index())
        {
            var appSeed = seed * s_levelsByApp.Length + index;
            using var app = new HeadlessApp(seed: appSeed);
            try { new WildPlay(app, appSeed) { Tally = tally }.Run(levels); }
            catch (Exception error)
            {
                Console.WriteLine($"Seed {seed}: {error.Message}");
                return false;
            }
        }
        return true;
    }

    /// <summary>Wins one level again and again, through its screens and home, and compares what lives then with the tenth time.</summary>
    public static int Wins(int wins)
    {
        const int level = 14;
        const double allowedMegabytes = 5;
        using var app = new HeadlessApp();
        GameScenes.Define();
        _ = TimerEventsGlobal.Instance; // or the first star chest would make it after the first count
        Census first = default, last = default;
        for (var win = 1; win <= wins; win++)
        {
            WinAndGoHome(app, level);
            if (win != EarlyWin && win != wins) continue;
            last = TakeCensus(app);
            if (win == EarlyWin) first = last;
            Console.WriteLine($"After {win} wins: {last}");
        }
        return last.Tweens <= first.Tweens && last.Objects <= first.Objects && last.Megabytes < first.Megabytes + allowedMegabytes ? 0 : 1;
    }

    /// <summary>What outlives its scene. Idle objects wait in pools, which grow until they have met their busiest moment.</summary>
    private readonly record struct Census(int Tweens, int Objects, int IdleObjects, double Megabytes);

    /// <summary>In an empty scene, for home holds other popups each time.</summary>
    private static Census TakeCensus(HeadlessApp app)
    {
        Scenes.Define("Nothing", -1, static _ => { });
        app.Await(Scenes.LoadAsync("Nothing"));
        app.Run(3);
        var objects = Scenes.Roots.SelectMany(Family).ToList();
        var active = objects.Count(static o => o.ActiveInHierarchy);
        return new(Tweens.Count, active, objects.Count - active, Math.Round(GC.GetTotalMemory(forceFullCollection: true) / 1e6, 1));
    }

    private static void WinAndGoHome(HeadlessApp app, int level)
    {
        DataManager.Instance.PlayerData.level = level;
        DataManager.Instance.PlayerData.winStreak = 1; // hammer and wand act
        MasterUIRoot.Instance.StartLoadingScreenForNewScene(Constant.SCENE_GAME, null, "Endurance", level);
        app.RunUntil(static () => GameDirector.Current is { LevelLoaded: true }, what: "the level");
        var director = GameDirector.Instance;
        var isWon = false;
        GameDirector.EventDispatcher.GameResultDisplayed += won => isWon = won;
        app.RunUntil(PlayOn, limit: 600, what: "the win");
        app.Run(5);
        app.Tap("Claim");
        app.RunUntil(static () => Scenes.Active.Name == Constant.SCENE_HOME_MENU, what: "home");
        app.Run(12);

        bool PlayOn()
        {
            if (director is { HasAllowLevelInteraction: true, CacheHoles.LinkedHolesCount: >= 4 })
                GameDirector.EventDispatcher.BoosterTriggered!(IDs.Booster.b_ShoppingCart);
            if (director is { IsReadyForTap: true, CacheHoles.OccupiedHolesCount: < 4 }) director.ChooseItemToTap()?.CheckMove();
            return isWon;
        }
    }

    private static IEnumerable<SceneObject> Family(SceneObject root) => root.Children.SelectMany(Family).Prepend(root);
}
