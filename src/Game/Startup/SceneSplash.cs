using LiveOps.UI;
using static LiveOps.GameBoostrap;

namespace LiveOps.Splash;

/// <summary>The first screen: it greets the player while the game gets ready, then opens the player's first scene.</summary>
public sealed partial class SceneSplash : Component
{
    private const float LongestWait = 7, LastStretch = 1, LogoLeaves = .25f;
    private const int FullBar = 100, HurryFactor = 10, FirstLevelAtHome = 2;

    private ProgressBar m_progressBar = null!;
    private SceneObject m_logo = null!;
    private Label m_txtVersion = null!;

    /// <summary>For developers: logs how long each of the first twenty combos would last on a gently falling curve.</summary>
    public static void ValidateComboDecayFormula()
    {
        for (var combo = 1; combo <= 20; combo++) Log.Info($"{combo}:{MathHelper.Round(GetCurrentComboDecayDuration(combo), 2)}");
    }

    private static float GetCurrentComboDecayDuration(int combo) => combo < 6 ? 11 - combo : 6 * MathF.Pow(.98f, combo - 5);

    protected override void OnStart() => Show().Forget();

    private async Task Show()
    {
        m_txtVersion.Text = $"Version: {Application.FullVersion}";
        m_progressBar.FillAmount = 0;
        m_progressBar.Max = FullBar;
        m_progressBar.Value = 0;
        var start = GameBoostrap.Instance!;
        Rehearsal.Run(start, Owner.DestroyToken).Forget(nameof(Rehearsal));
        await Fill(LongestWait, .8f, onSkip: () => start.CurInitState > InitState.InitPlayerData);
        await Fill(LastStretch, .2f);
        await Frames.Until(() => start.Initialized);
        m_progressBar.Value = FullBar;
        // The cover brings a logo of its own.
        _ = m_logo.Transform.TweenScale(0, LogoLeaves).SetEase(Ease.InBack).OnComplete(() => m_logo.SetActive(false));
        OpenFirstScene();
    }

    /// <summary>Fills a further share of the bar over some seconds, and hurries once the condition has held.</summary>
    private async Task Fill(float loadingDuration, float maxFillRatio, ConditionalDelegate? onSkip = null)
    {
        var from = m_progressBar.FillAmount;
        var speed = 1;
        for (var time = 0f; time < loadingDuration;)
        {
            time = MathF.Min(loadingDuration, time + Time.Delta * speed);
            m_progressBar.Value = MathF.Round((time / loadingDuration * maxFillRatio + from) * FullBar);
            if (onSkip?.Invoke() == true) speed = HurryFactor;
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
