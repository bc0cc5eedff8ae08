/*
 * Checks the arrangers that place children in rows, columns, tables and arcs, along with the
 * template loader and the edge-aligned row. Fill builds an arranger with its children under a
 * canvas; a test then aligns at once, by tween or by routine, runs the app for some time and reads
 * the rounded places. Rows, tables and arcs differ in which clock they follow and which callbacks
 * they answer, and several tests fix these differences.
 */
using Vantle;
using Vantle.UI;

namespace VantleTests;

public sealed class ArrangerTests : IDisposable
{
    /// <summary>
    /// Collects what it hears in one string, so a repeated or missing notice changes the text.
    /// </summary>
    private sealed class Item : Component, ITweenItem
    {
        public string Heard = "";
        void ITweenItem.OnStart() => Heard += "start ";
        public void OnFinish() => Heard += "finish";
    }

    private readonly HeadlessApp _app = new();
    public void Dispose() => _app.Dispose();

    /// <summary>
    /// The children are attached before the tree enters the scene. They are 50 by 40, which the
    /// expected content sizes build on.
    /// </summary>
    private static T Fill<T>(T arranger, int children) where T : AlignmentBase
    {
        var o = new SceneObject("Arranger") { arranger };
        for (var i = 0; i < children; i++)
        {
            var child = new SceneObject("Child" + i) { new Item() };
            child.Rect.SizeDelta = new(50, 40);
            o.Add(child);
        }
        Scenes.Active.Add(new SceneObject("UI") { new Canvas(), o });
        return arranger;
    }

    /// <summary>
    /// Inactive children are listed too, so a test that hides one has to cut it off or expect its
    /// old place.
    /// </summary>
    private static Vector2[] Places(Component arranger) => [.. arranger.Owner.Children.Select(c => Vector2.Round(c.Rect.AnchoredPosition))];

    [Fact]
    public void RowsAndTablesCentreWhatTheyHold()
    {
        // Three active children are centred 100 apart and the hidden fourth takes no room. The
        // curve peaks at the middle one, which rises by the full height of 30.
        var row = Fill(new HorizontalAlignmentUI { height = 30, heightCurve = Curve.Lines((0, 0), (.5f, 1), (1, 0)) }, 4);
        row.Owner.Children[3].SetActive(false);
        row.Align();
        Assert.Equal([new(-100, 0), new(0, 30), new(100, 0)], Places(row)[..3]);

        // Five children in three columns leave a second row of two, centred by itself. The width
        // is 2 * 100 + 50 + 20 = 270 and the height 60 + 40 + 10 = 110. With five columns it
        // becomes 470 by 50.
        var table = Fill(new TableAlignmentUI
        {
            maxColumn = 3,
            rowDistance = 60,
            autoResizeContentX = true,
            autoResizeContentY = true,
            contentSizeBonus = new(20, 10),
        }, 5);
        table.Align();
        Assert.Equal([new(-100, 30), new(0, 30), new(100, 30), new(-50, -30), new(50, -30)], Places(table));
        Assert.Equal(new Vector2(270, 110), table.Rect.Size);
        table.maxColumn = 5;
        table.Align();
        Assert.Equal(new Vector2(470, 50), table.Rect.Size);
    }

    [Fact]
    public void ItemsHearOfTheirWayAlsoWhileTimeStands()
    {
        Time.Scale = 0;
        var done = 0;
        var row = Fill(new HorizontalAlignmentUI { animCurve = Curve.EaseInOut }, 2);
        // The second call replaces the first, whose callback is dropped: hearing both would give
        // 11 or 1, not 10. The items still hear one start and one finish, and the row moves
        // although the time scale is 0.
        row.AlignByTweener(() => done = 1);
        row.AlignByTweener(() => done += 10);
        _app.Run(.1f);
        Assert.InRange(row.Owner.Children[1].Rect.AnchoredPosition.X, 1, 49);
        _app.Run(.2f);
        Assert.Equal(
            new { Done = 10, Heard = "start finish", Places1 = new Vector2(50, 0) },
            new { Done = done, row.Owner.Children[0].Get<Item>()!.Heard, Places1 = Places(row)[1] });
    }

    [Fact]
    public void RewardsFanOutOnTwoArcs()
    {
        // Five children share the outer arc of radius 500 from 45 to 135 degrees, 22.5 apart. The
        // other two stand at 75 and 105 degrees on a radius of 300.
        var arcs = Fill(new UICircleArranger(), 7);
        arcs.Align();
        Assert.Equal(
            [new(354, 354), new(191, 462), new(0, 500), new(-191, 462), new(-354, 354), new(78, 290), new(-78, 290)], Places(arcs));

        // No frame has run yet, so the time of landing is also the length of the tween.
        var landed = 0.0;
        arcs.ArrangeFromCenterWithTween(() => landed = Time.UnscaledNow);
        Assert.Equal(Vector3.Zero, arcs.Owner.Children[0].Transform.LocalScale);
        _app.Run(1);
        Assert.InRange(landed, .57, .62);
        Assert.Equal((Vector3.One, new Vector2(-78, 290)), (arcs.Owner.Children[6].Transform.LocalScale, Places(arcs)[6]));

        // Nothing that comes in between leaves a child small or a caller waiting.
        var callers = "";
        arcs.ArrangeFromCenterWithTween(() => callers += "first ");
        _app.Step();
        arcs.ArrangeFromCenterWithTween(() => callers += "second");
        _app.Step();
        // Align cuts in on a running tween. Unlike rows and tables, the arcs answer both callers,
        // in order, and bring the children to full scale.
        arcs.Align();
        _app.Run(1);
        Assert.Equal(("first second", Vector3.One), (callers, arcs.Owner.Children[6].Transform.LocalScale));
    }

    [Fact]
    public void TemplatesAreLoadedOnceAndMissingOnesMayComeLater()
    {
        var made = 0;
        var parent = Scenes.Active.Add(new SceneObject("Parent"));
        var wrap = new AssetBundleWrap<Item>("Offer", parent);
        // A failed load is not remembered: the same wrap succeeds once the asset is registered.
        Assert.Throws<KeyNotFoundException>(() => _app.Await(wrap.InstantiateAsync()));
        Assets.Register("Offer", () => { made++; return new SceneObject("Offer") { new Item() }; });
        // The second request arrives while the first is loading and has to join it, so the factory
        // runs once and both get the same instance.
        var both = Task.WhenAll(wrap.InstantiateAsync(), wrap.InstantiateAsync(true));
        Assert.True(wrap.IsLoading);
        var instances = _app.Await(both);
        Assert.Same(instances[0], instances[1]);
        Assert.Equal(
            new { Made = 1, Path = "Parent/Offer", ActiveSelf = false },
            new { Made = made, wrap.instance!.Owner.Path, wrap.instance.Owner.ActiveSelf });
        // The removal is checked after a frame has run.
        wrap.Unload();
        _app.Step();
        Assert.Empty(parent.Children);
    }

    /// <summary>
    /// Entries are factories, so the arranger is made inside the test, when its app exists. Three
    /// children in a width of 250 are 83.3 apart, which gives -83 and -167. A table with 0 columns
    /// works as a single column. With both degree limits at 0, four children go round the full
    /// circle in steps of 90.
    /// </summary>
    public static TheoryData<Func<AlignmentUI>, int, string> Arrangements => new()
    {
        { static () => new HorizontalAlignmentUI { alignmentType = HorizontalAlignmentUI.Alignment.Right }, 3, "-200,0 -100,0 0,0" },
        { static () => new HorizontalAlignmentUI
        {
            alignmentType = HorizontalAlignmentUI.Alignment.Left,
            cellDistance = -100,
            maxContainerWidth = 250,
        }, 3, "0,0 -83,0 -167,0" },
        { static () => new TableAlignmentUI
        {
            maxColumn = 2,
            reverseY = false,
            horizontalLayout = TableAlignmentUI.AlignmentHorizontal.Left,
        }, 3, "0,-50 100,-50 0,50" },
        { static () => new TableAlignmentUI
        {
            maxColumn = 0,
            horizontalLayout = TableAlignmentUI.AlignmentHorizontal.CenterTop,
        }, 2, "0,0 0,-100" },
        { static () => new TableAlignmentUI
        {
            tableLayoutType = TableAlignmentUI.TableLayoutType.Vertical,
            maxRow = 3,
            rowDistance = -100,
        }, 5, "-50,100 -50,0 -50,-100 50,100 50,0" },
        { static () => new TableAlignmentUI { tableLayoutType = TableAlignmentUI.TableLayoutType.Vertical, maxRow = 3 }, 2, "0,-50 0,50" },
        { static () => new VerticalAlignmentUI { xOffset = 10 }, 3, "10,100 20,0 30,-100" },
        { static () => new UICircleArranger
        {
            maxDegree = 0,
            maxDegreeBetween = 0,
            centerOnTop = false,
            startDegree = 0,
        }, 4, "500,0 0,500 -500,0 0,-500" },
    };

    [Theory, MemberData(nameof(Arrangements))]
    public void SettingsShapeThePlaces(Func<AlignmentUI> make, int children, string places)
    {
        // One child more than asked for is made and excepted. It must stay at 0,0 and take no room
        // among the others, hence the prefix in the comparison.
        var arranger = Fill(make(), children + 1);
        arranger.exceptions.Add(arranger.Owner.Children[0].Rect);
        arranger.Align();
        // The places are already rounded, so the cast loses nothing and turns a negative zero into
        // a plain 0.
        Assert.Equal("0,0 " + places, string.Join(" ", Places(arranger).Select(static p => $"{(int)p.X},{(int)p.Y}")));
    }

    [Fact]
    public void OnlyTablesOvershootWithTheirCurve()
    {
        // This curve stands at 2 throughout. The last child's target is 100: the row limits the
        // curve and stays there, while the table follows it from the root to 200.
        var tooFar = Curve.Lines((0, 2), (1, 2));
        AlignmentUI[] arrangers = [Fill(new HorizontalAlignmentUI(), 3), Fill(new TableAlignmentUI { maxColumn = 3 }, 3)];
        foreach (var arranger in arrangers)
        {
            arranger.animCurve = tooFar;
            arranger.moveFromRoot = true;
            arranger.AlignByTweener();
        }
        _app.Run(.1f);
        Assert.Equal([100, 200], arrangers.Select(static arranger => Places(arranger)[2].X));
    }

    [Fact]
    public void ATableMovesInGameTimeAndOnlyItsLastCallIsAnswered()
    {
        // A table stands still while the time scale is 0, where a row would have finished. As with
        // the row, the later call takes the callback over. The width of 150 is one distance of 100
        // plus a child of 50.
        Time.Scale = 0;
        var done = 0;
        var table = Fill(new TableAlignmentUI { autoResizeContentX = true }, 2);
        table.AlignByTweener(() => done += 1);
        table.AlignByTweener(() => done += 10);
        _app.Run(.5f);
        Assert.Equal(0, done);
        Time.Scale = 1;
        _app.Run(.3f);
        Assert.Equal((10, 150, "start finish"), (done, table.Rect.Width, table.Owner.Children[0].Get<Item>()!.Heard));
    }

    [Fact]
    public void ARoutineMovesChildrenBetweenTheCallersPlaces()
    {
        var column = Fill(new VerticalAlignmentUI(), 1);
        column.Init();
        // The caller passes start and end places and a duration of one second, so halfway the
        // child is near x = 200, within a tolerance of 5.
        column.StartRoutine(column.IEArrangeChildren([new(100, 0, 0)], [new(300, 60, 0)], 1));
        _app.Run(.5f);
        Assert.Equal(200, Places(column)[0].X, 5f);
        _app.Run(.6f);
        Assert.Equal((new Vector2(300, 60), "start finish"), (Places(column)[0], column.Owner.Children[0].Get<Item>()!.Heard));
    }

    [Theory]
    [InlineData(false, 250)]
    [InlineData(true, -250)]
    public void RewardsWalkAlongTheArcFromOneEnd(bool leftToRight, float startX)
    {
        var arcs = Fill(new UICircleArranger { enableRotation = true, tweenDuration = .9f }, 3);
        arcs.ArrangeFromEdgeWithTween(leftToRight);
        _app.Run(.2f);
        // After .2 of .9 seconds the three still stand together at the end they start from. The
        // first child stays there, and the last walks to the far end.
        Assert.All(Places(arcs), place => Assert.Equal(new(startX, 433), place));
        _app.Run(.8f);
        Assert.Equal([new(startX, 433), new(0, 500), new(-startX, 433)], Places(arcs));
        // A child is turned to its own angle on the arc: the last one ends at 60 degrees on the
        // right or at 120 on the left.
        Assert.Equal(leftToRight ? 60 : 120, arcs.Owner.Children[2].Transform.LocalAngle, .1f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void RewardsCloseUpWhenOneIsGone(bool byRoutine)
    {
        var arcs = Fill(new UICircleArranger(), 4);
        // This frame places the four children from 45 to 135 degrees before one is hidden. The
        // hidden one keeps that place, while the others close up to 60, 90 and 120 degrees.
        _app.Step();
        arcs.Owner.Children[3].SetActive(false);
        if (byRoutine) arcs.StartRoutine(arcs.IERefreshTargetPositions());
        else arcs.RefreshTargetPositionsWithTween();
        _app.Run(.2f);
        // The first child is on its way from 354 to 250, so a jump to either end would fail here.
        Assert.InRange(Places(arcs)[0].X, 255, 345);
        _app.Run(.3f);
        Assert.Equal([new(250, 433), new(0, 500), new(-250, 433), new(-354, 354)], Places(arcs));
    }

    [Theory]
    [InlineData(1, 100, "10")]
    [InlineData(3, 100, "10 200 390")]
    [InlineData(3, 200, "10 150 290")]
    public void AnEdgeAlignedRowTouchesBothPaddings(int count, float width, string lefts)
    {
        // The gap comes from the room and not from Spacing. Between paddings there are 480: three
        // children of 100 leave 180, or 90 per gap, hence 10, 200 and 390. Three of 200 need 120
        // too much, so they overlap by 60 each and the last still ends at 490.
        var row = Ui.Box(new EdgeAlignedHorizontalLayoutGroup { Padding = new(10), Spacing = 7 }, 500, 100);
        for (var i = 0; i < count; i++) row.Owner.With([Ui.Box("Child", width, 50)]);
        Scenes.Active.Add(Ui.Screen("UI").With([row]));
        _app.Step();
        // Places count from the middle of the row, so adding half its width of 500 measures them
        // from its left edge.
        Assert.Equal(lefts, string.Join(" ", row.Owner.Children.Select(static child => child.Rect.BotLeft().X + 250)));
    }
}
