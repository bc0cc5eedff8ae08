using Runtime;
using Runtime.Gameplay;
using Runtime.Manager;

namespace GameTests;

/// <summary>How the board and the level's curve decide about the next box.</summary>
public sealed class BoxColorTests : BoardSession
{
    private static GameDifficultyManager Difficulty => Director.GameDifficultyManager;

    /// <summary>Plays a board of plain grills ("11 2" is two layers) whose curve asks for so many points a free hole.</summary>
    private void Open(float point, params string[] grills)
    {
        var remote = Data.RemoteConfig;
        remote.levelDifficultAssignmentV2.value.configs = [new() { levelNumber = 2, difficultType = nameof(LevelDifficultTypeV1.Easy) }];
        remote.levelDifficultTemplatesV2.value.templates =
            [new() { difficultType = nameof(LevelDifficultTypeV1.Easy), configs = [new() { diffCurve = [new() { point = point }] }] }];
        OpenGrills(grills);
    }

    private void SendToTray(params int[] colors)
    {
        foreach (var color in colors) Director.EntitiesManager.GetHighestItem(color)!.CheckMove();
        App.Run(1);
    }

    private static string Stat(string name) =>
        Difficulty.StatsString.Split('\n').First(line => line.StartsWith(name))[name.Length..].Trim(' ', ':');

    [Fact]
    public void TheTargetFollowsCurveAndTrayButNeverJumps()
    {
        BoxesContainer.InitialBoxes = 1;
        Open(1.25f, "111", "222", "333", "444");
        // Five free holes ask for more than six points, but a target rises by two at most, and never beyond three.
        Assert.Equal("2", Stat("Last Box Point"));
        Director.BoxesContainer.HandleLevelDisposed(); // without boxes everything goes to the tray
        SendToTray(1);
        Difficulty.GetNextBoxColor();
        Assert.Equal("3", Stat("Last Box Point"));

        // At the last free hole the player is rescued once, and then on his own.
        SendToTray(1, 2, 3);
        Assert.Equal(1, Difficulty.GetNextBoxColor());
        Assert.Equal(("0", "0"), (Stat("Last Box Point"), Stat("Near Miss Count")));
        Difficulty.GetNextBoxColor();
        Assert.Equal("1.25", Stat("Last Box Point"));
    }

    /// <summary>With the tray empty the first target is the point times five, two at most. Equals are drawn by chance.</summary>
    [Theory]
    [InlineData(0, "1", "111 222 333")] // in front, behind it, and far behind
    [InlineData(0, "1 4", "111 222", "444 333")]
    [InlineData(.2f, "2", "1 222", "11")] // one move away, as asked
    [InlineData(.4f, "3", "12 333", "11", "22")]
    [InlineData(.3f, "2", "1 222", "11")] // none is exact: the nearest below
    [InlineData(0, "2", "1 222")] // a box of one hole is the last resort
    [InlineData(0, "2", "11 222")] // and a full one is worth two moves
    [InlineData(0, "1", "11 3 222")] // but no more
    public void TheNewerWayGivesUpItsWeakestWishFirst(float point, string colors, params string[] grills)
    {
        Open(point, grills);
        Director.BoxesContainer.HandleLevelDisposed();
        Assert.Equal(colors, string.Join(' ', Enumerable.Range(0, 40).Select(static _ => Difficulty.GetNextBoxColor()).Distinct().Order()));
    }

    [Fact]
    public void AColourGetsASecondBoxOnlyWhenNoOtherCanHaveOne()
    {
        BoxesContainer.InitialBoxes = 1;
        Open(0, "111 1 1 1 2", "111 3 222");
        Assert.Equal([1], Difficulty.ActiveBoxColors);
        Assert.True(Difficulty.HasAnyImmediatelyCompletedBox());
        Assert.Equal(2, Difficulty.GetNextBoxColor());

        var colors = Difficulty.AnalyzeColorDifficulties(1).ToDictionary(static c => c.ColorID, static c => c.Problems);
        Assert.Empty(colors[1]);
        Assert.Equal([ColorProblemType.PointHigherThanTarget, ColorProblemType.WillLoseGame], colors[2]);
        Assert.Equal([ColorProblemType.HoleNeedLessThan3], colors[3]);
    }

    [Fact]
    public void TheOlderWayTakesTheNearestColourWithoutABoxAndRescuesFromTheTray()
    {
        Data.RemoteConfig.difficultAlgorithm.value.enableNewAlgorithm = false;
        Open(0, "777", "333", "555 1 1 1");
        Assert.Equal([7, 3], Difficulty.ActiveBoxColors);
        Assert.Equal(5, Difficulty.GetNextBoxColor());

        SendToTray(5);
        Data.RemoteConfig.enable_spawn_rescue_box_after_booster.value = true;
        LiveOps.Data.DataManager.Transitioned.SpawnRescueBoxCount = 50;
        Assert.Equal(5, Difficulty.GetNextBoxColor());
        Assert.Equal(49, LiveOps.Data.DataManager.Transitioned.SpawnRescueBoxCount);

        // When every colour has a box, its number decides.
        Open(0, "777", "777", "333", "333");
        Assert.Equal(3, Difficulty.GetNextBoxColor());
    }

    [Fact]
    public void RescuesAreEarnedOnceInALevelAndByGoingOn()
    {
        Open(0, "111 111", "222 222");
        Assert.InRange(int.Parse(Stat("Next Near Miss Checkpoint")), 20, 69);
        Player.Play();
        Assert.Equal("2", Stat("Near Miss Count"));
        Difficulty.HandleLevelContinued();
        Assert.Equal("2", Stat("Near Miss Count"));
        Difficulty.AddNearMissCount(-5);
        Difficulty.HandleLevelContinued();
        Assert.Equal("1", Stat("Near Miss Count"));
    }

    [Theory]
    [InlineData(false, 3, 6), InlineData(false, 9, 9), InlineData(true, 9, 7)]
    public void FallingShelvesAreInReachUpToAFloor(bool byCurve, int remote, int floor)
    {
        Open(2.7f, "111");
        Data.RemoteConfig.enable_new_falling_lv_algo.value = byCurve;
        Data.RemoteConfig.falling_level_threshold.value = remote;
        Assert.Equal(floor, Difficulty.LevelFallingThreshold);
    }

    [Fact]
    public void OrderedShelvesGetTheNearestColoursEachOnce()
    {
        Open(0, "444 111", "4 222", "4 33");
        Assert.Equal(2, Difficulty.GetMaxPossibleOrderedDirariShelvesAmount());
        Assert.Equal([2, 1, -1], Enumerable.Range(0, 3).Select(static _ => Difficulty.FindOrderedDirariType()));
    }

    [Fact]
    public void WhatAnOpenBoxTakesIsNotInTheWay()
    {
        Open(.5f, "2 3 1", "222", "333", "111");
        var open = Director.BoxesContainer.ActualPlayingBoxes.Select(static box => box.ID).ToList();
        var hidden = Director.EntitiesManager.ActiveItems.Single(static item => item is { ID: 1, LayerNumber: 2 });
        Assert.Equal(2, hidden.DirariPoint);
        var inTheWay = new[] { 2, 3 }.Count(color => !open.Contains(color));
        Assert.Equal(2 + inTheWay, Difficulty.ComputeDirariTypePoint(1, 4));
        Assert.Equal(0, Difficulty.ComputeDirariTypePoint(1, 3));
    }

    [Fact]
    public void IceThatBlocksEveryBoxBreaksByItself()
    {
        Open(.5f, "11 11 11", "22 22 22");
        GoodsItem Item(int color, int layer) => Director.EntitiesManager.ActiveItems.First(i => i.ID == color && i.LayerNumber == layer);
        Item(1, 1).SetupIceMechanic();
        Item(1, 0).SetupIceMechanic();
        Assert.False(Item(1, 0).iceOnDirari.OnHit());
        Assert.Equal((9, 6), (Item(1, 1).IcePoint, Item(1, 0).IcePoint));
        Assert.Equal(15, Item(1, 1).DirariPoint);

        Difficulty.TerminateIcedItemDeadlockAfterGenBox();
        Assert.Equal(2, Difficulty.IcedItems.Count); // the other box still goes
        Item(2, 2).SetupIceMechanic();
        Difficulty.TerminateIcedItemDeadlockAfterGenBox();
        Assert.Equal(3, Difficulty.IcedItems.Count); // so far behind that it blocks nothing yet
        Item(2, 0).SetupIceMechanic();
        Difficulty.TerminateIcedItemDeadlockAfterGenBox();
        Assert.Empty(Difficulty.IcedItems);
    }

    /// <summary>Stars grow with the combo; halves go to the even neighbour.</summary>
    [Fact]
    public void CombosPayMoreAndLastShorter()
    {
        Open(.5f, "111", "222");
        Data.RemoteConfig.enable_combo_v2 = false;
        int[] stars = new int[20];
        var seconds = new float[20];
        for (var i = 0; i < 20; i++)
        {
            Director.AddComboPoint(1);
            stars[i] = Director.CurrentStarEarned;
            seconds[i] = Director.CurrentComboDecayDuration;
        }
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 12, 14, 16, 18, 21, 24, 28, 32, 37, 43], stars);
        Assert.Equal([10, 6, 5.1f, 4.335f, .524f], new[] { 1, 5, 6, 7, 20 }.Select(n => MathF.Round(seconds[n - 1], 3)));

        Data.RemoteConfig.enable_combo_v2 = true;
        Assert.Equal((9, 3.768f), (Director.CurrentStarEarned, MathF.Round(Director.CurrentComboDecayDuration, 3)));
        App.Run(1);
        Assert.Equal(0, Director.CurrentComboNumber);
        foreach (var (pause, combo) in new[] { (0, 1), (9.5f, 2), (9.5f, 1) })
        {
            App.Run(pause);
            Director.AddComboPoint(1);
            Assert.Equal(combo, Director.CurrentComboNumber);
        }
    }
}
