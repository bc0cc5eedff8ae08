using LiveOps.Data;
using Runtime.Gameplay.Manager;
using Runtime.UI;
using Toolkit;

namespace Stages;

/// <summary>The screens around a level, over a picture of the stall.</summary>
[Stages]
public static class LevelScreenStages
{
    /// <summary>The screen at a player level, with a purse to spend from.</summary>
    private static MainScreen Ground(int level)
    {
        LevelPanels.Define();
        var data = DataManager.Instance;
        data.PlayerModel.SetLevel(level);
        data.PlayerData.coins = 2450;
        Scenes.Active.Add(Ui.Screen("Stall", -10).With([new Image("bg-stall-wide") { Covers = true }]));
        var screen = MainScreen.Build();
        Scenes.Active.Add(screen.Owner.Parent!);
        return screen;
    }

    private static Stage Of(int level, Action<GameEventDispatcher> begin, float lookAfter = 1) => new(() =>
    {
        var screen = Ground(level);
        screen.After(.05f, () => begin(GameDirector.EventDispatcher));
    }) { LookAfter = lookAfter };

    public static Stage Hud => Of(11, static hub => hub.GameActionProceeded!(Runtime.Definition.GameActionType.LevelStarted));
    public static Stage WinEffect => Of(48, static hub => hub.GameResultDisplayed!(true), 1.4f);
    public static Stage WinReward => Of(48, static hub => hub.GameResultDisplayed!(true), 5);
}
