using Runtime;
using Runtime.Gameplay;
using Runtime.Manager;
using Stages;

namespace GameTests;

/// <summary>How the board and the level's curve decide about the next box.</summary>
public sealed class BoxColorTests : PlayerSession
{
    private static GameDifficultyManager Difficulty => Director.GameDifficultyManager;

    /// <summary>Plays a board of plain grills ("11 2" is two layers) whose curve asks for so many points a free hole.</summary>
    private void Open(float point, params string[] grills)
    {
        App.Step();
        var remote = Data.RemoteConfig;
        remote.levelDifficultAssignmentV2.value.configs = [new() { levelNumber = 2, difficultType = nameof(LevelDifficultTypeV1.Easy) }];
        remote.levelDifficultTemplatesV2.value.templates =
            [new() { difficultType = nameof(LevelDifficultTypeV1.Easy), configs = [new() { diffCurve = [new() { point = point }] }] }];
        var player = new LevelPlayer(App);
        player.Open(2);
        Director.ReplaceLevel(new()
        {
            cells = [.. grills.Select(static (grill, i) => new CellInfo
            {
                posX = i % 3 * 7 - 7, posY = 4 - i / 3 * 4,
                itemsLayer = [.. grill.Split(' ').Select(static l => new ItemsInLayerCell { items = [.. l.Select(static c => c - '0')] })],
            })],
        });
        App.Step();
        player.WaitForBoard();
    }

    private void SendToTray(params int[] colors)
    {
        foreach (var color in colors) Director.EntitiesManager.GetHighestItem(color)!.CheckMove();
        App.Run(1);
    }

    private static string Stat(string name) => Difficulty.StatsString.Split('\n').First(line => line.StartsWith(name))[name.Length..].Trim(' ', ':');

    [Fact]
    public void TheTargetFollowsCurveAndTrayButNeverJumps()
    {
        App.Step();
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
            (stars[i], seconds[i]) = (Director.CurrentStarEarned, Director.CurrentComboDecayDuration);
        }
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 12, 14, 16, 18, 21, 24, 28, 32, 37, 43], stars);
        Assert.Equal([10, 6, 5.1f, 4.335f, .524f], new[] { 1, 5, 6, 7, 20 }.Select(n => MathF.Round(seconds[n - 1], 3)));

        Data.RemoteConfig.enable_combo_v2 = true;
        Assert.Equal((9, 3.768f), (Director.CurrentStarEarned, MathF.Round(Director.CurrentComboDecayDuration, 3)));
    }
}
