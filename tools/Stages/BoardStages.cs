/*
 * Opens the game scene at level 1, 2 or 3, writing the level into the player data before it starts
 * the load.
 */
using LiveOps.Data;
using Runtime.Definition;
using Runtime.Gameplay.Manager;

namespace Stages;

[Stages]
public static class BoardStages
{
    public static Stage Level1 => Play(1);
    public static Stage Level2 => Play(2);
    public static Stage Level3 => Play(3);

    private static Stage Play(int level) => new(() =>
    {
        GameScene.Define();
        DataManager.Instance.PlayerData.level = level;
        Scenes.LoadAsync(Constant.SCENE_GAME);
    })
    { LookAfter = 4 };
}
