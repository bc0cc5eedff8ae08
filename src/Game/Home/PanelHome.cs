using Analytics;
using LiveOps.Data;
using Runtime.Definition;

namespace LiveOps.UI;

/// <summary>The ground that all popups of the home screen stand on.</summary>
public sealed class PanelHome : PanelRoot
{
    private readonly PopupSetting m_popupSetting = PopupSetting.Build();

    public void ShowPanelSetting()
    {
        Tracker.LogEvent(Feature_UI_TRACK.ClickAtHome("_settings"));
        PushPanelToTop(m_popupSetting);
    }

    public void ShowPanelBuyLive()
    {
        if (!TryOpen("PopupBuyLive")) MessagesManager.Instance.ShowToast(LocalizationCommon.Get(LocalizationCommon.Coming_soon));
    }

    public void ShowPanelStartGame()
    {
        if (TryOpen("PopupStartGame")) return;
        MasterUIRoot.Instance.StartLoadingScreenForNewScene(Constant.SCENE_GAME, null, $"Loading Level {DataManager.Instance.PlayerData.level}", -1);
    }

    /// <summary>Opens a panel that is made elsewhere, if it is there.</summary>
    private bool TryOpen(string name) => Assets.Load<PanelController>(name) is { } panel && PushPanelToTop(panel) != null;
}
