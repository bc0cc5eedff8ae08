using Analytics;
using LiveOps.Data;
using Runtime.Definition;

namespace LiveOps.UI;

/// <summary>The ground that all popups of the home screen stand on.</summary>
public sealed class PanelHome : PanelRoot
{
    public void ShowPanelSetting()
    {
        Tracker.LogEvent(Feature_UI_TRACK.ClickAtHome("_settings"));
    }

    public void ShowPanelBuyLive() { }

    public void ShowPanelStartGame()
    {
        MasterUIRoot.Instance.StartLoadingScreenForNewScene(Constant.SCENE_GAME, null, $"Loading Level {DataManager.Instance.PlayerData.level}", -1);
    }
}
