using LiveOps.Data;
using Runtime.Definition;
using Stages;

namespace GameTests;

public sealed class LevelFileTests
{
    private const int FullStreak = 3;

    [Fact]
    public void EveryLevelKeepsTheRules()
    {
        var files = Directory.GetFiles(Path.Combine(Assets.Folder, "levels"), "*.json");
        Assert.True(files.Length > Constant.CURRENT_LOOP_LEVEL);
        var faults = files.SelectMany(static file =>
            LevelRules.Faults(FieldJson.Read<LevelInfo>(File.ReadAllText(file))).Select(fault => $"{Path.GetFileName(file)} {fault}"));
        Assert.Empty(faults);
    }

    /// <summary>Else making the level anew would undo a change that was made in its file alone.</summary>
    [Fact]
    public void EverySketchMakesItsFile()
    {
        foreach (var sketch in SketchBook.Read())
        {
            var file = File.ReadAllText(Path.Combine(SketchBook.Folder, sketch.Name + ".json"));
            Assert.True(FieldJson.Write(sketch.Build()) == FieldJson.Write(FieldJson.Read<LevelInfo>(file)), sketch.Name);
        }
    }

    /// <summary>Else its figures are those of a level that nobody plays any more.</summary>
    [Fact]
    public void EachRowOfTheLevelsTableBelongsToItsLevelAsItIsDrawnNow()
    {
        var rows = File.ReadAllText(Path.Combine(SketchBook.Folder, "README.md"));
        var ideas = SketchBook.Read().ToDictionary(static sketch => sketch.Name, static sketch => sketch.Idea);
        var old = PlannedLevel.ReadOrder().Where(level => !rows.Contains(level.BeginRow(ideas.GetValueOrDefault(level.Name, ""))))
            .Select(static level => level.Number).ToList();
        Assert.True(old.Count == 0, $"The levels' table describes older drawings. Run the Workbench with: level-table {string.Join(',', old)}");
    }

    /// <summary>Else neither the rules of the order nor games on paper would know of it.</summary>
    [Fact]
    public void WhatASketchAsksForIsNamedAmongTheMechanics()
    {
        foreach (var sketch in SketchBook.Read())
        {
            var mechanics = LevelMechanics.Of(sketch.Build()).ToList();
            var words = sketch.Extras.Select(static extra => extra.TrimStart('1', '2', '3', '4', ' ')); // "1 chain", "3 chains"
            Assert.All(words, word => Assert.Contains(mechanics, name => name.StartsWith(word, StringComparison.Ordinal)));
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
            var result = Play(level, seed: level, new AttentivePlayer(), frameTime: HeadlessApp.FrameTime);
            Assert.True(result.Won, $"Level {level}: {result.Reason}");
        }
    }

    /// <summary>The attentive player wins at least every second game, so twelve tries are plenty.</summary>
    [Fact]
    public void EveryLevelIsWonInAFewTries()
    {
        const int tries = 12;
        foreach (var level in PlannedLevel.ReadOrder().Select(static level => level.Number))
            Assert.True(Enumerable.Range(1, tries).Any(seed => Play(level, seed, new AttentivePlayer(seed)).Won), $"Level {level}");
    }

    /// <summary>
    /// Whoever changes the choice of boxes, a template or a player learns here that the levels must be tuned again. From where the win
    /// streak opens, the promise is to those who have a full one.
    /// </summary>
    [Fact]
    public void TheCasualPlayerWinsAboutAsOftenAsTheDifficultiesPromise()
    {
        var order = PlannedLevel.ReadOrder();
        var won = order.Count(static level => Play(level.Number, seed: level.Number, new CasualPlayer(level.Number), FullStreak).Won);
        Assert.InRange(100.0 * won / order.Count,
            order.Average(static level => level.Band.Least), order.Average(static level => level.Band.Most));
    }

    /// <summary>
    /// Food that only goes from grills to boxes asks for no decision, also when hammers and wands have played the beginning, nor does
    /// food that stands in one or two last queues. The table has the figures of each level.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(FullStreak)]
    public void LevelsAskEarlyAndKeepAsking(int streak)
    {
        const int latestDig = 16, longestStretch = 18, longestQueue = 9;
        var games = PlannedLevel.ReadOrder().Where(static level => level.HasStreak)
            .Select(level => Play(level.Number, seed: level.Number, new AttentivePlayer(), streak)).ToList();
        Assert.InRange(games.Average(static game => game.Stretches[0]), 0, latestDig);
        Assert.InRange(games.Average(static game => game.Stretches.Max()), 0, longestStretch);
        Assert.InRange(games.Average(static game => game.OpenGrills.Count(static open => open <= 2)), 0, longestQueue);
    }

    /// <summary>On this board the nearest way is often the wrong one. Both players see the same.</summary>
    [Fact]
    public void PlanningPaysWhereLookingIsNotEnough()
    {
        const int level = 119, games = 16;
        var planned = Enumerable.Range(1, games).Count(static seed => Play(level, seed, new PlanningPlayer(seed)).Won);
        var looked = Enumerable.Range(1, games).Count(static seed => Play(level, seed, new AttentivePlayer()).Won);
        Assert.True(planned >= looked + 2, $"{planned} and {looked} of {games} games");
    }

    /// <summary>Else a hundred games of this level would be one, and their share 0 or 100.</summary>
    [Fact]
    public void APlannedGameIsAnotherForEachNumberAndTheSameForOne()
    {
        const int level = 63;
        int[] seeds = [1, 2, 3, 4, 5, 1];
        var games = seeds.Select(static seed => string.Join(' ', Play(level, seed, new PlanningPlayer(seed)).Stretches)).ToList();
        Assert.Equal(games[0], games[^1]);
        Assert.True(games.Distinct().Count() > 2, string.Join(" / ", games));
    }

    /// <summary>An easy level that can ignore its new mechanic teaches nothing about it.</summary>
    [Fact]
    public void AMechanicIsNeededWhereItEnters()
    {
        const int leastParked = 3;
        foreach (var level in PlannedLevel.ReadOrder().Where(static level => level.Lesson != null))
        {
            var games = Enumerable.Range(1, 8).Select(seed => Play(level.Number, seed, new AttentivePlayer())).ToList();
            Assert.True(Math.Round(games.Average(static game => game.Digs)) >= leastParked, $"Level {level.Number} hardly needs the tray");
            Assert.True(games.Count(game => game.Decisive.Contains(level.Lesson!)) > games.Count / 2,
                $"Level {level.Number} can ignore its {level.Lesson}");
        }
    }

    [Fact]
    public void ASuperHardLevelIsNotLostInItsFirstMinute()
    {
        var lost = new List<string>();
        foreach (var level in PlannedLevel.ReadOrder().Where(static level => level.Band == WinBand.SuperHardLevels))
        {
            for (var seed = 1; seed <= 8; seed++)
            {
                var result = Play(level.Number, seed, new CasualPlayer(seed));
                if (!result.Won && result.Taps < LevelRules.CalmPicks) lost.Add($"Level {level.Number}, seed {seed}: {result.Taps} taps");
            }
        }
        Assert.Empty(lost);
    }

    /// <summary>In a window half as large as the pictures are drawn for. Small food is hard to tell apart, and hard to hit.</summary>
    [Fact]
    public void FoodIsLargeInEveryLevel()
    {
        const int leastPixels = 58;
        foreach (var level in PlannedLevel.ReadOrder())
        {
            using var app = new HeadlessApp(540, 960);
            var game = new LevelPlayer(app) { FrameTime = LevelPlayer.LongFrame };
            game.Open(level.Number);
            var foods = LevelPlayer.Director.EntitiesManager.FrontLayerItems.FindAll(static item => item.CanBeTapped);
            var width = foods.Min(static item => item.Renderer.Bounds.Width) * Screen.Width / Camera.Main!.View.Width;
            Assert.True(width >= leastPixels, $"Level {level.Number} shows its food {width:0} pixels wide");
        }
    }

    /// <summary>Fails for a game that comes to a standstill.</summary>
    private static LevelResult Play(int level, int seed, PlayerHabit habit, int streak = 0, float frameTime = LevelPlayer.LongFrame)
    {
        using var app = new HeadlessApp(seed: seed);
        DataManager.Instance.PlayerData.winStreak = streak;
        var game = new LevelPlayer(app) { FrameTime = frameTime };
        game.Open(level);
        var result = game.Play(habit);
        Assert.True(result.IsOver, $"Level {level}, seed {seed}: {result.Reason}");
        return result;
    }
}
