using Analytics;
using Runtime.UI;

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

    public void ShowPanelBuyLive() => PushInternalPanel<PopupBuyLive>(typeof(PanelHome));
    public void ShowPanelStartGame() => PushInternalPanel<PopupStartGame>(typeof(PanelHome));
}
