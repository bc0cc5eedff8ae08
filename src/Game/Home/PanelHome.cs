using Analytics;
using LiveOps.Data;
using Runtime.UI;

namespace LiveOps.UI;

/// <summary>The ground that all popups of the home screen stand on.</summary>
public sealed class PanelHome : PanelRoot
{
    private readonly PopupSetting m_popupSetting = PopupSetting.Build();

    /// <summary>Called once when the last popup is gone, and forgotten then.</summary>
    public event Action? OnAllChildPanelsCleared;

    protected override void OnAnyChildHide(PanelController pPanel)
    {
        base.OnAnyChildHide(pPanel);
        if (IsBusy()) return;
        var cleared = OnAllChildPanelsCleared;
        OnAllChildPanelsCleared = null;
        cleared?.Invoke();
    }

    /// <summary>The turn of popups that come unasked when the player arrives; they are paced by the number of arrivals.</summary>
    public async Task ShowOnHomeMenuStartPopups()
    {
        DataManager.Transitioned.NumberOfTimesReturnedToMainMenu++;
        await Frames.Next(Owner.DestroyToken);
    }

    public void ShowPanelSetting()
    {
        Tracker.LogEvent(Feature_UI_TRACK.ClickAtHome("_settings"));
        PushPanelToTop(m_popupSetting);
    }

    public void ShowPanelBuyLive() => PushInternalPanel<PopupBuyLive>(typeof(PanelHome));
    public void ShowPanelStartGame() => PushInternalPanel<PopupStartGame>(typeof(PanelHome));
}
