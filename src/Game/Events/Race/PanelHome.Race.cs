namespace LiveOps.UI;

public sealed partial class PanelHome
{
    public void ShowPopupRaceStart(bool queue)
    {
        if (IsMenuShown) QueueOrPushToTop(Template<PopupRaceStart>(), queue);
    }

    /// <summary>The search for opponents; the race panel follows it.</summary>
    public void ShowRaceSearchComponent(bool queue) => QueueOrPush(Template<PanelRaceSearchComponent>(), queue);

    /// <summary>Shows the round, after starting one if none is in progress. Does nothing offline.</summary>
    public void ShowPanelRace(bool queue)
    {
        if (!WebRequestHelper.IsOnline || !IsMenuShown) return;
        WithUserName(() =>
        {
            CompetitionModel.GetRaceRecords(); // a new week drops the old round
            if (!CompetitionModel.data.race.round.IsInProgress) CompetitionModel.StartNewRound();
            return QueueOrPush(Template<PanelRace>(), queue);
        });
    }
}
