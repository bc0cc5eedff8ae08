/*
 * Writes level and coins into the player data before it builds the home scene, so the screen is
 * built with them.
 */
using LiveOps.Data;
using LiveOps.UI;

namespace Stages;

/// <summary>The home screen and its parts.</summary>
[Stages]
public static class HomeStages
{
    private static void Open(int level, int coins = 2450)
    {
        var player = DataManager.Instance.PlayerData;
        (player.level, player.coins) = (level, coins);
        HomeScene.Build(Scenes.Active);
    }

    public static Stage Home => new(() => Open(4)) { LookAfter = 1 };
}
