/*
 * Checks how the different shelves behave: single stacks that count down, grills with plates for
 * the layers behind, lines that travel in a loop, and columns that fall as floors are cleared.
 * Each test writes a board as a sketch, finds its shelves in sketch order and lets time pass
 * between taps, because food that pops up and shelves that fall refuse them. The last test plays a
 * run of random boards to catch what the small sketches miss.
 */
using Runtime.Gameplay;
using Stages;

namespace GameTests;

public sealed class ShelfKindTests : MechanicSession
{
    [Fact]
    public void ASingleShelfCountsDownAlsoWhenItemsArePulledFromItsDepth()
    {
        OpenSketch("0: !ppgpg !g");
        var shelf = (SingleShelf)Shelves[0];
        var cleared = 0;
        Hub.ShelfCleared += () => cleared++;
        var shown = shelf.FrontLayerItems[0];
        Assert.Equal("5", shelf.AmountDisplay.ItemAmountText.Text);

        // Takes an item from behind the front one: the count drops from 5 to 4 while the shown
        // item stays.
        Pull(Director.EntitiesManager.GoodsItems.Find(item => item.Shelf == shelf && item.LayerNumber == 2)!);
        // Pull does not tell the shelf that the booster is done, so the test does.
        shelf.OnPostMagnetBoosterUse();
        Assert.Equal(("4", shown), (shelf.AmountDisplay.ItemAmountText.Text, shelf.FrontLayerItems[0]));

        App.Tap(shown);
        Assert.False(shelf.FrontLayerItems[0].IsFreeToTap); // it is still popping up
        // The .6 seconds let the next item finish popping up. If its tap were refused, the shelf
        // would not empty and the loop would not end.
        while (!shelf.IsEmpty)
        {
            App.Run(.6f);
            App.Tap(shelf.FrontLayerItems[0]);
        }
        // Called on an empty shelf, it must not report it as cleared a second time; the other
        // shelf is untouched, so cleared stays 1.
        shelf.OnPostMagnetBoosterUse();
        App.Run(.5f);
        Assert.Equal((1, null, "0"), (cleared, shelf.Motion.Lid, shelf.AmountDisplay.ItemAmountText.Text));
    }

    [Theory]
    [InlineData("0: 3 3"), InlineData("0 right: 3 3 3"), InlineData("0 left: !3 !3 !3 !3"), InlineData("0 falls: 3 3")]
    public void APlateStandsForEachLayerThatStillComes(string line)
    {
        OpenSketch("pgf", line);
        // The shelf is three layers deep; the front one needs no plate, which leaves 2, and 1
        // after a row is picked.
        Assert.Equal(2, Plates());
        PickRow(Shelves[0]);
        App.Run(1.5f);
        Assert.Equal(1, Plates());

        // Counts only visible plates, because the list can still hold those that have been hidden.
        static int Plates() => Shelves[0].Owner.GetInChildren<GrillRows>()!.Plates.Count(static plate => plate.Owner.ActiveInHierarchy);
    }

    [Fact]
    public void PlatesLieStillWhenOneLeaves()
    {
        OpenSketch("pgf", "0: 6");
        var before = Heights();
        for (var left = 4; left > 0; left--)
        {
            PickRow(Shelves[0]);
            App.Run(1.5f);
            // Six layers give five plates. Each row takes the last plate of the list, and those
            // before it must keep their exact heights.
            Assert.Equal(before[..left], Heights());
        }

        static float[] Heights() => [.. Shelves[0].Owner.GetInChildren<GrillRows>()!.Plates
            .Where(static plate => plate.Owner.ActiveInHierarchy).Select(static plate => plate.Transform.LocalPosition.Y)];
    }

    /// <summary>
    /// x and y are the speed per second. It is 2 by default, and a number after the direction
    /// multiplies it: "left 1.5" gives -3.
    /// </summary>
    [Theory]
    [InlineData("0 right: 1 1 1 1 1", 2, 0, 8.12f)]
    [InlineData("0 left 1.5: !1 !1 !1 !1 !1 !1 !1 !1 !1", -3, 0, 4.64f)]
    [InlineData("0 up: !1 !1 !1 !1 !1 !1", 0, 2, 6)]
    [InlineData("0 down 2: 1 1 1 1 1 1", 0, -4, 6)]
    public void ALineTravelsInAnEvenLoopAndStandsForBoosters(string line, float x, float y, float spacing)
    {
        OpenSketch("pgf", line);
        // Taken from the middle of the line, since a shelf that came round within the half second
        // would spoil the comparison.
        var shelf = Shelves[Shelves.Count / 2].Transform;
        var before = shelf.LocalPosition;
        App.Run(.5f);
        Assert.Equal(0, Vector3.Distance(before + new Vector3(x, y, 0) / 2, shelf.LocalPosition), .1f);

        App.Run(60);
        // The line moves along one axis and the other coordinate is the same for all its shelves,
        // so the sum orders them and its differences are the gaps. A minute of travel would show
        // any drift.
        var places = Shelves.Select(static s => s.Transform.LocalPosition).Select(static p => p.X + p.Y).Order().ToList();
        Assert.All(places.Zip(places.Skip(1)), pair => Assert.Equal(spacing, pair.Second - pair.First, .3f));

        Director.IsBoosterBeingUsed = true;
        // Lets the line notice the booster before the place is read; from then on it must match
        // exactly.
        App.Step();
        before = shelf.LocalPosition;
        App.Run(.5f);
        Assert.Equal(before, shelf.LocalPosition);
    }

    [Theory]
    [InlineData("0 right: .*. ... ... ...", -1), InlineData("0 left: !* !* !*", 1)]
    public void GoldThatTheLevelWaitsForGlintsWhereItComesBack(string line, int side)
    {
        // The extra grill still has food, so the level does not yet wait for the gold and nothing
        // may glint.
        OpenSketch("pgf", "4: 1", line);
        var gold = Director.EntitiesManager.GoldenItems[0];
        var shelf = (IMovingShelf)gold.Shelf!;
        App.RunUntil(() => shelf.ReturnPlace != null);
        Assert.False(gold.ShineVFX.IsStrong || Glints());

        OpenSketch(line);
        gold = Director.EntitiesManager.GoldenItems[0];
        shelf = (IMovingShelf)gold.Shelf!;
        App.RunUntil(() => shelf.ReturnPlace != null);
        // A line going right brings its shelves back at the left, hence -1, and the other way
        // round.
        Assert.Equal(side, MathF.Sign(shelf.ReturnPlace!.Value.X));
        App.Run(.1f);
        Assert.True(gold.ShineVFX.IsStrong && Glints());

        static bool Glints() => Scenes.FindAll<Particles>()
            .Exists(static shown => shown.Cloud is { IsPlaying: true } cloud && cloud.Style == BoardEffects.Glint.Style);
    }

    [Theory]
    [InlineData(540, 960, "4: 2 2", "0: 2 2", "-4 right: 3 3 3")]
    [InlineData(1080, 1920, "6: 2 2", "2: 2 2", "-2: 2 2", "-6 left: !2 !2 !2 !3")]
    [InlineData(1600, 900, "4: 2 2", "0: 2 2", "-4 left: 3 3 3")]
    public void TheDockCoversNoRail(int width, int height, params string[] sketch)
    {
        App.Resize(width, height);
        OpenSketch(["pgfsamc", .. sketch]);
        // First throws if no rail is shown, so a missing rail cannot pass for an uncovered one.
        var rail = Scenes.FindAll<SpriteRenderer>()
            .First(static part => part is { IsActiveAndEnabled: true, Sprite.Name: "mech-rail" or "mech-rail-left" });
        Assert.True(rail.Bounds.Y > StallView.HeightOf(StallView.Floor));
    }

    [Fact]
    public void ANewLevelMeasuresItsLinesAnew()
    {
        OpenSketch("pgf", "0 right: 1 1 1 1 1");
        OpenSketch("pgf", "0 right: 1 1 1");
        // Three shelves 8.12 apart reach 8.12 from the middle. Measures left from the five would
        // give 16.24.
        Assert.Equal(8.12f, ((IMovingShelf)Shelves[0]).Line!.max, .01f);
    }

    [Fact]
    public void AColumnDropsOntoAClearedFloorAndRefusesTapsMeanwhile()
    {
        LiveOps.Data.DataManager.Instance.QuestsModel.CollectionRemoteConfig.enabled = false; // golden items would fill the gaps
        OpenSketch("0 falls: p.. g.. ppg g..");
        // Remembers the floors before anything falls; shelves 2 and 3 must land exactly on the
        // first two.
        var places = Shelves.ConvertAll(static s => s.Transform.LocalPosition);
        var item = Shelves[1].FrontLayerItems[0];
        App.Tap(item);
        PickRow(Shelves[0]); // a second fall begins during the first
        Assert.Equal([0, 1], Shelves[2..].Select(static s => s.CurrentFloor));
        // These taps come during the fall, so all three items must still be on the shelf.
        PickRow(Shelves[2]);
        Assert.Equal(3, Shelves[2].FrontLayerItems.Count);

        App.Run(1);
        Assert.Equal(places[..2], Shelves[2..].Select(static s => s.Transform.LocalPosition));
        Assert.True(item.Owner.ActiveInHierarchy); // its shelf went back to the pool without it
        Assert.True(Player.Play().Won);
    }

    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1600, 900)]
    [InlineData(400, 1040)]
    public void EveryFloorInReachCanBeTappedAndWhatIsBehindTheCounterCannot(int width, int height)
    {
        App.Resize(width, height);
        OpenSketch("pgfs", "-8 falls: 1 1 1 1 1 1 1 1 1 1 1 1 1 1", "0 falls: 1 1", "8 falls: 1 1 1 1 1 1 1");
        var inReach = Director.EntitiesManager.FrontLayerItems;
        // Of the 23 shelves 16 are in reach, each with three items in front.
        Assert.Equal(16 * 3, inReach.Count);
        Assert.All(inReach, static item => Assert.True(item.CanBeTapped));
        var highest = inReach.MaxBy(static item => item.Position.Y)!;
        App.Tap(highest);
        Assert.Equal(eScrewState.Moving, highest.State);

        // The nearest item above the clip's edge is the strictest case. It is tapped by its screen
        // point, just as a finger would hit it.
        var cloth = Director.LevelLoader.Fit.Clip.Area.Max.Y;
        var hidden = Shelves.SelectMany(static s => s.FrontLayerItems).Where(item => item.Position.Y > cloth)
            .MinBy(static i => i.Position.Y)!;
        App.Tap(Camera.Main!.WorldToScreen(hidden.Transform.Position).XY());
        Assert.Equal(eScrewState.InShelf, hidden.State);
    }

    [Fact]
    public void MixedBoardsArePlayedToAnEnd()
    {
        Data.RemoteConfig.live_ops_operation.value.collection.enabled = true;
        OpenLevel(Level);
        // The fixed number makes the same 40 boards on each run, so the board index in a failure
        // message can be found again.
        var chance = new RandomSource(5);
        for (var i = 0; i < 40; i++)
        {
            Data.PlayerData.level = Level;
            var board = RandomBoard.Make(chance);
            Assert.Null(Runtime.Config.LevelCheck.FindFault(board));
            Director.ReplaceLevel(board);
            App.Step();
            Player.WaitForBoard();
            var result = Player.Play(i % 2 == 0 ? new AttentivePlayer() : null);
            // A lost board is fine too; what must not happen is that play stops without a result.
            Assert.True(result.IsOver, $"Board {i} is {result.Reason}: {FieldJson.Write(board)}");
        }
        // The last board holds its pieces until the managers are disposed, so the count of lent
        // pieces is read only afterwards.
        Director.DisposeManagers();
        Assert.Equal(0, WildPlay.LentPieces);
    }
}
