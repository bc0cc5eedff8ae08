/*
 * Plays small boards through taps and checks where food goes, what counts as a move and when a
 * level ends. A test opens a board, picks items by whether an open box wants them, taps, and steps
 * the app until the flight or animation in question is over. Taps made without a step between them
 * fall into the same frame, which several tests rely on. The order of the foods in the boxes is
 * not assumed but read from Director.
 */
using LiveOps.Data;
using Runtime.Definition;
using Runtime.Gameplay;
using Runtime.Gameplay.Manager;
using Stages;

namespace GameTests;

public sealed class BoardTests : BoardSession
{
    /// <summary>
    /// The four clicks come without a step between them, so a hole has to be taken at the click and
    /// not at the landing. Two grills of the same colour give six items in front, more than one box
    /// can hold.
    /// </summary>
    [Fact]
    public void TwoTapsInOneFrameNeverShareAHole()
    {
        OpenGrills("111", "222", "111", "222");
        var color = Director.BoxesContainer.ActualPlayingBoxes[0].ID;
        var items = Front(color);
        foreach (var item in items.Take(4)) item.OnPointerClick(new());
        var flying = Director.EntitiesManager.GoodsItems.FindAll(i => i.State == eScrewState.Moving);
        Assert.Equal(4, flying.Count);
        Assert.Equal(1, Director.CacheHoles.OccupiedHolesCount); // three holes in the box, the fourth item waits in the tray
        App.Run(1);
        Assert.Equal(1, Director.CacheHoles.LinkedHolesCount);
    }

    /// <summary>Only the first level of a scene waits for its row of boxes.</summary>
    [Fact]
    public void FromTheSecondLevelOnTapsCountWhileTheBoxesComeInAndFoodWaitsForThemOnTheTray()
    {
        // Replacing the level with its own info starts the same board again as the second level of
        // this scene.
        OpenGrills("111", "222", "333");
        Director.ReplaceLevel(Director.LevelLoader.CurrentLevelInfo);
        App.Step();
        App.RunUntil(static () => Director.MayPlayerAct);
        // Kept short, because the boxes must still be on their way when the taps come.
        App.Run(.1f);
        var box = Director.BoxesContainer.ActualPlayingBoxes[0];
        foreach (var item in Front(box.ID)) item.OnPointerClick(new());
        // All three items went to the tray although a box wants them, as the row is still moving.
        // The box then fills from the tray without another tap.
        Assert.Equal((3, true), (Director.CacheHoles.OccupiedHolesCount, Director.BoxesContainer.IsAnimating));
        App.RunUntil(() => box.IsCompleted, what: "a full box");
        Assert.True(Player.Play().Won);
    }

    [Fact]
    public void TapsAreRefusedWhenTheyMust()
    {
        OpenGrills("345", "345", "345", "126", "126", "126");
        // An item that no box wants would go to the tray, which is still empty, so a refusal here
        // can only come from the switch or the lock under test.
        var item = Director.EntitiesManager.FrontLayerItems.First(i => !i.IsMoveableToBox);

        Director.HasAllowLevelInteraction = false;
        App.Tap(item);
        Assert.Equal(eScrewState.InShelf, item.State);
        Director.HasAllowLevelInteraction = true;

        item.Shelf!.ShelfMechanicType = eShelfMechanicType.ChainLock;
        App.Tap(item);
        Assert.Equal(eScrewState.InShelf, item.State);
        item.Shelf.ShelfMechanicType = eShelfMechanicType.None;
        // Half a second after the refused taps the item must be back at its full size.
        App.Run(.5f);
        Assert.Equal(Vector3.One, item.Renderer.Transform.LocalScale);

        // The tray fills up; then even an item that a box would take stays.
        while (!Director.CacheHoles.IsFullHoleOccupied) App.Tap(Director.EntitiesManager.FrontLayerItems.First(i => !i.IsMoveableToBox));
        // A box has room for this one, so only the full tray can be what holds it back.
        var wanted = Director.EntitiesManager.FrontLayerItems.First(i => i.IsMoveableToBox);
        App.Tap(wanted);
        Assert.Equal(eScrewState.InShelf, wanted.State);
    }

    [Fact]
    public void AFlyingItemDropsIntoItsHoleAndCatchesNoTaps()
    {
        OpenGrills("111", "222", "111", "222");
        var item = Director.EntitiesManager.FrontLayerItems.Last(i => i.IsMoveableToBox);
        // Asked for before the tap, since the tap occupies the hole and it would no longer be
        // reported as free.
        var hole = Director.BoxesContainer.GetFreeHole(item.ID)!;
        App.Tap(item);
        Assert.False(item.Collider.Enabled);
        var highest = float.MinValue;
        // Follows the flight frame by frame for its highest point, which has to lie 1.5 to 3 units
        // above the hole, so that the item comes down into it from above.
        for (; item.IsAnimating; App.Step()) highest = MathF.Max(highest, item.Position.Y);
        Assert.InRange(highest - hole.Transform.Position.Y, 1.5f, 3);
    }

    [Fact]
    public void AClearedGrillStaysCold()
    {
        OpenGrills("1 2 1", "1 2 2");
        // The loop below steps no frame, so it relies on a click bringing the next layer into
        // FrontLayerItems at once. Three layers thus leave in one frame, and the fire must not
        // flare up for them afterwards.
        var grill = (NormalShelf)Director.EntitiesManager.Shelves[0];
        while (!grill.IsEmpty) grill.FrontLayerItems[0].OnPointerClick(new());
        App.Run(2);
        Assert.Equal(0, grill.Fire!.Glow.Color.A);
    }

    [Fact]
    public void TheNextLayerComesForwardAndColorsFollow()
    {
        OpenGrills("1 23 1 1 2 2 3 3", "4", "4", "4");
        var shelf = Director.EntitiesManager.Shelves[0];
        // The string has eight layers; LayerAmount leaves out the one in front.
        Assert.Equal(7, shelf.LayerAmount);
        Assert.Equal(2, shelf.BackLayerItems.Count);
        Assert.Equal(0, shelf.FrontLayerItems[0].LayerNumber);
        Assert.Equal([shelf.FrontLayerItems[0]], shelf.BackLayerItems[0].BlockingItems);
        // The first grill holds 9 items and the others 3. In play are its layers 1, 23 and 1 with
        // 4 items, and the three 4s in front, which leaves 12 - 7 = 5.
        Assert.Equal(9 + 3 - 4 - 3, Director.GameDifficultyManager.ScrewRemaining); // three layers are in play

        var next = shelf.BackLayerItems;
        App.Tap(shelf.FrontLayerItems[0]);
        App.Run(1);
        Assert.Equal(next, shelf.FrontLayerItems);
        Assert.All(next, item => Assert.Empty(item.BlockingItems));
        // With the front layer gone the fourth one, a single item, comes into play: 5 - 1 = 4.
        Assert.Equal(4, Director.GameDifficultyManager.ScrewRemaining);
    }

    [Fact]
    public void ALevelIsWonOnceAndLostOnce()
    {
        OpenLevel(1);
        Assert.True(Player.Play().Won);
        // Time for a second result to turn up, if the win were reported twice.
        App.Run(5);
        Assert.Equal([true], Results);
        Assert.Equal(2, DataManager.Instance.PlayerData.level);
        // What is still lent from the pool must be the shelves alone; boxes and food have gone
        // back.
        Assert.Equal(0, WildPlay.LentPieces - Director.EntitiesManager.Shelves.Count);

        GameDirector.EventDispatcher.GameActionProceeded!(GameActionType.LevelNext);
        App.Step();
        Player.WaitForBoard();
        App.Run(2); // the boxes come in
        // Feeds the tray with food that no box wants until it is full, which loses the level. The
        // saved level stays at 2, since a loss does not advance it.
        while (!Director.CacheHoles.IsFullHoleOccupied)
            if (Director.EntitiesManager.FrontLayerItems.Find(i => !i.IsMoveableToBox) is { } item) App.Tap(item, allowOthers: true);
        App.Run(6);
        Assert.Equal([true, false], Results);
        Assert.Equal(2, DataManager.Instance.PlayerData.level);
    }

    [Fact]
    public void EveryEventIsHeardInItsMoment()
    {
        // The grill with a second layer comes first for its colour. Whichever colour is wanted
        // first, its first tap uncovers a layer and its next two do not, so the expected sounds do
        // not depend on the choice of boxes.
        OpenGrills("1 4", "1", "1", "2 5", "2", "2", "3 6", "3", "3");
        GoodsItem Next(bool wanted) => Director.EntitiesManager.FrontLayerItems.First(i => i.IsMoveableToBox == wanted);
        string[] heard = [.. new[] { true, true, true, false }.Select(wanted => Listen(() => App.Tap(Next(wanted))))];
        Assert.Equal([
            "tap_item 0.0, box_receive 0.5, meat_sizzle 0.5", // the next layer came to the front
            "tap_item 0.0, box_receive 0.5",
            "tap_item 0.0, box_receive 0.5, box_complete 1.0",
            "tap_item 0.0, cache_receive 0.5",
        ], heard);
    }

    /// <summary>What sounds within three seconds, and when.</summary>
    private string Listen(Action act)
    {
        var heard = new List<string>();
        var start = Time.Now;
        act();
        // Polls the sources after each step, at 60 steps to the second. Times are rounded to a
        // tenth, which hides differences of a frame or two.
        for (var i = 0; i < 180; i++)
        {
            foreach (var source in Runtime.AudioPlayer.Instance.Owner.GetAllInChildren<AudioSource>())
            {
                // Looped clips are left out. The first four characters of a clip's name are cut
                // off before it is listed.
                if (source is { Clip: { } clip, Loop: false })
                    heard.Add(FormattableString.Invariant($"{clip.Name[4..]} {Time.Now - start:0.0}"));
                // Emptied after reading, so that a sound is listed once and the same clip played
                // again counts as new.
                source.Clip = null;
            }
            App.Step();
        }
        return string.Join(", ", heard);
    }

    /// <summary>Moves until an item of a colour can be tapped: hidden layers cost two each, items in front one.</summary>
    [Fact]
    public void ReachIsCountedInMoves()
    {
        OpenGrills("2 3 1", "4 4", "5 5 5 1");
        var difficulty = Director.GameDifficultyManager;
        Director.BoxesContainer.HandleLevelDisposed(); // no box takes what stands in the way
        // Colours 2 and 4 stand in front and need no move. Colour 3 has one item before it and
        // needs 1. Colour 9 is not on the board and gives 0 too.
        Assert.Equal([4, 0, 1, 0, 0], new[] { 1, 2, 3, 4, 9 }.Select(color => difficulty.ComputeDirariTypePoint(color, 3)));
        Assert.Equal([1, 3], new[] { 1, 5 }.Select(difficulty.GetHoleNeedForBox));
        Assert.Equal(9, difficulty.GetHoleNeed());
    }

    /// <summary>
    /// The fixed seed makes a failing run repeatable.
    /// </summary>
    [Fact]
    public void NothingFailsHangsOrStaysBehind() => new WildPlay(App, seed: 11).Run(levels: 40);
}
