/*
 * Registers the builders of both chest buttons and both info popups under their class names, so
 * renaming a class changes its key.
 */
using LiveOps.UI;

namespace LiveOps;

public static partial class GameScenes
{
    static partial void DefineChests()
    {
        Assets.Register(nameof(LevelChestButton), LevelChestButton.Build);
        Assets.Register(nameof(StarChestButton), StarChestButton.Build);
        Assets.Register(nameof(PopupLevelChestInfo), PopupLevelChestInfo.Build);
        Assets.Register(nameof(PopupStarChestInfo), PopupStarChestInfo.Build);
    }
}
