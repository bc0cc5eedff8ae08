using Analytics;
using LiveOps.Data;

namespace LiveOps.UI;

public sealed partial class HomeUIRoot
{
    /// <summary>Seconds until the loading cover has opened, and what flies can be seen.</summary>
    private const float CoverTime = .8f;

    /// <summary>Called once in a visit, when nothing flies and nothing is open any more.</summary>
    public event Action? onHomeUIIsReady;

    /// <summary>Lessons wait for this: false until what flies in and what pops up at the player's arrival is over.</summary>
    public bool AllowTutorialSequences { get; private set; }

    private async Task RunMenuStartupSequenceAsync()
    {
        var level = DataManager.Instance.PlayerData.level;
        Tracker.LogEventScreenTracking(new() { screen_name = $"Reward Menu {level}" });
        await WaitForTweenItemsAsync();
        await m_panelHome.ShowOnHomeMenuStartPopups();
        await UntilIdle();
        AllowTutorialSequences = true;
        Tracker.LogEventScreenTracking(new() { screen_name = $"Menu {level}" });
        if (DataManager.Transitioned.IsAutoPlayActive) PageMain.OnButtonPlayClicked();
        onHomeUIIsReady?.Invoke();
    }

    /// <summary>What was won since the last visit flies into its counter. The player need not wait for it: the balance is saved.</summary>
    private async Task WaitForTweenItemsAsync()
    {
        await Frames.Seconds(CoverTime, Owner.DestroyToken);
        await Frames.Until(() => !m_panelHome.IsBusy(queueInvolved: true), Owner.DestroyToken);
        try
        {
            _flights.TweenCoin();
            _flights.TweenLive();
            _flights.TweenInfLive(null, null, IDs.inf_Live, 0);
            foreach (var booster in Enum.GetValues<IDs.Booster>()) _flights.TweenBooster(booster);
        }
        catch (Exception error)
        {
            Log.Exception(error, ToString());
            coinView.RefreshNow();
            liveView.RefreshNow();
        }
        await UntilIdle();
    }

    private Task UntilIdle() => Frames.Until(() => !_flights.Processing && !m_panelHome.IsBusy(queueInvolved: true), Owner.DestroyToken);
}
