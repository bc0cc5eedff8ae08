using LiveOps.Data;
using Runtime.Definition;
using Runtime.Gameplay.Manager;

namespace Stages;

/// <summary>The screens around a level, over the level itself.</summary>
[Stages]
public static class LevelScreenStages
{
    private const float LevelStart = 3;

    /// <summary>A player with a purse to spend from, at a level that has just begun.</summary>
    private static Stage At(int level, Action<GameEventDispatcher>? begin = null, float lookAfter = 1) => new(() =>
    {
        GameScene.Define();
        var data = DataManager.Instance;
        (data.PlayerData.level, data.PlayerData.coins) = (level, 2450);
        Scenes.LoadAsync(Constant.SCENE_GAME);
        if (begin != null) data.After(LevelStart, () => begin(GameDirector.EventDispatcher));
    }) { LookAfter = LevelStart + lookAfter };

    public static Stage Hud => At(11);
    public static Stage WinEffect => At(48, static hub => hub.GameResultDisplayed!(true), 1.4f);
    public static Stage WinReward => At(48, static hub => hub.GameResultDisplayed!(true), 5);
}
