/*
 * Sets off boosters and power-ups on boards with locks, covers and moving shelves, and checks that
 * the level can still be finished. Use sends the event for a tool and steps the app until the game
 * takes input again, with an audit of the board in every frame. Tests that must step in while a
 * tool or a lock is still at work send the event themselves. Most boards are played to the end
 * afterwards, because a wrong count of food would show there.
 */
using LiveOps;
using Runtime.Gameplay;
using Stages;

namespace GameTests;

/// <summary>Boosters and power-ups among shelf kinds, locks and covers.</summary>
public sealed class BoostersOnMechanicsTests : MechanicSession
{
    private void Use(string name, int amount = 1)
    {
        // The name is tried as a booster first and as a power-up after that; a name that is
        // neither throws. The amount reaches power-ups only.
        if (Enum.TryParse<IDs.Booster>(name, out var booster)) Hub.BoosterTriggered!(booster);
        else Hub.PowerUpTriggered!(Enum.Parse<IDs.PowerUp>(name), amount);
        var audit = new BoardAudit();
        // The condition does two jobs: it audits the board in each frame that the tool takes, and
        // it ends the wait once interaction is allowed.
        App.RunUntil(() =>
        {
            audit.Check();
            return Director.HasAllowLevelInteraction;
        });
    }

    [Theory]
    [InlineData("0: ppp")]
    [InlineData("0: !ppp")]
    [InlineData("0 right: p.. .p. ..p ggg")]
    [InlineData("0 falls: p.. p.. p..")]
    public void EveryToolCopesWithTheLastItemAndTheLevelIsWonOnce(string line)
    {
        foreach (var tool in new[] { "b_Magnet", "b_Shuffle", "p_Hammer", "p_Wand" })
        {
            // The four tools share one test and one list, so the win of the tool before has to go.
            Results.Clear();
            OpenSketch(line);
            // Lets the game choose its own moves until one item is left, so that the tool meets a
            // board with nothing to swap or match.
            App.RunUntil(static () =>
            {
                if (Director.EntitiesManager.ActiveItems.Count == 1) return true;
                Director.ChooseItemToTap()?.CheckMove();
                return false;
            }, limit: 90);
            Use(tool);
            Assert.True(Player.Play().Won, tool);
            // Leaves time for a second win to be reported, as both the tool and the last move
            // might end the level.
            App.Run(3);
            Assert.Equal([true], Results);
        }
    }

    /// <summary>
    /// The first shelf is the chained one. The hammer has to empty it while the other grill alone
    /// could be tapped.
    /// </summary>
    [Fact]
    public void TheHammerReachesUnderAChain()
    {
        OpenSketch("with 1 chain", "4: fff", "0: ppp ggg");
        Use("p_Hammer");
        Assert.True(Director.EntitiesManager.Shelves[0].IsEmpty);
        Assert.True(Player.Play().Won);
    }

    /// <summary>In whichever frame of the opening. A streak's hammer loosens a chain, and its wand comes right after.</summary>
    [Theory]
    [InlineData("with 1 chain")]
    [InlineData("with orders")]
    public void TheWandReachesTheFoodThatAnOpeningLockLaysOpen(string mechanic)
    {
        // Each round builds a fresh board and uses the wand one frame later than the round before:
        // 0, 1, 2 frames after Open. The first round that finds the grill fully open is still
        // checked and is the last.
        var isOpening = true;
        for (var frame = 0; isOpening; frame++)
        {
            OpenSketch(mechanic, "4: ppp/ggg", "0: ppp sss");
            var grill = (NormalShelf)Shelves[0];
            // A locked grill counts its rows from 1, so layer 2 is the second row, ggg. The list
            // is taken before the opening, which may renumber the rows.
            var behind = Director.EntitiesManager.GoodsItems.FindAll(item => item.LayerNumber == 2);
            Assert.True(grill.IsLocked);
            grill.Open();
            for (var i = 0; i < frame; i++) App.Step();
            isOpening = grill.IsOpening;
            var before = behind[0].ID;
            Use("p_Wand");
            // The frame stands on both sides just to show up in the message of a failure. All
            // three items must have changed their food.
            Assert.Equal((frame, 3), (frame, behind.Count(item => item.ID != before)));
        }
    }

    [Fact]
    public void TheCartHasNoNeedOfGrillsAndWaitsForNoLock()
    {
        OpenSketch("with 1 chain", "4: fff", "0: ppp ggg sss");
        Director.FillTray(2);
        App.Run(1);
        var grill = (NormalShelf)Shelves[0];
        // The lock begins to open right before the cart is called. If the cart waited for it, the
        // grill would be open by the time the tray moves.
        grill.Open();
        Hub.BoosterTriggered!(IDs.Booster.b_ShoppingCart);
        App.RunUntil(static () => Director.CacheHoles.IsAnimating);
        Assert.True(grill.IsOpening);
    }

    [Fact]
    public void ABoxThatIsBoughtWhileTheHammerSwingsDoesNotAskForTheFoodUnderIt()
    {
        OpenSketch("4: ppp ggg", "0: fff");
        // Sent without Use, which would wait for the end of the swing. The box has to be bought in
        // the middle of it.
        Hub.PowerUpTriggered!(IDs.PowerUp.p_Hammer, 1);
        App.Run(2);
        Hub.AddMoreBox!();
        App.Run(3);
        // Two of the three foods have a box already and the third is being hammered away, so the
        // bought slot finds nothing to ask for.
        Assert.Equal(2, Director.BoxesContainer.ActiveBoxes.Count);
        Assert.True(Player.Play().Won);
    }

    /// <summary>Hammer, wand and shuffle spare only what the open boxes want, so the food that a cloth waits for may go.</summary>
    [Fact]
    public void AClothOpensWhenNoFoodIsLeftThatItWaitsFor()
    {
        foreach (var tool in new[] { "p_Hammer", "p_Wand" })
        {
            OpenSketch("with orders", "4: ggg/fff", "0: ppp sss ccc");
            var grill = (NormalShelf)Shelves[0];
            var awaited = grill.OrderedDirariID;
            var boxes = Director.BoxesContainer.ActiveBoxes;
            var open = Shelves.Skip(1).Select(static shelf => shelf.FrontLayerItems[0].ID);
            // Three foods lie open and the boxes ask for two of them; Single fails the test if
            // that ever changes.
            var unserved = open.Single(id => !boxes.Exists(box => box.ID == id));
            // Tools spare what a box wants. A box that asks for the awaited food is therefore
            // given another one, so that the tool is free to remove it.
            boxes.Find(box => box.ID == awaited)?.InitBox(unserved);
            Use(tool, amount: 3);
            App.Run(3);
            // The lock has to open although the food it waits for was never served, or the grill
            // would stay shut for good.
            Assert.Equal((false, 0), (grill.IsLocked, Director.EntitiesManager.GoodsItems.Count(item => item.ID == awaited)));
            Assert.True(Player.Play().Won, tool);
        }
    }

    [Fact]
    public void FoodThatABoxWaitsForMayBeShuffledUnderAChain()
    {
        OpenSketch("with 2 chains", "4: fff/sss sss/fff", "0: ccc/ppp ggg/mmm");
        var wanted = Director.GameDifficultyManager.ActiveBoxColors;
        // Shuffles again and again until chance puts wanted food into a locked grill, which is the
        // case to be tested.
        App.RunUntil(() =>
        {
            Use("b_Shuffle");
            return Director.EntitiesManager.ActiveItems.Exists(item => item.Shelf!.IsLocked && wanted.Contains(item.ID));
        }, limit: 60);
        Assert.All(Director.EntitiesManager.FrontLayerItems, static item => Assert.True(item.Owner.ActiveInHierarchy));
        // The shuffle may leave a board that is hard to win, so the level has only to come to an
        // end.
        Assert.True(Player.Play(new AttentivePlayer()).IsOver);
    }

    [Fact]
    public void AColumnTravelsOnBehindTheParkedCartWhichTakesTheTaps()
    {
        OpenSketch("pgfsam", "0 up: 2 2 2 2 2 2 2");
        var clip = Director.LevelLoader.Fit.Clip;
        var shown = clip.Area;
        Director.FillTray(1);
        App.Run(1);
        // Calls the handler itself and waits for its task, so the cart has parked before the area
        // is compared.
        App.Await(Director.CacheHoles.HandleShoppingCartBoosterTriggered(0));
        App.Run(1);
        Assert.Equal(shown, clip.Area);

        var cart = Director.CacheHoles.Cart.Transform.Position.XY();
        var front = Director.EntitiesManager.FrontLayerItems;
        // The column keeps moving, so this waits until a piece of food is within .6 units of the
        // cart. Only then can a tap on the cart hit food as well.
        App.RunUntil(() => front.Exists(item => Vector2.Distance(item.Position, cart) < .6f), what: "food behind the cart");
        App.Tap(Camera.Main!.WorldToScreen(cart.WithZ()).XY());
        Assert.Equal(front, Director.EntitiesManager.FrontLayerItems);
    }
}
