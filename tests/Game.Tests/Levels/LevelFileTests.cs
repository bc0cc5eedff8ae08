using LiveOps.Data;
using Stages;

namespace GameTests;

public sealed class LevelFileTests
{
    [Fact]
    public void EveryLevelKeepsTheRules()
    {
        var files = Directory.GetFiles(Path.Combine(Assets.Folder, "levels"), "*.json");
        Assert.True(files.Length >= 22);
        var faults = files.SelectMany(static file =>
            LevelRules.Faults(FieldJson.Read<LevelInfo>(File.ReadAllText(file))).Select(fault => $"{Path.GetFileName(file)} {fault}"));
        Assert.Empty(faults);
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
}
