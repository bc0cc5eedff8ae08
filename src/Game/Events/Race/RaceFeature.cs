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
