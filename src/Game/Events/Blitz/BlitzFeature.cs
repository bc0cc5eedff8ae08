using LiveOps.UI;
using Runtime.UI;

namespace LiveOps;

/// <summary>The blitz at home.</summary>
public sealed class BlitzFeature : LeagueFeature
{
    public override LiveOpsFeature Id => LiveOpsFeature.Blitz;
    public override string Title => LocalizationLiveOps.Get(LocalizationLiveOps.chili_champ_title);
    public override string Button => nameof(BlitzButton);
    public override string DebugOption => nameof(DebugOptions.ToggleBlitz);

    protected override ILeagueModel Model => Data.BlitzModel;

    public override void Define()
    {
        Assets.Register(nameof(BlitzButton), BlitzButton.Build);
        Assets.Register(nameof(PopupBlitzStart), PopupBlitzStart.Build);
        Assets.Register(nameof(PanelBlitz), PanelBlitz.Build);
        Assets.Register(nameof(PanelBlitzMilestone), PanelBlitzMilestone.Build);
    }

    public override void OnArrival(HomeUIRoot home) => home.PageMain.BtnBlitz?.CheckBlitzJoin();
}
