/*
 * Checks the shipped level order as a sequence: where hard levels fall, when mechanics and
 * features open, and how alike neighbouring boards are. PlannedLevel.ReadOrder fills _order once
 * for each test, and Played extends it over the seam of the loop, so that neighbour rules also
 * hold when the order starts over. Level numbers count from one, so level n stands at _order[n -
 * 1]. Rules about boards call ReadBoard and compare the outcome of LevelMechanics.Of or Outline.
 * Tests that need remote values start a HeadlessApp before they read DataManager.
 */
using LiveOps;
using LiveOps.Data;
using Runtime;
using Runtime._Asssets.Scripts.Config.Dificulty;
using Runtime.Definition;
using Stages;

namespace GameTests;

/// <summary>What an editor asks of the shipped order as a whole.</summary>
public sealed class LevelOrderTests
{
    /// <summary>
    /// Nearby is at once the overlap past the seam, the length of a stretch of levels and the reach
    /// of the outline check. LastLesson is the highest level number at which a mechanic may still
    /// enter.
    /// </summary>
    private const int Nearby = 10, LastLesson = 60;

    /// <summary>
    /// xUnit makes a new instance for each test, so the test that overwrites _order[0] does not
    /// change the order that other tests see.
    /// </summary>
    private readonly List<PlannedLevel> _order = PlannedLevel.ReadOrder();

    /// <summary>The order, and on over the seam of its loop.</summary>
    private List<PlannedLevel> Played => [.. _order, .. _order.Skip(Constant.LOOP_START_LEVEL - 1).Take(Nearby)];

    /// <summary>
    /// Compares enum values, so Hard and whatever is ranked above it count as hard.
    /// </summary>
    private static bool IsHard(PlannedLevel level) => level.Difficulty >= LevelDifficultTypeV1.Hard;

    [Fact]
    public void TheDefaultOrderIsPlayedAndEachLevelHasADifficulty()
    {
        // Compares the names position by position, so a swapped pair fails as well as a missing
        // level.
        Assert.Equal(LevelingConfig.FallbackLevelIDs, _order.Select(static level => level.Name));
        Assert.DoesNotContain(_order, static level => level.Difficulty == LevelDifficultTypeV1.None);
    }

    [Fact]
    public void ALevelThatIsNotInTheOrderYetIsNotTakenForAnother()
    {
        // The choice keeps the order in which it was asked for: 7 comes first, then the range 1-3
        // is spelled out as 1, 2, 3.
        Assert.Equal([7, 1, 2, 3], PlannedLevel.Choose(_order, "7,1-3").Select(static level => level.Number));
        // One more than the count is a well-formed number just past the end, so it gets another
        // message than text that names no level.
        Assert.Contains("not in the order", Refuse($"{_order.Count + 1}"));
        // The last of these is too large for an int and must end in the same refusal as zero, a
        // negative number or a letter, not in an overflow.
        Assert.All(["0", "-5", "x", "99999999999"], levels => Assert.Contains("names no level", Refuse(levels)));
        // Takes the difficulty from the first level. Asking with null must then be refused with a
        // word about LevelDifficulties.
        _order[0] = _order[0] with { Difficulty = LevelDifficultTypeV1.None };
        Assert.Contains("LevelDifficulties", Refuse(levels: null));

        string Refuse(string? levels) => Assert.Throws<FormatException>(() => PlannedLevel.Choose(_order, levels)).Message;
    }

    [Fact]
    public void HardLevelsComeInWavesAndAreAnnounced()
    {
        var played = Played;
        // Zipping the list with itself moved by one gives each pair of neighbours, including the
        // last level with the first one of the loop.
        Assert.DoesNotContain(played.Zip(played.Skip(1)), static pair => IsHard(pair.First) && IsHard(pair.Second));
        // The first ten levels are exempt. The rest is cut into tens, such as 11 to 20 and 21 to
        // 30, and a shorter remainder is dropped because it may rightly lack one of the two kinds.
        foreach (var stretch in played.Skip(Nearby).Chunk(Nearby).Where(static stretch => stretch.Length == Nearby))
        {
            Assert.Contains(stretch, IsHard);
            Assert.Contains(stretch, static level => level.Band == WinBand.EasyLevels);
        }
        // The play button calls these two kinds by their own names, and shows no plate for the difficulty.
        var named = _order.Where(static level => level.IsOneColor || level.ReadBoard().hollberdJamLevelInfo.isHollberdJamLevel);
        Assert.DoesNotContain(named, IsHard);
    }

    [Fact]
    public void HomeShowsAHardLevelAsHardInTheLoopToo()
    {
        // Only levels from the loop start onwards come again, so the sample must be one of these.
        var hard = _order.First(static level => level.Number >= Constant.LOOP_START_LEVEL && level.Band == WinBand.HardLevels);
        using var app = new HeadlessApp();
        // Adding the length of the loop gives the player level at which the same board returns.
        // With 170 levels and a loop from 50, level 50 comes back at 50 + 170 - 50 + 1 = 171.
        AtHome.Open(hard.Number + _order.Count - Constant.LOOP_START_LEVEL + 1, OfferStages.KeepQuiet);
        app.RunUntil(static () => Scenes.FindAll<Image>().Any(static image => image.Sprite?.Name == "node-hard-current"), limit: 5);
    }

    [Fact]
    public void NobodyIsAskedForARatingAtAHardLevel()
    {
        using var app = new HeadlessApp();
        var remote = DataManager.Instance.RemoteConfig;
        // Walks the level numbers at which the rating is due: the start level, then one interval
        // further each time, up to the end of the order. The interval must be above zero for the
        // loop to end.
        for (var i = remote.balancing_config.value.startShowPopupRatingStartLevel; i <= _order.Count; i += remote.ShowPopUpRatingInterval)
            Assert.False(IsHard(_order[i - 1]), $"Level {i}");
    }

    [Fact]
    public void EachMechanicEntersAloneInAnEasyLevelWhereNothingElseOpens()
    {
        // Finds the first level of each mechanic. First throws when a mechanic occurs in no level,
        // so an unused mechanic fails here too.
        var lessons = LevelMechanics.All
            .Select(name => _order.First(level => LevelMechanics.Of(level.ReadBoard()).Contains(name))).ToList();
        // Two mechanics that enter in the same level would put that level in the list twice.
        Assert.Distinct(lessons);
        Assert.All(lessons, static level => Assert.True(level is { Number: <= LastLesson, IsOneColor: false }, level.Name));
        Assert.All(lessons, static level => Assert.Equal(WinBand.EasyLevels, level.Band));

        using var app = new HeadlessApp();
        var features = Newtonsoft.Json.Linq.JObject.FromObject(DataManager.Instance.RemoteConfig.live_ops_operation.value);
        // Going through JSON collects unlockLevel from each feature that has one, without naming
        // the features, so a new one is covered at once. Disabled features count here too.
        var openings = features.SelectTokens("*.unlockLevel").Select(static level => (int)level).ToList();
        // Without this, a renamed unlockLevel would leave the list empty and the next check would
        // pass with nothing compared.
        Assert.NotEmpty(openings);
        Assert.Empty(lessons.Select(static level => level.Number).Intersect(openings));
    }

    [Fact]
    public void ThingsOpenOneAtATimeAndNoFiveLevelsPassWithoutOne()
    {
        const int longestLull = 4;
        var openings = Openings();
        // Levels at which two or more things open become strings such as "12: A, B", so a failure
        // shows what collides.
        Assert.Empty(openings.GroupBy(static opening => opening.Level).Where(static level => level.Count() > 1)
            .Select(static level => $"{level.Key}: {string.Join(", ", level.Select(static opening => opening.Name))}"));
        var early = openings.Select(static opening => opening.Level).Where(static level => level <= LastLesson);
        // The added 0 and 61 make a lull before the first opening or after the last early one
        // count as well.
        int[] levels = [0, .. early.Order(), LastLesson + 1];
        // Counts the levels strictly between two openings: 5 and 10 have four between them and
        // pass, 5 and 11 have five and fail.
        Assert.DoesNotContain(levels.Zip(levels.Skip(1)), static pair => pair.Second - pair.First - 1 > longestLull);
    }

    [Fact]
    public void NoOutlineComesTwiceWithinTenLevelsAndLateNeighboursDifferInMechanics()
    {
        // Reads each board once up front, since it is then compared with up to ten others.
        var boards = Played.ConvertAll(static level => (level.Number, Board: level.ReadBoard()));
        foreach (var (index, (number, board)) in boards.Index())
        {
            var next = boards.Skip(index + 1).Take(Nearby).ToList();
            // The pattern "is var outline" always matches and only names the value, so that it is
            // built once for both comparisons. A board flipped left to right counts as a twin.
            var twins = next.Where(other => Outline(other.Board) is var outline
                && (outline.SetEquals(Outline(board)) || outline.SetEquals(Outline(board, isMirrored: true))));
            Assert.Empty(twins.Select(twin => $"{number} and {twin.Number}"));
            if (number <= LastLesson) continue;
            // TakeWhile stops at the first level that differs, so only an unbroken run counts. One
            // alike neighbour is allowed, two are not.
            var alike = next.TakeWhile(other => LevelMechanics.Of(other.Board).SequenceEqual(LevelMechanics.Of(board)));
            Assert.True(alike.Count() < 2, $"Level {number} and the next two have the same mechanics");
        }
    }

    [Fact]
    public void OneColourLevelsHaveFewFoodsAndNoCoversOnThem()
    {
        const int mostFoods = 9;
        foreach (var level in _order.Where(static level => level.IsOneColor))
        {
            var board = level.ReadBoard();
            // Ids of zero and below are no foods and are left out. A food that comes many times
            // counts once.
            var foods = board.cells.SelectMany(static cell => cell.Spots).Where(static id => id > 0).Distinct().Count();
            Assert.True(foods <= mostFoods && board is { hasFoilItems: false, hasIcedItems: false }, level.Name);
        }
    }

    [Fact]
    public void GoldenItemsFindRoomOnceTheCollectionIsOpen()
    {
        using var app = new HeadlessApp();
        var collection = DataManager.Instance.RemoteConfig.live_ops_operation.value.collection;
        // An unlock level of 5 skips four entries and so starts at level 5 itself.
        foreach (var level in _order.Skip(collection.unlockLevel - 1))
        {
            var rows = level.ReadBoard().cells.SelectMany(static cell => cell.itemsLayer!);
            // A row counts once if it has at least one spot with an id of zero or below, however
            // many such spots it has. There must be as many of these rows as items to spawn.
            var withGap = rows.Count(static row => row.items!.Exists(static id => id <= 0));
            Assert.True(withGap >= collection.GetSpawnAmount(level.Number), level.Name);
        }
    }

    /// <summary>Mechanics, helpers, features and offers by their first levels. An offer that follows an unbought one is not new.</summary>
    private List<(string Name, int Level)> Openings()
    {
        using var app = new HeadlessApp();
        var remote = DataManager.Instance.RemoteConfig;
        var balancing = remote.balancing_config.value;
        var features = Newtonsoft.Json.Linq.JObject.FromObject(remote.live_ops_operation.value).Properties();
        // The list is filled before the app is disposed, so no query runs late. Disabled features
        // and offers are left out, and the pattern [] accepts only an empty afterNotBuy, not a
        // null one.
        return
        [
            .. LevelMechanics.All.Select(name => (name, _order.First(level => LevelMechanics.Of(level.ReadBoard()).Contains(name)).Number)),
            ("one colour", _order.First(static level => level.IsOneColor).Number),
            .. Enum.GetValues<IDs.Booster>().Select(booster => ($"{booster}", balancing.GetBoosterUnlockLevel(booster))),
            .. Enum.GetValues<IDs.PowerUp>().Select(powerUp => ($"{powerUp}", balancing.GetPowerUpUnlockLevel(powerUp))),
            .. features.Where(static f => (bool)f.Value["enabled"]!).Select(static f => (f.Name, (int)f.Value["unlockLevel"]!)),
            .. remote.special_offers.value.Where(static offer => offer is { enabled: true, afterNotBuy: [] })
                .Select(static offer => ($"{offer.id}", offer.LevelUnlock)),
        ];
    }

    /// <summary>The order of the grills' columns and heights, whatever the distances are, with the kind of each grill.</summary>
    private static HashSet<(int Column, int Height, bool IsNarrow, bool IsFalling, bool Travels)> Outline(
        LevelInfo board, bool isMirrored = false)
    {
        // Replaces positions by their rank: columns at -300, 0 and 50 become 0, 1 and 2. Two
        // boards that differ only in spacing thus get the same outline.
        var columns = board.cells.Select(static cell => cell.posX).Distinct().Order().ToList();
        // Reversing the ranks makes the rightmost column number 0, which mirrors the board without
        // touching its cells.
        if (isMirrored) columns.Reverse();
        var heights = board.cells.Select(static cell => cell.posY).Distinct().Order().ToList();
        // Being a set, the outline does not depend on the order in which the cells are listed.
        return [.. board.cells.Select(cell => (columns.IndexOf(cell.posX), heights.IndexOf(cell.posY), cell.IsNarrow, cell.IsFalling,
            cell.IsMovingHorizontal || cell.IsMovingVertical))];
    }
}
