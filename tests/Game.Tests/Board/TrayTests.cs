/*
 * Checks the tray where food waits when no box wants it: its warning light, the closing of gaps,
 * the belt layouts, and the shopping cart that sweeps it empty. Most tests call OpenBoard for
 * colours without a box and Wait to tap them into the holes, then give a box one of those colours
 * so that food leaves again. Giving a box a colour takes two steps, InitBox and then NewBoxAppear,
 * which makes the tray send its food. Tray and Holes are read from the Director each time, so they
 * follow a change of level.
 */
using LiveOps;
using Runtime.Gameplay;
using Stages;

namespace GameTests;

public sealed class TrayTests : BoardSession
{
    private static CacheHoles Tray => Director.CacheHoles;
    /// <summary>
    /// Builds a new list on each read, so holes bought meanwhile are included.
    /// </summary>
    private static List<CacheHole> Holes => Tray.Owner.GetAllInChildren<CacheHole>();

    /// <summary>Gives the colours that no box wants.</summary>
    private int[] OpenBoard(CacheLayoutMode mode = CacheLayoutMode.DirariDefault)
    {
        // Set before the grills open, because the tray is laid out together with the level.
        Layout = mode;
        OpenGrills("111", "222", "333", "444", "555");
        // With boxes for 1 and 2, for example, it gives 3, 4 and 5. Tests that use odd[2] rely on
        // at most two active boxes.
        return [.. Enumerable.Range(1, 5).Except(Director.BoxesContainer.ActiveBoxes.Select(static b => b.ID))];
    }

    /// <summary>Four rows of three grills.</summary>
    private void OpenFullBoard() =>
        Replace(SketchBook.Sketch("pgfsamcr", "6: 3 3 3", "2: 3 3 3", "-2: 3 3 3", "-6: 3 3 3").Build());

    private void Wait(params int[] colours)
    {
        // Front is asked again for each entry, so a colour given twice sends two foods. The run
        // afterwards lets them land.
        foreach (var color in colours) Front(color)[0].OnPointerClick(new());
        App.Run(1.2f);
    }

    [Fact]
    public void TheLastHoleWarnsThroughBoostersUntilFoodLeavesAndNoLightStaysOn()
    {
        var odd = OpenBoard();
        Wait(odd[0], odd[0], odd[1], odd[1]);
        // Four of five holes are taken, so only the last one, index 4, is lit.
        Assert.Equal([false, false, false, false, true], Holes.Select(static h => h.WarningRedSprite.Color.A > 0));

        for (var i = 0; i < 3; i++) // the third finds nothing to open
        {
            Tray.AddMoreHole().Forget();
            App.Run(.6f);
        }
        App.Run(3);
        // Two more holes are open by now, yet the light stays on the hole that had it, since no
        // food has left.
        Assert.Equal([4], Holes.Index().Where(static h => h.Item.WarningRedSprite.Color.A > 0).Select(static h => h.Index));

        Director.BoxesContainer.ActiveBoxes[0].InitBox(odd[0]);
        Hub.NewBoxAppear!();
        App.Run(1);
        Assert.Equal(7, Holes.Count);
        // Alpha is not negative, so a sum of 0 means that all three lights are out.
        Assert.All(Holes,
            static h => Assert.Equal(0, h.WarningRedSprite.Color.A + h.GlowYellowSprite.Color.A + h.FlashWhiteSprite.Color.A));
    }

    [Fact]
    public void GapsCloseToTheLeftInOrder()
    {
        var odd = OpenBoard();
        Wait(odd[0], odd[1], odd[0], odd[2]);
        // Leaves gaps at holes 0 and 2; the foods from holes 1 and 3 must then move to 0 and 1
        // without changing places.
        Director.BoxesContainer.AddMoreBox(); // it takes the first and the third
        App.Run(2);

        var left = Tray.ItemsInCache;
        Tray.RunItemsMoveToLeftSide().Forget();
        App.Run(2);
        Assert.Equal([left[0], left[1], null, null, null], Holes.Select(static h => h.LinkingItem));
        Assert.Equal(2, Tray.OccupiedHolesCount);
    }

    [Fact]
    public void TheLastFreeHoleWarnsOnUntilTwoAreFreeAgain()
    {
        var odd = OpenBoard();
        Wait(odd[0], odd[1], odd[1], odd[2]);
        Front(odd[2])[0].CheckMove();
        App.Run(.6f);
        Assert.Equal((5, "4"), (Tray.LinkedHolesCount, Warning()));
        Call(odd[0]);
        // Five foods less one leaves a single free hole, so the light stays. The next call takes
        // two, three holes are free, and it goes out.
        Assert.Equal((4, "4"), (Tray.LinkedHolesCount, Warning()));
        Call(odd[1]);
        Assert.Equal((2, ""), (Tray.LinkedHolesCount, Warning()));
    }

    /// <summary>The second of two taps may take the last hole before the first food has landed, so that none is left to warn.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void AHoleWarnsAgainHoweverQuicklyTheLastTwoWereFilled(bool buysHole)
    {
        // Tries eight delays from 0 to 49 frames between the two taps, each on a new board, to
        // fall before and after the moment the warning starts.
        for (var frame = 0; frame < 50; frame += 7)
        {
            var odd = OpenBoard();
            Wait(odd[0], odd[1], odd[1]);
            Front(odd[2])[0].OnPointerClick(new());
            for (var i = 0; i < frame; i++) App.Step();
            Front(odd[2])[0].OnPointerClick(new());
            App.Run(1.2f);
            Assert.Equal(5, Tray.LinkedHolesCount);
            var isQuiet = Warning() == "";
            if (buysHole) Tray.AddMoreHole().Forget();
            else Call(odd[0]);
            App.Run(.6f);
            // A warning that was already on stays at 4. Otherwise it belongs to the only free
            // hole: the bought one, 5, or hole 0, which the called food has just left.
            Assert.Equal(!isQuiet ? "4" : buysHole ? "5" : "0", Warning());
            // With no frame between the taps no warning can have begun, which makes sure that the
            // quiet case really is tested.
            Assert.True(isQuiet || frame > 0);
        }
    }

    /// <summary>
    /// Gives the indexes of the lit holes, such as "4", or an empty text when none is lit.
    /// </summary>
    private static string Warning() =>
        string.Join(' ', Holes.Index().Where(static h => h.Item.WarningRedSprite.Color.A > 0).Select(static h => h.Index));

    /// <summary>Lets a box fetch this colour.</summary>
    private void Call(int color)
    {
        // Changes the colour of the first active box, whatever it wanted before.
        Director.BoxesContainer.ActiveBoxes[0].InitBox(color);
        Hub.NewBoxAppear!();
        App.Run(.6f);
    }

    [Theory]
    [InlineData(CacheLayoutMode.RectConveyorBelt)]
    [InlineData(CacheLayoutMode.HorizontalLineConveyorBelt)]
    [InlineData(CacheLayoutMode.HalfRectConveyorBelt)]
    public void ABeltCarriesCountsAndWarnsAndStandsStillForTheCart(CacheLayoutMode mode)
    {
        var odd = OpenBoard(mode);
        Wait(odd[0], odd[0], odd[1], odd[1]);
        Assert.Equal(("4/5", true), (Tray.cacheProgressText.Text, Tray.WarningLight!.Owner.ActiveInHierarchy));
        var start = Holes[0].Transform.Position;
        App.Run(10);
        // One round of the belt takes 20 seconds: after 10 the hole is far away, after 20 it is
        // back.
        Assert.True(Vector3.Distance(start, Holes[0].Transform.Position) > 2);
        App.Run(10);
        Assert.True(Vector3.Distance(start, Holes[0].Transform.Position) < .2f);
        // Waiting food has to ride exactly on its hole.
        Assert.All(Holes.Where(static h => h.IsLinked), static h => Assert.Equal(h.Transform.Position, h.LinkingItem!.Transform.Position));

        Hub.BoosterTriggered!(IDs.Booster.b_ShoppingCart);
        App.Run(.4f);
        var stopped = Holes[0].Transform.Position;
        App.Run(.8f);
        // The belt stands while the cart loads; two seconds later it runs again with nothing left
        // on it.
        Assert.Equal(stopped, Holes[0].Transform.Position);
        App.Run(2);
        Assert.NotEqual(stopped, Holes[0].Transform.Position);
        Assert.Equal(("0/5", false), (Tray.cacheProgressText.Text, Tray.WarningLight!.Owner.ActiveInHierarchy));
        Assert.True(Player.Play().Won);
    }

    [Theory]
    [InlineData(CacheLayoutMode.HorizontalLineConveyorBelt)]
    [InlineData(CacheLayoutMode.HalfRectConveyorBelt)]
    public void FoodFliesOnWhenItsHoleComesInAgainAtTheStartOfTheBelt(CacheLayoutMode mode)
    {
        // A hole that moves more than leap between two looks has jumped from the end of the belt
        // to its start; round is the time for one lap.
        const float leap = 2.6f, round = 20;
        var food = Front(OpenBoard(mode)[0])[0];
        var hole = Holes[0];
        App.RunUntil(Leaps(() => hole.Transform.Position), limit: round, what: "the hole at the start");
        // Stops .3 seconds before hole 0 jumps again, so that the jump happens while the food is
        // flying to it.
        App.Run(round - .3f);
        // Claims the other holes for this food, which leaves CheckMove no choice but hole 0.
        foreach (var other in Holes.Skip(1)) other.MoveItem(food); // taken
        food.CheckMove();
        Assert.Same(food, hole.MovingItem);

        var holeLeaps = Leaps(() => hole.Transform.Position);
        var foodLeaps = Leaps(() => food.Transform.Position);
        var hasComeRound = false;
        for (; food.IsAnimating; App.Step())
        {
            // |= calls holeLeaps on every frame, even once it has been true, so each comparison
            // covers a single step.
            hasComeRound |= holeLeaps();
            Assert.False(foodLeaps());
        }
        // Without this the test could pass although the hole never jumped during the flight.
        Assert.True(hasComeRound);

        static Func<bool> Leaps(Func<Vector3> place)
        {
            var last = place();
            // The old place is read before the assignment replaces it, so each call measures the
            // way since the call before.
            return () => Vector3.Distance(last, last = place()) > leap;
        }
    }

    [Fact]
    public void ALevelThatIsLeftDuringASweepLeavesASoundTrayToTheNext()
    {
        Wait(OpenBoard(CacheLayoutMode.RectConveyorBelt)[0]);
        Hub.BoosterTriggered!(IDs.Booster.b_ShoppingCart);
        // Leaves the level in mid-sweep; the cart, the belt and the changed holes must not carry
        // over into the next one.
        App.Run(.9f);
        Director.ReplaceLevel();
        App.Step();
        Player.WaitForBoard();
        Assert.False(Tray.IsAnimating || CacheHoles.IsShoppingCartReady || Tray.ShoppingCartMoveVisual.ActiveSelf);
        Assert.Equal((true, false), (Tray.RowBackground.ActiveInHierarchy, Tray.BeltBackground.ActiveSelf));
        Assert.All(Holes, static h => Assert.Equal((0, Vector3.One), (h.Transform.LocalPosition.Y, h.Transform.LocalScale)));
    }

    [Fact]
    public void TheCartLeavesFoodAloneThatABoxCallsDuringTheSweep()
    {
        var odd = OpenBoard();
        Wait(odd[0], odd[1], odd[2], odd[2]);
        Tray.HandleShoppingCartBoosterTriggered(0).Forget();
        Director.BoxesContainer.AddMoreBox(); // it calls the last two before the sweep reaches them
        App.Run(3);
        // The box took both foods of odd[2], so the cart has holes for the other two only.
        Assert.Equal([odd[0], odd[1]], Tray.Cart.Holes.Select(static h => h.LinkingItem?.ID));
        Assert.Equal(2, Director.GameDifficultyManager.ScrewMoved);
        Assert.True(Player.Play().Won);
    }

    [Fact]
    public void ATapWhileTheCartServesABoxIsRefused()
    {
        var odd = OpenBoard();
        Wait(odd[0]);
        App.Await(Tray.HandleShoppingCartBoosterTriggered(0));
        App.RunUntil(() => Director.MayPlayerAct);
        Director.BoxesContainer.ActiveBoxes[0].InitBox(odd[0]);
        Hub.NewBoxAppear!();
        App.RunUntil(() => !Director.MayPlayerAct);
        // The box wants this very colour, so only the refusal can keep the food on its shelf.
        var food = Front(odd[0])[0];
        food.OnPointerClick(new());
        App.Run(1);
        Assert.Equal((eScrewState.InShelf, true), (food.State, Director.MayPlayerAct));
    }

    [Fact]
    public void TheBoardGivesWayWhileTheCartIsLoadedAndNeverMovesUnderAFinger()
    {
        OpenFullBoard(); // it has to give way
        var shelf = Director.EntitiesManager.Shelves[0].Transform;
        var place = shelf.Position;
        Director.FillTray(3);
        App.Run(1);
        App.Await(Tray.HandleShoppingCartBoosterTriggered(0));
        Assert.NotEqual(place, shelf.Position);
        place = shelf.Position;
        App.RunUntil(() => Director.MayPlayerAct);

        Tray.Cart.EndShoppingCart(isDispose: false);
        App.RunUntil(() =>
        {
            // Asserted on every frame until the cart is gone: while the player may act, the board
            // must not shift.
            Assert.Equal((place, true), (shelf.Position, Director.MayPlayerAct));
            return !Tray.Cart.Owner.ActiveSelf;
        });
        App.Run(1);
        // The board keeps its new place even after the cart has left.
        Assert.Equal(place, shelf.Position);
    }

    [Fact]
    public void ABoardWithRoomAboveItStandsStillForTheCart()
    {
        OpenGrills("111", "222", "333");
        var shelf = Director.EntitiesManager.Shelves[0].Transform;
        var place = shelf.Position;
        // Shows the cart without a sweep, as only the room it needs matters here.
        Tray.Cart.Owner.SetActive(true);
        App.Run(1);
        Assert.Equal((place, true), (shelf.Position, Director.MayPlayerAct));
    }

    [Fact]
    public void TheCartTakesTheLastItemsAndParksClearOfEveryGrill()
    {
        OpenFullBoard();
        Director.FillTray(4);
        App.Run(1);
        var waiting = Tray.ItemsInCache;
        foreach (var amount in new[] { 1, 2 })
        {
            Tray.HandleShoppingCartBoosterTriggered(amount).Forget();
            App.Run(2);
        }
        // The first sweep takes the last food, the second the two before it, so the cart is filled
        // from the end of the tray.
        Assert.Equal([waiting[3], waiting[2], waiting[1]], Tray.Cart.Holes.Select(static h => h.LinkingItem));
        // The lowest edge of the cart's pictures; the items must end below it.
        var wheels = Tray.Cart.Owner.GetAllInChildren<SpriteRenderer>().Min(static picture => picture.Bounds.Min.Y);
        Assert.All(Director.EntitiesManager.BackLayerItems, item => Assert.True(item.Renderer.Bounds.Max.Y < wheels));
    }

    [Fact]
    public void TheAwningDoesNotHideTheCountOfTheLineBelt()
    {
        OpenBoard(CacheLayoutMode.HorizontalLineConveyorBelt);
        var count = Tray.cacheProgressText.Owner.Parent!;
        var lowerHalf = Camera.Main!.WorldToScreen(count.Transform.Position - Vector3.UnitY * .3f);
        var x = (int)lowerHalf.X;
        // Screen points count from the bottom and picture rows from the top, so the height is
        // turned over.
        var y = Screen.Height - (int)lowerHalf.Y;
        using var shown = App.Picture();
        count.SetActive(false);
        using var hidden = App.Picture();
        // The pictures differ only in whether the count is active. If the awning covered this
        // point, both pixels would be alike.
        Assert.NotEqual(hidden.GetPixel(x, y), shown.GetPixel(x, y));
    }
}
