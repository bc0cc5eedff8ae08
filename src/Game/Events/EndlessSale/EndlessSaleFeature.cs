using LiveOps.UI;

namespace LiveOps;

/// <summary>The endless sale at home.</summary>
public sealed class EndlessSaleFeature : HomeFeature
{
    public override LiveOpsFeature Id => LiveOpsFeature.EndlessSale;
    public override LiveOpsOperationConfig? Operation => Model.RemoteConfig;
    public override bool IsEnabled => Model.Enabled;
    public override bool IsActivated => Model.IsActivated;
    public override string Button => nameof(EndlessSaleButton);
    public override ButtonPlace ButtonPlace => ButtonPlace.RightColumn;
    public override string DebugOption => nameof(DebugOptions.ToggleEndlessSale);

    private static EndlessSaleModel Model => Data.EndlessSaleModel;

    public override void Define()
    {
        Assets.Register(nameof(EndlessSaleButton), EndlessSaleButton.Build);
        Assets.Register(nameof(PanelEndlessSale), PanelEndlessSale.Build);
    }

    public override void QueueStartPopup(PanelHome panels) => panels.CheckEndlessSale();
}
