/*
 * Feeds level JSON to LevelDatabase.Parse and checks both outcomes: no level and a single logged
 * error, or a level that is swapped in, counted and played to a win. Each # in the JSON is
 * replaced by the Food fragment before parsing. Odd levels go onto an opened level 2 through
 * Director.ReplaceLevel, so a step and WaitForBoard must come before the count is read.
 */
using Runtime.Config;

namespace GameTests;

public sealed class BadLevelTests : BoardSession
{
    /// <summary>
    /// One layer of three equal items, so each cell that keeps its # adds 3 to the count: two such
    /// cells give 6.
    /// </summary>
    private const string Food = """ "itemsLayer":[{"items":[1,1,1]}] """;

    [Theory]
    [InlineData("{}", "no cells")]
    [InlineData("""{"cells":[null]}""", "no cells")]
    [InlineData("""{"cells":[{"itemsLayer":[null]}]}""", "no food")]
    [InlineData("""{"cells":[{"itemsLayer":[{"items":[0,-1]}]}]}""", "no food")]
    [InlineData("""{"cells":[{"posY":7,#}]}""", "no food")]
    [InlineData("""{"cells":[{"posX":2147483647,#}]}""", "no food")]
    [InlineData("""{"cells":[{"cellType":9,#}]}""", "no food")]
    [InlineData("""{"cells":[{""", "")]
    public void AFileThatCannotBeBuiltGivesOneLineAndNoLevel(string json, string fault)
    {
        ExpectError("Level Bad cannot be played");
        Assert.Null(LevelDatabase.Parse("Bad", json.Replace("#", Food)));
        // Assert.Single fails on a second error too, so a file with several faults must still be
        // reported in one line.
        Assert.Contains(fault, Assert.Single(Logged(LogLevel.Error)));
    }

    /// <summary>What has no place on the board is left out, and the rest is played.</summary>
    [Theory]
    [InlineData("""{"cells":[{#},{#}]}""", 6)]
    [InlineData("""{"cells":[{#},{"posX":7,"cellType":9,#},{"posX":2147483647,#}]}""", 3)]
    [InlineData("""{"cells":[{"cellType":2,#}]}""", 1)]
    [InlineData("""{"cells":[{"itemsLayer":[{"items":[1,1,1,2,2]},{"items":[2]}]}]}""", 4)]
    [InlineData("""{"cells":[{"itemsLayer":[{"items":[1,-2]}]}]}""", 2)]
    [InlineData("""{"cells":[{"moveType":-1,#},{"posX":7,"cellType":3,"moveType":9,#}]}""", 6)]
    [InlineData("""{"cells":[{"posX":-7,"moveType":2,"speed":-3,#},{"posX":7,"moveType":2,"speed":1e30,#}]}""", 6)]
    [InlineData("""{"numberCellLock":-1,"hollberdJamLevelInfo":{"cacheLayoutMode":4},"cells":[{#}]}""", 3)]
    public void AnOddLevelIsPlayedAsItStands(string json, int items)
    {
        OpenLevel(2);
        Director.ReplaceLevel(LevelDatabase.Parse("Odd", json.Replace("#", Food))!.level);
        App.Step();
        Player.WaitForBoard();
        // Only what gets a place counts: the case with three cells gives 3, because cellType 9 and
        // the huge posX drop out, and layers of five and one items give 4, not 6.
        Assert.Equal(items, Director.GameDifficultyManager.TotalScrew);
        Assert.True(Player.Play().Won);
    }

    [Fact]
    public void ListsThatAFileLeavesOutAreEmpty()
    {
        // The third cell carries food, since a level without any is refused.
        var cells = LevelDatabase.Parse("Short", """{"cells":[{"posX":-7},{"posX":7,"itemsLayer":[{}]},{#}]}""".Replace("#", Food))!
            .level.cells;
        Assert.Empty(cells[0].itemsLayer!);
        Assert.Empty(cells[1].itemsLayer![0].items!);
    }

    [Fact]
    public void AnyLayerDepthLoadsAtOnce()
    {
        // Must be set before OpenGrills, which builds the board. The spaces in its argument split
        // layers, so this is one grill with six layers of one item.
        Data.RemoteConfig.difficultAlgorithm.value.algorithmLayerDepth = int.MaxValue;
        OpenGrills("1 1 1 2 2 2");
        Assert.Equal(0, Director.GameDifficultyManager.ScrewRemaining);
    }
}
