namespace LiveOps.UI;

/// <summary>The standings of the delivery championship.</summary>
public sealed class PanelDeliveryChamp : LeaguePanel
{
    private const float StreetFoot = 698;

    protected override ILeagueModel Model => DataManager.Instance.DeliveryChampModel;

    public static SceneObject Build() => new PanelDeliveryChamp().Lay(
        Theme.PageGround(lanternsAt: StreetFoot).With([
            ContestParts.Mirrored("delivery-street").Top(-280),
            Ui.Picture("delivery-scene", 1082).Top(-280),
            Ui.Picture("counter", ContestParts.AcrossTheWindow, 40).Top(StreetFoot - 20),
        ]),
        LeaderboardRecordScrollItemDeliveryChamp.Build,
        listTop: BoardTop + 50,
        bannerTop: 560,
        ["coffer-gold", "coffer-silver", "coffer-bronze", "coffer-wood"],
        [
            DeliveryParts.Courier(520).Top(176),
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
