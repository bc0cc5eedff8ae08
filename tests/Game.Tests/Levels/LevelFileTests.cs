using LiveOps.Data;
using Runtime.Definition;
using Stages;

namespace GameTests;

public sealed class LevelFileTests
{
    [Fact]
    public void EveryLevelKeepsTheRules()
    {
        var files = Directory.GetFiles(Path.Combine(Assets.Folder, "levels"), "*.json");
        Assert.True(files.Length > Constant.CURRENT_LOOP_LEVEL);
        var faults = files.SelectMany(static file =>
            LevelRules.Faults(FieldJson.Read<LevelInfo>(File.ReadAllText(file))).Select(fault => $"{Path.GetFileName(file)} {fault}"));
        Assert.Empty(faults);
    }

    /// <summary>Else the next run of the Workbench would undo a change that was made in the file alone.</summary>
    [Fact]
    public void EverySketchMakesItsFile()
    {
        foreach (var sketch in SketchBook.Read())
        {
            var file = File.ReadAllText(Path.Combine(SketchBook.Folder, sketch.Name + ".json"));
            Assert.True(FieldJson.Write(sketch.Build()) == FieldJson.Write(FieldJson.Read<LevelInfo>(file)), sketch.Name);
        }
    }

    /// <summary>A name without a file would quietly play a backup level.</summary>
    [Fact]
    public void TheOrderNamesOnlyLevelsThatAreThere()
    {
        using var app = new HeadlessApp();
        Assert.All(DataManager.Instance.RemoteConfig.leveling_config.Levels,
            static name => Assert.NotNull(Assets.LoadText("levels/" + name)));
    }

    /// <summary>One game each: the table beside the levels comes from hundreds.</summary>
    [Fact]
    public void AnAttentivePlayerWinsTheFirstTen()
    {
        for (var level = 1; level <= 10; level++)
        {
            var result = Play(level, seed: level, new AttentivePlayer(), HeadlessApp.FrameTime);
            Assert.True(result.Won, $"Level {level}: {result.Reason}");
        }
    }

    /// <summary>The attentive player wins at least every second game, so twelve tries are plenty.</summary>
    [Fact]
    public void EveryLevelIsWonInAFewTries()
    {
        const int tries = 12;
        foreach (var level in PlannedLevel.ReadOrder().Select(static level => level.Number))
            Assert.True(Enumerable.Range(1, tries).Any(seed => Play(level, seed, new AttentivePlayer()).Won), $"Level {level}");
    }

    /// <summary>Whoever changes the choice of boxes, a template or a player learns here that the levels must be tuned again.</summary>
    [Fact]
    public void TheCasualPlayerWinsAboutAsOftenAsTheDifficultiesPromise()
    {
        const int tolerance = 10;
        var order = PlannedLevel.ReadOrder();
        var won = order.Count(static level => Play(level.Number, seed: level.Number, new CasualPlayer(level.Number)).Won);
        Assert.Equal(order.Average(static level => WinBand.AimOf(level.Difficulty)), 100.0 * won / order.Count, (double)tolerance);
    }

    /// <summary>Fails for a game that comes to a standstill.</summary>
    private static LevelResult Play(int level, int seed, PlayerHabit habit, float frameTime = LevelPlayer.LongFrame)
    {
        using var app = new HeadlessApp(seed: seed);
        var game = new LevelPlayer(app) { FrameTime = frameTime };
        game.Open(level);
        var result = game.Play(habit);
        Assert.True(result.IsOver, $"Level {level}, seed {seed}: {result.Reason}");
        return result;
    }
}
