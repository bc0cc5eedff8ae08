using Analytics;
using LiveOps.Data;
using Runtime.Manager;

namespace LiveOps.UI;

/// <summary>The page that the player comes home to: the stall, the way into the next level, and the events.</summary>
public sealed partial class PageMain : SnapScrollPage
{
    /// <summary>The player's level when this page was last opened; 0 before.</summary>
    private static int m_PreviousLevel;

    static PageMain() => App.Stopped += static () => m_PreviousLevel = 0;

    public override Tab page => Tab.Main;

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnPlay.Clicked += OnButtonPlayClicked;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        var level = DataManager.Instance.DataCurrentLevel;
        var remote = DataManager.Instance.RemoteConfig;
        var isBonus = remote.leveling_config.GetLevel(level - 1)?.level.hollberdJamLevelInfo.isHollberdJamLevel == true;
        SetupPlayButton(isBonus, remote.IsSpecialLevel, LevelManager.Instance.GetLevelDifficultType(level));
    }

    protected override void OnStart()
    {
        var level = DataManager.Instance.PlayerData.level;
        if (m_PreviousLevel > 0 && m_PreviousLevel < level) m_levelShowcase.Init(level - 1, level);
        else m_levelShowcase.Init(level);
        m_PreviousLevel = level;
    }

    public void OnButtonPlayClicked()
    {
        Tracker.LogEvent(Feature_UI_TRACK.ClickAtHome("_play"));
        HomeUIRoot.PanelHome?.ShowPanelStartGame();
    }
}
