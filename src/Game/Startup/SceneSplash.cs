using LiveOps.Data;
using LiveOps.UI;
using Runtime;
using Runtime.Definition;
using static LiveOps.GameBoostrap;

namespace LiveOps.Splash;

/// <summary>The first screen: it greets the player while the game gets ready, then opens the player's first scene.</summary>
public sealed partial class SceneSplash : Component
{
    private const float LongestWait = 7, LastStretch = 1, HurryFactor = 10, LogoLeaves = .25f;
    private const int FirstLevelAtHome = 2;

    private ProgressBar m_progressBar = null!;
    private SceneObject m_logo = null!;

    protected override void OnStart() => Show().Forget();

    private async Task Show()
    {
        var start = GameBoostrap.Instance!;
        // The player's data is there early: then the bar hurries.
        await Fill(0, .8f, LongestWait, onSkip: () => start.CurInitState > InitState.InitPlayerData);
        await Fill(.8f, 1, LastStretch);
        await Frames.Until(() => start.Initialized);
        // The cover brings a logo of its own.
        _ = m_logo.Transform.TweenScale(0, LogoLeaves).SetEase(Ease.InBack).OnComplete(() => m_logo.SetActive(false));
        OpenFirstScene();
    }

    private async Task Fill(float from, float to, float loadingDuration, Func<bool>? onSkip = null)
    {
        for (var time = 0f; time < loadingDuration;)
        {
            time += Time.Delta * (onSkip?.Invoke() == true ? HurryFactor : 1);
            m_progressBar.FillAmount = float.Lerp(from, to, MathF.Min(1, time / loadingDuration));
            await Frames.Next();
        }
    }

    /// <summary>Opens the game scene for new players, and home for everybody else.</summary>
    private static void OpenFirstScene()
    {
        var level = DataManager.Instance.PlayerData.level;
        var isNew = level < FirstLevelAtHome;
        MasterUIRoot.Instance.StartLoadingScreenForNewScene(
            isNew ? KoreaThemeConfig.GameScene : Constant.SCENE_HOME_MENU, null, (isNew ? "Loading Level " : "Loading Menu ") + level, -1);
    }
}
