using Analytics;
using Runtime.Manager;

namespace LiveOps.UI;

// The arrival at home: fly-ins, start popups, tutorials.
public sealed partial class HomeUIRoot
{
    /// <summary>Seconds until the loading cover, which keeps the taps till then, has opened and the flights can be seen.</summary>
    private const float CoverTime = .6f;

    /// <summary>Raised once in a visit, when nothing flies and nothing is open any more.</summary>
    public event Action? onHomeUIIsReady;

    /// <summary>True from the moment the arrival queues its flights.</summary>
    public bool HaveFlyInsBegun { get; private set; }

    /// <summary>False until the fly-ins and the start popups are over. Tutorials wait for it.</summary>
    public bool AllowTutorialSequences { get; private set; }

    /// <summary>True once <see cref="onHomeUIIsReady"/> has been raised.</summary>
    public bool IsReady { get; private set; }

    /// <summary>True while nothing flies, and no panel is open or queued.</summary>
    public bool IsIdle => !flights.Processing && !PageMain.CollectionItemBar.Processing && !m_panelHome.IsBusy(queueInvolved: true);

    private async Task RunMenuStartupSequenceAsync()
    {
        var level = DataManager.Instance.PlayerData.level;
        Tracker.LogScreen($"Reward Menu {level}");
        await WaitForTweenItemsAsync();
        await Frames.Next(Owner.DestroyToken);
        await UntilIdle();
        await m_panelHome.ShowOnHomeMenuStartPopups();
        await UntilIdle();

        AllowTutorialSequences = true;
        await Frames.Count(2, Owner.DestroyToken);
        await Frames.Until(static () => !TutorialManager.Instance.IsBusy, Owner.DestroyToken);
        await UntilPanelsAreClosed();

        Tracker.LogScreen($"Menu {level}");
        if (DataManager.Transitioned.IsAutoPlayActive) PageMain.OnButtonPlayClicked();
        IsReady = true;
        Guard.Run(() => onHomeUIIsReady?.Invoke(), this);
        m_panelHome.OnHomeUIIsReady();
    }

    /// <summary>
    /// Flies what was won since the last visit to where it counts, and opens full chests. The menu takes no taps meanwhile.
    /// </summary>
    private async Task WaitForTweenItemsAsync()
    {
        await Frames.Seconds(CoverTime, Owner.DestroyToken);
        await Frames.Until(() => PageMain.initialized, Owner.DestroyToken);
        await UntilPanelsAreClosed();
        m_mainMenuGroup.BlocksPointer = false;
        HaveFlyInsBegun = true;
        try
        {
            TweenCounters();
            foreach (var feature in HomeFeatures.All) Guard.Run(() => feature.OnArrival(this), feature);
            await UntilFlightsHaveLanded();
            await OpenFullChest(PageMain.BtnLevelChest);
            await OpenFullChest(PageMain.BtnStarChest);
        }
        finally
        {
            m_mainMenuGroup.BlocksPointer = true;
        }
    }

    private async Task UntilFlightsHaveLanded()
    {
        while (!IsIdle)
        {
            if (flights.IsAboutToEnd && !m_panelHome.IsBusy(queueInvolved: true))
                (Full(PageMain.BtnLevelChest) ?? Full(PageMain.BtnStarChest))?.Wake();
            await Frames.Next(Owner.DestroyToken);
        }
    }

    private void TweenCounters()
    {
        try
        {
            flights.TweenCoin();
            flights.TweenLive();
            flights.TweenInfLive(null, null, IDs.inf_Live, 0);
            foreach (var booster in Enum.GetValues<IDs.Booster>()) flights.TweenBooster(booster);
        }
        catch (Exception error)
        {
            Log.Exception(error, ToString());
            coinView.RefreshNow();
            liveView.RefreshNow();
        }
    }

    private Task OpenFullChest(ChestButton? chest)
    {
        Guard.Run(() => Full(chest)?.Get<ChestTweenComponentBase>()?.PlayChestOpenTween(), this);
        return UntilFlightsHaveLanded();
    }

    /// <summary>The chest if it is about to open. One that is out of sight, because the player has turned the page, waits for a tap.</summary>
    private static ChestButton? Full(ChestButton? chest) => chest is { IsActiveAndEnabled: true, IsAvailable: true } ? chest : null;

    private Task UntilPanelsAreClosed() => Frames.Until(() => !m_panelHome.IsBusy(queueInvolved: true), Owner.DestroyToken);

    private Task UntilIdle() => Frames.Until(() => IsIdle, Owner.DestroyToken);
}
