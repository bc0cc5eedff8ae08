using Desktop.Services;
using LiveOps;
using LiveOps.UI;
using Runtime.Definition;
using Runtime.Gameplay;
using Stages;

namespace GameTests;

/// <summary>Starts the game as the program does, and then only taps what a player sees.</summary>
public abstract class RoadPlayer : PlayerSession
{
    protected static bool IsAtHome => Scenes.Active.Name == Constant.SCENE_HOME_MENU;
    /// <summary>The board answers taps, be it to the lesson.</summary>
    private static bool IsAtBoard =>
        Director.IsAlive() && Director.LevelLoaded
            && (Director.HasAllowLevelInteraction || Director.Tutorial is { step1.Owner.ActiveSelf: true });

    protected (int Level, int Coins, int Lives) Owned => (Data.PlayerData.level, Data.PlayerData.coins, Data.PlayerData.live);

    /// <summary>From the icon on the desktop to the first screen that answers.</summary>
    protected void StartProgram()
    {
        App.Step();
        OutsideServices.Plug();
        GameScenes.Open();
        App.RunUntil(static () => IsAtHome || IsAtBoard, limit: 7, "the first screen");
        WaitForCover();
    }

    protected void Restart()
    {
        KillAndRestart();
        StartProgram();
    }

    /// <summary>Waits for a button, and taps it when nothing covers it any more.</summary>
    protected void Tap(string button)
    {
        App.RunUntil(() => Sees(button) && App.Find(button) is var seen && WorldPoint.ScreenArea(seen.Rect).Size.X > 0
            && seen.GetInParents<CanvasGroup>() is null or { Interactable: true, TakesTaps: true }, limit: 8, button);
        WaitForCover();
        App.Run(.4f);
        App.Tap(button);
    }

    private void WaitForCover() => App.RunUntil(static () => !MasterUIRoot.Instance.IsLoading, limit: 5, "the cover to open");

    protected void WaitFor(string thing) => App.RunUntil(() => Sees(thing), limit: 10, thing);
    protected void WaitForHome() => App.RunUntil(static () => IsAtHome, limit: 5, "home");
    protected void WaitForLevel(int level) =>
        App.RunUntil(() => IsAtBoard && Director.CurrentPlayingLevel == level, limit: 8, $"level {level}");

    /// <summary>Serves what the boxes want until the level is decided.</summary>
    protected void PlayToWin()
    {
        var player = new AttentivePlayer();
        var lastTap = Time.Now;
        Play(() =>
        {
            var item = player.Choose((float)(Time.Now - lastTap));
            if (item != null) lastTap = Time.Now;
            return item;
        });
    }

    /// <summary>Takes nothing but food that no box wants.</summary>
    protected void PlayToLose() => Play(static () =>
        Director.EntitiesManager.FrontLayerItems.Find(static item =>
            !Director.BoxesContainer.ActiveBoxes.Exists(box => box.ID == item.ID)));

    /// <summary>One tap on the board, when it takes any.</summary>
    protected void ServeNext(Func<GoodsItem?>? choose = null)
    {
        if (!Director.IsAlive()) return;
        if (Director.IsReadyForTap && (choose ?? Director.ChooseItemToTap)() is { } item) App.Tap(item, allowOthers: true);
        else if (Director.Tutorial.IsAlive() && !Director.HasAllowLevelInteraction) App.Tap(Vector2.One);
    }

    private void Play(Func<GoodsItem?>? choose = null) => App.RunUntil(() =>
    {
        ServeNext(choose);
        return Director.IsGameEnded;
    }, limit: 200, "the end of the level");
}
