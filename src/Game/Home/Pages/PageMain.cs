using Analytics;
using Runtime.Manager;

namespace LiveOps.UI;

/// <summary>The page that the player comes home to: the stall, the way into the next level, and the events.</summary>
public sealed partial class PageMain : SnapScrollPage
{
    /// <summary>The player's level when this page was last opened; 0 before.</summary>
    private static readonly PerRun<int> m_PreviousLevel = new();

    public override Tab page => Tab.Main;

    protected override void OnCreated()
    {
        base.OnCreated();
        SetupPlayButtonEvents();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        var level = DataManager.Instance.DataCurrentLevel;
        var remote = DataManager.Instance.RemoteConfig;
        var isBonus = remote.leveling_config.GetLevel(level - 1)?.level.hollberdJamLevelInfo.isHollberdJamLevel == true;
        SetupPlayButton(isBonus, remote.IsSpecialLevel);
    }

    private void SetupPlayButton(bool isHollberdJam, bool isSpecialLevel)
    {
        glowFrame.SetActive(isHollberdJam || isSpecialLevel);
        descTxt.FontSize = isHollberdJam || isSpecialLevel ? 84 : 120;
        descTxt.Localize(isHollberdJam
            ? LocalizationCommon.BonusLevel
            : isSpecialLevel ? LocalizationCommon.SpecialLevel : LocalizationCommon.Play);
        m_levelTxt.Localize(LocalizationCommon.Level_X, DataManager.Instance.PlayerData.level);
        SetupDifficultyContext(isHollberdJam, isSpecialLevel);
    }

    /// <summary>The colour tells the difficulty of every level, the plate below only that of an ordinary one.</summary>
    private void SetupDifficultyContext(bool isHollberdJam, bool isSpecialLevel)
    {
        var difficulty = LevelManager.Instance.GetLevelDifficultType(DataManager.Instance.DataCurrentLevel);
        var isSuper = DifficultyNames.IsSuperHard(difficulty);
        var isHard = DifficultyNames.IsHard(difficulty);
        m_ground.Sprite = Art.Get(isSuper ? "btn-red" : isHard ? "btn-violet" : "btn-green");
        m_decoration.Sprite = Art.Get(isSuper ? "deco-super" : isHard ? "deco-hard" : "deco-normal");
        m_decoration.SetNativeSize();
        m_decoration.Top(44 - m_decoration.Rect.Height);
        m_decoration.SetActive(isHard || isSpecialLevel);
        descTxt.Style = TextStyle.Play with { Outline = isSuper ? "#74143A" : isHard ? "#3A1D8A" : "#14562F" };
        m_levelTxt.Style = descTxt.Style with { FillBottom = null };
        diffTxt.Localize(isSuper ? LocalizationCommon.Super_Hard : LocalizationCommon.Hard);
        diffTxt.SetActive(isHard && !isHollberdJam && !isSpecialLevel);
    }

    protected override void OnStart()
    {
        var level = DataManager.Instance.PlayerData.level;
        if (m_PreviousLevel.Value > 0 && m_PreviousLevel.Value < level) m_levelShowcase.Init(level - 1, level);
        else m_levelShowcase.Init(level);
        m_PreviousLevel.Value = level;
        CheckSideButtons().Forget(ToString());
    }

    protected override void OnFrame() => m_btnPlay.Interactable = !TutorialManager.Instance.IsBusy;

    public void OnButtonPlayClicked()
    {
        Tracker.LogEvent(Feature_UI_TRACK.ClickAtHome("_play"));
        HomeUIRoot.PanelHome?.ShowPanelStartGame();
    }
}
