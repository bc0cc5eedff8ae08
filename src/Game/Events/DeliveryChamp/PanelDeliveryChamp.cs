using LiveOps.Config;
using LiveOps.Data;

namespace LiveOps.UI;

/// <summary>The standings of the delivery championship.</summary>
public sealed class PanelDeliveryChamp : LeaguePanel
{
    protected override ILeagueModel Model => DataManager.Instance.DeliveryChampModel;

    public static SceneObject Build() => new PanelDeliveryChamp().Lay(
        Theme.PageGround(),
        LeaderboardRecordScrollItemDeliveryChamp.Build,
        listTop: BoardTop + 50,
        bannerTop: 450,
        ["coffer-gold", "coffer-silver", "coffer-bronze", "coffer-wood"],
        [
            Ui.Box("Street", 1080, 800).Top(-60).With([new ClipRect { Radius = 50 }, Ui.Picture("delivery-scene", 1080).Top(-220)]),
            DeliveryParts.Courier(540).Top(160),
            Ui.Box("Board").FillHeight(-100, BoardTop).With([new Image("delivery-frame")]),
            DeliveryParts.Sign(),
        ]);

    protected override void BtnInfo_Pressed()
    {
        Back();
        HomeUIRoot.PanelHome?.ShowPopupDeliveryChampStart(queue: false);
    }

    protected override void ShowChest(PanelHome home, int rank, RewardConfig[] rewards) => home.ShowPopupDeliveryChampChest(rank, rewards);

    /// <summary>Lets the home button show the rank that the panel has found.</summary>
    protected override void BeforeHiding()
    {
        base.BeforeHiding();
        Model.RaiseChanged();
    }
}
