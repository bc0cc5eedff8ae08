using LiveOps.UI;
using Runtime.Manager;

namespace Runtime.Gameplay.Manager;

/// <summary>What follows when something is decided about the level: it begins, goes on, gives way to another, or is left.</summary>
public sealed partial class GameDirector
{
    private void OnGameActionProceeded(GameActionType levelActionType)
    {
        switch (levelActionType)
        {
            case GameActionType.LevelStarted:
                TutorialManager.Instance.StopAllTutorials();
                OnLevelStarted().Forget(ToString());
                break;
            case GameActionType.LevelContinued when Phase == LevelPhase.Lost:
                ContinueLevel().Forget(ToString());
                break;
            case GameActionType.LevelReplayed or GameActionType.LevelNext when Phase != LevelPhase.Left:
                Phase = LevelPhase.Left;
                MasterUIRoot.Instance.StartLoadingScreenForNewLevel(OnMiddleLoadLevelAppeared,
                    $"Loading Level {Player.level}", CurrentPlayingLevel);
                break;
            case GameActionType.ReturnHome when Phase != LevelPhase.Left:
                Phase = LevelPhase.Left;
                MasterUIRoot.Instance.StartLoadingScreenForNewScene(
                    Constant.SCENE_HOME_MENU, DisposeManagers, $"Loading Menu {Player.level}", CurrentPlayingLevel);
                break;
        }
    }

    private async Task OnLevelStarted()
    {
        Reports.Started();
        LevelStartTime = Time.Now;
        foreach (var manager in _managers) manager.HandleLevelStarted();
        // The box row belongs to the scene, the animating system to the level: only the scene's first level waits for the row.
        var token = Flow;
        await Frames.Until(() => !AnimatingSystem.IsAnimating(), token);
        if (CurrentPlayingLevel != 1 || !Tutorial.IsAlive() || IsInAutoPlayMode)
        {
            HasAllowLevelInteraction = true;
            return;
        }
        await Frames.Until(() => !BoxesContainer.IsAnimating, token); // the lesson fills one of them
        Tutorial.StartTutorial(LevelLoader.LevelParent, token);
    }

    // Developers step through the levels with these.
    public void NextLevel() => StepLevel(1);
    public void PreviousLevel() => StepLevel(-1);
    public void ResetLevel() => StepLevel(0);

    private void StepLevel(int levels)
    {
        if (Phase == LevelPhase.Left || MasterUIRoot.Instance.IsLoading) return;
        if (levels != 0) PlayerModel.SetLevel(Math.Max(1, Player.level + levels));
        EventDispatcher.GameActionProceeded?.Invoke(GameActionType.LevelNext);
    }
}
