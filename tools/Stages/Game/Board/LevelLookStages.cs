/*
 * Starts one fixed level under changed settings or in another scene. Each stage hands In a scene
 * and a step that changes the data; In runs that step before it loads the scene, so that the level
 * starts with the new values.
 */
using LiveOps;
using LiveOps.Data;
using Runtime;
using Runtime.Definition;
using Runtime.Gameplay.Manager;

namespace Stages;

/// <summary>Levels that do not look like the others.</summary>
[Stages]
public static class LevelLookStages
{
    private const int Level = 8;

    /// <summary>
    /// The special levels have to include the level that In starts, or the setting would not touch
    /// it.
    /// </summary>
    public static Stage OneColour =>
        In(Constant.SCENE_GAME, static data => data.RemoteConfig.special_level_config.value = new() { enabled = true, levels = [Level] });
    public static Stage WinterFood => In(Constant.SCENE_GAME, static data => data.RemoteConfig.enable_noel_items.value = true);
    public static Stage KoreanMarket => In(Constant.SCENE_GAME_KR, static _ => KoreaThemeConfig.Resolve(true, true));

    /// <summary>With star chests, served food sends stars to their counter.</summary>
    public static Stage Stars => In(Constant.SCENE_GAME, static data =>
    {
        data.RemoteConfig.live_ops_operation.value.starChests.enabled = true;
        // The delay gives the scene time to load, since the callback needs a GameDirector with
        // items on its board. It must stay below the LookAfter of 3 in In.
        data.After(2.5f, static () =>
        {
            foreach (var item in GameDirector.Instance.EntitiesManager.FrontLayerItems)
                GameDirector.Instance.StarController.HandleItemCompleted(item);
        });
    });

    private static Stage In(string scene, Action<DataManager> prepare) => new(() =>
    {
        GameScenes.Define();
        DataManager.Instance.PlayerData.level = Level;
        prepare(DataManager.Instance);
        Scenes.LoadAsync(scene);
    })
    { LookAfter = 3 };
}
