using Analytics;
using LiveOps.Data;

namespace LiveOps.UI;

public sealed partial class HomeUIRoot
{
    /// <summary>Seconds until the loading cover has opened, and what flies can be seen.</summary>
    private const float CoverTime = .8f;

    /// <summary>What was won since the last visit flies into its counter. The player need not wait for it: the balance is saved.</summary>
    private async Task RunMenuStartupSequenceAsync()
    {
        var (level, end) = (DataManager.Instance.PlayerData.level, Owner.DestroyToken);
        Tracker.LogEventScreenTracking(new() { screen_name = $"Reward Menu {level}" });
        await Frames.Seconds(CoverTime, end);
        _flights.TweenCoin();
        _flights.TweenLive();
        _flights.TweenInfLive(null, null, IDs.inf_Live, 0);
        await Frames.Until(() => !_flights.Processing && !m_panelHome.IsBusy(queueInvolved: true), end);
        Tracker.LogEventScreenTracking(new() { screen_name = $"Menu {level}" });
        if (DataManager.Transitioned.IsAutoPlayActive) _pageMain.OnButtonPlayClicked();
    }
}
