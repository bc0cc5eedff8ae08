using LiveOps;
using LiveOps.Data;
using LiveOps.UI;

namespace Stages;

/// <summary>Opens the home scene for stages and tests, with a player who has reached a level.</summary>
public static class AtHome
{
    /// <summary>Sets the player's level and builds home. The level chests before that level count as opened, so none pops up.</summary>
    /// <param name="level">The level that the player would play next.</param>
    /// <param name="arrange">Changes saved data or remote values before the scene is built.</param>
    public static HomeUIRoot Open(int level, Action<DataManager>? arrange = null)
    {
        ReachLevel(level);
        arrange?.Invoke(DataManager.Instance);
        GameScenes.Define();
        HomeScene.Build(Scenes.Active);
        return HomeUIRoot.Instance!;
    }

    /// <summary>A stage at home. <paramref name="act"/> runs as soon as the buttons exist, a few frames after the start.</summary>
    /// <example><code>AtHome.Stage(23, static home => HomeUIRoot.PanelHome!.ShowPanelRace(queue: false))</code></example>
    public static Stage Stage(int level, Action<HomeUIRoot>? act = null, Action<DataManager>? arrange = null, float lookAfter = 1.5f)
    {
        return new(() => Show().Forget(nameof(AtHome))) { LookAfter = lookAfter };

        async Task Show()
        {
            var home = Open(level, data =>
            {
                data.PlayerData.coins = 2450;
                arrange?.Invoke(data);
            });
            await Frames.Until(() => home.PageMain.initialized);
            act?.Invoke(home);
        }
    }

    /// <summary>Destroys the scene's objects, as going into a level does. Open home again in a later frame.</summary>
    public static void Leave()
    {
        foreach (var root in Scenes.Active.Roots.ToArray()) root.Destroy();
    }

    /// <summary>Sets the level of the player, and counts the level chests before it as opened.</summary>
    public static void ReachLevel(int level)
    {
        DataManager.Instance.PlayerData.level = level;
        var rewards = DataManager.Instance.DataCollection.reward;
        while (rewards.GetCurrentLevelChests() is var (last, next) && last < next && next < level)
            rewards.data.levelChestsClaimed.Add(next);
    }
}
