/*
 * Checks how boxes are chosen, come in, fill, and take over slots in the row above the board.
 * Tests work on Row, the container of the running level, and read from it which foods have boxes,
 * since the choice is not fixed. Creating a box is asynchronous, so much here happens between the
 * call and the moment the box stands. The switch for the preview box is static and is set before
 * the board is opened.
 */
using Runtime.Gameplay;
using Runtime.Manager.Pool;
using Stages;

namespace GameTests;

public sealed class BoxTests : BoardSession
{
    private static BoxesContainer Row => Director.BoxesContainer;

    /// <summary>
    /// Taps as many items as the box has slots left, then waits long enough for the full box to
    /// leave and its successor to stand.
    /// </summary>
    private void Fill(Box box)
    {
        foreach (var item in Front(box.ID).Take(box.AvailableSlotCount)) item.OnPointerClick(new());
        App.Run(3.5f);
    }

    /// <summary>The first box with two holes has to wait a frame for its template.</summary>
    [Fact]
    public void TwoSlotsThatAskAtOnceDoNotBothGetABoxForTheSameFood()
    {
        OpenGrills("111", "222", "33");
        Assert.Equal([3, 3], Row.ActiveBoxes.Select(static box => box.SlotCount));
        Row.AddMoreBox();
        Assert.True(Director.IsAnimationInProgress);
        // The second request comes while the first still waits. Food 3 is all that has no box yet,
        // so unless the first request has reserved it both would choose it.
        Row.AddMoreBox();
        App.Run(2);
        Assert.Single(Row.ActiveBoxes, static box => box.ID == 3);
        Assert.True(Player.Play().Won);
    }

    [Fact]
    public void ANewBoxSlidesInFromTheLeftAndTakesFoodOnceItStands()
    {
        OpenGrills("111", "222", "333");
        var first = Row.ActiveBoxes[0];
        foreach (var item in Front(first.ID)) item.OnPointerClick(new());
        App.RunUntil(() => Row.ActiveBoxes.Any(static box => box.IsAnimating && !box.IsCompleted));
        // The full box is animated too on its way out; not being completed tells the new one from
        // it.
        var next = Row.ActiveBoxes.Single(static box => box.IsAnimating && !box.IsCompleted);
        Assert.InRange(next.Animation.Transform.LocalPosition.X, -14, -7);
        // A box on the move offers no hole, otherwise food would fly to a place that the box has
        // already left.
        Assert.Null(Row.GetFreeHole(next.ID));
        App.Run(.45f);
        Assert.Equal((Vector3.Zero, true), (next.Animation.Transform.LocalPosition, Row.GetFreeHole(next.ID) != null));
    }

    [Fact]
    public void AnOpenedSlotTakesWhatWaitsInTheTray()
    {
        OpenGrills("111", "222", "333", "444", "555");
        int[] unwanted = [.. Enumerable.Range(1, 5).Except(Row.ActiveBoxes.Select(static b => b.ID))];
        // One item of one colour and two of another go to the tray, as no box wants either.
        foreach (var item in Front(unwanted[0]).Take(1).Concat(Front(unwanted[1]).Take(2))) item.OnPointerClick(new());
        App.Run(1);

        Assert.True(Row.AddMoreBox());
        App.Run(2);
        // The new box asks for the colour with two items waiting, not one. It takes both, so one
        // of its three holes is left.
        Assert.Equal((unwanted[1], 1), (Row.ActiveBoxes[2].ID, Row.ActiveBoxes[2].AvailableLinkCount));
        Assert.Equal([40, 30, 20], Row.ActiveBoxes.Select(static b => b.Carton.FlapRenderer.SortingOrder));
        // Initializers run from top to bottom: the first AddMoreBox fills the last slot,
        // IsFullSlot is read after it, and the second AddMoreBox is refused.
        Assert.Equal(
            new { RowAddMoreBox = true, IsFullSlot = true, AddMoreBox = false },
            new { RowAddMoreBox = Row.AddMoreBox(), Row.IsFullSlot, AddMoreBox = Row.AddMoreBox() });
    }

    [Fact]
    public void ThePreviewHandsOverItsBoxAndThenItsSlot()
    {
        BoxesContainer.EnablePreviewBox = true;
        OpenGrills("111", "222", "333", "444", "555", "666");
        var next = Row.PreviewBox.CurrentBox!;
        Assert.True(next.Carton.PreviewDarkener.ActiveSelf);
        Assert.Null(Row.GetFreeHole(next.ID));

        Fill(Row.ActiveBoxes[1]);
        // The very same box moves from the preview into the freed slot and loses its shade; no new
        // one is made.
        Assert.Same(next, Row.ActiveBoxes[1]);
        Assert.False(next.Carton.PreviewDarkener.ActiveSelf);

        next = Row.PreviewBox.CurrentBox!;
        // With a third slot the preview's place becomes part of the row. Its box ends up leftmost,
        // and the three stand 5.4 apart around the middle.
        Assert.True(Row.AddMoreBox());
        App.Run(2);
        Assert.Same(next, Row.ActiveBoxes[0]);
        Assert.Equal([-5.4f, 0, 5.4f], Row.ActiveBoxes.Select(static b => MathF.Round(b.Transform.Position.X, 2)));
        Assert.True(Player.Play().Won);
        Assert.Equal(Director.EntitiesManager.Shelves.Count, WildPlay.LentPieces);
    }

    [Fact]
    public void ThePreviewKeepsItsBoxWhileTheOnlyFreeSlotIsGettingItsOwn()
    {
        BoxesContainer.EnablePreviewBox = true;
        OpenGrills("111", "222", "333", "44");
        var next = Row.PreviewBox.CurrentBox!;
        // No box wants food 4, so it goes to the tray, where the slot below finds it when it looks
        // for a box to make.
        App.Tap(Front(4)[0]);
        App.Run(1);
        var slot = Scenes.FindAll<BoxSlot>().First(static slot => slot is { IsUnlocked: true, IsFree: false });
        slot.ResetSlot();
        slot.CreateBox(isStart: false, isAddingMoreBox: true).Forget(); // the first box with two holes waits for its template
        Assert.True(slot.IsAnimating);
        // Comes while the slot is empty but its box is under way. If the slot passed for free, the
        // preview would give its box away and two would meet in one place.
        Row.CheckEmptySlots().Forget();
        App.Run(1);
        Assert.Equal((next, 4), (Row.PreviewBox.CurrentBox, slot.Box!.ID));
    }

    [Fact]
    public void ThePreviewEnduresWildPlay()
    {
        BoxesContainer.EnablePreviewBox = true;
        new WildPlay(App, seed: 5).Run(levels: 30);
    }

    [Theory]
    [InlineData("prawn pepper fish", "orange green blue")]
    [InlineData("crab strawberry octopus", "orange red pink")] // the crab has more paints to choose from
    [InlineData("pepper roll riceball dango octopus aubergine crab", "green teal cream pink pink violet red")]
    [InlineData("strawberry bacon sausages mushroom octopus prawn", "red red brown brown pink orange")] // not three red ones
    public void EachFoodGetsTheNearestFreePaintAndNeverAFarOne(string foods, string paints)
    {
        OpenLevel(2);
        var pictures = Enumerable.Range(1, 24).Select(static id => ItemSpriteManager.GetSpriteWithID(id, [])!).ToList();
        // The key is the food's place in the list, so sorting by it afterwards puts the paints in
        // the order of the foods. Single makes sure that a word fits exactly one picture.
        var level = foods.Split(' ').Index().ToDictionary(static f => f.Index, f => pictures.Single(p => p.Name.EndsWith(f.Item)));
        Assert.Equal(paints, string.Join(' ', BoxPaints.Choose(level).OrderBy(static p => p.Key).Select(static p => p.Value)));
    }

    [Fact]
    public void ANumberBoxCountsWhatHasLanded()
    {
        OpenGrills("111", "222");
        var slot = Scenes.FindAll<BoxSlot>().First(static s => s.Box?.ID == 1);
        slot.ResetSlot();
        NumberBox? box = null;
        // Not awaited, because the box needs frames to arrive and those come from the run below.
        Exchange().Forget();
        App.Run(1);

        App.Tap(Front(1)[0]);
        // The item is still in flight, so the number has not changed; it falls from 3 to 2 on
        // landing.
        Assert.Equal("3", box!.RequireAmountText.Text);
        App.Run(1);
        Assert.Equal("2", box.RequireAmountText.Text);

        async Task Exchange()
        {
            box = (NumberBox)await Director.EntitiesManager.CreateBox(3, slot.Owner, default);
            box.InitBox(1);
            await slot.ReceiveExternalBox(box);
        }
    }

    [Fact]
    public void ALevelIsWonWithoutAnyAnimation()
    {
        OpenLevel(2);
        GameConfig.FAST_PLAY_MODE = true;
        LiveOps.Data.DataManager.Instance.FastPlayMode = true;
        Assert.True(Player.Play().Won);
    }

    [Fact]
    public void ThePraiseNamesTheComboHoweverLongItIs()
    {
        OpenLevel(2);
        var praise = PoolManager.Instance.SpawnBoxComboText(null, default);
        foreach (var (combo, words, step) in new[] { (1, "", 0), (6, "×6", 5), (7, "×7", 0), (8, "×8", 1) })
        {
            praise.PlayCombo(combo);
            Assert.Equal(words, praise.Number.Text);
            // The pictures repeat after six: (combo - 1) % 6 gives 5 for 6, 0 for 7 and 1 for 8.
            // One praise is used throughout, so the picture of the combo before must have been
            // hidden.
            Assert.Same(praise.ComboTexts[step], Assert.Single(praise.ComboTexts, static picture => picture.Owner.ActiveSelf));
        }
    }
}
