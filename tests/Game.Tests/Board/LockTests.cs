/*
 * Plays small sketched boards with locked grills and checks what opens a lock: picks, a watched
 * video, a completed box, a direct Open, or a board with nothing left to tap. Each test opens a
 * sketch, taps or raises a Hub event, then runs the App so that the opening can play out before
 * the asserts. Grills are numbered in the order the sketch writes them, row by row.
 */
using Desktop.Ads;
using Runtime.Gameplay;

namespace GameTests;

public sealed class LockTests : MechanicSession
{
    /// <summary>
    /// Looks the shelf up afresh on each call, so after a new sketch the same index means a grill
    /// of the new board.
    /// </summary>
    private static NormalShelf Grill(int index) => (NormalShelf)Shelves[index];

    [Fact]
    public void ChainsCountDownOneAtATimeAndOpenOnce()
    {
        OpenSketch("with 2 chains", "4: fff/sss sss", "0: ppp ggg");
        Assert.Empty(Grill(0).FrontLayerItems);
        PickRow(Grill(2));
        // Each lock begins at 4 turns. The three picks all count for the first lock, 4 to 1, while
        // the second waits at 4.
        Assert.Equal((1, 4), (Grill(0).ChainLockTurns, Grill(1).ChainLockTurns));

        PickRow(Grill(3)); // two of these picks come while the first lock opens
        // Asks again while the lock is already opening. A second run would bring the food forward
        // twice, and the layer count below would not be 1.
        Grill(0).Open();
        App.RunUntil(static () => !Grill(0).IsLocked);
        Assert.Equal(4, Grill(1).ChainLockTurns);
        App.Run(3);
        Assert.Equal((3, 1), (Grill(0).FrontLayerItems.Count, Grill(0).LayerAmount));
        Assert.True(Player.Play().Won);
    }

    [Fact]
    public void TheVideoSignOpensAChainAndAVideoThatFailsCanBeAskedForAgain()
    {
        var watches = false;
        var asked = 0;
        // The && skips the increment while watches is false, so asked counts only videos requested
        // while they would succeed.
        AdsManagerTests.PlugAds(App, new TestAds { Play = (_, _) => Task.FromResult(watches && ++asked > 0) });
        OpenSketch("with 1 chain", "4: fff", "0: ppp ggg");
        watches = true;
        App.Tap(Grill(0)); // the chains only rattle
        App.Run(5);
        Assert.Equal((0, true), (asked, Grill(0).IsLocked));
        watches = false;
        foreach (var expected in new[] { true, false })
        {
            App.Tap(Grill(0).ChainLock.VideoSign);
            App.Run(5);
            Assert.Equal(expected, Grill(0).IsLocked);
            watches = true;
        }
    }

    /// <summary>With nothing left to tap, the lock would soon open for nothing.</summary>
    [Fact]
    public void ALockStaysShutWhileItsVideoIsOnItsWay()
    {
        var wasShut = false;
        // Stores the lock's state at the moment the video plays and returns it as the result, so a
        // lock already opening also fails the video.
        var ads = new TestAds { Play = (_, _) => Task.FromResult(wasShut = Grill(0) is { IsLocked: true, IsOpening: false }) };
        ads.Market.ShowSeconds = 3;
        AdsManagerTests.PlugAds(App, ads);
        OpenLevel(Level);
        // OpenSketch would run another 1.5 seconds, in which the lock could open by itself, so the
        // board is set up by hand.
        Director.ReplaceLevel(Stages.SketchBook.Sketch("with 1 chain", "0: ppp").Build());
        App.Step();
        Player.WaitForBoard();
        Assert.True(Director.MayPlayerAct && !Grill(0).IsOpening);
        App.Tap(Grill(0).ChainLock.VideoSign);
        App.Run(5);
        Assert.Equal((true, false), (wasShut, Grill(0).IsLocked));
    }

    [Fact]
    public void TheLastBoxLiftsAClothAndItsFoodGetsABox()
    {
        OpenSketch("with orders", "4: ggg/fff", "0: ppp");
        var pictures = Director.EntitiesManager.CurrentSpriteConfigDictionary;
        Assert.Equal(1, Grill(0).OrderedDirariID);
        Assert.Equal(pictures[1].Name, Grill(0).orderedDirariOnShelf.orderedDirariSR.Sprite!.Name);
        // The cloth waits for box 1, the ppp below; completing box 4 must not lift it.
        Hub.BoxCompleted!(4);
        Assert.False(Grill(0).IsOpening);

        PickRow(Grill(1));
        App.Run(5);
        Assert.Equal([4, 7], Director.BoxesContainer.ActualPlayingBoxes.Select(static box => box.ID).Order());
    }

    /// <summary>Its slot had no food left to serve, and the other box stands in the middle by now.</summary>
    [Fact]
    public void TheFoodOfALateGrillGetsItsBoxBesideTheOthers()
    {
        var row = new Stages.RowAudit();
        OpenSketch("with 1 chain", "4: fff", "0: ppp ggg");
        PickRow(Grill(1));
        Watch(seconds: 3);
        Grill(2).FrontLayerItems[0].OnPointerClick(new());
        Watch(seconds: 4);
        // Three p and one g make the four picks that open the chain. The g box then has 2 slots
        // left and the new f box 3.
        Assert.Equal([2, 3], Director.BoxesContainer.ActualPlayingBoxes.Select(static box => box.AvailableSlotCount).Order());

        void Watch(float seconds)
        {
            for (var end = Time.Now + seconds; Time.Now < end; App.Step()) row.Check();
        }
    }

    [Fact]
    public void ALockThatNothingCanOpenAnyMoreOpensByItself()
    {
        // The board offers three picks and the first lock needs four, so it can be won only if the
        // locks give way.
        OpenSketch("with 2 chains", "4: fff ggg", "0: ppp");
        Assert.True(Player.Play().Won);
    }

    [Fact]
    public void EveryKindOfLockOpensAndAnUnknownOneSaysSo()
    {
        OpenSketch("0: ppp ggg");
        Grill(0).ShelfMechanicType = Enum.GetValues<eShelfMechanicType>().Aggregate(static (all, kind) => all | kind);
        Grill(1).ShelfMechanicType = (eShelfMechanicType)128;
        ExpectError("the lock 128 opens");
        Grill(0).Open();
        Grill(1).Open();
        App.Run(3);
        Assert.Equal((false, false), (Grill(0).IsLocked, Grill(1).IsLocked));
    }

    [Fact]
    public void ALevelThatIsLeftWhileALockOpensLeavesTheNextOneAlone()
    {
        OpenSketch("with 1 chain", "4: fff", "0: ppp");
        Grill(0).Open();
        // Stops in mid-opening; nothing left over from it may count down or open the locks of the
        // next board.
        App.Run(.2f);
        OpenSketch("with 2 chains", "4: fff ggg", "0: ppp/ppp");
        Assert.Equal([4, 4, 0], Shelves.Select(static shelf => shelf.ChainLockTurns));
        Assert.Equal([true, true, false], Shelves.Select(static shelf => shelf.IsLocked));
    }
}
