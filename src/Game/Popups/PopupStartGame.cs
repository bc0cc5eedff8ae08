/*
 * Runs the popup from showing to the loading of the game scene. BeforeShowing clears the start
 * guard, refreshes the streak, caption and height, and then resets the power-up choice. Both ways
 * to start pass through HandleStartGame, which asks for a life, and end in StartGame, which lets
 * one call through for each showing.
 */
using Runtime.UI;

namespace LiveOps.UI;

/// <summary>Before a level: the player picks power-ups, perhaps watches a video for more, and starts. It takes a life to start.</summary>
public sealed partial class PopupStartGame : AnimatedPanelController
{
    private const int StreakSteps = 3;
    /// <summary>What the bar showed last in this launch: it grows from there.</summary>
    private static readonly PerRun<float> m_PreviousFillAmount = new();

    /// <summary>One showing starts one level, also when a video pays after "Start" has been pressed.</summary>
    private bool m_hasStarted;
    /// <summary>
    /// Frame height without the explanation. Refresh sets it before it calls ShowInfo, which reads
    /// it.
    /// </summary>
    private float m_height;

    private static DataManager Data => DataManager.Instance;
    private static LiveOpsOperationConfig WinStreak => Data.RemoteConfig.live_ops_operation.value.winStreak;

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnStart.Clicked += BtnStart_Pressed;
        m_btnPlayWithAds.Clicked += BtnPlayWithAds_Pressed;
        m_btnInfo.Clicked += BtnInfo_Pressed;
        foreach (var button in m_powerUps.Buttons) button.Pressed += m_powerUpCaption.Show;
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        m_hasStarted = false;
        Refresh();
        m_powerUps.BeforeShowing();
    }

    protected override void AfterShowing()
    {
        base.AfterShowing();
        // Gets the same handler as the button, so the life check and the start guard hold here
        // too.
        this.AnswerOnAutoPlay(BtnStart_Pressed, .5f);
    }

    private void Refresh()
    {
        RefreshWinStreak();
        m_powerUpCaption.ShowNewest();
        // The result of the video button's Refresh decides whether room is added for it, so the
        // call is needed for the layout as well.
        m_height = Height + (m_btnPlayWithAds.Refresh() ? VideoHeight : 0) + (WinStreak.enabled ? StreakHeight : 0);
        ShowInfo(false);
    }

    private void RefreshWinStreak()
    {
        m_winStreak.SetActive(WinStreak.enabled);
        var active = Data.IsWinStreakActive;
        m_lockedGroup.SetActive(!active);
        m_unlockedGroup.SetActive(active);
        m_txtLock.Text = LocalizationCommon.Get(LocalizationCommon.Unlock_at_level_x, WinStreak.unlockLevel);
        // While the streak is locked, the bar, the icon and the remembered fill stay untouched.
        if (!active) return;

        var streak = Math.Min(Data.PlayerData.winStreak, StreakSteps);
        // No win and one win both give index 0; five wins are capped to three above and give index
        // 2, the last picture.
        winStreakIcon.Sprite = Art.Get(m_winStreakSprites[Math.Max(streak - 1, 0)]);
        var from = m_PreviousFillAmount.Value;
        var to = streak / (float)StreakSteps;
        m_winStreakProgressBar.Max = StreakSteps;
        m_winStreakProgressBar.Value = streak;
        // Without growth there is nothing to animate, and the value set above stands.
        if (to <= from) return;
        m_winStreakProgressBar.FillAmount = from;
        // The growth doubles as the duration in seconds: from 1/3 to 2/3 takes .33, while a rest
        // of .07 after an interrupted run takes .2. Each step stores what it shows, so the next
        // showing goes on from there.
        Tween.Share(Math.Clamp(to - from, .2f, 1),
            share => m_winStreakProgressBar.FillAmount = m_PreviousFillAmount.Value = float.Lerp(from, to, share))
            .SetEase(Ease.OutQuad).SetDelay(PopIn.Seconds).SetUnscaled().SetTarget(Owner);
    }

    private void BtnStart_Pressed() => HandleStartGame(StartGame);
    private void BtnPlayWithAds_Pressed() => HandleStartGame(WatchVideo);
    private void BtnInfo_Pressed() => ShowInfo(true);

    private void HandleStartGame(Action onEnoughLives)
    {
        // Stops a second press before it can open a video or the popup that sells lives.
        if (m_hasStarted) return;
        if (Data.HasEnoughLives) onEnoughLives();
        else this.PopupRoot()?.Open<PopupBuyLive>();
    }

    private void WatchVideo() => m_btnPlayWithAds.Watch("watch_ads_play_level", StartGame);

    private void StartGame()
    {
        // The video calls back here directly, past the check in HandleStartGame, so the guard is
        // needed again.
        if (m_hasStarted) return;
        m_hasStarted = true;
        Lock(true);
        DataManager.Transitioned.ResetAtEndMenu();
        MasterUIRoot.Instance.StartLoadingScreenForNewScene(KoreaThemeConfig.GameScene, null, $"Loading Level {Data.CurrentLevel}", -1);
    }

    /// <summary>
    /// Switches box, height and title together. The box's own active flag is the only record of the
    /// state, and BtnBack_Pressed reads it.
    /// </summary>
    private void ShowInfo(bool shown)
    {
        m_winStreakInfo.SetActive(shown);
        this.SetFrameHeight(shown ? MathF.Max(m_height, InfoHeight) : m_height);
        if (shown) this.LocalizeTitle(LevelTexts.WinStreak);
        else this.LocalizeTitle(LocalizationCommon.Level_X, Data.CurrentLevel);
    }

    /// <summary>The explanation closes first.</summary>
    protected override void BtnBack_Pressed()
    {
        if (m_winStreakInfo.ActiveSelf) ShowInfo(false);
        else base.BtnBack_Pressed();
    }

    /// <summary>Escape closes the whole popup, also while the explanation is shown.</summary>
    protected override void OnBackKey() => Back();
}
