/*
 * Describes the race to the home page, reading its settings from the competition model at each
 * access, and registers the builders of its button and screens.
 */
using LiveOps.UI;

namespace LiveOps;

/// <summary>The win-streak race at home.</summary>
public sealed class WinStreakRaceFeature : HomeFeature
{
    public override LiveOpsFeature Id => LiveOpsFeature.LavaQuest;
    public override string Title => LocalizationCommon.Get(LocalizationCommon.Win_Streak_Race_Title);
    public override LiveOpsOperationConfig Operation => Data.CompetitionModel.WinStreakRemoteCfg;
    protected override IDs.Feature? SegmentFeature => IDs.Feature.f_WinStreakRace;
    public override int UnlockLevel => Data.CompetitionModel.WinStreakRaceUnlockLevel;
    public override bool IsActivated => Data.CompetitionModel.IsWinStreakRaceActivated;
    public override bool IsTeased => IsEnabled;
    /// <summary>
    /// The side menu makes entries only for features with a key here, and the key has to equal the
    /// name registered in Define.
    /// </summary>
    public override string Button => nameof(WinStreakRaceButton);
    public override string DebugOption => nameof(DebugOptions.EndWaitTimeShoppingQuest);

    public override void Define()
    {
        Assets.Register(nameof(WinStreakRaceButton), WinStreakRaceButton.Build);
        // WinStreakRaceScreens loads the three screens by these same type names, so both places
        // must agree.
        Assets.Register(nameof(PopupWinStreakRaceStart), PopupWinStreakRaceStart.Build);
        Assets.Register(nameof(PopupWinStreakRaceReady), PopupWinStreakRaceReady.Build);
        Assets.Register(nameof(PanelWinStreakRace), PanelWinStreakRace.Build);
    }
}
