using Runtime;

namespace GameTests;

public sealed class DifficultyRecordTests
{
    private const string Templates = """
        {"templates":[
          {"difficultType":"NoBrain","configs":[{"diffCurve":[{"lppValue":0,"point":1}]}]},
          {"difficultType":"Hard","nonIcedBottomLayersAmountPerShelf":4,
           "configs":[{"diffCurve":[{"lppValue":0,"point":2},{"lppValue":30,"point":3},{"lppValue":60,"point":4}]}]}]}
        """;

    /// <summary>A stretch serves the progress above its own value up to the next one's. The first entry of a new record stays in front.</summary>
    [Theory]
    [InlineData(0, .5f), InlineData(.5f, 2), InlineData(30, 2), InlineData(30.5f, 3), InlineData(60, 3), InlineData(60.5f, 4), InlineData(100, 4)]
    public void CurvesStep(float progress, float point)
    {
        var templates = GeneralJson.Read<LevelDifficultTemplateCollectionV2>(Templates)!;
        Assert.Equal(point, templates.GetDifficultConfig(LevelDifficultTypeV1.Hard).GetCurrentConfigV2(progress));
        Assert.Equal(4, templates.GetTemplate(LevelDifficultTypeV1.Hard).nonIcedBottomLayersAmountPerShelf);
    }

    [Fact]
    public void UnknownTypesFallBackToTheEasiest()
    {
        var (errors, templates) = (new List<string>(), GeneralJson.Read<LevelDifficultTemplateCollectionV2>(Templates)!);
        Log.Written += Listen;
        Assert.Equal(1, templates.GetDifficultConfig(LevelDifficultTypeV1.Medium).GetCurrentConfigV2(50));
        Assert.Equal(.5f, new LevelDifficultTemplateCollectionV2().GetDifficultConfig(LevelDifficultTypeV1.Medium).GetCurrentConfigV2(50));
        Assert.Equal(2, templates.GetTemplate(LevelDifficultTypeV1.Medium).nonIcedBottomLayersAmountPerShelf);

        var levels = GeneralJson.Read<LevelDifficultAssignmentConfigCollectionV2>("""{"configs":[{"levelNumber":3,"difficultType":"Hard"},{"levelNumber":4,"difficultType":"hard"}]}""")!;
        Assert.Equal(
            [LevelDifficultTypeV1.Hard, LevelDifficultTypeV1.None, LevelDifficultTypeV1.None],
            new[] { 3, 4, 5 }.Select(levels.GetDifficultType));
        Log.Written -= Listen;
        Assert.Equal(3, errors.Count);

        void Listen(LogLevel level, string line) => errors.Add(line);
    }
}
