/*
 * Draws one row of the standings, laying a special plate behind it when the record's rank is 1 to
 * 3.
 */
namespace LiveOps.UI;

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
        // Rank 1 takes index 0; rank 4, or a rank of 0, falls outside the array and gives null
        // instead of throwing.
        m_imgBgRank.Sprite = m_bg_spRank.ElementAtOrDefault(record.Rank - 1);
        // Set both ways, so a row given another record can regain its plate.
        m_imgBgRank.SetActive(m_imgBgRank.Sprite != null);
    }
}
