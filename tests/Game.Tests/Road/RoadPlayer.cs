using System.Numerics;
using Desktop.Services;
using Engine;
using LiveOps;
using Runtime.Definition;
using Runtime.Gameplay;
using Runtime.Gameplay.Manager;

namespace GameTests;

/// <summary>Starts the game as the program does, and then only taps what a player sees.</summary>
public abstract class RoadPlayer : PlayerSession
{
    protected static GameDirector Director => GameDirector.Instance;
    protected static bool IsAtHome => Scenes.Active.Name == Constant.SCENE_HOME_MENU;
    /// <summary>The board answers taps, be it to the lesson.</summary>
    private static bool IsAtBoard => Director.IsAlive() && Director.LevelLoaded && (Director.HasAllowLevelInteraction || Director.Tutorial is { step1.Owner.ActiveSelf: true });

    protected (int Level, int Coins, int Lives) Owned => (Data.PlayerData.level, Data.PlayerData.coins, Data.PlayerData.live);

    /// <summary>From the icon on the desktop to the first screen that answers.</summary>
    protected void StartProgram()
    {
        App.Step();
        OutsideServices.Plug();
        GameScenes.Open();
        App.RunUntil(static () => IsAtHome || IsAtBoard, limit: 7, "the first screen");
        App.Run(.6f); // the cover opens
    }

    protected void Restart()
    {
        KillAndRestart();
        StartProgram();
    }

    protected bool Sees(string path)
    {
        try { return App.Find(path) != null; }
        catch (InvalidOperationException) { return false; }
    }

    /// <summary>Waits until a button can be tapped, and taps it.</summary>
    protected void Tap(string button)
    {
        App.RunUntil(() => Sees(button) && App.Find(button).GetInParents<CanvasGroup>() is not { Interactable: false }, limit: 8, button);
        App.Run(.4f);
        App.Tap(button);
    }

    protected void WaitFor(string thing) => App.RunUntil(() => Sees(thing), limit: 10, thing);
    protected void WaitForHome() => App.RunUntil(static () => IsAtHome, limit: 5, "home");
    protected void WaitForLevel(int level) => App.RunUntil(() => IsAtBoard && Director.CurrentPlayingLevel == level, limit: 8, $"level {level}");

    /// <summary>Serves what the boxes want until the level is decided.</summary>
    protected void PlayToWin() => Play(static () => Director.ChooseItemToTap());

    /// <summary>Takes nothing but food that no box wants.</summary>
    protected void PlayToLose() => Play(static () =>
        Director.EntitiesManager.FrontLayerItems.Find(static item => !Director.BoxesContainer.ActiveBoxes.Exists(box => box.ID == item.ID)));

    private void Play(Func<GoodsItem?> choose)
    {
        App.RunUntil(() =>
        {
            if (Director.IsReadyForTap && choose() is { } item) App.Tap(item, allowOthers: true);
            else if (Director.Tutorial.IsAlive() && !Director.HasAllowLevelInteraction) App.Tap(Vector2.One);
            return Director.IsGameEnded;
        }, limit: 200, "the end of the level");
    }
}
