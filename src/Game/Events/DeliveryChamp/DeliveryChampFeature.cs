using LiveOps.UI;

namespace LiveOps;

/// <summary>The delivery championship at home.</summary>
public sealed class DeliveryChampFeature : LeagueFeature
{
    public override LiveOpsFeature Id => LiveOpsFeature.DeliveryChamp;
    public override string Title => LocalizationLiveOps.Get(LocalizationLiveOps.delivery_cup_started);
    public override string Button => nameof(DeliveryChampButton);
    public override string DebugOption => nameof(DebugOptions.ToggleDeliveryChamp);

    protected override ILeagueModel Model => Data.DeliveryChampModel;

    public override void Define()
    {
        Assets.Register(nameof(DeliveryChampButton), DeliveryChampButton.Build);
        Assets.Register(nameof(PopupDeliveryChampStart), PopupDeliveryChampStart.Build);
        Assets.Register(nameof(PanelDeliveryChamp), PanelDeliveryChamp.Build);
    }

    public override void OnArrival(HomeUIRoot home) => home.PageMain.BtnDeliveryChamp?.CheckDeliveryChampJoin();
}
