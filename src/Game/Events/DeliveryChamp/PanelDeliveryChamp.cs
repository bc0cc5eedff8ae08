/*
 * Builds the championship's standings screen and its rows on top of the shared league classes.
 * Build passes the scenery, the row factory and the chest pictures to Lay; SetData then dresses a
 * row for the record it is given. Panel and row read the same DeliveryChampModel, while the
 * invitation and the chest popup are reached through PanelHome.
 */
namespace LiveOps.UI;

/// <summary>The standings of the delivery championship.</summary>
public sealed class PanelDeliveryChamp : LeaguePanel
{
    /// <summary>
    /// Lanterns and counter both take their height from this value, so they move together; the
    /// counter starts 20 above it, at 678.
    /// </summary>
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
            Ui.Box("Board").FillHeight(-100, BoardTop).With([new Image("delivery-frame"), new FadeIn()]),
            DeliveryParts.Sign(),
        ]);

    protected override void BtnInfo_Pressed()
    {
        Back();
        // Pushed to the top instead of queued; without a home panel nothing opens.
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

/// <summary>A row of the delivery championship. The first three places have plates of their own.</summary>
public sealed class LeaderboardRecordScrollItemDeliveryChamp : LeagueScrollItem
{
    private readonly Sprite[] m_bg_spRank = [Art.Get("delivery-row-1"), Art.Get("delivery-row-2"), Art.Get("delivery-row-3")];
    private readonly Image m_imgBgRank = Ui.Picture("delivery-row-1").Fill();

    protected override ILeagueModel Model => DataManager.Instance.DeliveryChampModel;

    public static LeagueScrollItem Build()
    {
        var row = new LeaderboardRecordScrollItemDeliveryChamp();
        row.Lay(new() { Width = 970, ScoreIcon = "delivery-point" }, row.m_imgBgRank);
        return row;
    }

    public override void SetData(LeaderboardRecordData record)
    {
        base.SetData(record);
        // Ranks count from 1: rank 3 reads index 2, while rank 4 reads index 3 and gets null
        // instead of an exception.
        m_imgBgRank.Sprite = m_bg_spRank.ElementAtOrDefault(record.Rank - 1);
        // Set both ways, so a row that goes from rank 4 to rank 2 shows its plate again.
        m_imgBgRank.SetActive(m_imgBgRank.Sprite != null);
    }
}
