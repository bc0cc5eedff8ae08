/*
 * Lays out boxes in rows, columns and grids and compares where they end up. Group puts a box with
 * a layout under the canvas, adds the children and steps the app, as the layout is done during a
 * step. Read then turns the children into a short text of places and sizes along one axis. After a
 * later change a test has to step or call Rebuild before it reads again.
 */
namespace EngineTests;

public sealed class LayoutTests : IDisposable
{
    private readonly HeadlessApp _app = new(1080, 2340);
    /// <summary>
    /// Initializers run from top to bottom, so this must stay below _app, whose window gives the
    /// canvas its size.
    /// </summary>
    private readonly SceneObject _canvas = Scenes.Active.Add(new SceneObject("canvas") { new Canvas() });
    public void Dispose() => _app.Dispose();

    private static SceneObject Box(float width, float height, params Component[] parts)
    {
        var box = new SceneObject("box");
        box.Rect.SizeDelta = new(width, height);
        foreach (var part in parts) box.Add(part);
        return box;
    }

    private SceneObject Group(float width, float height, LayoutGroup group, params SceneObject[] children)
    {
        var box = _canvas.Add(Box(width, height, group));
        box.Add(children);
        _app.Step();
        return box;
    }

    /// <summary>Left and width, or top and height, of every child: "10+100 120+50".</summary>
    private static string Read(SceneObject group, Axis axis) => string.Join(' ', group.Children.Where(c => c.ActiveSelf).Select(c =>
    {
        // Positions are relative to pivots and grow upwards. Downwards the distance is therefore
        // taken from the group's upper edge to the child's upper edge.
        var outer = group.Rect.LocalArea;
        var inner = c.Rect.LocalArea;
        var at = c.Rect.LocalPosition;
        return axis == Axis.Horizontal
            ? $"{at.X + inner.X - outer.X:0.#}+{inner.Width:0.#}"
            : $"{outer.Max.Y - at.Y - inner.Max.Y:0.#}+{inner.Height:0.#}";
    }));

    [Theory]
    [InlineData(Alignment.UpperLeft, "10+100 120+50", "5+40 5+60")]
    [InlineData(Alignment.MiddleCenter, "120+100 230+50", "75+40 65+60")]
    [InlineData(Alignment.LowerRight, "230+100 340+50", "145+40 125+60")]
    public void RowsPlaceTheirChildren(Alignment alignment, string across, string down)
    {
        // Padding is 10 at both sides, 15 below and 5 above. In the middle, 380 units less 100 +
        // 10 + 50 leave 220, half of it plus the 10 gives 120; at the lower right, the row ends at
        // 390 and 185.
        var row = Group(400, 200, new RowLayout
        {
            Spacing = 10,
            Padding = new(10, 15, 10, 5),
            Alignment = alignment,
        }, Box(100, 40), Box(50, 60));
        Assert.Equal(across, Read(row, Axis.Horizontal));
        Assert.Equal(down, Read(row, Axis.Vertical));
    }

    [Fact]
    public void RoomLeftOverIsSharedOut()
    {
        var row = Group(400, 100, new RowLayout { FillAcross = true }, Box(100, 40), Box(70, 40, new LayoutSize { Flexible = new(1, -1) }),
            Box(70, 40, new LayoutSize { Minimum = new(50, -1), Flexible = new(2, -1) }));
        // The first box has no LayoutSize and keeps its 100. The others start from 0 and 50, not
        // from their 70, and share the remaining 250 as 1 to 2: 83.3 and 50 + 166.7.
        Assert.Equal("0+100 100+83.3 183.3+216.7", Read(row, Axis.Horizontal));
        Assert.Equal("0+100 0+100 0+100", Read(row, Axis.Vertical));
        row.Get<RowLayout>()!.FillAlong = true;
        row.Rect.Width = 300;
        _app.Step();
        // With FillAlong the first box starts from 0 and takes one share too: 300 - 50 = 250 is
        // split 1 to 1 to 2, which gives 62.5, 62.5 and 50 + 125.
        Assert.Equal("0+62.5 62.5+62.5 125+175", Read(row, Axis.Horizontal));
    }

    [Fact]
    public void GroupsCloseTheGapsOfMissingChildren()
    {
        var column = Group(100, 500, new ColumnLayout { Alignment = Alignment.UpperCenter }, Box(100, 10),
            Box(100, 20), Box(100, 30), Box(100, 40));
        Assert.Equal("0+10 10+20 30+30 60+40", Read(column, Axis.Vertical));
        column.Children[0].SetActive(false);
        _app.Step();
        Assert.Equal("0+20 20+30 50+40", Read(column, Axis.Vertical));
        // A destroyed box stays in the list until the next step. Index 2 is therefore still the
        // box of 30, and once that has moved away, the box of 40.
        column.Children[1].Destroy();
        column.Children[2].SetParent(_canvas);
        column.Children[2].SiblingIndex = 0;
        _app.Step();
        Assert.Equal("0+40", Read(column, Axis.Vertical));
    }

    [Fact]
    public void ContentSizesAddUpThroughNestedGroups()
    {
        var row = Box(0, 0, new RowLayout { Spacing = 5 }, new FitContent());
        row.Add([Box(100, 40), Box(50, 60)]);
        var column = Group(0, 0, new ColumnLayout { Padding = new(20) }, row, Box(30, 30));
        column.Add(new FitContent());
        _app.Step();
        // The row needs 100 + 5 + 50 = 155 by 60. With the box of 30 below and a padding of 20 all
        // around, the column is 195 by 130.
        Assert.Equal(new Vector2(195, 130), column.Rect.Size);
        row.Children[0].Rect.Width = 200;
        // Rebuild replaces the step here and must reach the nested row as well: 200 + 5 + 50 + 40
        // = 295.
        column.Get<ColumnLayout>()!.Rebuild();
        Assert.Equal(295, column.Rect.Width);
    }

    [Fact]
    public void GridsPlaceAShortLastLineByTheirAlignment()
    {
        var grid = Group(400, 200, new GridLayout
        {
            CellSize = new(50),
            Spacing = new(10),
            Columns = 3,
        }, Box(1, 1), Box(1, 1), Box(1, 1), Box(1, 1), Box(1, 1));
        // Cells are 50 whatever size the boxes have. Three take 170, so a full line starts at (400
        // - 170) / 2 = 115; the last two take 110 and start at 145.
        Assert.Equal("115+50 175+50 235+50 145+50 205+50", Read(grid, Axis.Horizontal));
        Assert.Equal("45+50 45+50 45+50 105+50 105+50", Read(grid, Axis.Vertical));
        // With 0 the width decides how many columns fit: 2 × 50 + 10 is exactly 110, so two do,
        // and the fifth box is centred at 30.
        grid.Get<GridLayout>()!.Columns = 0;
        grid.Rect.Width = 110;
        _app.Step();
        Assert.Equal("0+50 60+50 0+50 60+50 30+50", Read(grid, Axis.Horizontal));
    }

    [Fact]
    public void StretchedGroupsFollowTheWindow()
    {
        var panel = _canvas.Add(Box(0, 0));
        panel.Rect.Fill();
        var row = panel.Add(Box(0, 100, new RowLayout { Alignment = Alignment.MiddleRight }));
        // Anchored from the left edge to the right, the row is as wide as the panel, because its
        // own width of 0 adds nothing.
        row.Rect.AnchorMin = new(0, .5f);
        row.Rect.AnchorMax = new(1, .5f);
        row.Add(Box(100, 100));
        _app.Step();
        Assert.Equal("980+100", Read(row, Axis.Horizontal));
        // The scale stays 1, limited by the height, so the canvas becomes 2340 units wide and the
        // box moves from 980 to 2240.
        _app.Resize(2340, 2340);
        _app.Step();
        Assert.Equal("2240+100", Read(row, Axis.Horizontal));
    }
}
