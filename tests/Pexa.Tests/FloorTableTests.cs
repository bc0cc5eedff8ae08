/*
 * Tests the table of floor prices and the choice of a segment from it. The constructor parses one
 * deliberately untidy table for every case, and the tests then ask for single floors or load an ad
 * at a given price and look at what the mediation is told.
 */
using Pexa;
using Pexa.Advertisement.Max;

namespace PexaTests;

public sealed class FloorTableTests : SdkSession
{
    /// <summary>
    /// Mixed line ends, an empty line, spaces, small letters and a short row are all in here on
    /// purpose. Unit "a" stands twice, and the later row wins: 1.5 replaces 9. Its "x" reads as 0
    /// without shifting the 7 behind it.
    /// </summary>
    public FloorTableTests() =>
        WaterfallManager.Parse("inter_1,a,9\r\nINTER_M, m ,1,2,30,20,10\r\n\nBANNER,b,5\nINTER,short\nINTER_2,a,1.5,x,7\nREWARD,r,3");

    [Theory]
    [InlineData("a", EWaterfallType.None, 1.5)]
    [InlineData("a", EWaterfallType.Default1, 0)]
    [InlineData("a", EWaterfallType.Wf1, 7)]
    [InlineData("m", EWaterfallType.Wf3, 10)]
    [InlineData("b", EWaterfallType.Default, 0)]
    public void WrongRowsAndCellsAreSkippedAndTheLaterRowHolds(string unit, EWaterfallType type, double floor) =>
        Assert.Equal(floor, WaterfallManager.GetFloor(unit, type));

    /// <summary>
    /// The prices compete with 30, 20 and 10 from row "m": 21 is nearest to 20, the second column.
    /// 15 lies halfway and goes to the lower price, the third.
    /// </summary>
    [Theory]
    [InlineData(null, "8601:1")]
    [InlineData(21.0, "8602:2")]
    [InlineData(15.0, "8602:3")]
    [InlineData(1.0, "8602:3")]
    [InlineData(100.0, "8602:1")]
    public void TheLastLoadedPriceChoosesTheNearestColumn(double? lastPrice, string segment)
    {
        var mediation = new MuteMediation();
        Game.Values["max_segment_permission"] = Game.Values["default_waterfall_type"] = "1";
        // Init comes before the loaded notice, so that the provider can note its price. Dividing
        // by 1000 turns a price per thousand into revenue per impression.
        AdRevenueLoadedProvider.Init();
        if (lastPrice is { } price) AdCallback.OnLoaded(EAdFormat.Interstitial, "a", new("a", Revenue: price / 1000));
        MaxSegmentManager.UpdateSegmentCollection();
        Assert.Equal([segment, "8301:1"], mediation.Calls);
    }
}
