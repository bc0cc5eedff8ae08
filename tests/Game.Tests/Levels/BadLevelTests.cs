using Runtime.Config;

namespace GameTests;

public sealed class BadLevelTests : BoardSession
{
    private const string Food = """ "itemsLayer":[{"items":[1,1,1]}] """;

    [Theory]
    [InlineData("{}", "no cells")]
    [InlineData("""{"cells":[null]}""", "no cells")]
    [InlineData("""{"cells":[{"itemsLayer":[null]}]}""", "no food")]
    [InlineData("""{"cells":[{"posY":7,#}]}""", "no food")]
    [InlineData("""{"cells":[{"posX":2147483647,#}]}""", "too far")]
    [InlineData("""{"cells":[{"cellType":9,#}]}""", "unknown kind 9")]
    [InlineData("""{"cells":[{"moveType":-1,#}]}""", "unknown movement -1")]
    [InlineData("""{"cells":[{"cellType":2,#}]}""", "3 items in a layer for 1")]
    [InlineData("""{"cells":[{"speed":-3,#}]}""", "speed")]
    [InlineData("""{"cells":[{#},{#}]}""", "twice")]
    [InlineData("""{"cells":[{"itemsLayer":[{"items":[1,-2]}]}]}""", "unknown item -2")]
    [InlineData("""{"numberCellLock":-1,"cells":[{#}]}""", "-1 chain locks")]
    [InlineData("""{"hollberdJamLevelInfo":{"cacheLayoutMode":4},"cells":[{#}]}""", "layout 4")]
    [InlineData("""{"cells":[{""", "")]
    public void ABadFileGivesOneLineAndNoLevel(string json, string fault)
    {
        ExpectError("Level Bad cannot be played");
        Assert.Null(LevelDatabase.Parse("Bad", json.Replace("#", Food)));
        Assert.Contains(fault, Assert.Single(Logged(LogLevel.Error)));
    }

    [Fact]
    public void ListsThatAFileLeavesOutAreEmpty()
    {
        var cells = LevelDatabase.Parse("Short", """{"cells":[{"posX":-7},{"posX":7,"itemsLayer":[{}]},{#}]}""".Replace("#", Food))!
            .level.cells;
        Assert.Empty(cells[0].itemsLayer!);
        Assert.Empty(cells[1].itemsLayer![0].items!);
    }

    [Fact]
    public void AnyLayerDepthLoadsAtOnce()
    {
        Data.RemoteConfig.difficultAlgorithm.value.algorithmLayerDepth = int.MaxValue;
        OpenGrills("1 1 1 2 2 2");
        Assert.Equal(0, Director.GameDifficultyManager.ScrewRemaining);
    }
}
