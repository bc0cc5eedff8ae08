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
            using var app = new HeadlessApp(seed: level);
            var game = new LevelPlayer(app);
            game.Open(level);
            var result = game.Play(new AttentivePlayer());
            Assert.True(result.Won, $"Level {level}: {result.Reason}");
        }
    }

    /// <summary>The game's own auto-play takes no care of the tray, so a level gets some tries. None may come to a standstill.</summary>
    [Fact]
    public void AutoPlayWinsEveryLevel()
    {
        const int tries = 60;
        foreach (var level in PlannedLevel.ReadOrder())
            Assert.True(Enumerable.Range(1, tries).Any(seed => Wins(level.Number, seed)), $"Level {level.Number} was never won");

        static bool Wins(int level, int seed)
        {
            using var app = new HeadlessApp(seed: seed);
            var game = new LevelPlayer(app) { FrameTime = LevelPlayer.LongFrame };
            game.Open(level);
            var result = game.Play();
            Assert.True(result.IsOver, $"Level {level}, seed {seed}: {result.Reason}");
            return result.Won;
        }
    }

    /// <summary>Whoever changes the choice of boxes, a template or a player learns here that the levels must be tuned again.</summary>
    [Fact]
    public void TheCasualPlayerWinsEachBandAsOftenAsItPromises()
    {
        const int gamesPerBand = 120;
        foreach (var band in PlannedLevel.ReadOrder().GroupBy(static level => level.Band))
        {
            var levels = band.ToList();
            var won = Enumerable.Range(0, gamesPerBand).Count(game => Wins(levels[game % levels.Count].Number, game));
            Assert.True(band.Key.Holds(100f * won / gamesPerBand), $"{won} of {gamesPerBand} {band.Key.Name} games were won");
        }

        static bool Wins(int level, int seed)
        {
            using var app = new HeadlessApp(seed: seed);
            var game = new LevelPlayer(app) { FrameTime = LevelPlayer.LongFrame };
            game.Open(level);
            return game.Play(new CasualPlayer(seed)).Won;
        }
    }
}
