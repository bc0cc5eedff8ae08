using LiveOps.UI;

namespace LiveOps;

/// <summary>The race at home.</summary>
public sealed class RaceFeature : HomeFeature
{
    public override LiveOpsFeature Id => LiveOpsFeature.Race;
    public override string Title => LocalizationCommon.Get(LocalizationCommon.Race_Title);
    public override LiveOpsOperationConfig Operation => Data.CompetitionModel.RaceRemoteConfig;
    protected override IDs.Feature? SegmentFeature => IDs.Feature.f_Race;
    public override int UnlockLevel => Data.CompetitionModel.RaceUnlockLevel;
    public override bool IsActivated => Data.CompetitionModel.IsRaceActivated;
    public override bool IsTeased => IsEnabled;
    public override string Button => nameof(RaceButton);
    public override string DebugOption => nameof(DebugOptions.CheatRaceBotSpeed);

    public override void Define()
    {
        Assets.Register(nameof(RaceButton), RaceButton.Build);
        Assets.Register(nameof(PopupRaceStart), PopupRaceStart.Build);
        Assets.Register(nameof(PanelRaceSearchComponent), PanelRaceSearchComponent.Build);
        Assets.Register(nameof(PanelRace), PanelRace.Build);
    }
}

/// <summary>The race's screens at home.</summary>
public static class RaceScreens
{
    private static bool IsUnlocked => DataManager.Instance.IsRaceUnlocked;

    public static void ShowPopupRaceStart(this PanelHome home, bool queue)
    {
        if (IsUnlocked && PanelHome.IsMenuShown) home.QueueOrPush<PopupRaceStart>(queue, onTop: true);
    }

    /// <summary>The search for opponents; the race panel follows it.</summary>
    public static void ShowRaceSearchComponent(this PanelHome home, bool queue)
    {
        if (IsUnlocked) home.QueueOrPush<PanelRaceSearchComponent>(queue);
    }

    /// <summary>Shows the round, after starting one if none is in progress. Offline it only says that it needs the network.</summary>
    public static void ShowPanelRace(this PanelHome home, bool queue)
    {
        if (!IsUnlocked || !PanelHome.IsMenuShown || !OnlineContestButton.CheckOnline()) return;
        home.WithUserName(() =>
        {
            var model = PanelHome.CompetitionModel;
            model.GetRaceRecords(); // a new week drops the old round
            if (!model.data.race.round.IsInProgress) model.StartNewRound();
            return home.QueueOrPush<PanelRace>(queue);
        });
    }
}
