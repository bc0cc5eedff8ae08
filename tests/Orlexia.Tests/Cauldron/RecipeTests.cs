/*
 * Tests the recipe's rules in two ways: whole runs played through the service, and single stages
 * on a bare data handler. PlayRun plays all stages of a pool and turns each guess into a hint, and
 * Choose draws the next guess from the hints that the simulated player heeds. The short tests get
 * a fresh handler from Stage and fill its slots with Guess.
 */
using Xunit.Abstractions;

namespace OrlexiaTests;

public sealed class RecipeTests(ITestOutputHelper output) : IDisposable
{
    private readonly SmallHost _host = new();
    /// <summary>
    /// The fixed seed gives Choose the same sequence of random bits in each test.
    /// </summary>
    private readonly RandomSource _chance = new(5);

    private MagicCauldronService Cauldron => _host.Cauldron;

    public void Dispose() => _host.Dispose();

    /// <summary>Every stage of every pool, so many times. A day of play is about ten won levels, and the window has four days.</summary>
    [Theory]
    [InlineData(true, 28)]
    [InlineData(false, 40)]
    public void NoHintIsEverContradictedAndARunFitsItsWindow(bool isLogical, int mostWinsOnAverage)
    {
        const int runsPerPool = 150;
        // Levels 41 to 50 are one full cycle of difficulty: eight easy, one hard (45) and one
        // super hard (50). With the amounts 4, 6 and 8 that RunTests expects, the average would be
        // 4.6.
        var elixirPerWin = Enumerable.Range(41, 10).Average(Cauldron.GetElixirRewardAmount);
        Cauldron.OnCheckActiveEvent();
        for (var pool = 0; pool < _host.Config.GetUserSegmentConfig(0).stageConfigPool.Count; pool++)
        {
            Cauldron.PoolIdx = pool;
            // The list plays the runs once and keeps the results. The sorting makes the first
            // entry the cheapest run and the last the dearest.
            var costs = Enumerable.Range(0, runsPerPool).Select(_ => PlayRun(isLogical)).Order().ToList();
            // The base amount is taken off first, so that only the elixir that won levels must
            // bring is divided.
            var wins = (costs.Average() - MagicCauldronDataHandler.NumElixirBase) / elixirPerWin;
            output.WriteLine($"pool {pool}: {costs.Average():F0} elixir ({costs[0]} to {costs[^1]}), {wins:F0} won levels");
            Assert.InRange(wins, 15, mostWinsOnAverage);
        }
    }

    [Theory]
    [InlineData(3)]
    [InlineData(5)]
    [InlineData(7)]
    public void TheGuidedGuessHasOnlyItsFirstSlotRight(int colors)
    {
        var rules = Stage(colors, targetTry: 0, maxTry: 1);
        rules.SetPlayTutorial(true);
        // For three colours the guess is 2, 1, 0. Exactly one slot may match, and the recipe must
        // still hold each colour once.
        Guess(rules, Enumerable.Range(0, colors).Reverse());
        Assert.Equal(1, rules.CurrentPlayerChooseRight);
        Assert.Equal(Enumerable.Range(0, colors), rules.CurrentResult.Order());
    }

    [Fact]
    public void BottlesCostOneEachAndTakenBackOrRepeatedOnesAreRefunded()
    {
        var rules = Stage(4, targetTry: 3, maxTry: 9);
        rules.SetPlayerElixir(10);
        rules.SetSelectionData(0, 2);
        // The same colour in the same slot again must not cost a second time: 10 - 1 = 9.
        rules.SetSelectionData(0, 2);
        Assert.Equal(9, rules.PlayerElixir);
        // Taking the bottle back restores 10, so the four bottles of the next guess leave 6.
        rules.SetSelectionData(0, -1);
        Guess(rules, [0, 1, 2, 3]);
        Assert.Equal((6, false), (rules.PlayerElixir, rules.IsSameSelection));
        // The repeated guess ends at 6 again and adds no try.
        Guess(rules, [0, 1, 2, 3]);
        Assert.Equal(
            new { PlayerElixir = 6, IsSameSelection = true, PlayerTriedCount = 1 },
            new { rules.PlayerElixir, rules.IsSameSelection, PlayerTriedCount = rules.PlayerTried.Count });
    }

    [Fact]
    public void EarlyGuessesFindLittleButAThirdMissInARowFindsOneSlot()
    {
        // Twenty rounds, so that one lucky recipe is not enough to pass.
        for (var stage = 0; stage < 20; stage++)
        {
            var rules = Stage(6, targetTry: 6, maxTry: 9);
            var found = new List<int>();
            for (var shift = 0; shift < 3; shift++)
            {
                // The shifts give 0 1 2 3 4 5, then 1 2 3 4 5 0, then 2 3 4 5 0 1. No slot sees a
                // colour twice, so the recipe has room to evade all three, and the single hit of
                // the third must be granted.
                Guess(rules, Enumerable.Range(shift, 6).Select(static color => color % 6));
                found.Add(rules.PlayerRight());
            }
            Assert.Equal([0, 0, 1], found);
        }
    }

    private static MagicCauldronDataHandler Stage(int colors, int targetTry, int maxTry)
    {
        // Init would otherwise meet the record of an earlier handler.
        Preferences.Delete("MagicCauldron");
        var rules = new MagicCauldronDataHandler();
        rules.Init();
        rules.SetStageData(colors, targetTry, maxTry);
        return rules;
    }

    private static void Guess(MagicCauldronDataHandler rules, IEnumerable<int> colors)
    {
        foreach (var (slot, color) in colors.Index()) rules.SetSelectionData(slot, color);
    }

    /// <summary>Gives the elixir that the run cost.</summary>
    private int PlayRun(bool isLogical)
    {
        // The count may fall below zero, so a run never stops for want of elixir. After 120
        // bottles it stands at -120, and the negated count is the cost.
        Cauldron.ElixirCount = 0;
        for (var stage = 0; stage < Cauldron.MaxConfigStage; stage++)
        {
            Cauldron.SetStageIndex(stage);
            List<(List<int> Guess, bool[] Right)> hints = [];
            while (!Cauldron.IsSuccessFound)
            {
                // Ends a stage that would otherwise loop for ever.
                Assert.True(hints.Count < 100, "The stage cannot be solved");
                Cauldron.Guess(Choose(isLogical ? hints : hints.TakeLast(1).ToList()));
                // A repeated guess is not recorded as a try, so reading the last one would add an
                // old hint twice.
                if (Cauldron.IsSameSelection) continue;
                var guess = Cauldron.GetAllPlayerTried()[^1];
                // Only right bottles stay in their slots after a guess, so a slot that still holds
                // the guessed colour was a hit.
                hints.Add((guess, [.. guess.Select((color, slot) => Cauldron.SelectingElixirs[slot] == color)]));
                var recipe = Cauldron.GetCurrentResult();
                // The recipe may change between guesses, but each earlier hint must stay true for
                // the present one, hits and misses alike.
                Assert.True(hints.TrueForAll(hint => hint.Right.SequenceEqual(hint.Guess.Zip(recipe, static (a, b) => a == b))));
            }
            var config = Cauldron.GetStageConfig(stage);
            var tries = _host.Config.GetDifficulty(config.color, config.difficulty);
            if (isLogical) Assert.InRange(hints.Count, 1, tries.maxCombination);
        }
        return -Cauldron.ElixirCount;
    }

    /// <summary>
    /// A random order that avoids the misses of the hints that the player heeds. A careless one sees only the last shelf.
    /// </summary>
    private List<int> Choose(List<(List<int> Guess, bool[] Right)> heeded)
    {
        var slots = Cauldron.FreeSlots;
        // Ends because the recipe itself agrees with the hints, as PlayRun asserts, so at least
        // one fitting order exists.
        while (true)
        {
            // The list fixes the shuffle. Without it each enumeration would draw new keys, and the
            // order returned would not be the one checked.
            var colors = Cauldron.FreeColors.OrderBy(_ => _chance.NextBits()).ToList();
            // Hits are filled and no longer free, so whatever a hint has in a free slot was a
            // miss, and Right need not be read.
            if (!heeded.Exists(hint => slots.Zip(colors).Any(place => hint.Guess[place.First] == place.Second))) return colors;
        }
    }
}
