/*
 * Compares simulated games with games played in the running app, so that levels can be tuned on
 * paper. For each chosen level it collects LevelResults from PlayForReal and from PaperGame, then
 * compares what decided the games and the averages of several figures. A change of the game's
 * rules that PaperRules or PaperBoard does not follow shows up here as a gap between the two.
 */
using LiveOps.Data;
using Stages;

namespace GameTests;

/// <summary>Levels are tuned by games on paper, which must go like real ones.</summary>
public sealed class PaperGameTests
{
    /// <summary>
    /// Real games for each level. On paper ten times as many are played, so eight levels give 96
    /// real and 960 paper games in each case.
    /// </summary>
    private const int Games = 12;

    /// <summary>These levels have every mechanic. What decides real games must have a say on paper too.</summary>
    [Theory]
    [InlineData(false, 17, 31, 49, 60, 106, 116, 150, 157)]
    [InlineData(true, 17, 31, 49, 60, 106, 116, 150, 157)]
    public void AGameOnPaperGoesLikeARealOne(bool hasStreak, params int[] numbers)
    {
        var order = PlannedLevel.ReadOrder();
        var levels = numbers.Select(number => order[number - 1]).ToList();
        // The sample must contain every mechanic. This fails before the long games start if a
        // changed level no longer has the one it was picked for.
        var played = levels.SelectMany(static level => LevelMechanics.Of(level.ReadBoard()));
        Assert.Empty(LevelMechanics.All.Except(played).Select(static name => $"No level here has {name}"));
        var real = new List<LevelResult>();
        var paper = new List<LevelResult>();
        foreach (var level in levels)
        {
            // Rules and board are built once for each level and serve all its 120 paper games,
            // which differ only by seed.
            var rules = new PaperRules(level.Template);
            var board = new PaperBoard(level.ReadBoard(), level, rules);
            for (var seed = 1; seed <= Games; seed++) real.Add(PlayForReal(level.Number, seed, hasStreak));
            paper.AddRange(Enumerable.Range(1, 10 * Games)
                .Select(seed => new PaperGame(board, rules, seed, hasStreak).Play(PaperPlayer.Attentive)));
        }
        // Goes one way only: whatever decided a real game must occur on paper, but paper may know
        // more.
        Assert.Empty(Decisive(real).Except(Decisive(paper)).Select(static name => $"Games on paper don't know {name}"));
        AssertAlike(static game => game.Taps, within: 4);
        AssertAlike(static game => game.Digs, within: 1.5f);
        AssertAlike(static game => game.Dilemmas, within: 1.5f);
        AssertAlike(static game => game.Stretches[0], within: 2.5f);
        AssertAlike(static game => game.FullestTray, within: .5f);
        AssertAlike(static game => game.FirstOrder, within: 2.5f);
        AssertAlike(static game => game.OpenGrills.Count(static open => open <= 2), within: 2.5f);

        static IEnumerable<string> Decisive(List<LevelResult> games) => games.SelectMany(static game => game.Decisive);

        // Bounds the difference of the two averages in both directions. They are taken over all
        // levels together, so the limit is not one for each level.
        void AssertAlike(Func<LevelResult, int> figure, float within) =>
            Assert.InRange(paper.Average(figure) - real.Average(figure), -within, within);
    }

    private static LevelResult PlayForReal(int level, int seed, bool hasStreak)
    {
        // Each game gets a fresh app with its own seed, so nothing carries over from the game
        // before.
        using var app = new HeadlessApp(seed: seed);
        // Has to be set before the level is opened for the streak to count from the start.
        if (hasStreak) DataManager.Instance.PlayerData.winStreak = 3;
        var player = new LevelPlayer(app) { FrameTime = LevelPlayer.LongFrame, IsAudited = false };
        player.Open(level);
        return player.Play(new AttentivePlayer(seed));
    }
}
