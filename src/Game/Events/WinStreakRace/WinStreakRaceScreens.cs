namespace LiveOps.UI;

/// <summary>The screens of the win-streak race at home. They are loaded when they are first needed.</summary>
public static class WinStreakRaceScreens
{
    private static readonly PerRun<AssetBundleWrap<PopupWinStreakRaceStart>> abPopupWinStreakRaceStart =
        new(static () => new(nameof(PopupWinStreakRaceStart)));
    private static readonly PerRun<AssetBundleWrap<PanelWinStreakRace>> abPanelWinStreakRace =
        new(static () => new(nameof(PanelWinStreakRace)));
    private static readonly PerRun<AssetBundleWrap<PopupWinStreakRaceReady>> abPopupWinStreakRaceReady =
        new(static () => new(nameof(PopupWinStreakRaceReady)));

    private static CompetitionModel Model => PanelHome.CompetitionModel;

    /// <summary>Null when it is not shown: offline, or while an earlier call is still loading it.</summary>
    public static async Task<PopupWinStreakRaceStart?> ShowPopupWinStreakRaceStart(this PanelHome home, bool queue)
    {
        if (!WebRequestHelper.IsOnline || !await home.TryLoad(abPopupWinStreakRaceStart.Value) || home.HomeUIIsDisabled()) return null;
        return home.QueueOrPush(abPopupWinStreakRaceStart.Value.Instantiate(), queue, onTop: true);
    }

    /// <summary>Shows the track, after gathering a new race if none runs. Gives what is shown first, or null.</summary>
    public static async Task<PanelController?> ShowPanelWinStreakRace(this PanelHome home, bool queue) =>
        WebRequestHelper.IsOnline && await home.TryLoadTrack() && !home.HomeUIIsDisabled()
            ? home.WithUserName(() => home.EnterWinStreakRace(queue))
            : null;

    /// <summary>Loads the track and the gathering ahead of need, unless others do. False when the race cannot be shown.</summary>
    public static async Task<bool> PreloadWinStreakRace(this PanelHome home) =>
        WebRequestHelper.IsOnline && DataManager.Instance.IsWinStreakRaceUnlocked
            && (abPanelWinStreakRace.Value.IsLoading || await home.TryLoad(abPanelWinStreakRace.Value))
            && (abPopupWinStreakRaceReady.Value.IsLoading || await home.TryLoad(abPopupWinStreakRaceReady.Value));

    private static PanelController? EnterWinStreakRace(this PanelHome home, bool queue)
    {
        var panel = abPanelWinStreakRace.Value.Instantiate();
        if (Model.data.winStreakRace.IsInProgress) return home.QueueOrPush(panel, queue, onTop: true);

        Model.StartNewWinStreakRace();
        var ready = abPopupWinStreakRaceReady.Value.Instantiate();
        ready.onDidHide = () =>
        {
            ready.onDidHide = null;
            home.Follow(ShowTrack);
        };
        return home.QueueOrPush(ready, queue, onTop: true);

        void ShowTrack()
        {
            Model.LoadWinStreakRace();
            if (!Model.data.winStreakRace.IsInProgress) Model.StartNewWinStreakRace(); // midnight has ended the one that gathered
            home.PushPanelToTop(panel);
        }
    }

    private static async Task<bool> TryLoadTrack(this PanelHome home) =>
        await home.TryLoad(abPanelWinStreakRace.Value) && await home.TryLoad(abPopupWinStreakRaceReady.Value);

    /// <summary>False when another call is loading the template, when the load fails, or when home is left meanwhile.</summary>
    private static async Task<bool> TryLoad<T>(this PanelHome home, AssetBundleWrap<T> screen) where T : PanelController
    {
        if (screen.IsLoading) return false;
        screen.parent = home.Owner;
        try
        {
            await screen.LoadAsync();
            return home.IsAlive();
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Exception(error, screen.reference);
            return false;
        }
    }
}
