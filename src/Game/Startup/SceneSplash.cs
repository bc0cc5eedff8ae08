using LiveOps.Data;
using LiveOps.UI;
using Runtime;
using Runtime.Definition;
using static LiveOps.GameBoostrap;

namespace LiveOps.Splash;

/// <summary>The first screen: it greets the player while the game gets ready, then opens the player's first scene.</summary>
public sealed partial class SceneSplash : Component
{
    private const float LongestWait = 7, LastStretch = 1, HurryFactor = 10;
    private const int FirstLevelAtHome = 2;

    private GameBoostrap _boostrap = null!;
    private ProgressBar m_progressBar = null!;

    protected override void OnStart() => Show().Forget();

    private async Task Show()
    {
        // The player's data is there early: then the bar hurries.
        await Fill(0, .8f, LongestWait, () => _boostrap.CurInitState > InitState.InitPlayerData);
        await Fill(.8f, 1, LastStretch, static () => false);
        await Frames.Until(() => _boostrap.Initialized);
        OpenFirstScene();
    }

    private async Task Fill(float from, float to, float seconds, Func<bool> hurry)
    {
        for (var time = 0f; time < seconds;)
        {
            time += Time.Delta * (hurry() ? HurryFactor : 1);
            m_progressBar.FillAmount = float.Lerp(from, to, MathF.Min(1, time / seconds));
            await Frames.Next();
        }
    }

    /// <summary>New players are in the middle of the game at once; everybody else comes home.</summary>
    private static void OpenFirstScene()
    {
        var level = DataManager.Instance.PlayerData.level;
        var isNew = level < FirstLevelAtHome;
        MasterUIRoot.Instance.StartLoadingScreenForNewScene(
            isNew ? KoreaThemeConfig.GameScene : Constant.SCENE_HOME_MENU, null, (isNew ? "Loading Level " : "Loading Menu ") + level, -1);
    }
}
