/*
 * Checks the covers on food, which are ice and foil, and the golden items of the collection. Some
 * tests put a cover on a chosen item by hand to follow it through taps, flights and landings;
 * others let the setup of a level spread the covers and check the rules of where they may go.
 * Golden items depend on the remote config, which is changed before the board that should feel it
 * is opened. Their count lives in DataManager.Transitioned and outlasts a single board.
 */
using LiveOps.Data;
using Runtime.Definition;
using Runtime.Gameplay;
using Runtime.Manager;

namespace GameTests;

public sealed class CoverTests : MechanicSession
{
    private static List<GoldenItem> Golden => Director.EntitiesManager.GoldenItems;

    [Fact]
    public void IceTakesThreeHitsInFrontAndNoneBehind()
    {
        DataManager.Instance.QuestsModel.CollectionRemoteConfig.enabled = false; // golden items would fill the gaps
        OpenSketch("0: p../p.. pgg/g..");
        var front = Shelves[0].FrontLayerItems[0];
        var behind = Shelves[0].BackLayerItems[0];
        front.SetupIceMechanic();
        behind.SetupIceMechanic();
        App.Step();
        // Ice on a row behind takes on the shade of its food, or it would shine out of the dark.
        Assert.Equal(behind.Renderer.Color, behind.iceOnDirari.Front.Color);

        // A completed box takes 3 points off the ice in front. The taps find 9, 6 and 3 points and
        // are refused; the third hit brings it to 0.
        for (var hits = 0; hits < 3; hits++)
        {
            App.Tap(front);
            Assert.Equal((eScrewState.InShelf, 9 - 3 * hits), (front.State, front.IcePoint));
            Hub.BoxCompleted!(9);
        }
        // The front item has left the list, and the one behind has lost nothing to the three hits.
        Assert.Equal([behind], Director.GameDifficultyManager.IcedItems);
        Assert.Equal(9, behind.IcePoint);

        // New ice is not hidden by the wait that the old one began.
        front.SetupIceMechanic();
        App.Run(2);
        Assert.Equal(9, front.IcePoint);

        Pull(behind);
        App.Run(.1f);
        // Food on its way is drawn in the UI layer, and its ice has to follow or it would stay
        // behind the food.
        Assert.Equal(Constant.SORTING_LAYER_UI, behind.iceOnDirari.Front.SortingLayer);
    }

    [Fact]
    public void FoilHidesItsFoodUntilThatComesForward()
    {
        OpenSketch("0: p../p.. pgg/g..");
        var wrapped = Shelves[0].BackLayerItems[0];
        wrapped.SetupFoilMechanic();
        Assert.False(wrapped.Renderer.Visible);
        // With the front row gone the wrapped item moves up, and that alone takes the foil off.
        PickRow(Shelves[0]);
        App.Run(1.5f);
        Assert.True(wrapped.Renderer.Visible);
        Assert.False(wrapped.foilOnDirari.Owner.ActiveSelf);
        Assert.Empty(Director.GameDifficultyManager.FoilItems);
    }

    [Fact]
    public void WrappedFoodThatTheMagnetPullsShowsItselfInTheBox()
    {
        OpenSketch("0: p../p.. pgg/g..");
        var wrapped = Shelves[0].BackLayerItems[0];
        wrapped.SetupFoilMechanic();
        // Takes the item out of a row that cannot be tapped yet. It must leave its shelf before it
        // is sent to a box.
        wrapped.Shelf!.PrepareItemForDeparture(wrapped);
        wrapped.ForceMoveBox(Director.BoxesContainer.ActiveBoxes.Find(box => box.ID == wrapped.ID)!).Forget();
        App.Run(.3f);
        // The foil is still on in mid-flight, so the reveal belongs to the landing and not to the
        // start.
        Assert.Equal((eScrewState.Moving, true), (wrapped.State, wrapped.IsFoiled));
        App.Run(1.5f);
        Assert.Equal(
            new { State = eScrewState.InBox, IsFoiled = false, Visible = true },
            new { wrapped.State, wrapped.IsFoiled, wrapped.Renderer.Visible });
    }

    [Theory]
    [InlineData("0: 5 5", 2)]
    [InlineData("0: 5 5 5", 0)]
    public void CoversKeepToTheirLayers(string row, int firstIcedLayer)
    {
        // The row at the very back stays free of ice.
        Data.RemoteConfig.levelDifficultTemplatesV2.value.templates!.ForEach(static type => type.nonIcedBottomLayersAmountPerShelf = 1);
        // The row is used twice: "0: 5 5" gives "-5: 5 5" for the line below it.
        OpenSketch("pgfsamcrohxk", "with ice, foil, 4 chains", "5: !6 !6", row, "-5" + row[1..]);
        Assert.Equal(4, Shelves.Count(static shelf => shelf.IsLocked));
        var difficulty = Director.GameDifficultyManager;
        Assert.Equal(firstIcedLayer, difficulty.IcedItems.Min(RowOf));
        Assert.All(difficulty.IcedItems, static item => Assert.InRange(RowOf(item), 0, 2));
        // Foil starts at row 1, since food in front has nothing to hide.
        Assert.InRange(difficulty.FoilItems.Min(RowOf), 1, 4);
        // No two iced items share a food, and no row of a shelf carries more than one cover, be it
        // ice or foil.
        Assert.Distinct(difficulty.IcedItems.Select(static item => item.ID));
        Assert.Distinct(difficulty.IcedItems.Concat(difficulty.FoilItems).Select(static item => (item.Shelf, item.LayerNumber)));
        Assert.DoesNotContain(Director.EntitiesManager.GoodsItems, static item => item is { HasMechanic: true, Shelf: SingleShelf });

        // Rows in a locked grill are numbered from 1 and in an open one from 0. Taking off the 1
        // makes the front row 0 in both.
        static int RowOf(GoodsItem item) => item.LayerNumber - (item.Shelf!.IsLocked ? 1 : 0);
    }

    [Fact]
    public void GoldenItemsComeWithTheCollectionEvenWithinOneScene()
    {
        // The dots are gaps in the rows, and those give golden items a place to stand.
        string[] board = ["0: pp./pg./gg. f../f../f.*"];
        var collection = Data.RemoteConfig.live_ops_operation.value.collection;
        collection.enabled = false;
        OpenSketch(board);
        Assert.Empty(Golden);

        collection.enabled = true;
        collection.spawnAmountIntervals = [3];
        OpenSketch(board);
        // One golden item in each of the first three layers.
        Assert.Equal([0, 1, 2], Golden.Select(static item => item.LayerNumber).Order());
        var first = Golden.Find(static item => item.LayerNumber == 0)!;
        App.Tap(first);
        // A second click on an item that is already flying must not count it twice. The item goes
        // to the collection and takes no hole in the tray.
        first.OnPointerClick(new());
        App.Run(1.2f);
        Assert.Equal(1, DataManager.Transitioned.GoldenItemsEarnedInCurrentLevel);
        Assert.Equal(0, Director.CacheHoles.OccupiedHolesCount);

        Assert.True(Player.Play().Won);
        Assert.Equal(3, DataManager.Transitioned.GoldenItemsEarnedInCurrentLevel);
    }

    [Fact]
    public void AGoldenItemInFlightDoesNotCountForTheNextLevel()
    {
        Data.RemoteConfig.live_ops_operation.value.collection.enabled = true;
        OpenSketch("0: pp* p..");
        App.Tap(Golden[0]);
        // Stops in the middle of the flight, so the item would arrive after the next board has
        // opened.
        App.Run(.5f);
        OpenSketch("0: pp* p..");
        Assert.Equal(0, DataManager.Transitioned.GoldenItemsEarnedInCurrentLevel);
        // The new golden items must not inherit the state of the one that was flying.
        Assert.All(Golden, static item => Assert.True(item.CanBeTapped));
    }

    [Fact]
    public void TheCollectionsFirstLevelTeachesItOnce()
    {
        var collection = Data.RemoteConfig.live_ops_operation.value.collection;
        collection.enabled = true;
        OpenLevel(Level);
        // Set after the level has opened, so it is the sketch that follows which starts the
        // lesson.
        collection.unlockLevel = Level;
        OpenSketch("0: pp* p*.");
        Assert.True(TutorialManager.Instance.IsBusy);
        // The board is covered by the lesson at this point; a tap in the middle of the screen is
        // enough to collect one of the two golden items.
        App.Tap(Screen.Size / 2);
        App.Run(2);
        Assert.Equal(1, DataManager.Transitioned.GoldenItemsEarnedInCurrentLevel);
        Assert.Contains(LiveOpsFeature.Collection, Data.PlayerData.hasDoneTutorials);

        // The same board at the same level stays quiet, because the lesson is now noted in the
        // player's data.
        OpenSketch("0: pp* p*.");
        Assert.False(TutorialManager.Instance.IsBusy);
    }
}
