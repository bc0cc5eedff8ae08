/*
 * Makes a row for the blitz's standings: Build lays it out with the blitz's art, and Model ties it
 * to the blitz's data.
 */
namespace LiveOps.UI;

/// <summary>A row of the blitz's standings.</summary>
public sealed class LeaderboardRecordScrollItemBlitz : LeagueScrollItem
{
    protected override ILeagueModel Model => DataManager.Instance.BlitzModel;

    public static LeagueScrollItem Build()
    {
        var row = new LeaderboardRecordScrollItemBlitz();
        row.Lay(new() { Width = 1000, Plate = "blitz-row", OwnPlate = "blitz-row-own", ScoreIcon = "icon-chilli" });
        return row;
    }
}
