namespace LiveOps.UI;

// The screens of the win-streak race are loaded when they are first needed.
public sealed partial class PanelHome
{
    private readonly AssetBundleWrap<PopupWinStreakRaceStart> abPopupWinStreakRaceStart = new(nameof(PopupWinStreakRaceStart));
    private readonly AssetBundleWrap<PanelWinStreakRace> abPanelWinStreakRace = new(nameof(PanelWinStreakRace));
    private readonly AssetBundleWrap<PopupWinStreakRaceReady> abPopupWinStreakRaceReady = new(nameof(PopupWinStreakRaceReady));

    /// <summary>Null when it is not shown: offline, or while an earlier call is still loading it.</summary>
    public async Task<PopupWinStreakRaceStart?> ShowPopupWinStreakRaceStart(bool queue)
    {
        if (!WebRequestHelper.IsOnline || !await TryLoad(abPopupWinStreakRaceStart) || HomeUIIsDisabled()) return null;
        return QueueOrPushToTop(abPopupWinStreakRaceStart.Instantiate(), queue);
    }

    /// <summary>Shows the track, after gathering a new race if none runs. Gives what is shown first, or null.</summary>
    public async Task<PanelController?> ShowPanelWinStreakRace(bool queue)
    {
        if (!WebRequestHelper.IsOnline || !await TryLoad(abPanelWinStreakRace) || !await TryLoad(abPopupWinStreakRaceReady)) return null;
        return HomeUIIsDisabled() ? null : WithUserName(() => EnterWinStreakRace(queue));
    }

    /// <summary>Loads the track and the gathering ahead of need. False when the race cannot be shown.</summary>
    public async Task<bool> PreloadWinStreakRace()
    {
        if (!WebRequestHelper.IsOnline || !DataManager.Instance.IsWinStreakRaceUnlocked) return false;
        await TryLoad(abPanelWinStreakRace);
        await TryLoad(abPopupWinStreakRaceReady);
        return true;
    }

    private PanelController? EnterWinStreakRace(bool queue)
    {
        var panel = abPanelWinStreakRace.Instantiate();
        if (CompetitionModel.data.winStreakRace.IsInProgress) return QueueOrPushToTop(panel, queue);

        CompetitionModel.StartNewWinStreakRace();
        var ready = abPopupWinStreakRaceReady.Instantiate();
        ready.onDidHide = () =>
        {
            PushPanelToTop(panel);
            ready.onDidHide = null;
        };
        return QueueOrPushToTop(ready, queue);
    }

    /// <summary>False when another call is loading the template, when the load fails, or when home is left meanwhile.</summary>
    private async Task<bool> TryLoad<T>(AssetBundleWrap<T> screen) where T : PanelController
    {
        if (screen.IsLoading) return false;
        screen.parent = Owner;
        try
        {
            await screen.LoadAsync();
            return this.IsAlive();
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Exception(error, screen.reference);
            return false;
        }
    }
}
