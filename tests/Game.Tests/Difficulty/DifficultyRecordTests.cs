/*
 * Checks how difficulty records are read from JSON and how they answer: a curve gives a point or a
 * box range for a progress, a collection gives a curve for a type or rating, and an assignment
 * gives a type for a level. The Templates text serves both the lookup test and the fallback test.
 * There is no session behind these tests, so the one that needs a scene builds its own app.
 * Listeners on Log.Written are taken off again, since the static event would go on calling them
 * after the test.
 */
using Runtime;
using Runtime.Config;
using Runtime.Encryption;

namespace GameTests;

public sealed class DifficultyRecordTests
{
    /// <summary>
    /// There is no Medium here on purpose of the fallback test below, and NoBrain gives no shelf
    /// amount. Adding either would change what that test sees.
    /// </summary>
    private const string Templates = """
        {"templates":[
          {"difficultType":"NoBrain","configs":[{"diffCurve":[{"lppValue":0,"point":1}]}]},
          {"difficultType":"Hard","nonIcedBottomLayersAmountPerShelf":4,
           "configs":[{"diffCurve":[{"lppValue":0,"point":2},{"lppValue":30,"point":3},{"lppValue":60,"point":4}]}]}]}
        """;

    /// <summary>
    /// A stretch serves the progress above its own value up to the next one's. The first entry of a new record stays in front.
    /// </summary>
    [Theory]
    [InlineData(0, .5f), InlineData(.5f, 2), InlineData(30, 2), InlineData(30.5f, 3), InlineData(60, 3),
        InlineData(60.5f, 4), InlineData(100, 4)]
    public void CurvesStep(float progress, float point)
    {
        var templates = GeneralJson.Read<LevelDifficultTemplateCollectionV2>(Templates)!;
        // At progress 0 no written stretch applies, because 0 is not above 0, so the .5 of a new
        // record's own entry answers. At 30 the point is still 2, and at 30.5 it is 3.
        Assert.Equal(point, templates.GetDifficultConfig(LevelDifficultTypeV1.Hard).GetCurrentConfigV2(progress));
        Assert.Equal(4, templates.GetNonIcedBottomLayersAmountPerShelf(LevelDifficultTypeV1.Hard));
    }

    [Theory]
    [InlineData("""[{"lppValue":0,"mnbpValue":1,"mxbpValue":3},{"lppValue":50,"mnbpValue":2,"mxbpValue":4}]""", "0_2 1_3 2_4")]
    [InlineData("null", "0_2 0_2 0_2")]
    public void OlderCurvesGiveALeastAndAMost(string entries, string answers)
    {
        // With two dollar signs, single braces are plain JSON and the doubled ones insert the
        // entries. Null entries leave the range 0 to 2 at any of the three progresses; written
        // ones take over at 10 and 60, but not at 0.
        var curve = GeneralJson.Read<LevelDifficultTemplateCollectionV1>(
            $$"""{"templates":[{"difficultType":"Easy","configs":[{"diffCurve":{{entries}}}]}]}""")!
            .GetDifficultConfig(LevelDifficultTypeV1.Easy);
        Assert.Equal(answers,
            string.Join(' ', new[] { 0f, 10, 60 }.Select(curve.GetCurrentConfigV1).Select(static c => $"{c.Min}_{c.Max}")));
    }

    [Fact]
    public void ScrambledCurvesAreReadByTheirKey()
    {
        // Each edge serves as value and as key, which makes 25 round trips, including those where
        // the arithmetic could leave the range of an int.
        int[] edges = [int.MinValue, -1, 0, 7, int.MaxValue];
        Assert.All(edges,
            key => Assert.Equal(edges, edges.Select(value => IntegerEncryptor.Decode(IntegerEncryptor.Encode(value, key), key))));

        var band = new LevelDifficultConfigDynamic { minRating = 1200, maxRating = 1400 };
        foreach (var curve in new[] { new LevelDifficultConfigSO { Name = "Very Hard 12" }, band })
        {
            int Hide(int value) => IntegerEncryptor.Encode(value, curve.DecryptionKey);
            // The three numbers are the progress, the least and the most, hidden with the key of
            // the curve that has to read them. Progress 50 still belongs to the first entry and
            // 50.5 to the second.
            curve.items = [new(Hide(0), Hide(1), Hide(3)), new(Hide(50), Hide(2), Hide(4))];
            Assert.Equal([(1, 3), (2, 4)], new[] { 50, 50.5f }.Select(curve.GetCurrentConfigV1));
        }

        var bands = new LevelDifficultConfigDynamicCollection { items = [new() { minRating = 1000, maxRating = 1200 }, band] };
        // A band includes its lower rating and excludes its upper one: 1200 goes to the second
        // band, and 1400 to none.
        Assert.Equal([band, null], new[] { 1200d, 1400 }.Select(bands.GetDifficultConfig));
        var table = FieldJson.Read<LevelDifficultTypeCurveDefinition>(
            """{"items":[{"ratingMin":1000,"ratingMax":1200,"curve":[{"mxbpValue":5}]}]}""");
        // This table draws the line differently: its upper rating still belongs to the band, so
        // 1200 finds the curve and 1201 does not.
        Assert.Equal(5, table.GetDifficultCurve(new() { rating = 1200 })![0].mxbpValue);
        Assert.Null(table.GetDifficultCurve(new() { rating = 1201 }));
    }

    [Fact]
    public void TheScramblersPassTheirOwnChecks()
    {
        using var app = new HeadlessApp();
        var lines = new List<string>();
        Log.Written += Listen;
        Scenes.Active.Add(new("Checks") { new IntegerEncryptorCheck { _maxLevel = 3 }, new Vector3EncryptorCheck { _checkTimes = 2 } });
        app.Step();
        Log.Written -= Listen;
        Assert.Contains("No collisions found.", lines);
        // Nine lines in all: one from the integer check and four for each of the two rounds of the
        // vector check.
        Assert.Equal(1 + 2 * 4, lines.Count);

        void Listen(LogLevel level, string line) => lines.Add(line);
    }

    [Fact]
    public void UnknownTypesFallBackToTheEasiest()
    {
        ExpectError("No template found");
        ExpectError("Failed to get LevelDifficultType");
        var errors = new List<string>();
        var templates = GeneralJson.Read<LevelDifficultTemplateCollectionV2>(Templates)!;
        Log.Written += Listen;
        // Medium falls back to NoBrain with its point of 1. A collection without templates falls
        // back further, to the .5 of a new record.
        Assert.Equal(1, templates.GetDifficultConfig(LevelDifficultTypeV1.Medium).GetCurrentConfigV2(50));
        Assert.Equal(.5f, new LevelDifficultTemplateCollectionV2().GetDifficultConfig(LevelDifficultTypeV1.Medium).GetCurrentConfigV2(50));
        Assert.Equal(2, templates.GetNonIcedBottomLayersAmountPerShelf(LevelDifficultTypeV1.Medium));

        var levels = GeneralJson.Read<LevelDifficultAssignmentConfigCollectionV2>(
            """{"configs":[{"levelNumber":3,"difficultType":"Hard"},{"levelNumber":4,"difficultType":"hard"}]}""")!;
        // Type names are matched by case, so "hard" for level 4 counts as None, just like level 5,
        // which has no entry.
        Assert.Equal(
            [LevelDifficultTypeV1.Hard, LevelDifficultTypeV1.None, LevelDifficultTypeV1.None],
            new[] { 3, 4, 5 }.Select(levels.GetDifficultType));
        Log.Written -= Listen;
        // Five answers above are fallbacks but three lines are logged, so at least two of them are
        // silent.
        Assert.Equal(3, errors.Count);

        void Listen(LogLevel level, string line) => errors.Add(line);
    }
}
