/*
 * Checks lists that draw many entries with a few reused rows. Show builds a list of 100 by 100
 * cells in a 500 by 500 window, and each row writes its index into its text, so the tests can read
 * which entry a slot holds. AssertNoGapAnywhere compares the drawn rows with the computed places
 * along the whole scroll range. AssertGoesTo starts a scroll, interrupts it with a command and
 * checks where the list comes to rest.
 */
using Runtime.Common.UI;
using Vantle.UI;

namespace VantleTests;

public sealed class RecyclingListTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    public void Dispose() => _app.Dispose();

    /// <summary>Cells of 100 in a window of 500 by 500.</summary>
    private static T Show<T>(bool horizontal = false) where T : RecyclingView, new()
    {
        var row = new OptimizedScrollItemTest { mTxtIndex = Ui.Text("") };
        Ui.Box("Row", 100, 100).With([row, row.mTxtIndex]);
        var list = RecyclingViews.Build<T>(row, 500, 500, horizontal: horizontal);
        Scenes.Active.Add(Ui.Screen("UI").With([list]));
        return list;
    }

    /// <summary>
    /// Keeps the order of the child objects instead of sorting, so the result also tells which slot
    /// holds which index.
    /// </summary>
    private static int[] Drawn(RecyclingView list) =>
        [.. list.container.Owner.GetAllInChildren<OptimizedScrollItemTest>().Select(row => int.Parse(row.mTxtIndex.Text))];

    /// <summary>Scrolls through the list: every cell that reaches into the view is drawn, in its place, in the same frame.</summary>
    private void AssertNoGapAnywhere(RecyclingView list, int axis)
    {
        for (var step = 0; step <= 37; step++)
        {
            list.scrollView.Position = new(step / 37f);
            _app.Step();
            var rows = list.container.Owner.GetAllInChildren<OptimizedScrollItemTest>();
            for (var index = 0; index < list.total; index++)
            {
                var place = list.GetItemAnchoredPos(index);
                // The cell's centre measured from the middle of the view. In a view of 500, a cell
                // of 100 reaches in below 250 + 50; the check uses 49 to leave out cells that
                // barely touch the edge.
                var inView = list.container.LocalPosition.XY() + list.container.LocalArea.Center + place;
                if (MathF.Abs(inView[axis]) >= list.scrollView.Viewport.Size[axis] / 2 + 49) continue;
                Assert.Equal(place, Assert.Single(rows, row => row.mTxtIndex.Text == index.ToString()).Rect.AnchoredPosition);
            }
        }
    }

    [Fact]
    public void EachSlotKeepsItsIndexWhileItIsInTheWindow()
    {
        var list = Show<OptimizedVerticalScrollViewPadded>();
        list.Init(100, pForce: true, startIndex: 42);
        _app.Step();
        // Seven slots hold 38 to 44, each index in the slot of its remainder by 7: 42 in slot 0,
        // 44 in slot 2, 38 in slot 3. Scrolling thus refills only the slots whose index left the
        // window.
        Assert.Equal([42, 43, 44, 38, 39, 40, 41], Drawn(list));
        Assert.False(list.FindItem(38)!.visible);
        Assert.True(list.FindItem(44)!.visible);
    }

    [Theory]
    [InlineData(true, 1, 7)]
    [InlineData(true, 3, 21)]
    [InlineData(false, 1, 7)]
    [InlineData(false, 3, 21)]
    public void AThousandEntriesNeedAScreenfulOfRowsAndLeaveNoGap(bool padded, int columns, int rows)
    {
        VerticalRecyclingView list = padded ? Show<OptimizedVerticalScrollViewPadded>() : Show<OptimizedVerticalScrollView>();
        if (list is OptimizedVerticalScrollViewPadded withPadding) withPadding.padding = new(10, 40, 10, 130);
        list.totalCellOnRow = columns;
        list.Init(1000, pForce: true);
        AssertNoGapAnywhere(list, axis: 1);
        // Five rows fill the height of 500 and two more cover the edges: 7 for one column, 21 for
        // three.
        Assert.Equal(rows, list.GetListItem().Count);

        // Growing the window after the list was built must bring in more rows, or the lower part
        // would stay blank.
        list.scrollView.Rect.Height = 900;
        AssertNoGapAnywhere(list, axis: 1);
    }

    [Fact]
    public void SidewaysListsLeaveNoGapAlsoAfterGrowing()
    {
        var row = Show<OptimizedHorizontalScrollView>(horizontal: true);
        // The two borders differ in width, so cells placed by the wrong one would show.
        row.borderLeft = Ui.Box("Border", 60, 100).Rect;
        row.borderRight = Ui.Box("End", 230, 100).Rect;
        row.Init(3, pForce: false);
        row.Expand(60);
        AssertNoGapAnywhere(row, axis: 0);
        row.CenterChild(30);
        Assert.Equal(0, row.container.AnchoredPosition.X + row.GetItemAnchoredPos(30).X);

        foreach (var axis in new[] { 0, 1 })
        {
            var single = Show<OptimizedScrollView>(horizontal: axis == 0);
            single.total = 80;
            AssertNoGapAnywhere(single, axis);
        }
    }

    [Fact]
    public void AScrollUnderWayYieldsToTheNextCommand()
    {
        var row = Show<OptimizedHorizontalScrollView>(horizontal: true);
        row.borderLeft = Ui.Box("Border", 60, 100).Rect;
        row.Init(80, pForce: false);
        // Places count from the middle of a view of 500, so a cell of 100 at the left edge has its
        // centre at -250 + 50 = -200, and one at the right edge at 200. The border moves the first
        // cell to 60 - 200.
        AssertGoesTo(-200, 30, row, () => row.ScrollToBot(tween: true), () => row.ScrollToTarget(30));
        AssertGoesTo(0, 30, row, () => row.ScrollToBot(tween: true), () => row.CenterChild(30));
        AssertGoesTo(60 - 200, 0, row, () => row.ScrollToBot(tween: true), () => row.Init(80, pForce: true));
        AssertGoesTo(200, 99, row, () => row.ScrollToBot(tween: true), () => row.Expand(20)); // goes on to the new end

        var column = Show<OptimizedVerticalScrollView>();
        column.Init(80, pForce: false);
        AssertGoesTo(0, 30, column, () => column.ScrollToBot(tween: true), () => column.ScrollToIndex(30));

        var single = Show<OptimizedScrollView>(horizontal: true);
        _app.Step();
        AssertGoesTo(-200, 0, single, () => single.scrollView.Velocity = new(-900, 0), () => single.Initialize(80));
    }

    /// <summary>The place of an index is counted from the middle of the view.</summary>
    private void AssertGoesTo(float place, int index, RecyclingView list, Action scroll, Action command)
    {
        scroll();
        // Long enough for the scroll to be under way, too short for it to end. The 3 seconds after
        // the command would let a surviving scroll pull the list away.
        _app.Run(.1f);
        command();
        _app.Run(3);
        var shown = list.container.LocalPosition.XY() + list.container.LocalArea.Center + list.GetItemAnchoredPos(index);
        Assert.Equal(place, list is VerticalRecyclingView ? shown.Y : shown.X, .1f);
    }

    [Fact]
    public void ARepeatedCountNeverBlanksTheList()
    {
        var list = Show<OptimizedVerticalScrollView>();
        list.Init(1, pForce: false);
        // Same count without force and before any frame has run: the row must still be drawn.
        list.Init(list.itemTemplate, 1, pForce: false, startIndex: 0);
        _app.Step();
        Assert.Equal([0], Drawn(list));
    }

    [Fact]
    public void AQueuedMoveFliesOnceTheListIsBuiltAndOutlivesTheClosingOfAnother()
    {
        var other = Show<OptimizedVerticalScrollViewPadded>();
        var list = Show<OptimizedVerticalScrollViewPadded>();
        var landings = new List<string>();
        list.QueueAnimateItemMove(1, 2, null, () => landings.Add("replaced"));
        // Queued before the list has entries, so it waits for Init. It takes the place of the
        // earlier move, whose callback never runs.
        list.QueueAnimateItemMove(10, 3, null, () => landings.Add("landed"));
        list.Init(100, pForce: true);
        other.Init(100, pForce: true);
        other.AnimateItemMove(10, 3, null, () => landings.Add("closed"));

        _app.Run(1.2f);
        // Closing a list in mid-flight ends its move without the callback and must not stop the
        // move in the other list, which lands between 2.1 and 2.4 seconds.
        other.Owner.SetActive(false);
        _app.Run(.9f);
        Assert.Empty(landings);
        Assert.False(list.scrollView.Vertical);
        // The row at the target stays invisible until the move has landed.
        Assert.Equal(0, list.FindItem(3)!.Get<CanvasGroup>()!.Alpha);

        _app.Run(.3f);
        Assert.Equal(["landed"], landings);
        foreach (var each in new[] { list, other })
        {
            Assert.True(each.scrollView.Vertical);
            // Seven children are just the slots, so neither move left an object behind, landed or
            // broken off.
            Assert.Equal(7, each.container.Owner.Children.Count);
            Assert.All(each.GetListItem(), row => Assert.Equal(1, row.Get<CanvasGroup>()?.Alpha ?? 1));
        }

        // The list is inactive, so the move ends at once and its callback runs within the call.
        other.AnimateItemMove(10, 3, null, () => landings.Add("unseen"));
        Assert.Equal(["landed", "unseen"], landings);
        Assert.False(other.IsAnimating);
    }
}
